/*
 * Checks that the sheet shows a single success or failure for the three kinds of work it handles:
 * the caller's own, an SOC reset and a plan. The cloud call or the plan writing is replaced, the
 * sheet is rendered inside the real store, and the outcome is found by its accessibility label.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { RelayApi } from '../../../core/cloud/relayApi';
import { store } from '../../../core/store';
import { LoadingModal } from './LoadingModal';

/**
 * Jest lets a mock factory use an outer variable only if its name starts with `mock`. It is read
 * when `writePlan` runs, so a test can set it just before rendering.
 */
let mockPlanStatus = '';
jest.mock('../../../device/link/relay/timeOfUse', () => ({ writePlan: async () => ({ status: mockPlanStatus }) }));

const requestSN = 'A112407001230037';
const sheet = (props: Partial<ComponentProps<typeof LoadingModal>>) => (
  <Provider store={store}>
    <LoadingModal visible close={() => {}} {...props} />
  </Provider>
);
const SUCCESS = /^success/i;
const FAILURE = /^fail/i;

/**
 * Advancing by 0 ms inside `act` lets settled promises and due timers update the sheet without
 * real waiting.
 */
async function expectOutcome(mark: RegExp) {
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(screen.getByLabelText(mark)).toBeTruthy();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// `loading` hides even an error that is already there; once it ends, `errMsg` alone decides
// between failure and success.
test("the caller's own work has no outcome until it ends, and sends nothing", () => {
  const resetSoc = jest.spyOn(RelayApi, 'resetSoc');
  const own = { noSendCommand: true, isSocReset: true, requestSN };
  render(sheet({ ...own, loading: true, errMsg: 'Offline' }));
  expect([screen.queryByLabelText(SUCCESS), screen.queryByLabelText(FAILURE), screen.queryByText('Offline')]).toEqual([null, null, null]);
  screen.rerender(sheet({ ...own, errMsg: 'Offline' }));
  expect(screen.getByLabelText(FAILURE)).toBeTruthy();
  expect(screen.getByText('Offline')).toBeTruthy();
  screen.rerender(sheet(own));
  expect(screen.getByLabelText(SUCCESS)).toBeTruthy();
  expect(resetSoc).not.toHaveBeenCalled();
});

// Hiding and showing the sheet again must send a second time, and the first success must not
// linger over the later rejection.
test('a rejected SOC reset after a good one is a failure', async () => {
  const resetSoc = jest.spyOn(RelayApi, 'resetSoc').mockResolvedValueOnce(true).mockRejectedValueOnce(new Error('refused'));
  const reset = { isSocReset: true, requestSN, settingList: [{ settingCode: 'SOC_RESET', value: 2, valueName: '' }] };
  render(sheet(reset));
  await expectOutcome(SUCCESS);
  screen.rerender(sheet({ ...reset, visible: false }));
  screen.rerender(sheet(reset));
  await expectOutcome(FAILURE);
  expect(resetSoc.mock.calls).toEqual(Array(2).fill([{ deviceSN: requestSN, option: 2 }]));
});

test.each([
  ['SUCCESS', SUCCESS],
  ['FAILED', FAILURE],
])('a plan whose push ends with %s', async (status, mark) => {
  mockPlanStatus = status;
  render(sheet({ isToUTimeRange: true, requestSN, settingList: [{ toUPlanID: 1, toUTimeGroupID: 0 }] }));
  await expectOutcome(mark);
});
