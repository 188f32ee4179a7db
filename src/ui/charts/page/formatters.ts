import { createOneIntlNumber, numberFormatter } from '../../../base/numbers';
import { socLegendText } from '../socNames';
import type { Formatter } from './formatter';
import type { ChartOption } from './messages';
import { type TooltipEntry, tooltipHtml } from './tooltip';

const STEPS = [
  [1e9, 'G'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

function amount(value: number, { thousand = 'K', exact = false }: Extract<Formatter, { use: 'amount' }>, language: string) {
  const write = (number: number, minimumFractionDigits = 0, maximumFractionDigits = 3) =>
    number.toLocaleString(language, { useGrouping: false, minimumFractionDigits, maximumFractionDigits });
  const step = STEPS.find(([size]) => Math.abs(value) >= size);
  if (step) return write(value / step[0]) + (step[1] === 'K' ? thousand : step[1]);
  return write(value, 2, exact ? 2 : 3);
}

function toFunction(formatter: Formatter, language: string): (value: never) => string {
  switch (formatter.use) {
    case 'amount':
      return (value: number) => amount(value, formatter, language);
    case 'fixed':
      return (value: number) => value.toFixed(formatter.digits);
    case 'scaled':
      return (value: number) => numberFormatter({ value: value / formatter.divisor });
    case 'label':
      return (name: string) => socLegendText(name, formatter.legendProps);
    case 'tooltip':
      return (entries: TooltipEntry | TooltipEntry[]) => tooltipHtml([entries].flat(), formatter);
  }
}

type Part = { formatter?: unknown; axisLabel?: Part };

const isFormatter = (value: unknown): value is Formatter => typeof value === 'object' && value !== null && 'use' in value;

function revived(part: unknown, language: string): unknown {
  if (Array.isArray(part)) return part.map((one) => revived(one, language));
  if (typeof part !== 'object' || part === null) return part;
  const { formatter, axisLabel } = part as Part;
  return {
    ...part,
    ...(axisLabel && { axisLabel: revived(axisLabel, language) }),
    ...(isFormatter(formatter) && { formatter: toFunction(formatter, language) }),
  };
}

/** The option with its named formatters as functions. They stand in the axes, the legend and the tooltip and nowhere else. */
export function withFunctions(option: ChartOption, language: string): ChartOption {
  createOneIntlNumber(language);
  const parts = ['xAxis', 'yAxis', 'legend', 'tooltip'].filter((key) => key in option);
  return { ...option, ...Object.fromEntries(parts.map((key) => [key, revived(option[key], language)])) };
}
