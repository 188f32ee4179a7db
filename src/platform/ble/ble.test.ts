import Manager from 'react-native-ble-manager';
import { ble } from '.';

const listens = () => ({ remove() {} });
const done = async () => {};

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
