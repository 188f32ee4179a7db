import { parseProtocol } from '../../src/device/link/registers/table';
import type { RegisterImage } from './image';
import { join, routers } from './wifi';

const CONNECTED = 2;
const SCAN_BYTES = 1000;

const scanResult = routers.map(({ name, signal }, index) => `WIFI:${index + 1},${name},${Math.round(signal / 2) - 88}`).join('');

/**
 * The network side of a logger: it scans when it is told to, and begins to join as soon as it has been given a network. A module that is set up
 * over TCP waits for the start command; a series-20 logger has the same registers and does not.
 */
export function createNetwork(image: RegisterImage, isSeries20: boolean, onOnline?: () => void) {
  let joining: { register: string; state: () => number } | undefined;
  const joinWifi = (register: string, name: string, password: string) => {
    joining = { register, state: join(image.text(name), image.text(password)) };
  };
  const scan = (firstBlock: string) => {
    const bytes = new Uint8Array(SCAN_BYTES);
    bytes.set(Buffer.from(scanResult));
    image.write(parseProtocol(firstBlock) ?? 0, bytes);
  };

  return {
    written(register: string, word: number) {
      if (register === 'startNetwork' ? word === 1 : register === 'wifiPassword' && isSeries20)
        joinWifi('wifiState', 'wifiName', 'wifiPassword');
      if (register === 'CaptureRodsWifiPassword') joinWifi('NetWorkState', 'CaptureRodsWifiName', register);
      if (register === 'CaptureRodsDHCP') joining = { register: 'NetWorkState', state: () => CONNECTED };
      if (register === 'CaptureRodsStartScan') scan('CaptureRodsWiFiList1');
      if (register === 'U7PKCaptureRodsStartScan') scan('U7PKCaptureRodsWiFiList1');
    },
    /** Brings the state register up to date. */
    measure() {
      if (!joining) return;
      const state = joining.state();
      image.set({ [joining.register]: state });
      if (state < CONNECTED) return;
      joining = undefined;
      if (state === CONNECTED) onOnline?.();
    },
  };
}
