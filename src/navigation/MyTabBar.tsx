import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RouteNode } from '../base/types';
import { useUITheme } from '../core/session/pageStyle';
import { useI18nFormat } from '../i18n';
import { AppTheme } from '../theme';
import { CustomIcon } from '../ui/shared/icons/icons';
import { useChargingDevice } from './chargingDevice';
import { GradientIconSimple } from './GradientIconSimple';
import type { PageOptions } from './options';
import type { TabIcons } from './rows';
import { drawings } from './tabDrawings';

const gradient: [string, string] = ['rgba(127, 77, 204, 1)', 'rgba(187, 128, 255, 0.96)'];

type TabFace = Pick<PageOptions, 'title' | 'icons' | 'drawing'>;

/** What the charger's second tab holds depends on the charger: charging records, or its history. */
function chargerRecordTab(showChargeRecord: boolean, isNew: boolean): TabFace {
  const icons = (selected: string, unselected: string, newLook: string): TabIcons => (isNew ? [newLook, newLook] : [selected, unselected]);
  return showChargeRecord
    ? {
        title: 'charger.record',
        icons: icons('icon_app_records_fill', 'icon_app_records_line', 'icon_app_records_24'),
        drawing: drawings.sheet,
      }
    : {
        title: 'device.historyInfo',
        icons: icons('icon_app_history-selected_282', 'icon_app_history_282', 'icon_app_menu_historical'),
        drawing: drawings.clock,
      };
}

interface Props extends Pick<BottomTabBarProps, 'state' | 'navigation'> {
  pages: RouteNode[];
  container: string;
}

export function MyTabBar({ state, navigation, pages, container }: Props) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const { isNewUI } = useUITheme();
  const { showChargeRecord } = useChargingDevice();
  const isNew = isNewUI && container !== 'directConnection';

  const faceOf = ({ name, options }: RouteNode): TabFace =>
    name === '/charging/device' && showChargeRecord !== null ? chargerRecordTab(showChargeRecord, isNew) : ((options ?? {}) as TabFace);

  const items = state.routes.map((route, index) => {
    const page = pages[index];
    if (!page) return null;
    const { title, icons, drawing } = faceOf(page);
    const selected = state.index === index;
    const glyph = icons?.[selected ? 0 : 1];
    const selectedColor = isNew ? AppTheme.newButtonColor : AppTheme.buttonColor;
    const press = () => {
      const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
      if (!selected && !event.defaultPrevented) navigation.navigate(route.name, route.params);
    };
    return (
      <Pressable
        key={route.key}
        accessibilityRole="tab"
        aria-selected={selected}
        onPress={press}
        onLongPress={() => navigation.emit({ type: 'tabLongPress', target: route.key })}
        style={styles.item}
      >
        {isNew && selected && drawing ? (
          <GradientIconSimple iconPaths={drawing} gradientColors={gradient} size={28} />
        ) : (
          glyph && <CustomIcon name={glyph} size={28} color={selected ? selectedColor : isNewUI ? AppTheme.newLabelColor : '#111'} />
        )}
        {!!title && (
          <Text
            numberOfLines={1}
            style={[
              styles.label,
              { color: selected ? (isNew ? '#BB80FF' : AppTheme.buttonColor) : isNew ? AppTheme.newLabelColor : '#111' },
            ]}
          >
            {t(title)}
          </Text>
        )}
      </Pressable>
    );
  });

  if (!isNew) {
    return (
      <View accessibilityRole="tablist" style={[styles.classicBar, { paddingBottom: bottom }]}>
        {items}
      </View>
    );
  }
  return (
    <View style={[styles.newStrip, { paddingBottom: bottom, backgroundColor: AppTheme.newBgColor }]}>
      <View accessibilityRole="tablist" style={[styles.newBar, { backgroundColor: AppTheme.newBgColor }]}>
        {items}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', paddingVertical: 6 },
  label: { fontSize: 10, fontWeight: 'normal', textAlign: 'center', marginTop: 4, marginBottom: 8 },
  classicBar: {
    flexDirection: 'row',
    justifyContent: 'center',
    backgroundColor: '#fff',
    borderTopWidth: 0.5,
    borderTopColor: '#efefef',
    paddingTop: 3,
  },
  newStrip: { paddingTop: 3 },
  newBar: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginHorizontal: -1,
    paddingTop: 14,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: 'rgba(255, 255, 255, 0.26)',
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
  },
});
