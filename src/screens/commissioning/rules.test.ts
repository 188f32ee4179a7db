import { runAfciTest } from './afci/afciTest';
import {
  buildCtAdaptPlaybackPlan,
  buildCtAdaptResultRows,
  normalizeCtAdaptBody,
  parseCtAdaptFailure,
  playbackAt,
} from './ct-adaptation/playback';
import { decodeResult, runMeterCheck } from './meter-check/meterCheck';
import { createRun } from './run';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('CT adaptation', () => {
  test('a wrong direction adds a second to its phase, and the percentage is at its mark when a phase folds', () => {
    const plan = buildCtAdaptPlaybackPlan({
      l1Phase: 'l1',
      l2Phase: 'L3',
      l3Phase: 'L2',
      l1Direction: 0,
      l2Direction: '0',
      l3Direction: 1,
    });
    expect([3000, 5500, 8000, 13_000].map((ms) => playbackAt(plan, ms).progress)).toEqual([30, 45, 60, 100]);
    expect(playbackAt(plan, 7000).items.map(({ type, isSuccess }) => isSuccess ?? type)).toEqual([
      'phaseSuccess',
      'phaseLoading',
      false,
      true,
      'allLoading',
    ]);
    expect([13_999, 14_000].map((ms) => playbackAt(plan, ms).isDone)).toEqual([false, true]);
  });

  test('a direction that is null or empty has not passed', () =>
    expect(buildCtAdaptResultRows({ l1Direction: null, l2Direction: '' }).some(({ directionOk }) => directionOk)).toBe(false));

  test.each([
    [{ body: { ctAdaptStatus: '0', l1Direction: 0 } }, undefined],
    [{ ctAdaptStatus: 0, l1Phase: '', l1Direction: null }, 'ctAdaptive.deviceNotCompatible'],
    [{ ctAdaptStatus: 1, failedReason: 3 }, 'ctAdaptive.failedReason3'],
    [{ ctAdaptStatus: 1, failedReason: 9 }, 'directConnection.basicParams.failed'],
    [{ ctAdaptStatus: 1, failedReason: 0 }, 'ctAdaptive.deviceNotCompatible'],
    [{ ctAdaptStatus: null }, 'ctAdaptive.deviceNotCompatible'],
    [null, 'ctAdaptive.deviceNotCompatible'],
  ])('the reply %j', (reply, key) => expect(parseCtAdaptFailure(normalizeCtAdaptBody(reply))).toBe(key));
});

describe('the arc-fault test', () => {
  const apiAnswering = (result: string, mppts = {}) => ({
    startAfciCheck: async () => null,
    getAfciCheckRes: jest.fn(async () => ({ result, ...mppts })),
  });

  test.each([
    ['Success', { mppt1: 0, mppt2: 1 }, 'Abnormal', [true, false]],
    ['Success', { mppt1: '0', mppt2: null, mppt3: '' }, 'Success', [true]],
    ['Failed', { mppt1: 1 }, 'Failed', []],
  ])('%s with the inputs %j is %s', async (result, inputs, verdict, shown) => {
    const outcome = await runAfciTest('A1', apiAnswering(result, inputs), createRun());
    expect([outcome.result, outcome.mppts.map(({ isNormal }) => isNormal)]).toEqual([verdict, shown]);
  });

  test.each([
    ['Testing', 'Failed'],
    ['Success', 'Success'],
  ])('after twelve polls and 130 s without a verdict it asks once more: %s', async (last, verdict) => {
    const [api, ended] = [apiAnswering('Testing'), jest.fn()];
    runAfciTest('A1', api, createRun()).then(ended);
    await jest.advanceTimersByTimeAsync(129_000);
    expect([api.getAfciCheckRes.mock.calls.length, ended.mock.calls]).toEqual([12, []]);
    api.getAfciCheckRes.mockResolvedValue({ result: last });
    await jest.advanceTimersByTimeAsync(1000);
    expect(ended).toHaveBeenCalledWith({ result: verdict, mppts: [] });
  });

  test('once stopped it has no timer, asks nothing and ends with nothing', async () => {
    const [api, run, ended] = [apiAnswering('Testing'), createRun(), jest.fn()];
    runAfciTest('A1', api, run).finally(ended);
    await jest.advanceTimersByTimeAsync(5000);
    run.stop();
    expect(jest.getTimerCount()).toBe(0);
    await jest.advanceTimersByTimeAsync(200_000);
    expect([api.getAfciCheckRes.mock.calls.length, ended.mock.calls]).toEqual([1, []]);
  });
});

describe('the meter check', () => {
  test.each([
    [{}, 'ctCheck.meterAccessError'],
    [{ bit0: 1, bit1: 0, bit2: 0 }, 'ctCheck.meterError2'],
    [{ bit0: 1, bit1: 1, bit2: 0 }, undefined],
    [{ bit0: 1, bit1: 1, bit2: 1 }, undefined],
    [{ bit0: 1, bit1: 0, bit2: 1, bit3: 0 }, 'ctCheck.passed'],
    [{ bit0: 1, bit2: 1, bit3: 0, meterCheckConfigVOS: [{ inverterSide: 'L1', smartSide: 'L1', sensorAns: '0' }] }, 'ctCheck.passed'],
    [{ bit0: 1, bit2: 1, bit3: 0, meterCheckConfigVOS: [{ inverterSide: 'L1', smartSide: 'L2' }] }, 'ctCheck.meterError3'],
    [
      { bit0: 1, bit2: 1, bit3: 0, meterCheckConfigVOS: [{ inverterSide: 'L1', smartSide: 'L1', sensorAns: '1' }] },
      'ctCheck.testResultDec4',
    ],
    [{ bit0: 1, bit2: 1, bit3: 0, meterCheckConfigVOS: [{ inverterSide: 'L1', smartSide: '' }] }, 'ctCheck.meterError3'],
    [{ bit0: 1, bit1: 0, bit2: 1, bit3: null }, 'ctCheck.meterError3'],
  ])('the result %j', (result, key) => expect(decodeResult(result, 'transformers')?.textKey).toBe(key));

  test('each page judges what its table shows', () => {
    const row = { inverterSide: 'L1', meterVoltage: 'L1', meterCurrent: 'L1', smartSide: 'L2' };
    const result = { bit0: 1, bit2: 1, bit3: 0, meterCheckConfigVOS: [row] };
    expect([decodeResult(result, 'meter')?.kind, decodeResult(result, 'transformers')?.kind]).toEqual(['success', 'warn']);
  });

  test.each([
    [{ deviceStatus: 5 }, 'ctCheck.inverterError', 0],
    [{ deviceStatus: 2, meterConnected: 0 }, 'ctCheck.meterAccessError', 0],
    [{ deviceStatus: 2, checking: 1 }, 'ctCheck.passed', 0],
    [{ deviceStatus: 2 }, 'ctCheck.passed', 1],
  ])('with the status %j', async (status, key, starts) => {
    const results = [
      { bit0: 1, bit1: 1 },
      { bit0: 1, bit2: 1, bit3: 0 },
    ];
    const api = {
      getInerterBMSMeterStatus: async () => status,
      startCtCheck: jest.fn(async () => true),
      getCheckResult: async () => results.shift() ?? {},
    };
    const outcome = runMeterCheck('A1', 'meter', api, createRun());
    await jest.advanceTimersByTimeAsync(10_000);
    expect([(await outcome)?.textKey, api.startCtCheck.mock.calls.length]).toEqual([key, starts]);
  });
});
