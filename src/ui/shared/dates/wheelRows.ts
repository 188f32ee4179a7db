/** The row that a wheel comes to rest on; exactly half-way stays on the upper one. */
export function restingRow(offset: number, itemHeight: number, count: number): number {
  if (count <= 0 || itemHeight <= 0) return 0;
  return clampRow(Math.ceil(offset / itemHeight - 0.5), count);
}

export const clampRow = (row: number, count: number) => Math.max(0, Math.min(row, count - 1));
