import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { AlarmTab } from '../../../core/cloud/alarmApi';
import { getWarnStatusMap } from '../../../core/options/tables';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';

type Props = { statusSelected: AlarmTab; statusCount: Record<AlarmTab, number>; onSelectedChange: (status: AlarmTab) => void };

function useChips({ statusSelected, statusCount, onSelectedChange }: Props) {
  const { t } = useI18nFormat();
  return getWarnStatusMap().map(({ name, ...chip }) => {
    const status = chip.status as AlarmTab;
    const isOn = status === statusSelected;
    const control = { accessibilityRole: 'radio' as const, 'aria-checked': isOn, onPress: () => onSelectedChange(status) };
    return { ...chip, label: t(name), count: statusCount[status], isOn, control };
  });
}

export const TabSelect = (props: Props) => (
  <View style={styles.tiles}>
    {useChips(props).map(({ status, label, count, color, bgColor, isOn, control }) => (
      <Pressable key={status} {...control} style={[styles.tile, isOn && { borderColor: color, backgroundColor: bgColor }]}>
        <Text kind="title" style={{ color }}>
          {count}
        </Text>
        <Text kind="hint" color="label" style={[styles.centred, isOn && { color }]}>
          {label}
        </Text>
      </Pressable>
    ))}
  </View>
);

const ACROSS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };
const [PAGE, CLEAR] = ['#1F2126', '#1F212600'];

/** Scrolls sideways, and fades where chips lie beyond an edge. */
export function TabSelectNew(props: Props) {
  const [{ x, width, content }, setPlace] = useState({ x: 0, width: 0, content: 0 });
  const change = (part: object) => setPlace((now) => ({ ...now, ...part }));
  return (
    <View style={styles.fill}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => change({ x: nativeEvent.contentOffset.x })}
        onLayout={({ nativeEvent }) => change({ width: nativeEvent.layout.width })}
        onContentSizeChange={(wide) => change({ content: wide })}
      >
        {useChips(props).map(({ status, label, count, isOn, control }) => (
          <Pressable key={status} {...control}>
            <LinearGradient
              colors={isOn ? ['#CCA1FF', '#40674DA1'] : [AppTheme.newBorderColor, AppTheme.newBorderColor]}
              style={styles.ring}
            >
              <Text kind="hint" color={isOn ? 'text' : 'hint'} style={[styles.chip, isOn && styles.chosen]}>{`${label} ${count}`}</Text>
            </LinearGradient>
          </Pressable>
        ))}
      </ScrollView>
      {x > 1 && <LinearGradient colors={[PAGE, CLEAR]} {...ACROSS} style={[styles.fade, { left: 0 }]} />}
      {x + width < content - 1 && <LinearGradient colors={[CLEAR, PAGE]} {...ACROSS} style={[styles.fade, { right: 0 }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { textAlign: 'center' },
  tiles: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 12, backgroundColor: AppTheme.whiteColor },
  tile: { flex: 1, alignItems: 'center', padding: 6, borderWidth: 1, borderRadius: 8, borderColor: '#F5F5F5', backgroundColor: '#F5F5F5' },
  chips: { gap: 8 },
  ring: { padding: 1, borderRadius: 17 },
  chip: { paddingHorizontal: 12, paddingVertical: 7, borderRadius: 16, backgroundColor: AppTheme.newCardBackground },
  chosen: { backgroundColor: AppTheme.newButtonColor },
  fade: { position: 'absolute', top: 0, bottom: 0, width: 60, pointerEvents: 'none' },
});
