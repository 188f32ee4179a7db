/*
 * Turns a chart option that came as plain data into one that holds working functions.
 * `withFunctions` sets the number language first, then `revived` walks the whole option and copies
 * it. On the way, a named formatter becomes a function through `toFunction`, and members that
 * could carry markup or style are left out. The functions run later, when the chart library calls
 * them with a value, a series name or tooltip entries.
 */
import { createOneIntlNumber, numberFormatter } from '../../../base/numbers';
import { socLegendText } from '../socNames';
import type { Formatter } from './formatter';
import type { ChartOption } from './messages';
import { type TooltipEntry, tooltipHtml } from './tooltip';

/**
 * Largest first, because `find` takes the first step that fits: in rising order 2,000,000 would
 * come out as "2000K".
 */
const STEPS = [
  [1e9, 'G'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

/**
 * The sign is ignored when the step is chosen, so -1250 gives "-1.25K". Below 1000 at least two
 * decimals are written: 12.5 gives "12.50", and 12.3456 gives "12.346", or "12.35" with `exact`.
 */
function amount(value: number, { thousand = 'K', exact = false }: Extract<Formatter, { use: 'amount' }>, language: string) {
  const write = (number: number, minimumFractionDigits = 0, maximumFractionDigits = 3) =>
    number.toLocaleString(language, { useGrouping: false, minimumFractionDigits, maximumFractionDigits });
  const step = STEPS.find(([size]) => Math.abs(value) >= size);
  if (step) return write(value / step[0]) + (step[1] === 'K' ? thousand : step[1]);
  return write(value, 2, exact ? 2 : 3);
}

/**
 * The parameter is typed `never` so that functions taking a number, a name or entries all fit one
 * return type.
 */
function toFunction(formatter: Formatter, language: string): (value: never) => string {
  switch (formatter.use) {
    case 'amount':
      return (value: number) => amount(value, formatter, language);
    case 'fixed':
      return (value: number) => numberFormatter({ value: value.toFixed(formatter.digits) });
    case 'scaled':
      return (value: number) => numberFormatter({ value: value / formatter.divisor });
    case 'label':
      return (name: string) => socLegendText(name, formatter.legendProps);
    case 'tooltip':
      // The argument may be one entry or a list of them; `flat` makes a list of both.
      return (entries: TooltipEntry | TooltipEntry[]) => tooltipHtml([entries].flat(), formatter);
  }
}

const isFormatter = (value: unknown): value is Formatter => typeof value === 'object' && value !== null && 'use' in value;

/** What the chart library would write into the page as markup or style. A `tooltip` that is a text counts as its formatter. */
const isMarkup = (key: string, value: unknown, isInTooltip: boolean) =>
  key === 'formatter' ||
  key === 'extraCssText' ||
  (key === 'tooltip' && typeof value === 'string') ||
  (isInTooltip && (key === 'content' || key === 'encodeHTMLContent'));

/**
 * Builds new objects and lists and leaves the given option unchanged. `isInTooltip` holds for the
 * direct members of a `tooltip`, and a list hands it on to its items.
 */
function revived(part: unknown, language: string, isInTooltip = false): unknown {
  if (Array.isArray(part)) return part.map((one) => revived(one, language, isInTooltip));
  if (typeof part !== 'object' || part === null) return part;
  const members = Object.entries(part).flatMap(([key, value]) => {
    // Only the tooltip's own formatter escapes what it writes.
    if (key === 'formatter' && isFormatter(value) && (!isInTooltip || value.use === 'tooltip')) return [[key, toFunction(value, language)]];
    // `flatMap` removes one level of list: an empty list drops the member, a wrapped pair keeps
    // it.
    return isMarkup(key, value, isInTooltip) ? [] : [[key, revived(value, language, key === 'tooltip')]];
  });
  return Object.fromEntries(members);
}

/** The option with its named formatters as functions. Any other formatter is dropped, at any depth: options hold data from outside. */
export function withFunctions(option: ChartOption, language: string): ChartOption {
  createOneIntlNumber(language);
  return revived(option, language) as ChartOption;
}
