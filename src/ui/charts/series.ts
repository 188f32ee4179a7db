import { useMemo, useState } from 'react';
import { listOf, type MaybeList } from '../../base/lists';
import { colors } from './colors';
import type { SocLegendProps } from './socNames';

export type ChartPoint = {
  /** "--" and null stand for a missing value. */
  value: number | string | null;
  /** The head of the tooltip: time or date of the point. */
  name?: string;
  /** The time-of-use work mode in force. */
  toUColor?: string;
  toUText?: string;
};

/** null is an ordinary value all through a chart's data: screens pass on what the cloud has sent. */
export type ChartSeries = {
  /** "label,unit,text of a positive value,text of a negative value" */
  name: string;
  data: MaybeList<ChartPoint>;
  type: 'line' | 'bar';
  unit?: string | null;
  color?: string | null;
  areaStyle?: object;
  lineStyle?: object;
  stack?: string;
  /** Lines lie at 3: above that, one is drawn over the others. */
  z?: number;
};

/** A band of the day: where it starts and in which colour, and where it ends (labels of the x axis). */
export type MarkArea = [{ xAxis: string; itemStyle?: { color: unknown } }, { xAxis: string }];

/** What a chart shows. The screens keep this, the cards add the look. */
export type ChartData = {
  chartData?: readonly ChartSeries[] | null;
  xAxisData?: MaybeList<string>;
  /** Labels left out between two that are shown. */
  axisInterval?: number | null;
  showStartAxis?: boolean;
  /** The axes are named by their units; "%" runs from 0 to 100. */
  startAxisName?: string | null;
  showEndAxis?: boolean;
  endAxisName?: string | null;
  /** The devices behind SOC series. */
  legendProps?: SocLegendProps | null;
  toUMarkAreaData?: MarkArea[] | null;
};

export type LegendItem = { name: string; label: string; color: string; active: boolean };

export type ColoredSeries = Omit<ChartSeries, 'data'> & { color: string; data: ChartPoint[] };

const GAP: ChartPoint = { value: null };

const COLOR =
  /^(#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})|(rgb|hsl)a?\([\d\s.,%]+\)|transparent|white|black|gr[ae]y|red|orange|yellow|green|blue|purple)$/i;

/** A gradient of something that is no colour throws in the chart page. */
export const isColor = (color: unknown): color is string => typeof color === 'string' && COLOR.test(color);

/** Every series with its colour (its own, or that of its place) and a gap for each missing point. Do this before any is hidden. */
export const withColors = (series?: MaybeList<ChartSeries>, palette: readonly string[] = colors): ColoredSeries[] =>
  listOf(series).map((one, i) => ({
    ...one,
    name: one.name ?? '',
    data: one.data?.map((point) => point ?? GAP) ?? [],
    color: isColor(one.color) ? one.color : palette[i % palette.length] || '#999',
  }));

export const useColoredSeries = (series?: MaybeList<ChartSeries>, palette?: readonly string[]) =>
  useMemo(() => withColors(series, palette), [series, palette]);

/** The legend of a chart, and the series that it leaves visible. A series that keeps its name stays hidden when data is new. */
export function useLegend(series: ColoredSeries[]) {
  const [hidden, setHidden] = useState<string[]>([]);
  const stillThere = hidden.filter((name) => series.some((one) => one.name === name));
  if (stillThere.length < hidden.length) setHidden(stillThere);
  return useMemo(() => {
    const isActive = ({ name }: { name: string }) => !hidden.includes(name);
    return {
      visible: series.filter(isActive),
      legendItems: series.map(
        (one): LegendItem => ({ name: one.name, label: one.name.split(',')[0], color: one.color, active: isActive(one) }),
      ),
      toggleLegend: (name: string) => setHidden((names) => (names.includes(name) ? names.filter((one) => one !== name) : [...names, name])),
    };
  }, [series, hidden]);
}
