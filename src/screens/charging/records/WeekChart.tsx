/*
 * Draws the charge energy of the last seven days as a bar chart. The station's current day and the
 * overview go through `weekOf`, whose seven entries become a single coloured series. The legend
 * state then decides what `buildChartOption` gets as visible, and the built option is adjusted
 * once more for the axis top and the bar shape. In the new look the legend is a component below
 * the chart, otherwise it is part of the option.
 */
import { useMemo } from 'react';
import type { ChargeOverview } from '../../../core/cloud/deviceRecords';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { ChartBody } from '../../../ui/charts/ChartBody';
import { CustomLegend } from '../../../ui/charts/CustomLegend';
import { buildChartOption } from '../../../ui/charts/chartOption';
import { useStationToday } from '../../../ui/charts/history/period';
import { useLegend, withColors } from '../../../ui/charts/series';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { weekOf } from './records';

const BARS = { barWidth: 12, barMaxWidth: 12, itemStyle: { borderRadius: [4, 4, 0, 0] } };
/** The top of the axis in a week without a charge. */
const EMPTY_TOP = 25;

export function WeekChart({ overview, stationId }: { overview: ChargeOverview | undefined; stationId?: string }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const color = useColors().accent;
  const pattern = useAppSelector(({ app }) => app.dateType);
  const unit = overview?.chargeCapUnit ?? '';
  const name = `${t('charge_pile.params.CPChargerOutputPTotal')},${unit}`;
  const day = useStationToday(stationId);
  // Without an overview the week still has its seven days, each with '--', so the chart keeps its
  // axis labels while nothing is loaded.
  const week = useMemo(() => weekOf(day, pattern, overview?.weekChargeData), [day, pattern, overview]);
  const series = useMemo(() => withColors([{ name, type: 'bar', unit, color, data: week }]), [name, unit, color, week]);
  const { visible, legendItems, toggleLegend } = useLegend(series);
  const option = useMemo(() => {
    const isNew = look === 'new';
    const data = { xAxisData: week.map(({ label }) => label), startAxisName: unit, showEndAxis: false };
    const built = buildChartOption(data, visible, {
      look,
      grid: [isNew ? 30 : 56, 4, 24, 36],
      legend: isNew ? undefined : { left: 0 },
      zoom: {},
    });
    const [axis] = built.yAxis as object[];
    // A day without a reading holds '--', which `Number` turns into NaN, and NaN > 0 is false. A
    // week of '--' and zeros thus counts as empty and gets the fixed top, while a single day of
    // 0.5 leaves `max` at null.
    const isEmpty = !week.some(({ value }) => Number(value) > 0);
    return {
      ...built,
      yAxis: [{ ...axis, max: isEmpty ? EMPTY_TOP : null }],
      series: (built.series as object[]).map((one) => ({ ...one, ...BARS })),
    };
  }, [look, week, unit, visible]);
  return (
    <>
      <ChartBody option={option} chartHeight={220} />
      {look === 'new' && <CustomLegend legendItems={legendItems} toggleLegend={toggleLegend} isFullScreen={false} />}
    </>
  );
}
