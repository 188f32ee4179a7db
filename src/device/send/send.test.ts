import { createDevice } from '../../../simulator/device/device';
import type { DeviceFault, SimulatedDevice } from '../../../simulator/device/types';
import { noteFront } from '../../base/away';
import { emitEvent } from '../../base/events';
import { toastHost } from '../../base/toast';
import type { RequestConfig } from '../../core/cloud/http';
import type { RegisterValue } from '../link/units';
import '../../core/session/rights';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { ble } from '../../platform/ble';
import { connectAndBound, stopConnect } from '../link/ble';
import { changeConnection } from '../link/connection';
import { failedKeys, judge, pairedMeter, valuesOf } from './judge';
import { type SendState, sendThroughCloud, sendToConnected } from './send';
import type { SendItem, SendOptions } from './types';

const mockGet = jest.fn<Promise<unknown>, [path: string]>();
const mockPost = jest.fn<Promise<unknown>, [path: string, body: unknown]>();
jest.mock('../../core/cloud/http', () => ({
  apiRequest: ({ method, url, data }: RequestConfig) => (method === 'post' ? mockPost(url, data) : mockGet(url)),
  tellFailuresAgain: () => {},
}));
jest.mock('../../platform/ble', () => ({ ble: { connect: jest.fn() } }));
jest.useFakeTimers();

const item = (settingCode: string, value: RegisterValue, more: Partial<SendItem> = {}): SendItem => ({
  settingCode,
  value,
  valueName: '',
  ...more,
});
const requestSN = 'A112407001230037';

let device: SimulatedDevice;
let report: (results: Record<string, number>) => unknown;

beforeEach(() => {
  device = createDevice({ sn: requestSN });
  report = (results) => results;
  store.dispatch(simpleActions.setAppUserInfo({ roleType: 'OWNER' }));
  let results: Record<string, number> = {};
  mockPost.mockReset().mockImplementation(async (path, body) => {
    if (path.includes('/query/')) return device.image();
    const { paramList } = body as { paramList: { registerStart: number; value: string }[] };
    results = Object.fromEntries(
      paramList.map(({ registerStart, value }) => [registerStart, device.write({ [registerStart]: value }) ? 1 : 0]),
    );
  });
  mockGet.mockReset().mockImplementation(async () => report(results));
});

async function send(options: Partial<SendOptions>, pairsMeters = true): Promise<Partial<SendState>> {
  const state: Partial<SendState> = {};
  let isOver = false;
  sendThroughCloud({ settingList: [], requestSN, ...options }, pairsMeters, (change) => Object.assign(state, change)).then(() => {
    isOver = true;
  });
  while (!isOver) await jest.advanceTimersByTimeAsync(1000);
  return state;
}

const writes = () => mockPost.mock.calls.filter(([path]) => path.includes('sendCmd')).length;

test('each item gets the result of its register; a switch is judged by its bit', async () => {
  const settingList = [
    item('joinStopSOC', 250, { settingAddress: '52503' }),
    item('GFCI', 1, { settingAddress: '25006', index: 5 }),
    item('selfCheck', 1, { settingAddress: '25006', index: 1 }),
    item('OverfrequencyRecoveryType', 1, { settingAddress: '28062', dontSend: true }),
    item('OverFrequencyLoadReductionTypeForFP', 5, { settingAddress: '28062', enableFlag: true }),
  ];
  const { results = {}, isSending } = await send({ settingList, customSwitchValue: 0x00200020 });
  expect(results).toMatchObject({ joinStopSOC: 1, GFCI: 1, selfCheck: 0, OverfrequencyRecoveryType: 1 });
  expect(failedKeys(settingList, results)).toEqual(['selfCheck']);
  expect(isSending).toBe(false);
  expect(device.image()['25006']).toBe('00200020');
});

test('what got no result is looked up in the device, by what its register holds', async () => {
  report = () => ({});
  const settingList = [item('OffGridVoltageSet', 50), item('ctRate', 7)];
  expect((await send({ settingList })).results).toEqual({ OffGridVoltageSet: 1, ctRate: 1 });
  // Shown "5.0" before and 5 to write: the same digits, but not the same value.
  device.write({ '50004': '0032' });
  device.faults = [{ kind: 'refuseWrite' }];
  expect((await send({ settingList: [item('OffGridVoltageSet', 5)] })).results).toEqual({ OffGridVoltageSet: 0 });
  expect(writes()).toBe(2);
});

test.each([
  ['the device answers', () => 'wait'],
  ['the doubt is settled', () => ({})],
])('the user leaves before %s: nothing goes out in the next one’s name', async (_when, reply) => {
  report = reply;
  device.faults = [{ kind: 'refuseWrite' }];
  const sending = sendThroughCloud({ settingList: [item('MaxOutputPower', 3)], requestSN }, true, () => {}).catch(() => {});
  await jest.advanceTimersByTimeAsync(500);
  const asked = () => mockPost.mock.calls.length + mockGet.mock.calls.length;
  const before = asked();
  emitEvent('sessionEnded', true);
  await jest.advanceTimersByTimeAsync(120_000);
  await sending;
  expect(asked()).toBe(before);
});

test('follow-up writes come after real success only', async () => {
  const toast = jest.spyOn(toastHost, 'show');
  await send({ settingList: [item('maxACPower', 900), item('cycleEnableFlag', 1)] });
  expect(device.image()).toMatchObject({ 25009: '0001', 53000: '0001' });
  expect(toast).toHaveBeenCalledWith('restart.successful', { placement: 'top' });
  device.write({ '25009': '0000', '53000': '0000' });
  device.faults = [{ kind: 'refuseWrite', address: 25011 }];
  await send({ settingList: [item('maxACPower', 800), item('cycleEnableFlag', 1)] });
  expect(device.image()).toMatchObject({ 25009: '0000', 53000: '0000' });
});

test.each([
  ['follows a setting', [item('maxACPower', 900)], true],
  ['was pressed beside one', [item('maxACPower', 900), item('restart', 1)], false],
])('a restart that %s is not sent hours later', async (_, settingList, isInFront) => {
  mockGet.mockImplementationOnce(async () => {
    noteFront(isInFront);
    jest.setSystemTime(Date.now() + 8 * 3_600_000);
    noteFront(true);
    return { 25011: 1 };
  });
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  await send({ settingList });
  expect(device.image()).toMatchObject({ 25011: '0384', 25009: '0000' });
  expect(toast.mock.calls).toEqual([['directConnection.notInEffect', { placement: 'top' }]]);
});

test('a lost connection leaves a doubt, which the device settles before anything follows', async () => {
  const lost = { type: 'warning', msg: '' };
  mockGet.mockRejectedValue(lost);
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  expect((await send({ settingList: [item('maxACPower', 900)] })).results).toEqual({ maxACPower: 1 });
  expect(device.image()).toMatchObject({ 25009: '0001' });
  expect(toast.mock.calls).toEqual([['restart.successful', { placement: 'top' }]]);
  // Nobody has told that the periods count, and the word for that may have stood at 1 before.
  expect((await send({ settingList: [item('cycleEnableFlag', 1)] })).results).toMatchObject({ cycleEnableFlag: 0 });
  expect(device.image()).toMatchObject({ 53006: '0001', 53000: '0001' });
});

const lostCall = { type: 'warning', msg: '' };
const refusal = { successful: false, info: { description: 'No' } };

test.each<[what: string, accident: () => unknown, AFCIClear: 0 | 1, BMSClearFault: 0 | 1]>([
  ['goes well', () => {}, 1, 1],
  // The device forgets it as soon as it has carried it out.
  ['is denied', () => (report = () => ({ 21301: 0 })), 1, 1],
  ['gets lost', () => mockPost.mockRejectedValueOnce(lostCall), 0, 0],
  ['is refused', () => mockPost.mockRejectedValueOnce(refusal), 0, 0],
  ['has no result', () => (report = () => 'wait'), 0, 1],
  ['has a result that gets lost once', () => mockGet.mockRejectedValueOnce(lostCall), 1, 1],
  ['has a result that gets lost', () => mockGet.mockRejectedValue(lostCall), 0, 1],
  ['has a result that is refused', () => mockGet.mockRejectedValue(refusal), 0, 1],
  ['has an empty result', () => (report = () => null), 0, 1],
])('a command through the cloud that %s is done only when that was told', async (_, accident, AFCIClear, BMSClearFault) => {
  for (const [field, status] of Object.entries({ AFCIClear, BMSClearFault })) {
    device.write({ 21301: '0001', 52604: '0001' });
    accident();
    expect((await send({ settingList: [item(field, 1)] })).results).toEqual({ [field]: status });
    expect(writes()).toBe(1);
    mockPost.mockClear();
  }
});

test.each([
  ['refused', () => mockGet.mockRejectedValueOnce(refusal)],
  ['empty', () => mockGet.mockResolvedValueOnce(null)],
])('a question for the result that is %s says nothing of the write', async (_, accident) => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  accident();
  expect((await send({ settingList: [item('maxACPower', 900)] })).results).toEqual({ maxACPower: 1 });
  expect(toast.mock.calls).toEqual([['restart.successful', { placement: 'top' }]]);
});

const inForce = item('safeParamsEnable', 1, { enableFlag: true });
test.each<[string, () => unknown, SendItem, 0 | 1]>([
  ['is refused', () => (device.faults = [{ kind: 'refuseWrite', address: 28300 }]), inForce, 0],
  ['arrives with the value beside it, of which nobody hears', () => mockGet.mockResolvedValueOnce(null), inForce, 1],
  [
    'is refused unheard',
    () => {
      device.faults = [{ kind: 'refuseWrite', address: 28300 }];
      mockGet.mockRejectedValue(lostCall);
    },
    inForce,
    0,
  ],
  [
    'arrives unheard, where it had stood at 0,',
    () => {
      device.write({ 28300: '0000' });
      mockGet.mockRejectedValue(lostCall);
    },
    { ...inForce, wasOther: true },
    1,
  ],
  ['gets lost with a value that the device holds already', () => mockPost.mockRejectedValueOnce(lostCall), inForce, 0],
])('what puts a grid value in force and %s', async (_, accident, companion, status) => {
  device.write({ 28300: '0001', 25010: '0002' });
  accident();
  expect((await send({ settingList: [item('ctRate', 2), companion] })).results).toMatchObject({ ctRate: status });
});

test('a refused companion keeps the mode of the periods off', async () => {
  device.faults = [{ kind: 'refuseWrite', address: 53006 }];
  await send({ settingList: [item('ctRate', 2), item('cycleEnableFlag', 1, { enableFlag: true })] });
  expect(device.image()['53000']).toBe('0000');
});

async function sendDirect(list: Parameters<typeof sendToConnected>[0], meanwhile = () => {}) {
  changeConnection({ httpLogin: true, sn: requestSN });
  const state: Partial<SendState> = {};
  sendToConnected(list, (change) => Object.assign(state, change));
  meanwhile();
  await jest.advanceTimersByTimeAsync(10_000);
  return failedKeys(list.settingList, state.results ?? {});
}

test.each([
  ['through the cloud', async (settingList: SendItem[]) => failedKeys(settingList, (await send({ settingList })).results ?? {})],
  ['on site', (settingList: SendItem[]) => sendDirect({ settingList })],
])('no row is done while something that goes along with it was refused: %s', async (_, sendIt) => {
  const settingList = [item('joinStopSOC', 60), item('relaxMinSoc', 1, { enableFlag: true })];
  expect(await sendIt(settingList)).toEqual([]);
  device.write({ 50012: '0000' });
  device.faults = [{ kind: 'refuseWrite', address: 50012 }];
  expect(await sendIt(settingList)).toEqual(['joinStopSOC', 'relaxMinSoc']);
});

const NOT_IN_EFFECT = [['directConnection.notInEffect', { placement: 'top' }]];
const beside = (row: string, code: string) => [item(row, 1), item(code, 1, { enableFlag: true })];
const lackingCases: [what: string, address: number, settingList: SendItem[], told: unknown[]][] = [
  ['the reserve of a battery', 50012, beside('joinStopSOC', 'relaxMinSoc'), []],
  ['the word for grid values', 28300, beside('ctRate', 'safeParamsEnable'), NOT_IN_EFFECT],
  ['the mode of charge periods', 53000, [item('cycleEnableFlag', 1)], NOT_IN_EFFECT],
  ['the output of load control', 21034, beside('LoadControlMode', 'Do1Value'), []],
  ['the start of a generator', 21213, beside('genPortFuncConfig', 'DieselStart'), []],
];

test.each(lackingCases)('an old device without %s takes the rest; one that refuses it does not', async (_, address, settingList, told) => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  const failed = async () => failedKeys(settingList, (await send({ settingList })).results ?? {});
  const image = device.image.bind(device);
  device.write({ [address]: '0000' });
  device.faults = [{ kind: 'refuseWrite', address }];
  expect(await failed()).toHaveLength(settingList.length);
  // The cloud may know only a part of a device.
  device.image = () => ({ 10000: image()[10000] });
  expect(await failed()).toHaveLength(settingList.length);
  expect(toast).not.toHaveBeenCalled();
  device.image = () => Object.fromEntries(Object.entries(image()).filter(([key]) => Number(key) !== address));
  expect(await failed()).toEqual([]);
  expect(toast.mock.calls).toEqual(told);
  // The cloud may list it all the same, without a value.
  device.image = () => JSON.parse(JSON.stringify({ ...image(), [address]: null }));
  expect(await failed()).toEqual([]);
});

test('an old device takes the rest, also when the cloud tells its refusal late', async () => {
  const image = device.image.bind(device);
  device.faults = [{ kind: 'refuseWrite', address: 50012 }];
  device.image = () => Object.fromEntries(Object.entries(image()).filter(([key]) => Number(key) !== 50012));
  let asked = 0;
  report = (results) => (asked++ < 20 ? 'wait' : results);
  const settingList = beside('joinStopSOC', 'relaxMinSoc');
  expect(failedKeys(settingList, (await send({ settingList })).results ?? {})).toEqual([]);
});

test.each<[what: string, refusal: DeviceFault, whenTaken: DeviceFault[], failed: number]>([
  ['lacks what goes along', { kind: 'exception', address: 50012 }, [], 0],
  ['lacks it, and is busy at first', { kind: 'exception', address: 50012 }, [{ kind: 'exception', times: 1 }], 0],
  ['refuses to write it', { kind: 'refuseWrite', address: 50012 }, [], 2],
  ['refuses everything for a moment', { kind: 'refuseWrite', address: 50012 }, [{ kind: 'exception', times: 3 }], 2],
  ['does not answer about it', { kind: 'refuseWrite', address: 50012 }, [{ kind: 'unheard', address: 50012 }], 2],
])('on site, a device that %s', async (_, refusal, whenTaken, failed) => {
  device = createDevice({ sn: requestSN, onWritten: () => device.faults.unshift(...whenTaken.splice(0)) });
  device.faults = [refusal];
  jest.mocked(ble.connect).mockImplementation(async (id, on) => {
    const line = device.connect(on);
    return { id, write: async (bytes) => line.receive(bytes), close: async () => line.close() };
  });
  const scanned = { id: 'one', name: requestSN };
  changeConnection({ httpLogin: false, isTcp: false, device: scanned });
  await new Promise<unknown>((done) => connectAndBound(scanned, done, done, false));
  const settingList = beside('joinStopSOC', 'relaxMinSoc');
  let results: SendState['results'] | undefined;
  sendToConnected({ settingList }, (change) => {
    if (change.isSending === false) results = change.results;
  });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(results && failedKeys(settingList, results)).toHaveLength(failed);
  // The user waits for each question: none is put again without a reason.
  expect(device.frames.filter((frame) => frame.startsWith('0103C35C')).length).toBeLessThanOrEqual(3);
  await stopConnect(scanned.id);
});

test('a period whose times were refused is not switched on', async () => {
  device.faults = [{ kind: 'refuseWrite', address: 21072 }];
  const times = ['TimeGroupStartTime1', 'TimeGroupEndTime1', 'TimeGroupRunMode1', 'TimeGroupDaySelect1'].map((code) => item(code, 1));
  const mask = item('TimeGroupEnableSwitch', 1, { enableFlag: true, turn: 1 });
  expect(failedKeys([...times, mask], (await send({ settingList: [mask, ...times] })).results ?? {})).toHaveLength(5);
  expect(device.image()[21071]).toBe('0000');
  device.faults = [];
  expect(failedKeys([...times, mask], (await send({ settingList: [mask, ...times] })).results ?? {})).toEqual([]);
  expect(device.image()[21071]).toBe('0001');
});

test('clock, restart and follow-up go to the device that the send began with', async () => {
  await sendDirect({ settingList: [item('maxACPower', 900), item('breakPoint', 1)], isEconomicTimeGroup: true }, () => {
    changeConnection({ sn: 'A112407001230047' });
  });
  expect(mockPost.mock.calls.map(([, body]) => (body as { sn: string }).sn)).toEqual(Array(4).fill(requestSN));
});

test('the direct sheet calls nothing done that the device refused', async () => {
  device.faults = [{ kind: 'refuseWrite' }];
  expect(await sendDirect({ settingList: [item('ctRate', 3)] })).toEqual(['ctRate']);
  const hidden = { settingList: [item('row', 1, { dontSend: true })], aloneList: [item('ctRate', 2)] };
  expect(await sendDirect(hidden)).toEqual(['row']);
  device.faults = [];
  expect(await sendDirect(hidden)).toEqual([]);
});

test('nothing is sent without a target or a right, and the server is quoted', async () => {
  const settingList = [item('ctRate', 2)];
  expect(await send({ settingList, requestSN: '' })).toMatchObject({ isTurnedDown: true });
  store.dispatch(simpleActions.setAppUserInfo({ roleType: 'VISITOR' }));
  expect(await send({ settingList })).toMatchObject({ isTurnedDown: true, message: 'permission.disable' });
  expect(await send({ settingList, isSocReset: true })).toMatchObject({ isTurnedDown: true });
  expect(mockPost).not.toHaveBeenCalled();
  store.dispatch(simpleActions.setAppUserInfo({ roleType: 'OWNER' }));
  mockPost.mockRejectedValue({ successful: false, info: { description: 'Offline' } });
  const state = await send({ settingList });
  expect(state).toMatchObject({ isTurnedDown: true, message: 'Offline' });
  expect(failedKeys(settingList, state.results ?? {})).toEqual(['ctRate']);
});

test('a plan goes out after the settings that prepare the device', async () => {
  const plan = { toUWorkMode: 1025, toUUpPower: 5000 };
  const settingList = [item('workMode', 1024, { type: 'workMode' }), plan, item('toUTimeGroupNum', 2), item('relaxMinSoc', 20)];
  report = (results) => (Object.keys(results).length > 0 ? results : 'SUCCESS');
  mockGet.mockImplementation(async (path) => (path.includes('/tou/') ? 'SUCCESS' : { 50000: 1, 53060: 1, 50012: 1 }));
  const post = mockPost.mockResolvedValue(null);
  expect(await send({ settingList, isToUTimeRange: true })).toMatchObject({ workMode: 'done', isPlanTaken: true });
  expect(post.mock.calls.map(([path]) => path)).toEqual([...Array(3).fill('/iot/direct/sendCmd'), '/tou/cmd']);
  expect(post.mock.calls[3][1]).toMatchObject({ interval: 30, params: [{ 53076: '0401', 53077: '00001388' }] });
  mockGet.mockResolvedValue({ 50000: 0 });
  post.mockClear();
  expect((await send({ settingList, isToUTimeRange: true })).isPlanTaken).toBeUndefined();
  expect(post).toHaveBeenCalledTimes(1);
});

test('the end of a plan that is still pending is told to nobody else', async () => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  mockPost.mockResolvedValue(null);
  mockGet.mockResolvedValue('PENDING');
  const sending = sendThroughCloud({ settingList: [{ toUWorkMode: 1025 }], requestSN, isToUTimeRange: true }, true, () => {});
  sending.catch(() => {});
  await jest.advanceTimersByTimeAsync(30_000);
  emitEvent('sessionEnded', true);
  await jest.advanceTimersByTimeAsync(700_000);
  expect(toast).not.toHaveBeenCalled();
});

test('the other meter is switched off with the export limit, on the series that need it', () => {
  const meterFor = (value: RegisterValue, series: string) => valuesOf(pairedMeter([item('antiRefluxSelect', value)], series));
  expect(meterFor('0', '31')).toEqual({ thirdPowerMonitorSelect: 0 });
  expect(meterFor(0, '43')).toEqual({});
  expect(meterFor(2, '43')).toEqual({ thirdPowerMonitorSelect: 0 });
  expect(valuesOf([item('GFCI', 1)], 0)).toEqual({ customSwitch: 0 });
});

test('rows that stand for hidden writes share their fate', () => {
  const list = [item('row', 1, { dontSend: true }), item('hidden', 1, { enableFlag: true })];
  expect(judge(list, { hidden: 1 })).toMatchObject({ row: 1 });
  expect(judge(list, { hidden: 0 })).toMatchObject({ row: 0 });
  expect(failedKeys(list, judge(list, {}))).toEqual(['row', 'hidden']);
});
