import { numberFormatter } from '../../../base/numbers';

type Written = string | number | null | undefined;

const MISSING = '--';
const PREFIXES = ['', 'k ', 'M ', 'G ', 'T '];
const isNumber = (text: string) => /^-?\d+(,\d+)*(\.\d+)?$/.test(text);

/** A generation in thousands, millions and so on of its unit, from its first two digit groups. The prefix is `setUnitConversion`. */
export function setValueConversion(written: Written): string {
  const text = String(written ?? '').trim();
  if (!isNumber(text)) return MISSING;
  const groups = text.split(',');
  // Without a prefix for it, the figure stays whole.
  if (groups.length === 1 || groups.length > PREFIXES.length) return Number(groups.join('')).toFixed(2);
  return (Number(groups[0] + groups[1]) / 1000).toFixed(2);
}

export function setUnitConversion(written: Written): string {
  const text = String(written ?? '').trim();
  return (isNumber(text) && PREFIXES[text.split(',').length - 1]) || '';
}

/** The cloud's figure in the user's language. Where the comma is the decimal mark, it cannot also group the digits. */
export function shownFigure(written: Written): string {
  const text = String(written ?? '').trim();
  if (!isNumber(text)) return MISSING;
  const hasDecimalComma = numberFormatter({ value: 0.5 }).includes(',');
  return hasDecimalComma ? text.replaceAll(',', '').replace('.', ',') : text;
}
