const SMALLEST = 44;

/** Grows the touch area of a small control to 44 points, for `hitSlop`; the drawing keeps its size. */
export function touchArea(width: number, height = width) {
  const [x, y] = [width, height].map((size) => Math.max(0, Math.ceil((SMALLEST - size) / 2)));
  return { left: x, right: x, top: y, bottom: y };
}
