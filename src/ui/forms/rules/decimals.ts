/** The text of a typed number as it is stored and sent: with a point. */
export const withPoint = (text: string) => text.replaceAll(',', '.');

/** Cuts what stands behind the decimal separator; a text that is short enough stays as typed. */
export function cutDecimals(text: string, maxDecimalLength?: number) {
  if (maxDecimalLength === undefined || maxDecimalLength === null) return text;
  const point = withPoint(text).indexOf('.');
  const end = point + 1 + maxDecimalLength;
  return point >= 0 && text.length > end ? withPoint(text).slice(0, end) : text;
}
