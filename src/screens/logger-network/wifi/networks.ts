import { bytesToText, textToBytes } from '../../../device/link/values';

/** A network that the logger sees, with 1 to 4 bars. */
export type WifiScanEntry = { name: string; level: number };

const signalOf = (field = '') => Number(field.replaceAll('"', ''));
const levelOf = (dBm: number) => 1 + [-80, -70, -50].filter((limit) => dBm >= limit).length;
const utf8 = (bytes: string) => bytesToText(Uint8Array.from(bytes.split(''), (char) => char.charCodeAt(0)));

/** Reads `WIFI:1,Lab-Net,-45WIFI:2,"Smith, Home",-72`. Each name is decoded by itself, so a broken one does not spoil the others. */
export function parseScanResult(bytes: Uint8Array): WifiScanEntry[] {
  return String.fromCharCode(...bytes.filter((byte) => byte !== 0))
    .split('WIFI:')
    .map((piece) => {
      const fields = piece.split(',');
      // A name may hold commas: it reaches up to the signal.
      const end = Math.max(
        2,
        fields.findIndex((field, index) => index >= 2 && !Number.isNaN(signalOf(field))),
      );
      const name = fields
        .slice(1, end)
        .join(',')
        .replace(/^"(.*)"$/, '$1');
      return { name: utf8(name), level: levelOf(signalOf(fields[end])) };
    })
    .filter(({ name }) => name);
}

export const matching = (networks: WifiScanEntry[], search: string) =>
  networks.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()));

const FIELD_BYTES = 40;
const SHORTEST_PASSWORD = 8;

/** The text key that tells why a text does not fit its register. It is never cut. */
export const lengthFault = (text: string) => (textToBytes(text).length > FIELD_BYTES ? 'directConnection.WiFiSetting.tooLong' : undefined);

export function passwordFault(password: string) {
  if (!password) return 'login.pwdEmpty';
  return password.length < SHORTEST_PASSWORD ? 'captureRods.wifiPasswordRule' : lengthFault(password);
}
