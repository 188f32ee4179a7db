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
 * `step` is the number for the whole axis. A day has hundreds of points, a month about thirty; fewer are all labelled anyway.
 */
export function labelStep(categories: number, span: number, step: number) {
  if (categories > 83 && span <= WHOLE_DAY) return Math.min(step, DAY_STEPS.find(([least]) => span > least)?.[1] ?? 0);
  if (categories > 27 && categories <= 83 && span <= 50) return 0;
  return step;
}
