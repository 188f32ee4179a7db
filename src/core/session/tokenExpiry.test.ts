import { navigationRef } from '../../base/navigationRef';
import { StorageUtils } from '../../base/storage';
import { registerToastHost } from '../../base/toast';
import { cancelPendingRedirect, handleTokenExpired, isRedirectingToLogin } from './tokenExpiry';

jest.mock('../../base/navigationRef', () => ({
  navigationRef: { isReady: jest.fn(() => true), reset: jest.fn(), getCurrentRoute: jest.fn() },
}));
const show = jest.fn(() => '');

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  for (const way of ['log', 'warn'] as const) jest.spyOn(console, way).mockImplementation(() => {});
  registerToastHost({ show, hide: () => {}, hideAll: () => {} });
  await StorageUtils.add('token', 'abc');
});
afterEach(() => jest.useRealTimers());

test('several replies at once lead to the sign-in page once', async () => {
  expect([handleTokenExpired(), handleTokenExpired(), handleTokenExpired()]).toEqual([true, false, false]);
  jest.advanceTimersByTime(500);
  expect(show).toHaveBeenCalledTimes(1);
  expect(navigationRef.reset).toHaveBeenCalledTimes(1);
  expect(navigationRef.reset).toHaveBeenCalledWith({ index: 0, routes: [{ name: 'login' }] });
  expect(await StorageUtils.get('token')).toBeUndefined();
  expect(isRedirectingToLogin()).toBe(false);
});

test('a way that is called off keeps the session', async () => {
  handleTokenExpired({ showToast: false });
  cancelPendingRedirect();
  jest.advanceTimersByTime(1000);
  expect([show.mock.calls, await StorageUtils.get('token'), isRedirectingToLogin()]).toEqual([[], 'abc', false]);
});

test('the next call counts, whatever became of the last one', async () => {
  jest.mocked(navigationRef.isReady).mockReturnValueOnce(false);
  handleTokenExpired({ immediate: true });
  expect(navigationRef.reset).not.toHaveBeenCalled();
  const failing = () => {
    throw new Error('no');
  };
  expect(handleTokenExpired({ immediate: true, onBeforeRedirect: failing })).toBe(true);
  expect(navigationRef.reset).toHaveBeenCalledTimes(1);
  expect(await StorageUtils.get('token')).toBeUndefined();
});
