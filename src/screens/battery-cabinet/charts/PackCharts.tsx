/*
 * Draws two day charts for a battery pack, one of the series in the pack overview reply and one of
 * chosen cells. Both hand useHistory a load and a draw function and pass the resulting history to
 * a DayCard inside a Page. In the cell chart `keys` decides what is requested and `kinds` how it
 * is drawn. The line picker and the cell list write to the same `keys` state, so they stay in
 * step.
 */
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { BatteryCabinetApi, type CabinetChartReply, type Pack } from '../../../core/cloud/batteryCabinetApi';
import { useI18nFormat } from '../../../i18n';
import { DAYS_ONLY } from '../../../ui/charts/history/period';
import type { HistoryView } from '../../../ui/charts/history/prepareHistory';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { useColors } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { Pill } from '../Pill';
import { numbered } from '../sections';
import { DayCard } from './DayCard';
import { type CellKinds, cellColor, drawCells, drawDay } from './dayChart';
import { LinePicker } from './LinePicker';

/**
 * Keys are texts that count from 1: place 0 gives '1' and place 15 gives '16'. The `keys` state
 * holds these texts, and Number turns them into the cell numbers that the request takes.
 */
const CELLS = Array.from({ length: 16 }, (_, place) => ({ key: String(place + 1), header: numbered(place + 1), unit: 'cell' }));
const KINDS = [
  { kind: 'voltage', title: 'directConnection.params.voltage', dashes: undefined },
  { kind: 'temperature', title: 'Temperature', dashes: '2 2' },
] as const;

export function PackOverviewChart({ pack }: { pack: Pack }) {
  const { t } = useI18nFormat();
  const history = useHistory(pack, {
    load: (_, { date }) => BatteryCabinetApi.packOverView({ ...pack, date }),
    draw: drawDay,
    periods: DAYS_ONLY,
  });
  return (
    <Page>
      <DayCard title={t('paramsControll.operationParameters')} history={history} />
    </Page>
  );
}

export function PackHistoryChart({ pack }: { pack: Pack }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const [keys, setKeys] = useState(['1', '2', '3']);
  const [kinds, setKinds] = useState<CellKinds>({ voltage: true, temperature: false });
  const cells = keys.map(Number);
  const history = useHistory(
    { ...pack, keys },
    {
      // The same cell numbers go out for voltage and temperature whatever `kinds` says, so a
      // toggle changes the drawing and not the request. The draw function keeps its identity until
      // `kinds` changes, so other renders hand over the same one.
      load: (_, { date }) => BatteryCabinetApi.packHistory({ ...pack, date, voltageIndexes: cells, temperatureIndexes: cells }),
      draw: useCallback((reply: CabinetChartReply, view: HistoryView) => drawCells(reply, view, kinds), [kinds]),
      periods: DAYS_ONLY,
    },
  );
  const toggles = (
    <View style={styles.row}>
      {KINDS.map(({ kind, title, dashes }) => (
        <Pill key={kind} kind="checkbox" title={t(title)} isOn={kinds[kind]} onPress={() => setKinds({ ...kinds, [kind]: !kinds[kind] })}>
          <Svg width={12} height={2}>
            <Line
              x1={0}
              y1={1}
              x2={12}
              y2={1}
              stroke={kinds[kind] ? colors.accent : colors.hint}
              strokeWidth={2}
              strokeDasharray={dashes}
            />
          </Svg>
        </Pill>
      ))}
    </View>
  );
  return (
    <Page>
      <DayCard
        title={t('BatteryCabinet.Cells')}
        history={history}
        picker={<LinePicker options={CELLS} keys={keys} onChange={setKeys} />}
        toggles={toggles}
        side={<CellList keys={keys} onChange={setKeys} />}
      />
    </Page>
  );
}

function CellList({ keys, onChange }: { keys: string[]; onChange: (keys: string[]) => void }) {
  const colors = useColors();
  return (
    <ScrollView>
      {CELLS.map(({ key, header }) => {
        const isOn = keys.includes(key);
        // A new key goes to the end, so the order is that of the taps: dropping '2' from 1, 2, 3
        // and adding it again gives 1, 3, 2. Nothing here holds back the last key, so the list can
        // become empty.
        const toggle = () => onChange(isOn ? keys.filter((one) => one !== key) : [...keys, key]);
        return (
          <TouchableOpacity key={key} accessibilityRole="checkbox" aria-checked={isOn} onPress={toggle} style={[styles.row, styles.cell]}>
            <View style={[styles.square, { backgroundColor: isOn ? cellColor(Number(key)) : colors.line }]} />
            <Text color={isOn ? 'text' : 'hint'}>{header}</Text>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  cell: { height: 40 },
  square: { width: 12, height: 12, borderRadius: 3 },
});
