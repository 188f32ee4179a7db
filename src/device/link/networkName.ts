import { bytesToText, fromHex, textToBytes, toHex } from './values';

/** The name of a Wi-Fi network is bytes. `bytes` holds them, in hex, where the text alone would not give them back. */
export type NetworkName = { name: string; bytes?: string };

export function networkName(bytes: Uint8Array): NetworkName {
  const name = bytesToText(bytes);
  const hex = toHex(bytes);
  return toHex(textToBytes(name)) === hex ? { name } : { name, bytes: hex };
}

/** What a text register holds: a module reads it up to the first zero. */
export function upToZero(register: Uint8Array): Uint8Array {
  const end = register.indexOf(0);
  return end < 0 ? register : register.subarray(0, end);
}

/** The name in a register. One that was never written holds nothing but FF. */
export function heldName(register: Uint8Array): NetworkName {
  if (register.every((byte) => byte === 0xff)) return { name: '' };
  const used = upToZero(register);
  const isExact = register.subarray(used.length).every((byte) => byte === 0);
  return isExact ? networkName(used) : { name: bytesToText(used), bytes: toHex(register) };
}

/** What is written to the register of a name. */
export const nameToWrite = ({ name, bytes }: NetworkName) => (bytes ? fromHex(bytes) : name);

/** The same for one network, wherever its name was read; two that look alike in letters have two. */
export const idOf = ({ name, bytes }: NetworkName) => toHex(bytes ? upToZero(fromHex(bytes)) : textToBytes(name));
