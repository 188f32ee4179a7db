import { isWexMor } from '../../base/brandFeatures';
import { validtorWexSn } from './wexmorSn';

/**
 * A serial number has 16 characters. Positions are counted from 1, as printed in the device manuals:
 * 1 and 14 brand, 2 market, 3 kind of device, 8 variant, 12-13 series, 15 power code.
 */
export type SerialNumber = string | null | undefined;

/**
 * The characters at these positions, in this order; a position past the end adds nothing. The numbers of the Wexmor edition are laid out
 * otherwise and tell nothing here: where others have their series stands a running number.
 */
export function charsAt(sn: SerialNumber, ...positions: number[]): string {
  return sn && !validtorWexSn(sn) ? positions.map((position) => sn[position - 1] ?? '').join('') : '';
}

export const seriesOf = (sn: SerialNumber) => charsAt(sn, 12, 13);
export const brandCodeOf = (sn: SerialNumber) => charsAt(sn, 1, 14);
export const powerCodeOf = (sn: SerialNumber) => charsAt(sn, 15);

/** The number by which a device of a list is read, and that tells its series: the Wexmor edition lists devices under numbers of its own. */
export const realSnOf = <Device extends { sn?: SerialNumber; deviceRealSn?: string | null }>(device: Device): string | Device['sn'] =>
  (isWexMor && device.deviceRealSn) || device.sn;
