import { type NetworkName, networkName } from '../../../device/link/networkName';
import { textToBytes } from '../../../device/link/values';

/** A scan is read in blocks, and filled up with zeros where it ends. */
export const BLOCK_BYTES = 100;

/** A network that the logger sees, with 1 to 4 bars. */
export type WifiScanEntry = NetworkName & { level: number };

const signalOf = (field = '') => Number(field.replaceAll('"', ''));
const levelOf = (dBm: number) => 1 + [-80, -70, -50].filter((limit) => dBm >= limit).length;

/** Reads `WIFI:1,Lab-Net,-45WIFI:2,"Smith, Home",-72`. Each name is decoded by itself, so a broken one does not spoil the others. */
export function parseScanResult(bytes: Uint8Array): WifiScanEntry[] {
  const pieces = String.fromCharCode(...bytes.filter((byte) => byte !== 0)).split('WIFI:');
  const isCut = bytes.length % BLOCK_BYTES === 0 && bytes.at(-1) !== 0;
  return pieces.flatMap((piece, index) => {
    const fields = piece.split(',');
    // A name may hold commas and numbers: it reaches up to the signal.
    const signal = fields.findLastIndex((field, place) => place >= 2 && signalOf(field) < 0);
    if (signal < 0 && isCut && index === pieces.length - 1) return [];
    const end = signal < 0 ? Math.max(2, fields.length - 1) : signal;
    const name = fields
      .slice(1, end)
      .join(',')
      .replace(/^"(.*)"$/, '$1');
    if (!name) return [];
    return { ...networkName(Uint8Array.from(name.split(''), (char) => char.charCodeAt(0))), level: levelOf(signalOf(fields[end])) };
  });
}

export const matching = (networks: WifiScanEntry[], search: string) =>
  networks.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()));

/** Of a name, and of a password. */
export const FIELD_BYTES = 40;
const SHORTEST_PASSWORD = 8;

/** The text key that tells why a text does not fit its register. It is never cut. */
export const lengthFault = (text: string) => (textToBytes(text).length > FIELD_BYTES ? 'directConnection.WiFiSetting.tooLong' : undefined);

export function passwordFault(password: string) {
  if (!password) return 'login.pwdEmpty';
  return password.length < SHORTEST_PASSWORD ? 'captureRods.wifiPasswordRule' : lengthFault(password);
}
