let language = 'en';
let formatters: Intl.NumberFormat[] = [];

/** Sets the language in which numbers and ranges are shown from now on. */
export function createOneIntlNumber(code: string) {
  language = code || 'en';
  formatters = [];
}

/** At least `digits` decimals, at most three or as many as asked for. */
function format(value: number, digits: number) {
  formatters[digits] ??= new Intl.NumberFormat(language, {
    useGrouping: false,
    minimumFractionDigits: digits,
    maximumFractionDigits: Math.max(digits, 3),
  });
  // Nothing is shown as "-0".
  const shown = Math.abs(value) < 0.5 / 10 ** Math.max(digits, 3) ? 0 : value;
  return formatters[digits].format(shown);
}

const fractionDigits = (text: string) => text.match(/\.(\d+)$/)?.[1].length ?? 0;

/** Keeps the decimals that a number is written with, up to five. */
function formatAsWritten(text: string) {
  const digits = fractionDigits(text);
  return format(Number(text), digits <= 5 ? digits : 0);
}

/** With a decimal point. What has another point or digit group beside it is a version, an address or a date. */
const NUMBERS = /(?<!\d[.,]?)-?\d+\.\d+(?![.,]?\d)/g;

/** A value for display in the current language. In a text, the numbers with a decimal point are rewritten. */
export function numberFormatter({
  value,
  decimal,
  defaultString = '--',
}: {
  value?: unknown;
  decimal?: number;
  defaultString?: string;
  // Callers hand in numbers or texts and draw what comes back.
  // biome-ignore lint/suspicious/noExplicitAny: other values come back unchanged
}): any {
  if (/^([01]?[0-9]|2[0-3]):[0-5][0-9]$/.test(String(value))) return value;
  if (value === undefined || value === null || value === '') return defaultString;
  if (typeof value === 'string') return value.replace(NUMBERS, formatAsWritten);
  if (typeof value !== 'number') return value;
  return decimal ? format(value, decimal) : formatAsWritten(String(value));
}

export const twoDigits = (number: number) => String(number).padStart(2, '0');

const pointLanguages = ['zh', 'en'];

/** A typed number with the language's decimal marker. */
export function decimalFormatter(value: unknown): string {
  if (value === undefined || value === null || value === '') return '';
  return pointLanguages.includes(language) ? String(value).replace(/,/g, '.') : String(value).replace(/\./g, ',');
}

/** A range text with the language's decimal marker; commas between its ends give way to semicolons. */
export function msgDescFormatter<T extends string | null | undefined>(text: T): T | string {
  if (pointLanguages.includes(language)) return text;
  return text ? text.replace(/,/g, ';').replace(/\./g, ',') : '';
}

/** A typed number extended with zeros to `digits` decimals; false when there is no number. */
export function numWay(value: unknown, digits: number): string | false {
  const number = Number.parseFloat(String(value));
  if (Number.isNaN(number)) return false;
  const [whole, fraction = ''] = String(number).split('.');
  return `${whole}.${fraction.padEnd(digits, '0')}`;
}

/** Whether `latest` is a newer version than `current`. Parts compare as numbers, a missing one is 0. */
export function needUpdateVersion(latest: string, current: string): boolean {
  const parts = (version: string) =>
    String(version)
      .split('.')
      .map((part) => Number(part) || 0);
  const [left, right] = [parts(latest), parts(current)];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return difference > 0;
  }
  return false;
}

/** How many decimals the lower end of a range like "[0.0, 650.0]" is written with. */
export function countDecimalPlaces(range: unknown): number {
  return typeof range === 'string' ? fractionDigits(range.split(',')[0]) : 0;
}

/** The text of an option; "--" for none. */
export function getText(list: { value: unknown; text: string }[] | undefined, value: unknown): string {
  return (value ? list?.find((option) => option.value === value)?.text : '') || '--';
}

export function isJSONString(text: unknown): boolean {
  try {
    JSON.parse((text ?? null) as string);
    return true;
  } catch {
    return false;
  }
}

export const isNullOrUndefined = (value: unknown): value is null | undefined => value === null || value === undefined;
/** Absent, false or an empty text; 0 is a value. */
export const isEmptyLike = (value: unknown) => isNullOrUndefined(value) || value === false || value === '';

/** A colour with the given opacity. Colour names come back as they are. */
export function toRgba(colour: string | null | undefined, alpha: number): string {
  const text = colour?.trim();
  if (!text) return `rgba(0,0,0,${alpha})`;
  if (text.startsWith('rgba')) return text.replace(/^rgba\((\s*\d+\s*,\s*\d+\s*,\s*\d+\s*),\s*[\d.]+\s*\)$/, `rgba($1,${alpha})`);
  if (text.startsWith('rgb')) {
    const channels = text.replace(/^rgb\(|\)$/g, '').split(',');
    return `rgba(${channels
      .slice(0, 3)
      .map((channel) => channel.trim())
      .join(',')},${alpha})`;
  }
  const hex = /^#[0-9a-f]{3}$/i.test(text) ? text.replace(/[0-9a-f]/gi, '$&$&') : text;
  const channels = hex.match(/^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})/i)?.slice(1);
  return channels ? `rgba(${channels.map((channel) => Number.parseInt(channel, 16)).join(',')},${alpha})` : text;
}
