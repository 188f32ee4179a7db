import { toRgba } from '../../../../base/numbers';
import type { ChartOption } from '../../../../ui/charts/page/messages';
import { modeOf, pricesOf, type Slot, type Thresholds } from './curve';

export const HIGH_COLOR = '#DA4E51';
export const LOW_COLOR = '#61AC62';

type Style = {
  colors: { accent: string; hint: string; line: string };
  isByMode: boolean;
  /** With a price axis, and a pointer that follows the finger. */
  isFull?: boolean;
  selected?: number;
};

/** The day as steps. A closing point lets the last step reach midnight. */
export function priceChartOption(
  slots: readonly Slot[],
  { higherValue, lowerValue }: Thresholds,
  { colors, isByMode, isFull = false, selected }: Style,
): ChartOption {
  const steps = slots.map(({ price }) => (Number.isFinite(price) ? price : null));
  const prices = pricesOf(slots);
  const [lowest, highest] = [Math.min(...prices), Math.max(...prices)];
  const line = (yAxis: number | undefined, color: string) => (yAxis === undefined ? [] : [{ yAxis, lineStyle: { color } }]);
  const arrow = (index: number, color: string, side: number) => ({
    coord: [index, steps[index]],
    symbolRotate: side < 0 ? 180 : 0,
    symbolOffset: [(isFull ? 340 : 140) / slots.length, side * 8],
    itemStyle: { color },
  });
  const fade = {
    type: 'linear',
    x: 0,
    y: 0,
    x2: 0,
    y2: 1,
    colorStops: [0.4, 0].map((alpha, offset) => ({ offset, color: toRgba(colors.accent, alpha) })),
  };
  const pieces = slots.map(({ index, workMode }) => ({
    gte: index,
    lt: index + 1,
    color: modeOf(workMode)[index === selected ? 'darkColor' : 'backgroundColor'],
  }));
  return {
    animation: false,
    grid: { left: isFull ? 56 : 18, right: 18, top: 20, bottom: 28 },
    tooltip: { show: isFull, trigger: 'axis', showContent: false, axisPointer: { lineStyle: { color: colors.accent } } },
    xAxis: {
      type: 'category',
      boundaryGap: false,
      data: [...slots.map(({ start }) => start), '24:00'],
      axisTick: { show: false },
      axisLine: { onZero: false, lineStyle: { type: 'dashed', color: colors.hint } },
      axisLabel: { color: colors.hint, interval: Math.max(Math.round(slots.length / 4) - 1, 0), showMaxLabel: true },
    },
    yAxis: {
      type: 'value',
      show: isFull,
      scale: true,
      boundaryGap: ['10%', 0],
      axisLabel: { color: colors.hint },
      splitLine: { lineStyle: { color: colors.line } },
    },
    visualMap: isByMode ? [{ type: 'piecewise', show: false, dimension: 0, pieces }] : [],
    series: [
      {
        type: 'line',
        step: 'end',
        symbol: 'none',
        data: [...steps, steps.at(-1)],
        lineStyle: { color: colors.accent, width: 1 },
        areaStyle: { origin: 'start', ...(isByMode ? { opacity: 0.45 } : { color: fade }) },
        markLine: {
          silent: true,
          symbol: 'none',
          precision: 5,
          label: { show: false },
          data: [...line(higherValue, HIGH_COLOR), ...line(lowerValue, LOW_COLOR)],
        },
        markPoint: {
          silent: true,
          symbol: 'arrow',
          symbolSize: 9,
          label: { show: false },
          data: [arrow(steps.indexOf(highest), HIGH_COLOR, -1), arrow(steps.lastIndexOf(lowest), LOW_COLOR, 1)],
        },
      },
    ],
  };
}
