/*
 * Draws a menu over a dimmed page, with entries that each lead to another route. Which entries
 * appear depends on whether there is a station, whether it is shared and what the user may do. The
 * menu holds no state of its own: its parent shows it and takes it away through onClose.
 */
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { RouteName } from '../../base/routes';
import { useMayControl } from '../../core/session/rights';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from '../../ui/newui/Card';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { ModalWindow } from '../../ui/shared/overlays/ModalWindow';
import type { Navigation } from './useOwnerOverview';

/**
 * Without a stationId the menu still opens, with the home page style as its one entry.
 */
type Props = { stationId?: string; name?: string; isShared: boolean; navigation: Navigation; onClose: () => void };

/** The dark header's menu. */
export function StationOverviewMenu({ stationId, name, isShared, navigation, onClose }: Props) {
  const { t } = useI18nFormat();
  // The hook stands first on purpose. Behind !isShared it would be skipped for some stations, and
  // React needs the same hooks on every render. A station shared with the user is not offered for
  // sharing again.
  const mayShare = useMayControl() && !isShared;
  // A plain function that returns an element, called in place and not used as a component, so it
  // must not call hooks itself.
  const entry = (icon: string, text: string, route: RouteName, params?: object) => (
    <TouchableOpacity
      accessibilityRole="menuitem"
      style={styles.entry}
      onPress={() => {
        // Close first, so that the window does not stay open over the page that comes next.
        onClose();
        navigation.navigate(route, params);
      }}
    >
      <CustomIcon name={icon} size={20} color="#ffffff" />
      <Text numberOfLines={1} style={styles.text}>
        {t(text)}
      </Text>
    </TouchableOpacity>
  );
  // The mask comes before the card, so the card lies on top and takes its own presses, while a
  // press beside it closes the menu. The back key does the same through onRequestClose.
  return (
    <ModalWindow animationType="fade" onRequestClose={onClose}>
      <Pressable accessibilityLabel={t('message.close')} onPress={onClose} style={styles.mask} />
      <Card radius={20} backgroundGradientColors={['#30353B', '#202227']} style={styles.card} contentStyle={styles.content}>
        {!!stationId && (
          <>
            {entry('icon_app_menu_info_20', 'device.baseInfo', '/station/detail', {
              type: 'detail',
              stationId,
              isShared,
              from: 'homepage',
            })}
            <View style={styles.line} />
            {mayShare && entry('icon_app_menu_share_20', 'setting.share', '/station/share', { type: 'share', stationId, name, isShared })}
            <View style={styles.line} />
          </>
        )}
        {entry('icon_app_menu_pagestyle_20', 'setting.homepageStyle', '/setting/appearance/homeStyle')}
      </Card>
    </ModalWindow>
  );
}

/**
 * The card is positioned absolutely and takes no room in the layout, which leaves the whole window
 * to the mask's flex.
 */
const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: { position: 'absolute', top: 70, right: 0, minWidth: 160 },
  content: { paddingHorizontal: 16 },
  entry: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { fontSize: 14, color: '#ffffff' },
  line: { height: 1, backgroundColor: AppTheme.newLineColor },
});
