import { StyleSheet, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { SNParseUtil } from '../../../device/identity/snParse';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { type LookColors, lookStyles } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';

type Value = string | number | null | undefined;

export type BasicRow = { label: string; value: Value; unit?: string | null; color?: keyof LookColors };
export type PhaseLine = { label: string; values: Value[] };

/** `phases`: voltage, current and power on L1 to L3. `lines`: the voltages between them. */
type Props = { sn: string; updated: string; basics: BasicRow[]; phases: PhaseLine[]; lines: PhaseLine };

const shown = (value: Value) => ((value ?? '') === '' ? '--' : numberFormatter({ value: String(value) }));

/** The generator's present values, from the cloud or read on site. A serial number that does not tell counts as three-phase. */
export function GeneratorValues({ sn, updated, basics, phases, lines }: Props) {
  const { t } = useI18nFormat();
  const count = Number(SNParseUtil.parse(sn).xiang) === 1 ? 1 : 3;
  return (
    <>
      <Text kind="hint" style={plain.updated}>{`${t('overView.LastUpdated')}\u00a0${updated}`}</Text>
      <Card title={t('paramsControll.basicParams')}>
        {basics.map(({ label, value, unit, color }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two rows can have the same label
          <Fact key={place} label={label} value={unit ? `${shown(value)} ${unit}` : shown(value)} color={color} />
        ))}
      </Card>
      <Card title={t('paramsControll.operationParameters')}>
        <Table heads={['L1', 'L2', 'L3'].slice(0, count)} rows={phases} />
        {count > 1 && <Table heads={['L1L2', 'L2L3', 'L3L1']} rows={[lines]} />}
      </Card>
    </>
  );
}

function Table({ heads, rows }: { heads: string[]; rows: PhaseLine[] }) {
  const styles = useStyles();
  const line = (label: string, cells: string[], isHead = false) => (
    <View role="row" style={[styles.line, isHead && styles.head]}>
      <Text kind="label" style={plain.label}>
        {label}
      </Text>
      {heads.map((head, column) => (
        <Text key={head} kind={isHead ? 'hint' : 'body'} style={plain.cell}>
          {cells[column]}
        </Text>
      ))}
    </View>
  );
  return (
    <View role="table">
      {line('', heads, true)}
      {rows.map(({ label, values }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
        <View key={place}>
          {line(
            label,
            heads.map((_, column) => shown(values[column])),
          )}
        </View>
      ))}
    </View>
  );
}

const useStyles = lookStyles((colors) => ({
  line: { minHeight: 40, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  head: { minHeight: 30, borderRadius: 4, backgroundColor: colors.fill },
}));

const plain = StyleSheet.create({
  updated: { marginHorizontal: 16, marginTop: 16 },
  label: { flex: 2 },
  cell: { flex: 1, textAlign: 'right' },
});
