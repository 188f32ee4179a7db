import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { SendItem } from '../../../device/send/types';
import { sendCommand } from '../../../ui/send/sendCommand';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { resetPortBeforeDelete, sendPortChangeCommand } from './portCommands';

const mockUser = { roleType: 'OWNER' };
jest.mock('../../../core/store', () => ({ store: { getState: () => ({ app: { appUserInfo: mockUser } }) } }));
jest.mock('../../../core/cloud/deviceApi', () => ({ DeviceApi: { getTriplePorts: jest.fn() } }));
jest.mock('../../../ui/send/sendCommand', () => ({ sendCommand: jest.fn() }));
jest.mock('../../../ui/classic/Toast', () => ({ showToast: jest.fn() }));
jest.mock('../../../i18n', () => ({ i18nFormat: (key: string) => key }));
jest.spyOn(globalThis, 'setTimeout').mockImplementation(((done: () => void) => done()) as never);

const master = (series: string) => `A1124070012${series}027`;
const load = (series: string, port?: string) => ({ deviceType: 'SMART_LOAD', smartLoadMasterSn: master(series), port });
const generator = (series: string, port: string) => ({ deviceType: 'DIESEL_GENERATOR', dieselMasterSn: master(series), port });
const inverter = (series: string) => ({
  connectedDevices: [load(series, 'DO_1'), generator(series, 'GEN')].map((deviceData) => ({
    deviceData,
    deviceListType: deviceData.deviceType,
  })),
});

let sent: string[];
let answer: 0 | 1 | undefined;
beforeEach(() => {
  [sent, answer, mockUser.roleType] = [[], 1, 'OWNER'];
  jest.mocked(DeviceApi.getTriplePorts).mockResolvedValue({ GEN: { needSendCommand: true }, DO_1: { needSendCommand: false } });
  jest.mocked(sendCommand).mockImplementation(async ({ settingList }) => {
    const items = settingList as SendItem[];
    sent.push(...items.map(({ settingCode, value }) => `${settingCode}=${value}`));
    const results = answer === undefined ? [] : items.map(({ settingCode }) => [settingCode, answer]);
    return { resultMap: Object.fromEntries(results), failedKeyList: [], isUnconfirmed: false };
  });
});

test.each<[string, DeviceListRecord, string]>([
  ['a smart load', load('41', 'DO_2'), 'Do2Value=0 LoadControlMode=0'],
  ['a smart load without a port', load('41'), 'LoadControlMode=0'],
  ['a smart load on an older inverter', load('45', 'DO_1'), ''],
  ['a generator', generator('41', 'GEN'), 'genPortFuncConfig=0'],
  ['a generator on a port without a setting', generator('40', 'DO_1'), ''],
  ['an inverter', inverter('30'), 'Do1Value=0 genPortFuncConfig=0 LoadControlMode=0'],
  ['an inverter of series 40', inverter('40'), 'genPortFuncConfig=0 LoadControlMode=0'],
])('before deleting %s', async (_, device, writes) => {
  expect(await resetPortBeforeDelete(device, () => {})).toBe(true);
  expect(sent.join(' ')).toBe(writes);
});

test.each([0, undefined] as const)('a write with the result %s keeps the device', async (result) => {
  answer = result;
  expect(await resetPortBeforeDelete(inverter('41'), () => {})).toBe(false);
});

test('a demo account switches nothing off', async () => {
  mockUser.roleType = 'DEMO';
  expect([await resetPortBeforeDelete(inverter('41'), () => {}), sent]).toEqual([false, []]);
});

test('a move frees the old port and takes the new one', async () => {
  await sendPortChangeCommand(master('41'), 'DO_1', 'GEN', 'DIESEL_GENERATOR');
  await sendPortChangeCommand(master('30'), 'DO_1', 'GEN', 'DIESEL_GENERATOR');
  expect(sent).toEqual(['Do1Value=0', 'genPortFuncConfig=1']);
});
