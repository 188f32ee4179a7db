import { useRef } from 'react';
import { Pressable, ScrollView } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import type { DeviceTab } from './listRules';

type Props = { tabs: DeviceTab[]; selected: DeviceTab['key']; onSelect: (key: DeviceTab['key']) => void };

/** How much of the tab before the selected one stays in view. */
const PEEK = 64;

/** The kinds of devices with their counts. The strip keeps the selected one in view. */
export function DeviceTypeTabs({ tabs, selected, onSelect }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const strip = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={strip}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ key, label, num }) => {
        const isOn = key === selected;
        return (
          <Pressable
            // A tab that becomes the selected one mounts anew, and so reports its place.
            key={`${key} ${isOn}`}
            role="tab"
            aria-selected={isOn}
            hitSlop={{ top: 8, bottom: 8 }}
            onPress={() => onSelect(key)}
            onLayout={({ nativeEvent }) => isOn && strip.current?.scrollTo({ x: Math.max(0, nativeEvent.layout.x - PEEK) })}
            style={[styles.tab, isOn && styles.on]}
          >
            <Text kind="label" style={isOn && styles.onText}>
              {num === undefined ? t(label) : `${t(label)} (${num})`}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const useStyles = lookStyles((colors, look) => ({
  strip: { flexGrow: 0, flexShrink: 0, backgroundColor: look === 'new' ? 'transparent' : colors.card },
  tabs: { gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
  tab: {
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 16,
    borderWidth: 1,
    ...(look === 'new' ? { borderColor: 'transparent', backgroundColor: colors.card } : { borderColor: colors.line }),
  },
  on: look === 'new' ? { backgroundColor: colors.accent } : { borderColor: colors.accent },
  onText: { color: look === 'new' ? colors.text : colors.accent },
}));
