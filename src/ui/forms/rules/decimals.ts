/** The text of a typed number as it is stored and sent: with a point. */
export const withPoint = (text: string) => text.replaceAll(',', '.');

/**
 * Cuts what stands behind the decimal separator; a text that is short enough stays as typed. So does one with two separators:
 * cutting a pasted "1.234,56" would make a valid number of it that is a thousand times too small.
 */
export function cutDecimals(text: string, maxDecimalLength?: number) {
  if (maxDecimalLength === undefined || maxDecimalLength === null) return text;
  const point = withPoint(text).indexOf('.');
  if (point !== withPoint(text).lastIndexOf('.')) return text;
  const end = point + 1 + maxDecimalLength;
  return point >= 0 && text.length > end ? withPoint(text).slice(0, end) : text;
}
