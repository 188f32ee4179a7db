import Manager, { BleScanMode } from 'react-native-ble-manager';
import type { Ble, BleState } from './types';

export type { BleConnection, BleDevice, BleEvents, BleState } from './types';

const service = '000000ff-0000-1000-8000-00805f9b34fb';
const characteristic = '0000ff01-0000-1000-8000-00805f9b34fb';
const WANTED_MTU = 517;
/** What holds when the device agrees to nothing longer. */
const LEAST_MTU = 23;
const PACKET_HEADER = 3;
/** From Android 13 on a longer write is refused. */
const LONGEST_WRITE = 512;

let started: Promise<void> | undefined;
const start = () => {
  started ??= Manager.start({ showAlert: false });
  return started;
};

const told = (state: string): BleState => (state === 'on' || state === 'unauthorized' || state === 'unsupported' ? state : 'off');

export const ble: Ble = {
  async state() {
    // The library does not start on a phone without Bluetooth, but tells so.
    await start().catch(() => {});
    return told(await Manager.checkState());
  },
  onState(changed) {
    const heard = Manager.onDidUpdateState(({ state }) => changed(told(state)));
    return () => heard.remove();
  },
  async enable() {
    return start()
      .then(() => Manager.enableBluetooth())
      .then(
        () => true,
        () => false,
      );
  },
  async scan(found) {
    await start();
    const seen = new Set<string>();
    const heard = Manager.onDiscoverPeripheral(({ id, advertising, name, rssi }) => {
      const shown = advertising?.localName ?? name;
      // Android reports a device many times, at first often without its name.
      if (!shown || seen.has(id)) return;
      seen.add(id);
      found({ id, name: shown, rssi });
    });
    try {
      // The default mode listens a tenth of the time.
      await Manager.scan({ scanMode: BleScanMode.LowLatency });
    } catch (error) {
      heard.remove();
      throw error;
    }
    return () => {
      heard.remove();
      Manager.stopScan().catch(() => {});
    };
  },
  async connect(id, on) {
    await start();
    await Manager.connect(id);
    let over = false;
    const told = [
      Manager.onDidUpdateValueForCharacteristic(({ peripheral, value }) => {
        if (peripheral === id && !over) on.data(Uint8Array.from(value));
      }),
      Manager.onDisconnectPeripheral(({ peripheral }) => {
        if (peripheral !== id || over) return;
        end();
        on.close();
      }),
    ];
    const end = () => {
      over = true;
      for (const one of told) one.remove();
    };
    let mtu: number;
    try {
      // A device that keeps to short frames is still a device.
      mtu = await Manager.requestMTU(id, WANTED_MTU).catch(() => LEAST_MTU);
      await Manager.retrieveServices(id);
      await Manager.startNotification(id, service, characteristic);
    } catch (error) {
      end();
      await Manager.disconnect(id).catch(() => {});
      throw error;
    }
    // Android cuts a write without response to one packet, and the library calls it done all the same.
    const packetSize = Math.min(mtu - PACKET_HEADER, LONGEST_WRITE);
    return {
      id,
      write: (bytes, withResponse = true) =>
        withResponse
          ? Manager.write(id, service, characteristic, [...bytes], LONGEST_WRITE)
          : Manager.writeWithoutResponse(id, service, characteristic, [...bytes], packetSize),
      close: async () => {
        end();
        await Manager.disconnect(id).catch(() => {});
      },
    };
  },
};
