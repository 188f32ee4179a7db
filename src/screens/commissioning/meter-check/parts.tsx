/*
 * Draws what the check screens share: the wiring reminder, the label inside the ring, and the
 * verdict with its phase table. `Outcome` takes a `MeterOutcome` and passes its rows to
 * `PhaseTable`, which arranges them as lines of cells for `Table`. The cells repeat the
 * comparisons behind the verdict, so a phase at fault stands out in the table as well.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PhaseRow } from '../../../core/cloud/commissioningApi';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { WiringDrawing } from '../pictures';
import type { MeterOutcome } from './meterCheck';

export function WiringReminder() {
  const { t } = useI18nFormat();
  return (
    <View style={styles.centre}>
      <Text kind="title">{t('ctCheck.meterCable')}</Text>
      <WiringDrawing />
      <Text kind="label">{t('ctCheck.lineCheckDesc')}</Text>
    </View>
  );
}

/**
 * The icons differ by shape and colour alone, so the label tells a screen reader which one it is.
 */
function Direction({ isRight }: { isRight: boolean }) {
  const { t } = useI18nFormat();
  return (
    <View accessibilityRole="image" accessibilityLabel={t(isRight ? 'msg.correct' : 'msg.error')}>
      <CustomIcon name={isRight ? 'icon_correct' : 'icon_error'} size={18} color={isRight ? '#61AC62' : '#DA4E51'} />
    </View>
  );
}

/** A direction that the device has not told is neither right nor wrong. */
const directionOf = ({ sensorAns }: PhaseRow) => ((sensorAns ?? '') === '' ? '--' : <Direction isRight={String(sensorAns) !== '1'} />);

/**
 * A missing phase counts as a fault, as it does in `decodeResult`. For an inverter side of L1, a
 * found L1 takes the colour `right`, L2 is drawn in danger, and an empty value becomes "--" in
 * danger, even if the inverter side is empty too.
 */
const phaseOf = (found: PhaseRow['smartSide'], row: PhaseRow, right: 'text' | 'success') => (
  <Text color={found && found === row.inverterSide ? right : 'danger'}>{found || '--'}</Text>
);

/** The first line is shaded. */
const Table = ({ lines }: { lines: ReactNode[][] }) => (
  <View role="table">
    {lines.map((cells, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
      <View key={line} role="row" style={[styles.line, !line && styles.shaded]}>
        {cells.map((cell, column) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: see above
          <View key={column} role="cell" style={[styles.cell, !column && styles.first]}>
            {typeof cell === 'string' ? (
              <Text kind="hint" color="label" style={styles.centred}>
                {cell}
              </Text>
            ) : (
              cell
            )}
          </View>
        ))}
      </View>
    ))}
  </View>
);

/** `byColumn`: the automatic check's table, a column for each phase, with voltage and current. */
function PhaseTable({ rows, byColumn = false }: { rows: PhaseRow[]; byColumn?: boolean }) {
  const { t } = useI18nFormat();
  // Three rows give four lines either way. By column, each line has a heading and three phases;
  // otherwise a header line is followed by one line of three cells for each phase. Plain strings
  // get the table's hint style, while elements are placed as they are.
  const lines = byColumn
    ? [
        [t('ctCheck.standard'), ...rows.map((row) => row.inverterSide || '--')],
        [t('ctCheck.meterVoltage'), ...rows.map((row) => phaseOf(row.meterVoltage, row, 'text'))],
        [t('ctCheck.meterCurrent'), ...rows.map((row) => phaseOf(row.meterCurrent, row, 'text'))],
        [t('ctCheck.ctDirection'), ...rows.map(directionOf)],
      ]
    : [
        [t('ctCheck.gridText'), t('ctCheck.ctGridText'), t('ctCheck.ctDirection')],
        ...rows.map((row) => [row.inverterSide || '--', phaseOf(row.smartSide, row, 'success'), directionOf(row)]),
      ];
  // Compared with undefined, not tested for truth: `false` must still draw the icon for a wrong
  // direction.
  const note = (key: string, isRight?: boolean) => (
    <View style={styles.note}>
      {isRight !== undefined && <Direction isRight={isRight} />}
      <Text kind="hint" style={styles.shrinking}>
        {t(key)}
      </Text>
    </View>
  );
  // The notes follow the layout of the table. The two with an icon are the key to the direction
  // cells and appear under both layouts.
  return (
    <View style={styles.result}>
      <Text kind="title">{t('ctCheck.checkResultText')}</Text>
      <Table lines={lines} />
      {note(byColumn ? 'ctCheck.testResultDec0' : 'note')}
      {!byColumn && note('ctCheck.testResultDec1')}
      {note('ctCheck.testResultDec2')}
      {note('ctCheck.testResultDec3', true)}
      {note('ctCheck.testResultDec4', false)}
      {byColumn && note('ctCheck.testResultDec5')}
    </View>
  );
}

/**
 * Keyed by the outcome's `kind`. A warning and an error share one icon and are told apart by
 * colour.
 */
const marks = {
  success: { name: 'chenggong', color: '#61AC62' },
  warn: { name: 'warning-filling', color: '#FAAD14' },
  error: { name: 'warning-filling', color: AppTheme.errTipsColor },
};

/** The verdict, and below it the table, if the device has sent one. */
export function Outcome({ outcome: { kind, textKey, cloudText, rows }, byColumn }: { outcome: MeterOutcome; byColumn?: boolean }) {
  // The cloud's wording wins when there is one; null and an empty string both fall back to the
  // translated `textKey`. Outcomes without rows, such as a time-out or a refusal before the start,
  // show the verdict alone.
  const { t } = useI18nFormat();
  return (
    <>
      <View style={styles.centre}>
        <CustomIcon {...marks[kind]} size={32} />
        <Text style={styles.centred}>{cloudText || t(textKey)}</Text>
      </View>
      {rows.length > 0 && <PhaseTable rows={rows} byColumn={byColumn} />}
    </>
  );
}

/**
 * The choice hangs on `seconds` being undefined, so a zero would still be drawn as a number.
 */
export const RingLabel = ({ seconds, text }: { seconds?: number; text: string }) =>
  seconds === undefined ? (
    <Text kind="title" color="accent" style={styles.centred}>
      {text}
    </Text>
  ) : (
    <Text color="accent" style={styles.seconds}>
      {seconds}
      <Text color="accent">s</Text>
    </Text>
  );

/**
 * `first` widens the heading column: with four cells it takes 1.6 of 4.6 parts, about 35 percent
 * of the line. `shrinking` lets a long note wrap beside its icon.
 */
const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  shrinking: { flexShrink: 1 },
  centre: { alignItems: 'center', gap: 16, paddingVertical: 8 },
  result: { gap: 8 },
  line: { minHeight: 40, flexDirection: 'row', borderBottomWidth: 1, borderColor: AppTheme.lineColor },
  shaded: { backgroundColor: AppTheme.bgSelectColor },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 4 },
  first: { flex: 1.6 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  seconds: { fontSize: 36, lineHeight: 44, fontWeight: 'bold' },
});
