import { getRegisterByAddress, parseProtocol } from '../link/registers/table';
import { parseSingleRegisterValue } from '../link/relay/decode';
import { keepDecimals } from '../link/values';
import { registerScale } from './catalogue';
import type { DeviceValues, SettingMap } from './types';

// A register that was never set holds all ones. Behind a gain or a conversion that looks like any other number.

/** In a signed register the same bits are -1. */
function unsignedNumber(code: string) {
  const register = getRegisterByAddress(parseProtocol(code) ?? Number.NaN);
  return register?.type === 'U' ? { register, allOnes: 'FFFF'.repeat(register.size) } : undefined;
}

/** By the registers of a read through the cloud. */
export function holdsAllOnes(code: string, registers: DeviceValues): boolean {
  const number = unsignedNumber(code);
  return !!number && String(registers[number.register.address]).toUpperCase() === number.allOnes;
}

/** By the value of a read on a direct connection: the link cuts its decimals, the relay rounds them. */
export function readsAllOnes(code: string, value: unknown): boolean {
  const number = unsignedNumber(code);
  if (!number) return false;
  const { register, allOnes } = number;
  const relayed = parseSingleRegisterValue(allOnes, register, registerScale(register.address));
  return [keepDecimals(Number.parseInt(allOnes, 16), register), relayed].map(Number).includes(Number(value));
}

/** A read in which the numbers that were never set are empty. */
export function withoutNeverSet(read: DeviceValues, settings: SettingMap, isNeverSet: (code: string) => boolean): DeviceValues {
  // The power of a parallel system is no setting, but the export limit is a share of it.
  const isNumber = (code: string) => code === 'systemRatedPower' || ['float', 'range', ''].includes(settings[code]?.type ?? 'none');
  const unset = Object.keys(read).filter((code) => isNumber(code) && isNeverSet(code));
  return unset.length === 0 ? read : Object.assign({}, read, Object.fromEntries(unset.map((code) => [code, null])));
}

/** A read for a page that only shows it: null for each number that was never set. */
export const readWithoutNeverSet = <Values extends DeviceValues>(read: Values): Values =>
  Object.fromEntries(Object.entries(read).map(([code, value]) => [code, readsAllOnes(code, value) ? null : value])) as Values;
