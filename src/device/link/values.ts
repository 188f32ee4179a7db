import Big from 'big.js';
import type { Register } from './registers/row';
import type { ShownNumber, ShownText } from './units';

/** What a field holds: null when the device refused to tell it. */
export type FieldValue = ShownNumber | ShownText | null;

export function toHex(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .toUpperCase();
}

/** Two digits a byte, counted from the right: an odd first digit is a byte of its own. */
export function fromHex(hex: string): Uint8Array {
  const even = hex.length % 2 ? `0${hex}` : hex;
  return Uint8Array.from({ length: even.length / 2 }, (_, i) => Number.parseInt(even.slice(2 * i, 2 * i + 2), 16));
}

export function textToBytes(text: string): Uint8Array {
  // An emoji that an input has cut in half is no character.
  const escaped = encodeURIComponent(text.replace(/[\uD800-\uDFFF]/gu, '?'));
  return Uint8Array.from([...escaped.matchAll(/%(..)|./g)], ([char, code]) => (code ? Number.parseInt(code, 16) : char.charCodeAt(0)));
}

export function bytesToText(bytes: Uint8Array): string {
  try {
    return decodeURIComponent(Array.from(bytes, (byte) => `%${byte.toString(16).padStart(2, '0')}`).join(''));
  } catch {
    return String.fromCharCode(...bytes);
  }
}

/** The bytes that hold a value, or nothing when it does not fit the register. */
export function encodeValue({ size, type }: Register, value: unknown): Uint8Array | undefined {
  const bytes = new Uint8Array(2 * size);
  if (type === 'S') {
    const isText = typeof value === 'string' || typeof value === 'number';
    const text = isText ? textToBytes(String(value)) : value;
    if (!(text instanceof Uint8Array)) return undefined;
    if (text.length > bytes.length) return undefined;
    bytes.set(text);
    return bytes;
  }
  const isNumber = typeof value === 'string' ? value.trim() !== '' : ['number', 'boolean'].includes(typeof value);
  const number = isNumber ? Math.round(Number(value)) : Number.NaN;
  const span = 2 ** (16 * size);
  const fits = type === 'I' ? number >= -span / 2 && number < span / 2 : number >= 0 && number < span;
  if (!fits) return undefined;
  let rest = number < 0 ? number + span : number;
  for (let i = bytes.length - 1; i >= 0; i--) {
    bytes[i] = rest % 256;
    rest = Math.floor(rest / 256);
  }
  return bytes;
}

/** The raw number or text in a register's bytes. Text keeps the zero bytes that fill it up. */
export function decodeValue(type: Register['type'], bytes: Uint8Array): number | string {
  if (type === 'S') return bytesToText(bytes);
  const number = bytes.reduce((sum, byte) => sum * 256 + byte, 0);
  return type === 'I' && bytes[0] >= 0x80 ? number - 2 ** (8 * bytes.length) : number;
}

/** "-0.00" reads as a fault. */
const withoutMinusZero = (text: string) => (/[1-9]/.test(text) ? text : text.replace('-', ''));

const isUnscaled = ({ type, gain, decimals }: Pick<Register, 'type' | 'gain' | 'decimals'>) => type === 'S' || (gain === 1 && !decimals);

/** A value read from the device itself, as it is shown: cut to the register's decimals, never rounded up. */
export function keepDecimals(value: number | string, register: Register): ShownNumber | ShownText {
  if (isUnscaled(register)) return value;
  const shown = new Big(value).div(register.gain);
  if (register.decimals === 0) return withoutMinusZero(shown.toFixed(0, Big.roundHalfUp));
  const gain = String(register.gain);
  const decimals = register.decimals ?? gain.length - (gain.includes('.') ? 2 : 1);
  return withoutMinusZero(shown.toFixed(decimals, Big.roundDown));
}

/** A value relayed by the cloud, as it is shown: rounded to the decimals of its setting, or with all it has. */
export function keepDecimalsHttp(
  value: number | string,
  register: Pick<Register, 'type' | 'gain' | 'decimals'>,
  decimals?: number,
): ShownNumber | ShownText {
  if (isUnscaled(register)) return value;
  const exact = new Big(value).div(register.gain);
  if (decimals === undefined) return exact.toNumber();
  if (decimals === 0) return exact.round(0, Big.roundDown).toNumber() + 0;
  return withoutMinusZero(exact.toNumber().toFixed(decimals));
}
