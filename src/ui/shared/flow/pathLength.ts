/**
 * Measures SVG path data by walking its commands with a pen. Each segment is resolved to absolute
 * points, its length is added and the pen moves to its end. Straight segments and arcs have exact
 * formulas; Bézier curves are sampled as short chords. "M0 0 H10 V5 Z" gives 10 + 5 + 11.18 =
 * 26.18.
 */
type Point = [x: number, y: number];

const ARGUMENTS: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, Q: 4, C: 6, A: 7, Z: 0 };
const STEPS = 32;

const distance = (a: Point, b: Point) => Math.hypot(b[0] - a[0], b[1] - a[1]);

/**
 * The chords cut the bends, so a curved line comes out slightly short.
 */
function sampled(at: (t: number) => Point): number {
  let length = 0;
  for (let step = 1; step <= STEPS; step++) length += distance(at((step - 1) / STEPS), at(step / STEPS));
  return length;
}

/** Bézier curve through its control points (de Casteljau). */
const bezier =
  (points: Point[]) =>
  (t: number): Point => {
    let rest = points;
    while (rest.length > 1)
      rest = rest.slice(1).map((p, i) => [rest[i][0] + (p[0] - rest[i][0]) * t, rest[i][1] + (p[1] - rest[i][1]) * t]);
    return rest[0];
  };

/** Length of a circular arc; flow lines have no other arcs. */
function arcLength(from: Point, to: Point, radius: number, isLarge: boolean): number {
  const chord = distance(from, to);
  // A radius too small to span the chord grows to half of it, as SVG asks: chord 10 with radius 3
  // becomes a half circle of radius 5, about 15.7 long.
  const r = Math.max(radius, chord / 2);
  // Without this, 0 / 0 below would turn the whole sum into NaN.
  if (r === 0) return 0;
  const angle = 2 * Math.asin(Math.min(1, chord / (2 * r)));
  return r * (isLarge ? 2 * Math.PI - angle : angle);
}

/** The length of SVG path data made of lines, curves and circular arcs. */
export function pathLength(path: string): number {
  let length = 0;
  let pen: Point = [0, 0];
  let start: Point = pen;
  for (const [, command, text] of path.matchAll(/([a-zA-Z])([^a-zA-Z]*)/g)) {
    const type = command.toUpperCase();
    const isRelative = command !== type;
    const values = (text.match(/-?(?:\d*\.\d+|\d+\.?)(?:e[-+]?\d+)?/gi) ?? []).map(Number);
    const size = ARGUMENTS[type] ?? 0;
    if (type === 'Z') {
      length += distance(pen, start);
      pen = start;
    }
    // A command may repeat its arguments without its letter. The check of `size` keeps a command
    // without arguments from looping forever.
    for (let at = 0; size && at + size <= values.length; at += size) {
      const given = values.slice(at, at + size);
      const point = (i: number): Point => (isRelative ? [pen[0] + given[i], pen[1] + given[i + 1]] : [given[i], given[i + 1]]);
      let end: Point;
      if (type === 'H') end = [given[0] + (isRelative ? pen[0] : 0), pen[1]];
      else if (type === 'V') end = [pen[0], given[0] + (isRelative ? pen[1] : 0)];
      else end = point(size - 2);
      // Only the first pair of a move opens a subpath; further pairs are drawn as lines, so "M0 0
      // 10 0" measures 10.
      if (type === 'M' && at === 0) start = end;
      else if (type === 'A') length += arcLength(pen, end, given[0], given[3] === 1);
      else if (type === 'Q') length += sampled(bezier([pen, point(0), end]));
      else if (type === 'C') length += sampled(bezier([pen, point(0), point(2), end]));
      else length += distance(pen, end);
      // The pen moves last, because relative control points count from where the segment began.
      pen = end;
    }
  }
  return length;
}
