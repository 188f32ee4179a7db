// Times of a plan are minutes of the day, from 0 to 1440. Texts and register words exist only at the edges.

import { twoDigits } from '../../../base/numbers';

export const DAY = 1440;

/** An end before the start runs over midnight. */
export type Span = { start: number; end: number };

/** A device knows both ends of the day: a plan writes the first, instant control the second. */
export type Midnight = '23:59' | '24:00';

export const minutesToTime = (minutes: number) => `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;

export const spanText = ({ start, end }: Span, midnight: Midnight = '23:59') =>
  `${minutesToTime(start)}-${end === DAY ? midnight : minutesToTime(end)}`;

/** The hour in the high byte, the minute in the low one. */
const wordOf = (minutes: number) => Math.floor(minutes / 60) * 256 + (minutes % 60);

export const spanWords = ({ start, end }: Span, midnight: Midnight) => ({
  start: wordOf(start),
  end: wordOf(end === DAY && midnight === '23:59' ? DAY - 1 : end),
});

function minutesOf(word: unknown): number {
  const [hour, minute] = [Math.floor(Number(word ?? Number.NaN) / 256), Number(word) % 256];
  return minute < 60 ? hour * 60 + minute : Number.NaN;
}

/** Nothing when a word is no time of day. */
export function spanOfWords(startWord: unknown, endWord: unknown): Span | undefined {
  const [start, end] = [minutesOf(startWord), minutesOf(endWord)];
  if (!(start < DAY && end <= DAY)) return undefined;
  return { start, end: end === DAY - 1 ? DAY : end };
}

/** What a span covers within one day: two stretches when it runs over midnight. */
export function stretchesOf({ start, end }: Span): Span[] {
  const stretches =
    end < start
      ? [
          { start: 0, end },
          { start, end: DAY },
        ]
      : [{ start, end }];
  return stretches.filter((stretch) => stretch.start < stretch.end);
}

/** Spans that only touch share no time. */
export const overlap = (one: Span, other: Span) =>
  stretchesOf(one).some((a) => stretchesOf(other).some((b) => a.start < b.end && b.start < a.end));
