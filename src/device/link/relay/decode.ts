import type { RegisterHexMap } from '../../../core/cloud/relayApi';
import type { Register } from '../registers/row';
import { fieldNames, getRegisterByAddress } from '../registers/table';
import { decodeValue, type FieldValue, fromHex, keepDecimalsHttp } from '../values';

export type { RegisterHexMap };

/** How a setting shows its register, where it says so. */
export interface Scale {
  /** In place of the register's gain. */
  coefficient?: number;
  decimals?: number;
}

/** The shown value of one register; nothing when the text is no register content. */
export function parseSingleRegisterValue(hex: string | null | undefined, register: Register, scale: Scale = {}): FieldValue | undefined {
  if (hex === null || hex === undefined) return null;
  if (typeof hex !== 'string' || !/^[\da-f]+$/i.test(hex) || hex.length > 4 * register.size) return undefined;
  const gain = scale.coefficient || register.gain;
  return keepDecimalsHttp(decodeValue(register.type, fromHex(hex)), { ...register, gain }, scale.decimals);
}

/** Every value that the cloud's reply holds, under all its names. Of two registers with one name the higher one counts. */
export function parseRtu03Resp(registers: RegisterHexMap, scaleOf: (address: number) => Scale | undefined): Record<string, FieldValue> {
  const values: Record<string, FieldValue> = {};
  for (const address of Object.keys(registers)
    .map(Number)
    .sort((a, b) => a - b)) {
    const register = getRegisterByAddress(address);
    const value = register?.name && parseSingleRegisterValue(registers[address], register, scaleOf(address));
    if (register && value !== undefined) for (const name of fieldNames(register)) values[name] = value as FieldValue;
  }
  return values;
}
