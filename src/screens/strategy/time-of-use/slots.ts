import { DAY, overlap, type Span } from './dayTime';

/** The slots of a day. */
export const generateTimeIntervals = (interval: number): Span[] =>
  Array.from({ length: DAY / interval }, (_, index) => ({ start: index * interval, end: (index + 1) * interval }));

/** A slot outside lengthens the range; one inside leaves it, with all slots up to the nearer end. */
function getTimeIntervalsBetweenRanges({ start, end }: Span, slot: Span): Span {
  if (!overlap({ start, end }, slot)) return { start: Math.min(start, slot.start), end: Math.max(end, slot.end) };
  return slot.start - start >= end - slot.start ? { start, end: slot.start } : { start: slot.end, end };
}

/** The range after a tap on a free slot; "taken" when it would reach over one of the other periods. */
export function afterTap(range: Span | undefined, slot: Span, others: readonly Span[]): Span | undefined | 'taken' {
  const isFree = (span: Span) => !others.some((other) => overlap(span, other));
  const interval = slot.end - slot.start;
  const onGrid = range && { start: Math.floor(range.start / interval) * interval, end: Math.ceil(range.end / interval) * interval };
  // A range that came from the device may run over midnight or into another period: no tap could mend that.
  if (!onGrid || range.end <= range.start || !isFree(onGrid)) return slot;
  const next = getTimeIntervalsBetweenRanges(onGrid, slot);
  if (next.start === next.end) return undefined;
  return isFree(next) ? next : 'taken';
}
