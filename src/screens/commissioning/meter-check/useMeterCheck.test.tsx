/*
 * Checks what waiting on does after the countdown has run out: a check that was started is polled
 * again, and one whose start got no answer is started anew.
 */
import { act, renderHook } from '@testing-library/react-native';
import { CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import { useMeterCheck } from './useMeterCheck';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Leaves a call pending for good, so the countdown wins the race.
 */
const silence = () => new Promise<never>(() => {});

test.each([
  ['a check that was started is asked for its result', async () => true, 'shown', 1],
  ['an earlier result is not taken for a check that was never started', silence, 'testing', 2],
])('waiting on after the time-out: %s', async (_, answerStart, status, starts) => {
  jest.spyOn(CommissioningTestApi, 'getInerterBMSMeterStatus').mockResolvedValue({ deviceStatus: 2 });
  const start = jest.spyOn(CommissioningTestApi, 'startCtCheck').mockImplementation(answerStart);
  const poll = jest.spyOn(CommissioningTestApi, 'getCheckResult').mockImplementation(silence);
  const { result, unmount } = renderHook(() => useMeterCheck('A1', 'meter'));
  await act(async () => result.current.start());
  // The countdown's 120 sleeps of one second.
  await act(() => jest.advanceTimersByTimeAsync(120_000));
  expect(result.current.state.status).toBe('timedOut');

  // Decodes to a success, so wrongly polling in the second case would end in 'shown'.
  poll.mockResolvedValue({ bit0: 1, bit1: 0, bit2: 1, bit3: 0 });
  await act(async () => result.current.keepWaiting());
  expect([result.current.state.status, start.mock.calls.length]).toEqual([status, starts]);
  unmount();
});
