/*
 * Tests how connection attempts over Bluetooth overlap, using simulated devices behind a mocked
 * platform layer and fake time. One device takes 12 seconds to connect and the other answers at
 * once, so a late link can arrive in the middle of a newer session. The link modules keep state
 * between calls, which is why each test ends the sessions of both devices.
 */
import { createDevice } from '../../../../simulator/device/device';
import { connectAndBound, isDeviceConnected, isLinkLost, stopConnect } from '../../../device/link/ble';
import { directConnect } from '../../../device/link/connection';
import { tellClosed } from '../../../device/link/direct';
import { type BleEvents, ble } from '../../../platform/ble';
import { endBleLink } from '../session';
import { reach } from './reach';

// Only connect is replaced; the session and link code above it runs for real.
jest.mock('../../../platform/ble', () => ({ ble: { connect: jest.fn() } }));
jest.mock('../../../platform/files', () => ({ ...jest.requireActual('../../../platform/files/index.web'), documentDir: '' }));
jest.useFakeTimers();

/**
 * The names double as serial numbers: the simulator builds its device from them.
 */
const slow = { id: 'slow', name: 'A112407030341017' };
const quick = { id: 'quick', name: 'A112407030143077' };
const SLOW = 12_000;

/** As on a phone, there is one link for each address: whoever closes it, closes it for all. */
const links = new Map<string, BleEvents>();

beforeEach(() => {
  // Shared by the connects of one test, so a second connect to the slow device waits for the first
  // one's promise and not for another 12 seconds.
  let slowIsUp: Promise<void> | undefined;
  jest.mocked(ble.connect).mockImplementation(async (id, on) => {
    if (id === slow.id) {
      slowIsUp ??= new Promise((resolve) => setTimeout(resolve, SLOW));
      await slowIsUp;
    }
    const line = createDevice({ sn: (id === slow.id ? slow : quick).name }).connect(on);
    links.set(id, on);
    // Writes reach the simulated device only while its address is in the map. Closing through any
    // handle removes the address, and so silences the other handles too.
    return { id, write: async (bytes) => void (links.has(id) && line.receive(bytes)), close: async () => void links.delete(id) };
  });
});
afterEach(() => Promise.all([slow, quick].map(({ id }) => endBleLink(id))));

/**
 * Returns after the given time even if nothing has happened. The callbacks go on filling the same
 * array, so outcomes read later include what came after the return.
 */
async function attempt(device: typeof slow, ms: number) {
  const outcomes: string[] = [];
  const cancel = reach(
    device,
    () => outcomes.push('reached'),
    () => outcomes.push('failed'),
  );
  await jest.advanceTimersByTimeAsync(ms);
  return { outcomes, cancel };
}

test('an abandoned attempt leaves the next session alone, and its own link closed', async () => {
  const first = await attempt(slow, 100);
  first.cancel();
  // These 24 seconds cover the slow device's 12, so the abandoned link comes up while the quick
  // session is open.
  const second = await attempt(quick, 2 * SLOW);
  await endBleLink(slow.id);
  expect([first.outcomes, second.outcomes]).toEqual([[], ['reached']]);
  expect(directConnect.isTcp).toBe(false);
  expect([...links.keys()]).toEqual([quick.id]);
});

test('an abandoned attempt that comes through late and drops out at once ends nothing', async () => {
  // Applies to the first connect only; the quick device then gets the usual behaviour. The close
  // event is sent before the promise rejects, with the other session already open.
  jest.mocked(ble.connect).mockImplementationOnce(async (_, on) => {
    await new Promise((resolve) => setTimeout(resolve, SLOW));
    on.close();
    throw new Error('The device has hung up.');
  });
  (await attempt(slow, 100)).cancel();
  await attempt(quick, 2 * SLOW);
  expect([isDeviceConnected(quick.id), isLinkLost()]).toEqual([true, false]);
});

test('a second try at a slow device gets the link that the first one began', async () => {
  // At 11 seconds this attempt has already reported failure, though its link is still coming. The
  // second attempt begins then and gets the link one second later.
  const first = await attempt(slow, SLOW - 1000);
  const second = await attempt(slow, 2 * SLOW);
  expect([first.outcomes, second.outcomes]).toEqual([['failed'], ['reached']]);
  expect(isDeviceConnected(slow.id) && links.has(slow.id)).toBe(true);
});

test.each([
  ['hung up', async () => links.get(quick.id)?.close()],
  [
    'given way to a data logger',
    async () => {
      // A link with another id takes over and is stopped again, after which the close is reported
      // without the quick device itself hanging up.
      await connectAndBound({ id: 'logger', name: quick.name }, jest.fn(), jest.fn());
      await stopConnect('logger');
      tellClosed();
    },
  ],
])('the link to a device that has %s stays lost until the session ends', async (_, lose) => {
  await attempt(quick, 1000);
  await lose();
  // A minute passes to show that waiting alone does not clear the lost state; only ending the
  // session does.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(isLinkLost()).toBe(true);
  await endBleLink(quick.id);
  expect(isLinkLost()).toBe(false);
});
