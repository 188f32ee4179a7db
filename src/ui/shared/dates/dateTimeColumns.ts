import { twoDigits } from '../../../base/numbers';

/** Plain text columns for a date-time format, their default rows, and the caps that a limit puts on them. */
export type DateTimeColumns = { columns: string[][]; indexs: number[] };
export type DateTimeColumnsInput = {
  format: string;
  defaultTime?: string;
  /** A date-only maximum ends the year column. */
  maxDate?: string;
  /** First and last year, counted from the current one. */
  yearRange?: [number, number];
};

const numbers = (first: number, last: number) => Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => twoDigits(first + i));

const isDatePart = (part: string) => /[YMD]/.test(part);

/** A text's part of the same sort as a format part: dates go with dates, times with times. */
function partFor(formatPart: string, place: number, text: string): string {
  const parts = text.split(' ');
  const found = parts.find((part) => (isDatePart(formatPart) ? part.includes('-') : part.includes(':')));
  if (found) return found;
  const same = parts[place] ?? '';
  return /[-:]/.test(same) ? '' : same;
}

export function handleData({ format, defaultTime = '', maxDate, yearRange = [-29, 30] }: DateTimeColumnsInput): DateTimeColumns {
  const columns: string[][] = [];
  const indexs: number[] = [];
  const add = (entries: string[], entry: string) => {
    columns.push(entries);
    indexs.push(Math.max(0, entries.indexOf(entry)));
  };
  const thisYear = new Date().getFullYear();
  const lastYear = maxDate && !maxDate.includes(' ') ? Number(maxDate.slice(0, 4)) : thisYear + yearRange[1];
  for (const [place, part] of format.split(' ').slice(0, 2).entries()) {
    const preset = partFor(part, place, defaultTime);
    if (isDatePart(part)) {
      if (part.includes('YYYY')) add(numbers(Math.min(thisYear + yearRange[0], lastYear), lastYear), preset.slice(0, 4));
      if (part.includes('MM')) add(numbers(1, 12), preset.slice(5, 7));
      if (part.includes('DD')) add(numbers(1, 31), preset.slice(8));
    } else {
      if (part.includes('HH')) add(numbers(0, 23), preset.slice(0, 2));
      if (part.includes('mm')) add(numbers(0, 59), preset.slice(3, 5));
      if (part.includes('ss')) add(numbers(0, 59), preset.slice(6, 8));
    }
  }
  return { columns, indexs };
}

/** A limit's fields by the place of their column: year, month, day, hour, minute, second. */
function limitFields(limit: string | null | undefined): (string | undefined)[] {
  if (!limit) return [];
  const [date, time = ''] = limit.split(' ');
  const fields = [date.slice(0, 4), date.slice(5, 7), date.slice(8), time.slice(0, 2), time.slice(3, 5), time.slice(6, 8)];
  return fields.map((field) => field || undefined);
}

/**
 * The largest (or, with "min", the smallest) entry that a column may show: its own field of the limit, once every
 * column before it has reached the limit.
 */
function columnCap(side: 'max' | 'min', limit: string | null | undefined, place: number, chosen: string[]): string | undefined {
  const fields = limitFields(limit);
  for (let earlier = 0; earlier < place; earlier++) {
    const [field, entry] = [fields[earlier], chosen[earlier]];
    if (!field || !entry || (side === 'max' ? entry < field : entry > field)) return undefined;
  }
  return fields[place];
}

const capColumn = (entries: string[], max?: string, min?: string) =>
  entries.filter((entry) => (!max || entry <= max) && (!min || entry >= min));

/**
 * What the columns show for a choice: the entries within the limits and the entry chosen in each. An entry that a cap
 * has taken away gives way to the nearest one left, so that what is confirmed is what is seen.
 */
export function cappedColumns(columns: string[][], chosen: string[], maxDate?: string | null, minDate?: string | null) {
  const values: string[] = [];
  const shown = columns.map((entries, place) => {
    const left = capColumn(entries, columnCap('max', maxDate, place, values), columnCap('min', minDate, place, values));
    const wanted = chosen[place];
    const entry = left.includes(wanted) ? wanted : wanted > (left.at(-1) ?? '') ? left.at(-1) : left[0];
    values.push(entry ?? '');
    return left;
  });
  return { columns: shown, values, indexs: shown.map((entries, place) => Math.max(0, entries.indexOf(values[place]))) };
}
