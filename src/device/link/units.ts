import { isGiven } from '../../base/values';
import { floatCalculator } from '../settings/arithmetic';
import { getRegisterByAddress, parseProtocol } from './registers/table';

// A register holds 2305 where a read gives "230.5". Their types keep one from being taken for the other; a plain number passes for both.

declare const unit: unique symbol;
type In<Unit, Type> = Type & { readonly [unit]?: Unit };

/** What a read gives, a page shows or a user types. */
export type ShownNumber = In<'shown', number>;
export type ShownText = In<'shown', string>;

/** What is written. */
export type RegisterNumber = In<'register', number>;
/** Null is never sent: its field counts as not written. */
export type RegisterValue = RegisterNumber | In<'register', string> | Uint8Array | null;

const registerOf = (field: string) => getRegisterByAddress(parseProtocol(field) ?? Number.NaN);
const gainOf = (field: string) => registerOf(field)?.gain ?? 1;

/** Whether a read leaves out digits, "5.2" for 5250: written back, it would change what the device holds. */
export function isReadCut(field: string): boolean {
  const { gain = 1, decimals } = registerOf(field) ?? {};
  return decimals !== undefined && gain > 10 ** decimals;
}

/** What to write for a shown number; where a setting describes the field, `toRegister` knows more. Null for what is no number. */
export function toRegisterNumber(field: string, shown: unknown): RegisterNumber | null {
  const held = isGiven(shown) ? Math.round(floatCalculator.accMul(Number(shown), gainOf(field))) : Number.NaN;
  return Number.isNaN(held) ? null : held;
}

/** As a read tells it. */
export const toShownNumber = (field: string, held: RegisterNumber): ShownNumber => held / gainOf(field);
