import type { RequestConfig } from '../../../core/cloud/http';
import { store } from '../../../core/store';
import { simpleActions } from '../../../core/store/app';
import '../../../core/session/rights';
import { relayItems } from './items';
import { readRelayed, writeRelayed } from './relay';
import { coverterCmd, parseRtuToU03Resp, readPlan, writePlan } from './timeOfUse';

const mockGet = jest.fn<Promise<unknown>, [path: string]>();
const mockPost = jest.fn<Promise<unknown>, [path: string, body: unknown]>();
jest.mock('../../../core/cloud/http', () => ({
  apiRequest: ({ method, url, data }: RequestConfig) => (method === 'post' ? mockPost(url, data) : mockGet(url)),
  tellFailuresAgain: () => {},
}));

jest.useFakeTimers();
const signIn = (roleType: string) => store.dispatch(simpleActions.setAppUserInfo({ roleType }));
beforeEach(() => {
  mockGet.mockReset();
  signIn('OWNER');
  mockPost.mockReset().mockResolvedValue(null);
});

async function after<T>(ms: number, answer: Promise<T>): Promise<T> {
  await jest.advanceTimersByTimeAsync(ms);
  return answer;
}

const SN = 'A112407001230037';

test('every value that the cloud knows comes back', async () => {
  mockPost.mockResolvedValue({ '10000': '4131', '50000': '0101', '25101': 'FFFFFE0C', '10001': '0000', '25103': null, '25000': '?' });
  const { values, registers, failure } = await readRelayed(SN, ['SN', 'smartDeviceRestart', 'nonsense']);
  expect(values).toEqual({ SN: 'A1', workMode: 257, emsDispatchMode: 257, upPowerPct2: '-0.5', upPowerPct: null });
  expect(registers).toHaveProperty('50000', '0101');
  expect(failure).toBeUndefined();
  expect(mockPost.mock.calls[0].slice(0, 2)).toEqual([`/pc/remote/query/params?sn=${SN}`, ['10000', '9022']]);
  mockPost.mockResolvedValue(null);
  expect((await readRelayed(SN, ['SN'])).failure).toBe('silent');
});

test('a text that is too long for its register is skipped, and the rest counts', async () => {
  mockPost.mockResolvedValue({ '25103': '000003E8FF', '52503': 'F'.repeat(400), '25010': '0002' });
  expect(await readRelayed(SN, ['SN'])).toEqual({ values: { ctRate: 2 }, registers: expect.anything() });
});

test('a plan without a target is neither read nor sent', async () => {
  expect(await readPlan('')).toBeUndefined();
  expect(await writePlan('', [], 30)).toEqual({ failure: 'refused' });
  expect(mockPost).not.toHaveBeenCalled();
});

test('a write is polled until its result is there', async () => {
  mockGet.mockResolvedValueOnce('wait').mockResolvedValueOnce('wait').mockResolvedValueOnce({ '50000': '1' });
  expect(await after(6000, writeRelayed(SN, { workMode: 1024 }))).toEqual({ results: { workMode: 1, emsDispatchMode: 1 } });
  expect(mockPost.mock.calls[0][1]).toMatchObject({ sn: SN, paramList: [{ registerStart: 50000, registerEnd: 50000, value: '0400' }] });

  mockGet.mockReset();
  expect((await writeRelayed(SN, { restart: 1 })).results).toEqual({ restart: 1 });
  expect(mockGet).not.toHaveBeenCalled();

  mockGet.mockResolvedValue('wait');
  expect(await after(60_000, writeRelayed(SN, { workMode: 1024 }))).toMatchObject({ results: { workMode: 0 }, failure: 'silent' });
  mockPost.mockRejectedValue({ successful: false, info: { description: 'Offline' } });
  expect(await writeRelayed(SN, { workMode: 1024 })).toEqual({ results: { workMode: 0 }, failure: 'refused', message: 'Offline' });
});

test('a setting that is sent with a command has a result of its own', async () => {
  mockGet.mockResolvedValue({ '25015': '0' });
  expect(await after(3000, writeRelayed(SN, { restart: 1, MaxOutputPower: 3 }))).toEqual({ results: { MaxOutputPower: 0, restart: 1 } });
  expect(mockPost.mock.calls.map(([, body]) => (body as { paramList: { registerStart: number }[] }).paramList[0].registerStart)).toEqual([
    25015, 25009,
  ]);
});

test('a group of registers travels whole or not at all', () => {
  const period = {
    chargeType1: 1,
    chargeModeType1: 0,
    disChargeModeType1: 0,
    chargePowerLimit1: 50,
    daySelection1: 127,
    startTime1: 1566,
    endTime1: 2048,
  };
  expect(relayItems({ ...period, cycleEnableFlag: 1 })).toEqual({
    items: [
      { registerStart: 53006, registerEnd: 53006, value: '0001' },
      { registerStart: 53007, registerEnd: 53013, value: '0001000000000032007F061E0800' },
    ],
    unfit: [],
  });
  expect(relayItems({ startTime1: 1566, workMode: 1, ctRate: 'x' })).toEqual({
    items: [{ registerStart: 50000, registerEnd: 50000, value: '0001' }],
    unfit: ['ctRate', 'startTime1'],
  });
});

const group = {
  toUPlanID: 1,
  toUTimeGroupID: 1,
  toUTimeGroupEnableFlag: 1,
  toUStartTime: 1566,
  toUEndTime: 5632,
  toUWorkMode: 1026,
  toUUpPower: -2500,
  toUParameter3: 500,
  toUParameter4: 950,
  toUParameter5: 1,
  toUParameter6: 600,
  toUParameter7: 1000,
  toUParameter8: 0,
};

test('a time-of-use period there and back', () => {
  const sent = coverterCmd(group) ?? {};
  expect(Object.keys(sent)).toHaveLength(13);
  expect(sent).toMatchObject({ 53074: '061E', 53076: '0402', 53077: 'FFFFF63C', 53080: '03B6', 53082: '0258' });
  const read = parseRtuToU03Resp(sent);
  expect(read).toMatchObject({
    toUUpPower: '-2.500',
    toUParameter3: '50.0',
    toUParameter4: '95.0',
    toUParameter5: 1,
    toUParameter7: '100.0',
  });
  expect(read).not.toHaveProperty('toUParameter8');
  expect(parseRtuToU03Resp({ ...sent, 53076: '0404' })).not.toHaveProperty('toUParameter3');
});

test('a plan is done when the device says so', async () => {
  mockGet.mockResolvedValueOnce('RUNNING').mockResolvedValueOnce('FAILED');
  expect(await after(20_000, writePlan(SN, [group], 30, { forDynamic: true }))).toEqual({ status: 'FAILED' });
  expect(mockPost.mock.calls[0]).toMatchObject(['/dynamic/manual_control/send_command', { sn: SN, interval: 30, 53070: '0001' }]);
  expect(mockGet.mock.calls[0][0]).toBe(`/tou/cmd/status/${SN}`);
  mockPost.mockClear();
  expect(await writePlan(SN, [{ ...group, toUUpPower: Number.NaN }], 30)).toEqual({ failure: 'refused' });
  expect(mockPost).not.toHaveBeenCalled();
});

test('who only looks changes nothing through the cloud', async () => {
  signIn('DEMO');
  expect(await writeRelayed(SN, { workMode: 1024 })).toMatchObject({ results: { workMode: 0 }, failure: 'refused' });
  expect(await writePlan(SN, [group], 30)).toMatchObject({ failure: 'refused' });
  expect(mockPost).not.toHaveBeenCalled();
});
