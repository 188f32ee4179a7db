import { currentEdition } from '../../../base/edition';
import { twoDigits } from '../../../base/numbers';
import { isGiven } from '../../../base/values';
import { charsAt, type SerialNumber, seriesOf } from '../../identity/snLayout';
import type { ShownNumber } from '../../link/units';
import type { DeviceValues } from '../types';
import type { ByteRule } from './conditions';

/** Splits "arm >= 8.2" into its parts. */
function splitRule(rule: string) {
  const parts = /^(.*?)(>=|=|<)(.*)$/.exec(rule);
  if (!parts) throw new Error('未知判定类型');
  return { subject: parts[1].trim(), operator: parts[2], bound: Number(parts[3]) };
}

/** Compares as a rule says. An unknown number (NaN) meets no rule. */
export function compare(rule: string, numberOf: (subject: string) => number | undefined): boolean {
  const { subject, operator, bound } = splitRule(rule);
  const number = numberOf(subject) ?? Number.NaN;
  if (operator === '>=') return number >= bound;
  return operator === '=' ? number === bound : number < bound;
}

/** Two numbers as one with a point between them, the second with at least two digits: 8 and 6 are 8.06. */
export const joinVersion = (main: number, sub: number) => Number(`${main}.${twoDigits(sub)}`);

/** A register as a number; what was not read, or is no number, is unknown (NaN) and not 0. */
export const asNumber = (value: unknown): ShownNumber => (isGiven(value) ? Number(value) : Number.NaN);

/** Judges a rule such as "[12,13] ∈ ['43','44']": the characters at these positions, joined, are one of the texts, or none (∉). */
export function judgeBySnEquation(sn: SerialNumber, rule: string): boolean {
  const parts = /^\s*\[([\d,\s]+)\]\s*([∈∉])\s*\[(.*)\]\s*$/.exec(rule);
  if (!parts) throw new Error(`Not a rule on serial numbers: ${rule}`);
  const key = charsAt(sn, ...parts[1].split(',').map(Number));
  const values = parts[3].split(',').map((value) => value.trim().slice(1, -1));
  return values.includes(key) === (parts[2] === '∈');
}

/** Judges "bit_8 >= 6" (the low 8 bits) or "high.lowBit_8 >= 1.02" (high and low byte as a version) on one register. */
export function judgeByKeyVersion({ value, equation }: { value: unknown; equation: string }): boolean {
  const register = asNumber(value);
  if (Number.isNaN(register)) return false;
  return compare(equation, (subject) => {
    const [form, bits] = subject.split('_');
    if (form === 'high.lowBit') return joinVersion((register >> 8) & 0xff, register & 0xff);
    if (form !== 'bit' || equation.includes('<')) return undefined;
    return register & (2 ** Number(bits) - 1);
  });
}

/** Whether the high and low byte of a value are as the rule says. */
export function checkByteParts(values: DeviceValues | undefined, { settingCode, options }: ByteRule): boolean {
  const register = asNumber(values?.[settingCode]);
  if (Number.isNaN(register)) return false;
  const allows = (allowed: number | readonly number[] | undefined, byte: number) =>
    allowed === undefined || ([] as readonly number[]).concat(allowed).includes(byte);
  return allows(options.high8, (register >> 8) & 0xff) && allows(options.low8, register & 0xff);
}

/** Whether the edition's brand is in the comma list. */
export const judgeByODM = (brands: string | undefined) => !!brands?.split(',').includes(currentEdition.headerKey);

/** 0 for the machines with a single MPPT route. */
export const judgeMpptBotton = (sn: SerialNumber): 0 | 1 =>
  ['318', '319', '011', '013', '015'].includes(seriesOf(sn) + charsAt(sn, 15)) ? 0 : 1;

export const judgeFnMap: Readonly<Record<string, (value: SerialNumber) => 0 | 1>> = { judgeMpptBotton };

/** The plus variant of the U7PK data logger. */
export const U7PKPlus = "[8,12,13,15] ∈ ['2200','2201','2202','2203','2204']";
/** The communication module has a SIM card. */
export const APNValueRule: ByteRule = { settingCode: 'CommunicationMode', options: { low8: 5 } };
export const EmergencyStopGRID_INVERTERFirstRule = "[12, 13] ∈ ['01','02','03','04','12']";
export const EmergencyStopGRID_INVERTERSecondRule = "[12, 13] ∈ ['20']";
export const MPPTConnectionRule1 = "[12, 13] ∈ ['04','12']";
export const MPPTConnectionRule2 = "[12, 13, 15] ∈ ['021','022','023','024','025']";
export const ToUSOCRule = "[12,13] ∈ ['30','44']";
export const secondDeviceSNRule = "[12, 13] ∈ ['40', '41', '42', '43', '44', '46']";
