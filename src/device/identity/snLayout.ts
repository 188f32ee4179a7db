/**
 * A serial number has 16 characters. Positions are counted from 1, as printed in the device manuals:
 * 1 and 14 brand, 2 market, 3 kind of device, 8 variant, 12-13 series, 15 power code.
 */
export type SerialNumber = string | null | undefined;

/** The characters at these positions, in this order; a position past the end adds nothing. */
export function charsAt(sn: SerialNumber, ...positions: number[]): string {
  return positions.map((position) => sn?.[position - 1] ?? '').join('');
}

export const seriesOf = (sn: SerialNumber) => charsAt(sn, 12, 13);
export const brandCodeOf = (sn: SerialNumber) => charsAt(sn, 1, 14);
export const powerCodeOf = (sn: SerialNumber) => charsAt(sn, 15);
