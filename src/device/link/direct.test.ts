/*
 * Runs the Bluetooth link, register commands, the firmware upload and the clock against a
 * simulated device. The link keeps its connection in module state, so each test gets a new device
 * and ends with a hang-up. Most tests start a command, move the fake timers on, and then look at
 * handler calls, the device's registers or the log.
 */
import { createDevice } from '../../../simulator/device/device';
import type { SimulatedDevice } from '../../../simulator/device/types';
import { onEvent } from '../../base/events';
import { ble } from '../../platform/ble';
import * as files from '../../platform/files';
import { connectAndBound, stopConnect } from './ble';
import { handleRTCSetting } from './clock';
import { changeConnection } from './connection';
import { directLink } from './direct';
import { prepareFileCmds } from './firmware';
import { prepare03Cmds, prepare16Cmds, takeTarget } from './protocol';
import { InfoForEveryCmdSend } from './state';

jest.mock('../../platform/ble', () => ({ ble: { connect: jest.fn() } }));
// The web version of the file module does the real work here, which lets the last test read the
// log back.
jest.mock('../../platform/files', () => ({ ...jest.requireActual('../../platform/files/index.web'), documentDir: '' }));
jest.useFakeTimers();

let device: SimulatedDevice;
let hangUp: () => void;
const scanned = { id: 'one', name: 'A112407001230037' };

beforeEach(() => {
  device = createDevice({ sn: scanned.name });
  changeConnection({ httpLogin: false, isTcp: false, device: scanned });
  jest.mocked(ble.connect).mockImplementation(async (id, on) => {
    const line = device.connect(on);
    // Calling the link's own callback plays a device that hangs up by itself, unlike `close`
    // below, which the app calls.
    hangUp = on.close;
    return { id, write: async (bytes) => line.receive(bytes), close: async () => line.close() };
  });
});
afterEach(() => stopConnect(scanned.id));

const connect = (useDialog = false) =>
  new Promise<string>((done) => {
    connectAndBound(
      scanned,
      ({ name }) => done(name),
      (reason) => done(reason),
      useDialog,
    );
  });

test('a connect ends in one way or the other', async () => {
  expect(await connect()).toBe(scanned.name);
  expect(await connect()).toBe(scanned.name);
  expect(ble.connect).toHaveBeenCalledTimes(1);
  await stopConnect(scanned.id);
  jest.mocked(ble.connect).mockRejectedValue(new Error('out of reach'));
  expect(await connect()).toBe('连接失败');
});

test('handlers hear each frame; old values do not stand for missing answers', async () => {
  await connect();
  const heard: [boolean, unknown][] = [];
  prepare03Cmds(['SN', 'firmwareVersion'], ({ firmwareVersion }) => heard.push([InfoForEveryCmdSend.finished, firmwareVersion]));
  await jest.advanceTimersByTimeAsync(100);
  // One call for each of two frames: the first has no `firmwareVersion` yet, and `finished` is
  // true only in the last.
  expect(heard).toEqual([
    [false, undefined],
    [true, 0x09040006],
  ]);
  device.faults = [{ kind: 'lost' }];
  const silent = jest.fn();
  prepare16Cmds({ workMode: 1024 }, (result) => silent(InfoForEveryCmdSend.finished, result.workMode));
  prepare03Cmds(['firmwareVersion'], ({ firmwareVersion }) => silent(firmwareVersion));
  await jest.advanceTimersByTimeAsync(30_000);
  // The version was read a moment ago, yet an unanswered read must give undefined; an unanswered
  // write gives 0.
  expect(silent.mock.calls).toEqual([[true, 0], [undefined]]);
});

test('the result of a write is not taken for the value of the read behind it', async () => {
  await connect();
  const heard = jest.fn();
  // Added once the write is over, the fault spares the write and hits the read behind it.
  prepare16Cmds({ joinStopSOC: 250 }, () => device.faults.push({ kind: 'lost' }));
  prepare03Cmds(['joinStopSOC'], ({ joinStopSOC }) => heard(joinStopSOC));
  await jest.advanceTimersByTimeAsync(30_000);
  expect(heard.mock.calls).toEqual([[undefined]]);
});

test('a target keeps its device: it follows neither the next connection nor another way', async () => {
  await connect();
  const target = takeTarget();
  const own = device;
  changeConnection({ isTcp: true });
  target.write({ workMode: 1024 });
  await jest.advanceTimersByTimeAsync(100);
  // 1024 is 0x0400: the write went over Bluetooth although `isTcp` was already true.
  expect(own.image()['50000']).toBe('0400');

  changeConnection({ isTcp: false });
  device = createDevice({ sn: 'A112407001230047' });
  await connectAndBound({ id: 'two', name: device.sn }, jest.fn(), jest.fn());
  expect(await target.write({ workMode: 1024 })).toEqual({ results: { workMode: 0 }, failure: 'closed' });
  expect(device.image()['50000']).toBe('0101');
  // `afterEach` closes only the first device, so this link would otherwise stand into the next
  // test.
  await stopConnect('two');
});

test('a lost link opens the dialog once, unless the device restarts for an upgrade', async () => {
  const lost = jest.fn();
  const stop = onEvent('linkLost', lost);
  for (const needDisconnectToast of [true, false]) {
    changeConnection({ needDisconnectToast });
    await connect(true);
    hangUp();
    await jest.advanceTimersByTimeAsync(1000);
    // The first round brings the count to 1 after the dialog's delay; the second adds nothing, so
    // it stays 1.
    expect(lost).toHaveBeenCalledTimes(1);
  }
  const fail = jest.fn();
  InfoForEveryCmdSend.errorHandler = fail;
  await connect(true);
  const upload = prepareFileCmds(directLink().line, [Uint8Array.of(0xfd, 0xfb, 0x41)], () => {});
  hangUp();
  await jest.advanceTimersByTimeAsync(100);
  // The close ends the wait for the first frame's answer, which could last 60 seconds.
  expect(await upload).toBe('closed');
  expect(fail.mock.calls).toEqual([[undefined, 'disconnected']]);
  stop();
});

test('the clock goes over, passwords stay out of the log', async () => {
  await connect();
  jest.setSystemTime(new Date(2026, 2, 7, 9, 5, 30));
  handleRTCSetting(takeTarget());
  prepare16Cmds({ wifiPassword: 'secret12' }, () => {});
  prepare03Cmds(['wifiPassword', 'workMode'], () => {});
  await jest.advanceTimersByTimeAsync(3000);
  const log = await files.readText('logRNFS.txt');
  // Start 20000 (4E 20), 3 registers, 6 bytes: 26, 3, 7, 9, 5, 30. Month index 2 goes out as 3.
  expect(log).toContain('4E 20 00 03 06 1A 03 07 09 05 1E');
  // The pattern is "secret" in hexadecimal, with or without spaces between the bytes.
  expect(log).not.toMatch(/73 ?65 ?63 ?72 ?65 ?74/);
  expect(log).toContain('received 01 03 02 01 01');
});
