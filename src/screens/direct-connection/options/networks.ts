import { idOf, type NetworkName, networkName } from '../../../device/link/networkName';

/** A network that the communication module sees. */
export type ScannedNetwork = NetworkName & {
  /** 1 to 4 bars. */
  level: number;
  isSecured: boolean;
};

const levelOf = (signal: number) => 1 + [10, 30, 70].filter((limit) => signal >= limit).length;

/**
 * Reads `WiFi:1,Lab-Net,72"WiFi:0,Guest,29"`: security, name and signal strength of each network. Each name is decoded by itself, so a
 * broken one does not spoil the others.
 */
export function parseNetworks(reply: Uint8Array): ScannedNetwork[] {
  const networks = new Map<string, ScannedNetwork>();
  const pieces = Array.from(reply, (byte) => String.fromCharCode(byte))
    .join('')
    .split('WiFi:');
  for (const piece of pieces.filter((text) => text.includes(','))) {
    // A name may hold commas: it reaches up to the signal.
    const [security, ...fields] = piece.split(',');
    const signal = fields.length > 1 ? String(fields.pop()) : '';
    const name = networkName(Uint8Array.from(fields.join(',') || '--', (char) => char.charCodeAt(0)));
    if (networks.has(idOf(name))) continue;
    networks.set(idOf(name), { ...name, level: levelOf(Number(signal.replace('"', ''))), isSecured: Number(security) > 0 });
  }
  return [...networks.values()];
}
