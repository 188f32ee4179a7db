/** Geometry of the progress bars made of slanted segments. */
export const clampFraction = (value: number) => Math.min(Math.max(value, 0), 1) || 0;

export const segmentWidth = (total: number, count: number, gap: number) => (total - gap * (count - 1)) / count;

export const slant = (degrees: number) => Math.tan((degrees * Math.PI) / 180);

/** Lit length when each segment stands for its share and the gaps for nothing: no gap is ever half lit. */
export function litBySegment(progress: number, total: number, count: number, gap: number): number {
  const width = segmentWidth(total, count, gap);
  if (count <= 0 || ![total, gap, width].every(Number.isFinite)) return 0;
  // Rounded first: 0.7 x 10 segments are 7, not 6.999999999999999.
  const lit = Number((clampFraction(progress) * count).toFixed(9));
  const whole = Math.floor(lit);
  if (whole >= count) return total;
  return Math.min(Math.max(whole * (width + gap) + (lit - whole) * width, 0), total);
}

type Corners = { left: [top: number, bottom: number]; right: [top: number, bottom: number] };

/** The outline of one segment; `corners` are radii. */
export function segmentPath(x: number, width: number, height: number, { left, right }: Corners): string {
  const end = x + width;
  return [
    `M${x + left[0]} 0`,
    `H${end - right[0]}`,
    `Q${end} 0 ${end} ${right[0]}`,
    `V${height - right[1]}`,
    `Q${end} ${height} ${end - right[1]} ${height}`,
    `H${x + left[1]}`,
    `Q${x} ${height} ${x} ${height - left[1]}`,
    `V${left[0]}`,
    `Q${x} 0 ${x + left[0]} 0 Z`,
  ].join(' ');
}
