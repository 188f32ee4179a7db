/*
 * Prepares series and value axes for a chart that has one axis per unit. The two sides meet only
 * through an index: a unit's place in `getUnits` becomes the series' `yAxisIndex`, so the axes
 * have to be created in that same order. `assignYAxisIndex` comes before `generateSeriesConfig`,
 * which keeps the index it is given and otherwise puts the series on axis 0.
 */
import { listOf, type MaybeList } from '../../base/lists';
import { toRgba } from '../../base/numbers';
import { colors } from './colors';
import type { Formatter } from './page/formatter';
import { isColor } from './series';

/** A series with its unit apart. Further fields go into the chart's series as they are. */
export type MultiAxisSeries = {
  name: string;
  values?: MaybeList<number>;
  unit?: string | null;
  /**
   * A value that `isColor` refuses gives way to the palette colour of the series' place.
   */
  color?: string | null;
  yAxisIndex?: number;
  lineType?: string;
  lineWidth?: number;
  lineDashOffset?: number;
  symbol?: string | null;
  symbolSize?: number;
  itemStyle?: object;
  [more: string]: unknown;
};

/**
 * A bound that is null or absent is left out, and the chart library then derives it from the data;
 * 0 is kept as a real bound.
 */
export type YAxisSpec = { unit?: string; min?: number | null; max?: number | null };

/** The units of the series, each once. */
export const getUnits = (series: MaybeList<MultiAxisSeries>) => [
  ...new Set(
    listOf(series)
      .map(({ unit }) => unit)
      .filter((unit): unit is string => !!unit),
  ),
];

/** Each series on the axis of its unit; those without one on the first. */
export function assignYAxisIndex(series: MaybeList<MultiAxisSeries>) {
  // Units kW, %, kW give the indexes 0, 1, 0.
  const units = getUnits(series);
  return listOf(series).map((one) => ({ ...one, yAxisIndex: one.unit ? units.indexOf(one.unit) : 0 }));
}

/**
 * "#3366CC" with 0.45 gives "rgba(51, 102, 204, 0.45)". Digits after the sixth are ignored, and
 * other notations, "#abc" among them, go to `toRgba`.
 */
export function hexToRgba(color: string | undefined, alpha: number) {
  if (!color) return '';
  if (!/^#[0-9a-f]{6}/i.test(color)) return toRgba(color, alpha);
  const channels = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));
  return `rgba(${[...channels, alpha].join(', ')})`;
}

export const getDefaultColor = (index: number) => colors[index % colors.length];

const LABEL = { fontSize: 10, color: '#7F8489' };
const AXIS_WIDTH = 60;

/** The value axis at a position: the first at the left, all others side by side at the right. */
export function createYAxisConfig({ unit = '', min, max }: YAxisSpec, index: number, dashed = true, extra: object = {}) {
  // Offsets count from the second axis: index 1 sits at 0, index 2 at 60, index 3 at 120. Only the
  // first axis draws split lines, so grids of different scales don't cross.
  const isFirst = index === 0;
  // `extra` comes last and replaces whole keys: an `axisLabel` in it also drops the default font
  // and formatter.
  return {
    type: 'value',
    ...(min != null && { min }),
    ...(max != null && { max }),
    name: unit,
    position: isFirst ? 'left' : 'right',
    offset: isFirst ? 0 : (index - 1) * AXIS_WIDTH,
    nameTextStyle: { ...LABEL, align: isFirst ? 'right' : 'left', padding: isFirst ? [0, 8, 0, 0] : [0, 0, 0, 8] },
    axisLabel: { ...LABEL, formatter: { use: 'amount' } satisfies Formatter },
    splitLine: {
      show: isFirst,
      lineStyle: { width: 1, type: dashed ? 'dashed' : 'solid', color: dashed ? 'rgba(255, 255, 255, 0.1)' : '#969696' },
    },
    ...extra,
  };
}

type LineStyles = { lineWidth?: number; lineDashOffset?: number };

/** The series as the chart library takes them. */
export function generateSeriesConfig(series: MaybeList<MultiAxisSeries>, type: 'line' | 'bar', lineStyles: LineStyles) {
  return listOf(series).map((one, place) => {
    const color = isColor(one.color) ? one.color : getDefaultColor(place);
    const dashOffset = one.lineDashOffset ?? lineStyles.lineDashOffset;
    // The series is spread first, so the fields below win over its own, while its `itemStyle` can
    // still override the colour.
    return {
      ...one,
      type,
      data: one.values ?? [],
      yAxisIndex: one.yAxisIndex ?? 0,
      itemStyle: { color, ...one.itemStyle },
      unit: one.unit ?? '',
      ...(type === 'line' ? lineLook(one, color, one.lineWidth ?? lineStyles.lineWidth ?? 1, dashOffset) : { barMaxWidth: 40 }),
    };
  });
}

function lineLook(
  { lineType = 'solid', symbol = 'circle', symbolSize = 8 }: MultiAxisSeries,
  color: string,
  width: number,
  dashOffset?: number,
) {
  // The place in the list doubles as the gradient offset, which fits exactly two stops: 0.45 at
  // the top, fading to 0 at the bottom.
  const stops = [0.45, 0].map((alpha, offset) => ({ offset, color: hexToRgba(color, alpha) }));
  return {
    smooth: true,
    areaStyle: { color: { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops: stops } },
    lineStyle: { width, type: lineType, ...(dashOffset !== undefined && { dashOffset }) },
    showSymbol: false,
    symbol,
    symbolSize,
  };
}
