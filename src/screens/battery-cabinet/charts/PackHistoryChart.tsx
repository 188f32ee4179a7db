/*
 * Loads one day of readings for the chosen cells and plots it on a card and in a full-screen view.
 * Both views share one history, one choice of cells and one choice of kinds. The history holds the
 * lines of both kinds, and CellPlot picks from them with cellLines, so a toggle changes no
 * argument of the request.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BatteryCabinetApi, type Pack } from '../../../core/cloud/batteryCabinetApi';
import { HistoryDateBar } from '../../../ui/charts/history/controls';
import { DAYS_ONLY } from '../../../ui/charts/history/period';
import { type History, useHistory } from '../../../ui/charts/history/useHistory';
import { useColoredSeries } from '../../../ui/charts/series';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { useLook } from '../../../ui/look/look';
import { CELLS, CellList, KindToggles } from './cellControls';
import { DayCard } from './DayCard';
import { DayPlot, plotHeight } from './DayPlot';
import { type CellKinds, cellLines, drawDay } from './dayChart';
import { LinePicker } from './LinePicker';
import { useCardQuery } from './useCardQuery';

const VOLTAGE_ONLY: CellKinds = { voltage: true, temperature: false };

/** One day of the voltages and temperatures of chosen cells. */
export function PackHistoryChart({ pack }: { pack: Pack }) {
  const isNew = useLook() === 'new';
  const window = useWindowDimensions();
  const [keys, setKeys] = useState(['1', '2', '3']);
  const [kinds, setKinds] = useState(VOLTAGE_ONLY);
  const cells = keys.map(Number);
  const history = useHistory(
    { ...pack, keys },
    {
      load: (_, { date }) => BatteryCabinetApi.packHistory({ ...pack, date, voltageIndexes: cells, temperatureIndexes: cells }),
      draw: drawDay,
      periods: DAYS_ONLY,
    },
  );
  // A new day or another choice of cells brings back voltage alone. While the full-screen view is
  // open the query is held, so the toggles survive such changes there; the reset comes on closing,
  // if the query then differs.
  useOnChange(useCardQuery(history.isFull, history.period.date, keys), () => setKinds(VOLTAGE_ONLY));

  const picker = <LinePicker options={CELLS} keys={keys} onChange={setKeys} />;
  const dayBar = <HistoryDateBar history={history} />;
  const toggles = <KindToggles kinds={kinds} onChange={setKinds} />;
  const controls = (
    <>
      {isNew ? dayBar : picker}
      {toggles}
    </>
  );
  // The plot height here comes from the window's width, not its height: a width of 390 leaves 280.
  const full = (
    <View style={styles.row}>
      <CellList keys={keys} onChange={setKeys} />
      <View style={styles.fill}>
        {toggles}
        <CellPlot isFull history={history} kinds={kinds} height={window.width - 110} />
      </View>
    </View>
  );
  return (
    <DayCard history={history} head={isNew ? picker : dayBar} controls={controls} full={full}>
      <CellPlot history={history} kinds={kinds} height={plotHeight(window.height, 410)} />
    </DayCard>
  );
}

function CellPlot({ history, kinds, height, isFull = false }: { history: History; kinds: CellKinds; height: number; isFull?: boolean }) {
  const look = useLook();
  // The options object is new on each render, so the dependencies name `look` and `isFull`
  // themselves; listing the object would defeat the memo.
  const chart = useMemo(() => cellLines(history.chart, kinds, { look, isFull }), [history.chart, kinds, look, isFull]);
  return <DayPlot history={history} chart={chart} series={useColoredSeries(chart.chartData)} height={height} isFull={isFull} />;
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' }, fill: { flex: 1 } });
