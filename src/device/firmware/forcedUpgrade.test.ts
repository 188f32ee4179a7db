import { createDevice } from '../../../simulator/device/device';
import { firmwareFile, type UpgradeFaults } from '../../../simulator/device/firmware';
import type { SimulatedDevice } from '../../../simulator/device/types';
import { ble } from '../../platform/ble';
import * as files from '../../platform/files';
import { bleLink, connectAndBound, stopConnect } from '../link/ble';
import { changeConnection, directConnect } from '../link/connection';
import { toHex } from '../link/values';
import { blePorts } from './blePorts';
import { safeFileName } from './download';
import { startForcedUpgrade, type UpgradeState } from './forcedUpgrade';
import { activationFrame, dataPackage, FORCED_PACKING, LOCAL_PACKING } from './frames';
import { installedVersion, previousVersion } from './installed';

jest.mock('../../platform/ble', () => ({ ble: { connect: jest.fn() } }));
jest.mock('../../platform/files', () => ({
  ...jest.requireActual('../../platform/files/index.web'),
  download: jest.fn(),
  readBytes: jest.fn(),
}));
jest.useFakeTimers();

const scanned = { id: 'one', name: 'A112407001230037' };
const before = { firmwareVersion: 0x09040006, internalFirmwareVersion: 0x0f050000 };
const upgrade = { firmwareType: 'STORAGE_INVERTER', before };
const file = firmwareFile('V1-1000-0500', 20_000);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const ACTIVATION = 0x43;

type Accident = 'cannot be written' | 'is lost' | 'ends the link' | 'never leaves';

let device: SimulatedDevice;
let isInFront: boolean;
let drop: () => void;
/** What becomes of the next frames. */
let accidents: (Accident | undefined)[];

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  device = createDevice({ sn: scanned.name });
  isInFront = true;
  accidents = [];
  changeConnection({ httpLogin: false, isTcp: false });
  jest.mocked(files.download).mockResolvedValue();
  jest.mocked(files.readBytes).mockResolvedValue(file);
  jest.mocked(ble.connect).mockImplementation(async (id, on) => {
    const line = device.connect(on);
    drop = on.close;
    const carry = (bytes: Uint8Array) => {
      const accident = accidents.shift();
      if (!accident) return line.receive(bytes);
      if (accident === 'ends the link') on.close();
      if (accident !== 'is lost') throw new Error(accident);
    };
    const write = async (bytes: Uint8Array) => {
      await new Promise((sent) => setTimeout(sent, 20));
      if (accidents[0] === 'never leaves') await new Promise(() => accidents.shift());
      carry(bytes);
    };
    return { id, write, close: async () => line.close() };
  });
  await connectAndBound(scanned, jest.fn(), jest.fn());
});
afterEach(() => stopConnect(scanned.id));

function start() {
  const states: UpgradeState[] = [];
  const ports = blePorts(upgrade, { url: 'https://files/a.bin', device: scanned, isInFront: () => isInFront });
  return { states, cancel: startForcedUpgrade(upgrade, ports, (state) => states.push(state)) };
}

test('the file arrives whole, and the upgrade is done when the restarted device reports its version', async () => {
  const { states } = start();
  await pass(15_000);
  expect(Uint8Array.from(device.firmware.received)).toEqual(file);
  expect([...new Set(states.map(({ step }) => step))]).toEqual(['download', 'upload', 'install', 'done']);
  expect(states.at(-1)).toEqual({ step: 'done', version: 'V1-1000-0500' });
  expect(directConnect.needDisconnectToast).toBe(true);
});

test.each<[string, UpgradeFaults, string, number]>([
  ['is silent to the header', { silent: 'header' }, 'error', 1],
  ['refuses a frame', { refusesFrame: 5 }, 'error', 7],
  ['refuses the last frame', { refusesFrame: 39 }, 'error', 41],
  ['hangs up', { hangsUpAtFrame: 5 }, 'disconnected', 7],
])('a device that %s gets nothing more, and can be upgraded afterwards', async (_, faults, reason, frames) => {
  device.firmware.faults = faults;
  const { states } = start();
  await pass(300_000);
  expect(states.at(-1)).toEqual({ step: 'failed', reason });
  expect(device.firmware.kinds).toHaveLength(frames);

  device.firmware.faults = {};
  await connectAndBound(scanned, jest.fn(), jest.fn());
  const again = start();
  await pass(15_000);
  expect(again.states.at(-1)?.step).toBe('done');
});

test.each<[string, () => void, string]>([
  ['a failed download', () => jest.mocked(files.download).mockRejectedValue(new Error('404')), 'error'],
  ['a stalled download', () => jest.mocked(files.download).mockReturnValue(new Promise(() => {})), 'error'],
  ['an error page', () => jest.mocked(files.readBytes).mockResolvedValue(Buffer.from('<!DOCTYPE html>'.padEnd(900))), 'error'],
  ['a file that is only a header', () => jest.mocked(files.readBytes).mockResolvedValue(file.slice(0, 256)), 'error'],
  ['a link lost meanwhile', () => setTimeout(() => drop(), 100), 'disconnected'],
])('after %s nothing is sent', async (_, arrange, reason) => {
  arrange();
  const { states } = start();
  await pass(61_000);
  expect(states.at(-1)).toEqual({ step: 'failed', reason });
  expect(device.firmware.kinds).toEqual([]);
});

test.each<UpgradeFaults>([{ keepsVersion: true }, { silent: 'activation' }])('%j: it fails when the time is up', async (faults) => {
  device.firmware.faults = faults;
  const { states } = start();
  await pass(230_000);
  expect(states.at(-1)).toEqual({ step: 'install', minutesLeft: 1 });
  await pass(30_000);
  expect(states.at(-1)).toEqual({ step: 'failed', reason: 'error' });
});

const frames = ['header', 'data', 'activation', 'first read', 'second read'];
const mishaps = (['cannot be written', 'is lost', 'ends the link'] as const).flatMap((accident) =>
  frames.flatMap((frame, at) => [1, 2].map((times) => ({ frame, accident, times, at }))),
);
test.each(mishaps)('when the $frame $accident ($times x), the end is what the device runs', async ({ accident, times, at }) => {
  jest.mocked(files.readBytes).mockResolvedValue(firmwareFile('V1-1000-0500', 600));
  accidents = [...Array(at), ...Array(times).fill(accident)];
  const { states } = start();
  await pass(400_000);
  const isInstalled = at > 1 || accident === 'cannot be written';
  expect(states.at(-1)?.step).toBe(isInstalled ? 'done' : 'failed');
  expect(device.image()[10011]).toBe(isInstalled ? '0A050006' : '09040006');
});

test('a device that was deaf to the activation gets it again once the link is back', async () => {
  device.firmware.faults = { silent: 'activation' };
  const { states } = start();
  await pass(15_000);
  device.firmware.faults = {};
  drop();
  await pass(25_000);
  expect(states.at(-1)).toEqual({ step: 'done', version: 'V1-1000-0500' });
});

test.each([
  ['its answer gets lost', () => {}],
  ['the link drops', () => drop()],
])('a device that installs while %s may refuse a second activation', async (_, accident) => {
  device.firmware.faults = { silent: 'confirmation' };
  const { states } = start();
  await pass(5000);
  accident();
  await pass(60_000);
  expect(states.at(-1)?.step).toBe('install');
  expect(device.firmware.kinds.filter((kind) => kind === ACTIVATION)).toHaveLength(2);
  device.install('V1-1000-0500');
  await pass(15_000);
  expect(states.at(-1)).toEqual({ step: 'done', version: 'V1-1000-0500' });
});

test('a read that the phone never gets rid of costs a new connection, not the upgrade', async () => {
  jest.mocked(files.readBytes).mockResolvedValue(firmwareFile('V1-1000-0500', 600));
  accidents = [undefined, undefined, undefined, 'never leaves'];
  const { states } = start();
  await pass(60_000);
  expect(states.at(-1)?.step).toBe('done');
});

test('under another page it waits, and reads the version once more however late', async () => {
  const { states } = start();
  await pass(5000);
  isInFront = false;
  await pass(600_000);
  expect(states.at(-1)?.step).toBe('install');
  isInFront = true;
  await pass(11_000);
  expect(states.at(-1)?.step).toBe('done');
});

test.each<[string, UpgradeFaults, number]>([
  ['header', { silent: 'header' }, 2000],
  ['upload', {}, 1100],
  ['activation', { silent: 'activation' }, 5000],
])('cancelled at the %s, it frees the link and sends nothing to the next device', async (_, faults, after) => {
  device.firmware.faults = faults;
  const { states, cancel } = start();
  await pass(after);
  cancel();
  const told = states.length;
  const read = jest.fn();
  bleLink.read(['SN']).then(read);
  await pass(200);
  expect(read).toHaveBeenCalledWith({ values: { SN: scanned.name } });
  expect(device.firmware.kinds.filter((kind) => kind === ACTIVATION)).toHaveLength(faults.silent === 'activation' ? 1 : 0);

  device = createDevice({ sn: 'A112407001230047' });
  await connectAndBound({ id: 'two', name: device.sn }, jest.fn(), jest.fn());
  await pass(300_000);
  expect([device.firmware.kinds, states.length]).toEqual([[], told]);
  await stopConnect('two');
});

test('frames', () => {
  const counting = (length: number) => Uint8Array.from({ length }, (_, at) => at);
  const ends = (frame: Uint8Array) => `${frame.length} ${toHex(frame.slice(0, 7))} ${toHex(frame.slice(-2))}`;
  expect(dataPackage(counting(1302), FORCED_PACKING)?.map(ends)).toEqual([
    '265 FDFB4100000100 3F5D',
    '512 FDFB42000001F7 9FE0',
    '512 FDFB42000101F7 11A8',
    '49 FDFB4200020028 BC9F',
  ]);
  expect(dataPackage(counting(759), FORCED_PACKING)?.map(ends).at(-1)).toBe('9 FDFB4200010000 0B8B');
  expect(toHex(activationFrame())).toBe('FDFB4300000000678B');
  expect(dataPackage(counting(1061), LOCAL_PACKING)?.map(({ length }) => length)).toEqual([41, 521, 521, 14]);
  for (const length of [31, 33_554_464]) expect(dataPackage(new Uint8Array(length), LOCAL_PACKING)).toBeUndefined();
});

test.each([
  [before, undefined, undefined],
  [before, 'V1-0915-0405.bin', 'V1-0915-0405'],
  [{ ...before, firmwareVersion: 0x09040007 }, undefined, 'V1-0915-0405'],
  [{ firmwareVersion: 0x04080000, internalFirmwareVersion: 0 }, undefined, 'V1-0400-0800'],
  [{ firmwareVersion: 0, internalFirmwareVersion: 0 }, undefined, undefined],
  [{ firmwareVersion: 0xffffffff, internalFirmwareVersion: 0xffffffff }, undefined, undefined],
  [{ firmwareVersion: before.firmwareVersion, internalFirmwareVersion: 0xffffffff }, undefined, undefined],
  [{ firmwareVersion: 0x04080000 }, undefined, undefined],
])('the read %j, with the file %s, confirms %s', (read, fileName, version) => {
  expect(installedVersion({ ...upgrade, fileName }, read)).toBe(version);
});

test('an unknown version before proves nothing', () => {
  const unknown = { ...upgrade, before: { firmwareVersion: null, internalFirmwareVersion: 0x0f050000 } };
  expect([installedVersion(unknown, before), previousVersion(unknown)]).toEqual([undefined, '--']);
});

test('a file name stays in its folder', () => {
  expect(['V1.bin?a=/1', '../../token', '', '.'].map(safeFileName)).toEqual(['V1.bina1', 'unknown', 'unknown', 'unknown']);
});
