/*
 * Turns a day's price slots into two chart options that share one step series. Each works out the
 * width of a slot in pixels from its fixed grid margins, builds a category axis with one label
 * more than there are slots, and passes slot width and area style to the series. Places on the x
 * axis are slot indexes throughout, so colour pieces, arrows and tooltip heads match only while
 * the slots keep their order.
 */
import type { TooltipFormatter } from '../../../../ui/charts/page/formatter';
import type { ChartOption } from '../../../../ui/charts/page/messages';
import type { Look } from '../../../../ui/look/look';
import { calcPrice, generateTimeRangeMap, generateXAxisLabel, handleDuration, type PriceLevelMarks, pricesOf, type Slot } from './curve';
import { modeOf } from './modes';

export const HIGH_COLOR = '#DA4E51';
export const LOW_COLOR = '#61AC62';
const POINTER_COLOR = '#5A5EA6';

const SKINS = {
  classic: { line: '#5A5EA6', fade: '103, 108, 196', fadeFrom: 0.4, opacity: 0.45, label: '#969696', split: '#EFEFEF', box: {} },
  new: {
    line: '#FFFFFF',
    fade: '15, 15, 16',
    fadeFrom: 0.45,
    opacity: 1,
    label: '#AFB5BA',
    split: '#3F4144',
    // The tooltip brings its own card.
    box: { backgroundColor: 'transparent', borderWidth: 0, padding: 0 },
  },
};

const ARROW_UP = 'path://M5 0L9 5H6V10H4V5H1Z';
/**
 * These margins are also subtracted when the slot width is worked out, so the grid and the arrows
 * move together.
 */
const PAGE_GRID = { left: 15, right: 15, top: 24, bottom: 30 };
const FULL_GRID = { left: 56, right: 15, top: 30, bottom: 24 };

type Day = { slots: readonly Slot[]; thresholds: PriceLevelMarks; unit: string };
/** `width` is that of the whole chart. With `hasDetails` the modes are told by the list, or with their time. */
type Style = { look: Look; width: number; hasDetails: boolean };

/** Each slot in the colour of its work mode. */
export function colorsByMode(slots: readonly Slot[], look: Look, selected?: number) {
  // The detail here is whether a slot is the selected one, which cuts that slot out of its run so
  // that it can be darker. With three slots of one mode and the middle one selected, the pieces
  // cover 0 to 1, 1 to 2 and 2 to 3; without a selection one piece covers 0 to 3.
  const pieces = handleDuration(slots, ({ index }) => index === selected).map(({ index, count, workMode, detail: isSelected }) => ({
    gte: index,
    lt: index + count,
    color: modeOf(workMode, look)[isSelected ? 'darkColor' : 'backgroundColor'],
  }));
  return [{ type: 'piecewise', show: false, dimension: 0, pieces }];
}

/**
 * With `onZero` off the axis line stays at the edge of the grid when prices go below zero.
 * `labels` is spread last, so a caller can override the label settings.
 */
const timeAxis = (data: string[], look: Look, labels: object) => ({
  type: 'category',
  boundaryGap: false,
  data,
  axisTick: { show: false },
  axisLine: { onZero: false, lineStyle: { type: 'dashed', color: SKINS[look].label } },
  axisLabel: { color: SKINS[look].label, showMinLabel: true, showMaxLabel: true, ...labels },
});

type Steps = { look: Look; slotWidth: number; areaStyle: object; hasArrowsInside?: boolean };

/** The day as steps. A closing point lets the last step reach midnight. */
function priceSeries({ slots, thresholds }: Day, { look, slotWidth, areaStyle, hasArrowsInside }: Steps) {
  // A price that is not a finite number becomes null, which leaves a gap in the line instead of a
  // false value.
  const steps = slots.map(({ price }) => (Number.isFinite(price) ? price : null));
  const { highest, lowest } = calcPrice(slots);
  // Compares with undefined, so a threshold of 0 still gets its line.
  const line = (yAxis: number | undefined, color: string) => (yAxis === undefined ? [] : [{ yAxis, lineStyle: { color } }]);
  // The point lies at the start of its slot, so half a slot width moves the arrow to the middle.
  // Above the line it is turned to point down, below it points up. With arrows inside, the highest
  // price has its arrow below the line and the lowest above, within the span of the curve.
  const arrow = (index: number, color: string, isAbove: boolean) => ({
    coord: [index, steps[index]],
    symbolRotate: isAbove ? 180 : 0,
    symbolOffset: [slotWidth / 2, isAbove ? -6 : 6],
    itemStyle: { color },
  });
  const marks = { silent: true, label: { show: false } };
  return {
    type: 'line',
    step: 'end',
    symbol: 'none',
    data: [...steps, steps.at(-1)],
    lineStyle: { color: SKINS[look].line, width: 1 },
    areaStyle: { origin: 'start', ...areaStyle },
    emphasis: { disabled: true },
    markLine: {
      ...marks,
      symbol: 'none',
      precision: 5,
      data: [...line(thresholds.higherValue, HIGH_COLOR), ...line(thresholds.lowerValue, LOW_COLOR)],
    },
    markPoint: {
      ...marks,
      symbol: ARROW_UP,
      symbolSize: [8, 10],
      data: [arrow(highest, HIGH_COLOR, !hasArrowsInside), arrow(lowest, LOW_COLOR, !!hasArrowsInside)],
    },
  };
}

/** The chart on the page: no price axis, and no touches. */
export function dayChartOption(day: Day, { look, width, hasDetails }: Style): ChartOption {
  const { slots } = day;
  const { fade, fadeFrom, opacity } = SKINS[look];
  const prices = pricesOf(slots);
  const [lowest, highest] = [Math.min(...prices), Math.max(...prices)];
  // A tenth of the span is left free at both ends: prices from 0.1 to 0.3 give an axis from 0.08
  // to 0.32. When all prices are equal the span counts as 1, so the axis still has a height.
  const room = (highest - lowest || 1) / 10;
  const colorStops = [fadeFrom, 0].map((alpha, offset) => ({ offset, color: `rgba(${fade}, ${alpha})` }));
  const areaStyle = hasDetails ? { opacity: 1, color: { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops } } : { opacity };
  // A chart 390 wide with 24 slots gives (390 - 30) / 24 = 15 pixels for each slot.
  const slotWidth = (width - PAGE_GRID.left - PAGE_GRID.right) / slots.length;
  return {
    animation: false,
    grid: PAGE_GRID,
    xAxis: timeAxis(generateXAxisLabel(slots), look, { interval: slots.length }),
    yAxis: { type: 'value', show: false, min: lowest - room, max: highest + room },
    visualMap: hasDetails ? [] : colorsByMode(slots, look),
    series: [priceSeries(day, { look, slotWidth, areaStyle, hasArrowsInside: !hasDetails })],
  };
}

/** With a price axis, and a pointer that follows the finger. */
export function fullChartOption(day: Day, { look, width, hasDetails }: Style, t: (key: string) => string): ChartOption {
  const { slots, unit } = day;
  const { opacity, label, split, box } = SKINS[look];
  const slotWidth = (width - FULL_GRID.left - FULL_GRID.right) / slots.length;
  // One head for each slot, in slot order; the closing point at 24:00 has none.
  const heads = generateTimeRangeMap(slots).map((range, index) => {
    const { text, backgroundColor } = modeOf(slots[index].workMode, look);
    return { name: hasDetails ? range : '', toUText: t(text), toUColor: backgroundColor };
  });
  const formatter: TooltipFormatter = { use: 'tooltip', look, heads, isHeadOnly: true };
  // Two lines, at both edges of the slot.
  const lineStyle = { type: 'solid', width: 1, color: POINTER_COLOR, shadowColor: POINTER_COLOR, shadowOffsetX: slotWidth };
  // The interval is the number of labels skipped between two shown ones, chosen for about twelve
  // steps: 24 slots give 1, so every second label shows, and 96 give 7, so every eighth. Few slots
  // would give -1, hence the lower limit of 0.
  return {
    animation: false,
    grid: FULL_GRID,
    tooltip: { trigger: 'axis', confine: true, transitionDuration: 0, formatter, axisPointer: { lineStyle }, ...box },
    xAxis: timeAxis([...slots.map(({ start }) => start), '24:00'], look, { interval: Math.max(Math.round(slots.length / 12) - 1, 0) }),
    yAxis: {
      type: 'value',
      name: unit,
      nameTextStyle: { color: label, fontSize: 10, align: 'right' },
      scale: true,
      boundaryGap: ['10%', 0],
      axisLabel: { color: label, formatter: { use: 'scaled', divisor: 1 } },
      splitLine: { lineStyle: { type: 'dashed', color: split } },
    },
    visualMap: colorsByMode(slots, look),
    series: [priceSeries(day, { look, slotWidth, areaStyle: { opacity } })],
  };
}
