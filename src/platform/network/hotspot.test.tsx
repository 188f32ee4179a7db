/*
 * Checks which network sockets are made in when a Wi-Fi hotspot stands beside mobile data. The
 * tests set the address, the delay and the send error in `mockPhone`; the mocked libraries read
 * them and note there the network of each new socket. Time is fake, so nothing moves on until
 * `later` runs, and `beforeEach` restores the shared state.
 */
import NetInfo from '@react-native-community/netinfo';
import { AppState } from 'react-native';
import { openTcp } from '../tcp';
import { openUdp } from '../udp';
import { onChange, ownIp } from '.';

/** A phone whose default network is mobile data. */
const mockPhone = { wifiAddress: '', isBound: false, bindsAfter: 0, socketsIn: [] as string[], sendError: undefined as Error | undefined };
const mockSocket = () => {
  // Noted at creation: a change of `isBound` afterwards does not alter the entry.
  mockPhone.socketsIn.push(mockPhone.isBound ? 'wifi' : 'mobile');
  return {
    on() {},
    destroy() {},
    close() {},
    setBroadcast() {},
    bind: (_port: number, bound: () => void) => setTimeout(bound),
    // The callback is the last argument, whatever stands before it; it is called at once, with
    // undefined for success.
    send: (...given: [...unknown[], (error?: Error) => void]) => (given.at(-1) as (error?: Error) => void)(mockPhone.sendError),
  };
};
jest.mock('react-native-tcp-socket', () => ({ createConnection: () => mockSocket() }));
jest.mock('react-native-udp', () => ({ createSocket: () => mockSocket() }));
jest.mock('react-native-wifi-reborn', () => ({
  async forceWifiUsageWithOptions(toWifi: boolean) {
    // Only binding to the Wi-Fi takes time; letting go of it works at once.
    if (toWifi) await new Promise((done) => setTimeout(done, mockPhone.bindsAfter));
    mockPhone.isBound = toWifi;
  },
}));

const unheard = { open() {}, data() {}, close() {} };
/**
 * Ten seconds, so that even the binding that takes 5000 ms has finished before a test looks at the
 * result.
 */
const later = () => jest.advanceTimersByTimeAsync(10_000);

beforeEach(() => {
  jest.useFakeTimers();
  // `socketsIn` gets a new array each time, or the sockets of earlier tests would be counted too.
  Object.assign(mockPhone, { wifiAddress: '10.10.100.23', bindsAfter: 0, socketsIn: [], sendError: undefined });
  jest
    .mocked(NetInfo.fetch)
    .mockImplementation(
      async (type = 'cellular') =>
        ({ type, isConnected: true, details: type === 'wifi' ? { ipAddress: mockPhone.wifiAddress } : {} }) as never,
    );
});

test('a hotspot beside mobile data is noticed on the return to the app', async () => {
  mockPhone.wifiAddress = '0.0.0.0';
  const types: string[] = [];
  onChange(({ type }) => types.push(type));
  // The mock keeps every registration, so the latest `change` listener is taken and called by hand
  // as if the user came back.
  const [, comeBack] = jest.mocked(AppState.addEventListener).mock.calls.findLast(([event]) => event === 'change') ?? [];
  // Three returns, first without an address, then with one, then with the same again: `wifi` may
  // be told only once.
  for (const address of ['0.0.0.0', '10.10.100.23', '10.10.100.23']) {
    mockPhone.wifiAddress = address;
    comeBack?.('active');
    await later();
  }
  expect([types, await ownIp()]).toEqual([['cellular', 'wifi'], '10.10.100.23']);
});

test.each([
  ['in a hotspot', {}, 'wifi'],
  ['without Wi-Fi', { wifiAddress: '' }, 'mobile'],
  ['when the Wi-Fi answers too late', { bindsAfter: 5000 }, 'mobile'],
])('sockets are made %s, and the cloud is reachable afterwards', async (_when, phone, network) => {
  Object.assign(mockPhone, phone);
  openUdp(unheard);
  openTcp('10.10.100.254', 502, unheard);
  // Closed before the network is settled, so this one must never be made: three calls, but two
  // entries in `socketsIn`.
  openTcp('10.10.100.254', 502, unheard).close();
  await later();
  // The `false` shows that the phone was let go from the Wi-Fi, also in the case where the binding
  // came only after the sockets had been made.
  expect([mockPhone.socketsIn, mockPhone.isBound]).toEqual([[network, network], false]);
});

test('a broadcast that fails ends the search', async () => {
  mockPhone.sendError = new Error('network is unreachable');
  const close = jest.fn();
  openUdp({ data() {}, close }).send(Uint8Array.of(1), '255.255.255.255', 5743);
  await later();
  // The error arrives through `close`, exactly once and as its message text.
  expect(close.mock.calls).toEqual([['network is unreachable']]);
});
