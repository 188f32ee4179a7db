/*
 * Draws a time group with its mode, start and end, with or without a switch.
 * `ChargingTimeGroupCard` is the one-line form, and `ChargingTimeGroupRow` puts the switch into it
 * for the classic look but lays out a taller card of its own for the new one. Both draw the times
 * through `Times`. Nothing is kept here: a press or a switch is passed on to the caller.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ChargingTimeGroup } from '../../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { modeText } from '../model';
import { ChargeModeBadge } from '../modes/ChargeModeBadge';
import type { TimeGroup } from './timeGroups';

/**
 * The item is the cloud's record, whose mode and times may be missing; the row asks for a full
 * `TimeGroup`, as it needs the index and the switch state.
 */
type Props = { item: ChargingTimeGroup; onPress: () => void };

/** A group on one line: mode, start and end. */
export function ChargingTimeGroupCard({ item, onPress, children }: Props & { children?: ReactNode }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const colors = useColors();
  // A missing mode is looked up as 0, and a mode without a text shows '--'. Only the classic
  // layout uses the label.
  const label = modeText[item.chargingModeSelection ?? 0];
  // `children` stand beside the pressable area, not inside it, so moving a switch does not open
  // the group as well.
  return (
    <Card style={styles.flush} contentStyle={[styles.row, styles.low]}>
      <Pressable accessibilityRole="button" onPress={onPress} style={[styles.row, styles.fill]}>
        {isNew ? (
          <ChargeModeBadge mode={item.chargingModeSelection} />
        ) : (
          <View style={styles.mode}>
            <Text kind="hint">{t('chanrgingMode')}</Text>
            <View style={styles.badged}>
              <ChargeModeBadge mode={item.chargingModeSelection} size={16} />
              <Text style={styles.fill}>{label ? t(label) : '--'}</Text>
            </View>
          </View>
        )}
        <Times item={item} />
        {isNew && <ChevronRightGlyph size={16} color={colors.hint} />}
      </Pressable>
      {children}
    </Card>
  );
}

/** A group with its switch. */
export function ChargingTimeGroupRow({
  item,
  disabled,
  onPress,
  onSwitch,
}: Props & { item: TimeGroup; disabled: boolean; onSwitch: () => void }) {
  const { t } = useI18nFormat();
  // Indexes start at 0 but the label counts from 1: group 0 is read out as number 1.
  const toggle = (
    <Switch label={`${t('timeGroupTitle')}${item.groupIndex + 1}`} value={item.enabled} disabled={disabled} onChange={onSwitch} />
  );
  // In the classic look `disabled` reaches the switch only, and the card can still be pressed to
  // open the group.
  if (useLook() === 'classic') {
    return (
      <ChargingTimeGroupCard item={item} onPress={onPress}>
        {toggle}
      </ChargingTimeGroupCard>
    );
  }
  // Here `disabled` also dims the card and blocks the press. The switch comes after the pressable
  // area and lies over its corner, so it takes its own touches.
  return (
    <Card style={[styles.flush, disabled && styles.dimmed]}>
      <Pressable accessibilityRole="button" disabled={disabled} onPress={onPress} style={styles.stack}>
        <View style={[styles.row, styles.besideSwitch]}>
          <ChargeModeBadge mode={item.chargingModeSelection} />
          <Text style={styles.fill}>{t(modeText[item.chargingModeSelection] ?? 'chanrgingMode')}</Text>
        </View>
        <View style={styles.row}>
          <Times item={item} isLarge />
        </View>
      </Pressable>
      <View style={styles.corner}>{toggle}</View>
    </Card>
  );
}

/**
 * Returns two views without a wrapper, so they become direct children of the caller's row and
 * share its width. An empty time shows as '--:--' too, because `||` is used rather than `??`.
 */
function Times({ item, isLarge }: { item: ChargingTimeGroup; isLarge?: boolean }) {
  const { t } = useI18nFormat();
  return (['startTime', 'endTime'] as const).map((side) => (
    <View key={side} style={styles.time}>
      <Text kind="hint">{t(side === 'startTime' ? 'starttime' : 'endtime')}</Text>
      <Text style={isLarge && styles.large}>{item[side] || '--:--'}</Text>
    </View>
  ));
}

/**
 * `mode` weighs 2 against 1 for each `time`, so the mode gets about half of the classic line.
 * `besideSwitch` and `corner` belong together: the margin of 60 keeps the mode's text from running
 * under the switch, so a wider switch needs a wider margin.
 */
const styles = StyleSheet.create({
  flush: { margin: 0 },
  dimmed: { opacity: 0.4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  low: { paddingVertical: 12 },
  stack: { gap: 16 },
  fill: { flex: 1 },
  mode: { flex: 2 },
  badged: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  time: { flex: 1, alignItems: 'center' },
  large: { fontSize: 26, lineHeight: 34 },
  besideSwitch: { marginRight: 60 },
  corner: { position: 'absolute', top: 14, right: 16 },
});
