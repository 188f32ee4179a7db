/*
 * Checks, with the Bluetooth library's methods replaced, how ble behaves without Bluetooth and how
 * long the pieces of a write are.
 */
import Manager from 'react-native-ble-manager';
import { ble } from '.';

const listens = () => ({ remove() {} });
const done = async () => {};

test('a phone without Bluetooth says so', async () => {
  // The module keeps its first start promise, so the refused start needs a fresh copy, with the
  // library required anew inside it as well.
  await jest.isolateModulesAsync(async () => {
    const start = () => Promise.reject('No bluetooth support');
    Object.assign(require('react-native-ble-manager').default, { start, enableBluetooth: done, checkState: async () => 'unsupported' });
    const bare: typeof ble = require('.').ble;
    expect([await bare.state(), await bare.enable()]).toEqual(['unsupported', false]);
  });
});

// Three bytes of the MTU go to the packet header and 512 is the ceiling: 517 - 3 = 514 becomes
// 512, 180 - 3 = 177, and a refusal falls back to 23 - 3 = 20.
test.each([
  [517, 512],
  [180, 177],
  ['refused', 20],
])('when the MTU is %p, a write without response goes out in pieces of %p', async (mtu, piece) => {
  const [write, writeWithoutResponse] = [jest.fn(), jest.fn()];
  Object.assign(Manager, {
    start: done,
    connect: done,
    retrieveServices: done,
    startNotification: done,
    onDidUpdateValueForCharacteristic: listens,
    onDisconnectPeripheral: listens,
    requestMTU: () => (mtu === 'refused' ? Promise.reject(mtu) : Promise.resolve(mtu)),
    write,
    writeWithoutResponse,
  });
  const connection = await ble.connect('device', { data() {}, close() {} });
  await connection.write(new Uint8Array(521), false);
  await connection.write(new Uint8Array(521));
  expect([writeWithoutResponse.mock.calls[0].at(-1), write.mock.calls[0].at(-1)]).toEqual([piece, 512]);
});
