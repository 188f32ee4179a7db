import type { IncomePeriod } from '../../../base/records';

// Periods stand oldest first, and only the last one is open.

type Terms = Omit<IncomePeriod, 'endTime'>;

const withLast = (periods: IncomePeriod[], change: Partial<IncomePeriod>) =>
  periods.map((period, place) => (place === periods.length - 1 ? { ...period, ...change } : period));

export const withLastChanged = (periods: IncomePeriod[], terms: Terms) => withLast(periods, terms);

export const withAppended = (periods: IncomePeriod[], terms: Terms) => [
  ...withLast(periods, { endTime: terms.beginTime }),
  { ...terms, endTime: '' },
];

export const withoutLast = (periods: IncomePeriod[]) => withLast(periods.slice(0, -1), { endTime: '' });
