import { noteFront } from '../../../base/away';
import { emitEvent } from '../../../base/events';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { readRelayed } from '../../../device/link/relay/relay';
import { writeThroughCloud } from '../../../device/send/send';
import type { SendItem } from '../../../device/send/types';
import { sendCommand } from '../../../ui/send/sendCommand';
import { recordsAt } from '../shared/deviceFacts';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { portState, putBack, resetPortBeforeDelete, sendPortChangeCommand, type Undo } from './portCommands';

const mockUser = { roleType: 'OWNER' };
jest.mock('../../../core/store', () => ({ store: { getState: () => ({ app: { appUserInfo: mockUser } }) } }));
jest.mock('../../../core/cloud/deviceApi', () => ({ DeviceApi: { getTriplePorts: jest.fn() } }));
jest.mock('../../../device/link/relay/relay', () => ({ readRelayed: jest.fn() }));
jest.mock('../../../device/send/send', () => ({ writeThroughCloud: jest.fn(async () => true) }));
jest.mock('../shared/deviceFacts', () => ({ recordsAt: jest.fn() }));
jest.mock('../../../ui/send/sendCommand', () => ({ sendCommand: jest.fn() }));
jest.mock('../../../ui/classic/Toast', () => ({ showToast: jest.fn() }));
jest.mock('../../../i18n', () => ({ i18nFormat: (key: string) => key }));
jest.mock('../../../base/sleep', () => ({ sleep: async () => {} }));

const master = (series: string) => `A1124070012${series}027`;
const load = (series: string, port?: string) => ({ deviceType: 'SMART_LOAD', smartLoadMasterSn: master(series), port });
const generator = (series: string, port: string) => ({ deviceType: 'DIESEL_GENERATOR', dieselMasterSn: master(series), port });
const inverter = (series: string) => ({
  connectedDevices: [load(series, 'DO_1'), generator(series, 'GEN')].map((deviceData) => ({
    deviceData,
    deviceListType: deviceData.deviceType,
  })),
});

const held = { Do1Value: 2, Do2Value: 0, genPortFuncConfig: 1, LoadControlMode: 1, DieselStart: 1, smartLoad: 1 };

function sleepForHours() {
  noteFront(false);
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 3 * 3_600_000);
  noteFront(true);
}

/** Deletes a device that is listed with these others. */
function reset(device: DeviceListRecord, others: DeviceListRecord[] = [], undos: Undo[] = []) {
  jest.mocked(recordsAt).mockResolvedValue([{ ...device, id: 'own' }, ...others]);
  return resetPortBeforeDelete({ id: 'own' }, 'station', undos, () => {});
}

let sent: string[];
let answer: 0 | 1 | undefined;
beforeEach(() => {
  [sent, answer, mockUser.roleType] = [[], 1, 'OWNER'];
  jest.mocked(readRelayed).mockResolvedValue({ values: held, registers: {} });
  jest.mocked(DeviceApi.getTriplePorts).mockResolvedValue({ GEN: { needSendCommand: true }, DO_1: { needSendCommand: false } });
  jest.mocked(sendCommand).mockImplementation(async ({ settingList }) => {
    const items = settingList as SendItem[];
    sent.push(...items.map(({ settingCode, value }) => `${settingCode}=${value}`));
    const results = answer === undefined ? [] : items.map(({ settingCode }) => [settingCode, answer]);
    return { resultMap: Object.fromEntries(results), failedKeyList: [], isUnconfirmed: false };
  });
});

test.each<[string, DeviceListRecord, string, DeviceListRecord[]]>([
  ['a smart load', load('41', 'DO_2'), 'Do2Value=0 LoadControlMode=0', []],
  ['a smart load without a port', load('41'), 'LoadControlMode=0', []],
  ['a smart load on an older inverter', load('45', 'DO_1'), '', []],
  ['a smart load that load control does not switch', load('41', 'DO_2'), 'Do2Value=0', [load('41', 'DO_1')]],
  ['the smart load that load control switches', load('41', 'DO_1'), 'Do1Value=0 LoadControlMode=0', [load('41', 'DO_2')]],
  ['a generator', generator('41', 'GEN'), 'genPortFuncConfig=0 DieselStart=0', []],
  ['one of two generators', generator('41', 'GEN'), 'genPortFuncConfig=0', [generator('41', 'DO_1')]],
  ['one of two generators that are listed at one port', generator('41', 'GEN'), '', [generator('41', 'GEN')]],
  ['a generator on a port without a setting', generator('40', 'DO_1'), '', []],
  ['an inverter', inverter('30'), 'Do1Value=0 genPortFuncConfig=0 LoadControlMode=0 DieselStart=0', []],
  ['an inverter of series 40', inverter('40'), 'genPortFuncConfig=0 LoadControlMode=0 DieselStart=0', []],
])('before deleting %s', async (_, device, writes, others) => {
  expect(await reset(device, others)).toBe(true);
  expect(sent.join(' ')).toBe(writes);
});

test('nothing is deleted without a list of the devices, nor when it comes hours after the press', async () => {
  const remove = () => resetPortBeforeDelete({ id: 'own' }, 'station', [], () => {});
  jest.mocked(recordsAt).mockResolvedValueOnce([]);
  expect(await remove()).toBe(false);
  jest.mocked(recordsAt).mockImplementationOnce(async () => {
    sleepForHours();
    return [{ ...load('45', 'DO_1'), id: 'own' }];
  });
  expect(await remove()).toBe(false);
});

test.each([0, undefined] as const)('a write with the result %s keeps the device', async (result) => {
  answer = result;
  expect(await reset(inverter('41'))).toBe(false);
});

test('what was switched off comes back, but for what others have changed since, and no engine is started', async () => {
  const listed = [load('41', 'DO_1'), generator('41', 'GEN')];
  const restored = async (now: Partial<typeof held>, devices: DeviceListRecord[]) => {
    const undos: Undo[] = [];
    jest.mocked(readRelayed).mockResolvedValue({ values: held, registers: {} });
    await reset(inverter('41'), [], undos);
    jest.mocked(readRelayed).mockResolvedValue({ values: { ...held, ...now }, registers: {} });
    jest.mocked(writeThroughCloud).mockClear();
    expect(await putBack(undos, devices)).toBe(true);
    return jest.mocked(writeThroughCloud).mock.calls[0]?.[1];
  };
  const allOff = { Do1Value: 0, genPortFuncConfig: 0, LoadControlMode: 0, DieselStart: 0 };
  expect(await restored(allOff, listed)).toEqual({ Do1Value: 2, genPortFuncConfig: 1, LoadControlMode: 1 });
  expect(await restored({ ...allOff, genPortFuncConfig: 2 }, listed)).toEqual({ Do1Value: 2, LoadControlMode: 1 });
  expect(await restored(allOff, [load('41', 'DO_1'), generator('41', 'DO_2')])).toEqual({ Do1Value: 2, LoadControlMode: 1 });
  // The inverter has refused all of it.
  expect(await restored({}, listed)).toBeUndefined();
});

test('a port that the inverter has given to another kind of device stays its own', async () => {
  jest.mocked(readRelayed).mockResolvedValue({ values: { ...held, genPortFuncConfig: 2 }, registers: {} });
  await reset(generator('41', 'GEN'));
  expect(sent).toEqual([]);
  await sendPortChangeCommand(master('41'), 'GEN', 'DO_2', 'DIESEL_GENERATOR', []);
  expect(sent).toEqual(['Do2Value=3']);
});

test.each([
  ['the user has left', () => emitEvent('sessionEnded', true)],
  ['the phone has slept for hours', sleepForHours],
])('nothing is written once %s while the inverter was being asked', async (_, goesOn) => {
  const leave = async () => {
    await Promise.resolve();
    goesOn();
    return { values: held, registers: {} };
  };
  jest.mocked(readRelayed).mockImplementationOnce(leave);
  expect(await sendPortChangeCommand(master('41'), 'GEN', 'DO_2', 'DIESEL_GENERATOR', [])).toBe(false);
  jest.mocked(readRelayed).mockImplementationOnce(leave);
  expect(await reset(generator('41', 'GEN'))).toBe(false);
  expect(sent).toEqual([]);
});

test('a demo account switches nothing off', async () => {
  mockUser.roleType = 'DEMO';
  expect([await reset(inverter('41')), sent]).toEqual([false, []]);
});

test('a move frees the old port and takes the new one', async () => {
  await sendPortChangeCommand(master('41'), 'GEN', 'DO_2', 'DIESEL_GENERATOR', []);
  await sendPortChangeCommand(master('30'), 'GEN', 'DO_2', 'DIESEL_GENERATOR', []);
  expect(sent).toEqual(['genPortFuncConfig=0', 'Do2Value=3']);
});

test('of a port the inverter says whether it has it so, is free, or is taken', async () => {
  const asked = [
    ['GEN', 'DIESEL_GENERATOR'],
    ['GEN', 'SMART_LOAD'],
    ['DO_2', 'SMART_LOAD'],
  ].map(([port, kind]) => portState(master('41'), port, kind));
  expect(await Promise.all(asked)).toEqual(['held', 'taken', 'free']);
  jest.mocked(readRelayed).mockResolvedValue({ values: {}, registers: {}, failure: 'closed' });
  expect(await portState(master('41'), 'GEN', 'SMART_LOAD')).toBe('held');
});
