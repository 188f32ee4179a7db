/** The smallest part of a day's axis, in percent, at which so many labels are left out. */
const DAY_STEPS = [
  [50, 23],
  [20, 11],
  [10, 5],
  [8, 3],
  [6, 2],
  [3.7, 1],
];
const WHOLE_DAY = 83;

/**
 * How many labels of the category axis are left out between two that are shown, while the window shows `span` percent of it.
 * `step` is the number for the whole axis. Without a `dateType` the points tell: a day has hundreds, a month about thirty.
 */
export function labelStep(categories: number, span: number, step: number, dateType?: string) {
  const period = dateType ?? (categories > 83 ? 'day' : categories > 27 ? 'month' : undefined);
  if (period === 'day' && span <= WHOLE_DAY) return Math.min(step, DAY_STEPS.find(([least]) => span > least)?.[1] ?? 0);
  if (period === 'month' && span <= 50) return 0;
  return step;
}
