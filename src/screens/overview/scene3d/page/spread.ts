const GAP = 10;
const MARGIN = 16;

/** The left edges of labels in one row: each over its point where there is room, in their order, never overlapping. */
export function spread(labels: { at: number; width: number }[], rowWidth: number): number[] {
  const lefts = labels.map(({ at, width }) => at - width / 2);
  const last = labels.length - 1;
  for (let round = 0; round < 12; round++) {
    for (let place = 0; place < last; place++) {
      const overlap = Math.max(0, lefts[place] + labels[place].width + GAP - lefts[place + 1]);
      lefts[place] -= overlap / 2;
      lefts[place + 1] += overlap / 2;
    }
    for (const [place, { width }] of labels.entries()) lefts[place] = Math.max(MARGIN, Math.min(rowWidth - MARGIN - width, lefts[place]));
  }
  return lefts;
}
