import { assignYAxisIndex, createYAxisConfig, generateSeriesConfig } from '../../../../ui/charts/multiAxis';
import type { Formatter } from '../../../../ui/charts/page/formatter';
import type { AnswerChartTab } from './answerChart';

/** The tooltip reads what follows a comma in a name as its unit. This sign looks the same. */
const LOW_QUOTE = '\u201A';

/** The option that draws a tab without the series that the legend hides: one value axis for each unit. */
export function answerChartOption({ type, labels, series }: AnswerChartTab, hidden: readonly string[]) {
  const shown = series.filter(({ name }) => !hidden.includes(name)).map((one) => ({ ...one, name: one.name.replaceAll(',', LOW_QUOTE) }));
  const drawn = assignYAxisIndex(shown.length ? shown : [{ name: '' }]);
  const axisCount = Math.max(...drawn.map(({ yAxisIndex }) => yAxisIndex)) + 1;
  const axes = Array.from({ length: axisCount }, (_, axis) => {
    const own = shown.filter((_, place) => drawn[place].yAxisIndex === axis);
    // A series without a unit shares the first axis, and must not take its name away.
    return createYAxisConfig({ ...own[0], unit: own.find(({ unit }) => unit)?.unit }, axis);
  });
  return {
    tooltip: {
      trigger: 'axis',
      confine: true,
      axisPointer: { type: type === 'line' || drawn.length === 1 ? 'line' : 'shadow', lineStyle: { type: 'solid', color: '#AFB5BA' } },
      formatter: { use: 'tooltip', look: 'new', units: shown.map(({ unit }) => unit), noValue: '--' } satisfies Formatter,
    },
    grid: { left: '5%', width: '90%', top: 4, bottom: '5%', outerBoundsMode: 'same' },
    xAxis: { type: 'category', data: labels, axisTick: { alignWithLabel: true }, axisLabel: { color: '#7F8489', fontSize: 10 } },
    yAxis: axes,
    dataZoom: [{ type: 'inside', zoomOnMouseWheel: true, moveOnMouseMove: true, moveOnMouseWheel: false, preventDefaultMouseMove: false }],
    series: generateSeriesConfig(drawn, type, {}),
  };
}
