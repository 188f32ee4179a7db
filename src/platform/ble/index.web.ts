/*
 * Plays a phone's Bluetooth over WebSockets. The state is read from `phone()`, while a scan and
 * each connection open a `bridge` socket of their own. On a connection's socket a text message
 * means that the device is connected, and binary messages carry its data. Flags kept beside each
 * socket decide which of its late events still reach the caller.
 */
import { bridge, phone } from '../phone/index.web';
import type { Ble, BleConnection } from './types';

export type { BleConnection, BleDevice, BleEvents, BleState } from './types';

// The simulator plays the devices around the phone.
export const ble: Ble = {
  state: async () => (await phone()).bluetooth,
  onState: () => () => {},
  enable: async () => (await phone()).bluetooth === 'on',
  async scan(found) {
    if ((await phone()).bluetooth !== 'on') throw new Error('Bluetooth is off.');
    const socket = bridge('ble/scan');
    let over = false;
    // A message can still arrive after `close()` was called, so `over` silences `found` from the
    // moment the scan ends.
    socket.onmessage = ({ data }) => !over && found(JSON.parse(data));
    return () => {
      over = true;
      socket.close();
    };
  },
  connect: (id, on) =>
    new Promise((connected, failed) => {
      const socket = bridge('ble/connect', { id });
      let over = false;
      let open = false;
      const connection: BleConnection = {
        id,
        write: async (bytes, withResponse = true) => {
          if (socket.readyState !== WebSocket.OPEN) throw new Error('The device is not connected.');
          socket.send(bytes as Uint8Array<ArrayBuffer>);
          // As with a radio, a stream of frames leaves time to hear the device.
          if (!withResponse) await new Promise((sent) => setTimeout(sent));
        },
        close: async () => {
          // Set before the socket closes: `onclose` also fires for our own close and would
          // otherwise tell `on.close`.
          over = true;
          socket.close();
        },
      };
      socket.onmessage = ({ data }) => {
        if (typeof data === 'string') {
          open = true;
          connected(connection);
        } else if (!over) on.data(new Uint8Array(data));
      };
      socket.onclose = ({ reason }) => {
        // A close before the first text message rejects the promise, with the reason if one was
        // given; a later one goes to `on.close`.
        if (!open) failed(new Error(reason || 'The device does not answer.'));
        else if (!over) on.close();
        over = true;
      };
    }),
};
