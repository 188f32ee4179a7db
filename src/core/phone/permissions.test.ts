import * as phone from '../../platform/permissions';
import { checkMultipleFn, handReslult } from './permissions';

jest.mock('../../platform/permissions', () => ({ apiLevel: jest.fn(), check: jest.fn(), request: jest.fn() }));
const { apiLevel, check, request } = jest.mocked(phone);

test.each([
  ['granted', undefined, 1, 0],
  ['limited', undefined, 1, 0],
  ['blocked', undefined, -1, 0],
  ['unavailable', undefined, 0, 0],
  ['denied', 'granted', 1, 1],
  ['denied', 'denied', 0, 1],
] as const)('%s, then %s when asked: %i', async (state, answer, outcome, asked) => {
  request.mockClear();
  if (answer) request.mockResolvedValue(answer);
  expect(await handReslult(state, 'notify')).toBe(outcome);
  expect(request).toHaveBeenCalledTimes(asked);
});

test('Bluetooth needs all of its permissions, and fewer before Android 12', async () => {
  check.mockImplementation(async (name) => (name === 'BLUETOOTH_CONNECT' ? 'denied' : 'granted'));
  for (const [level, outcome] of [
    [30, 1],
    [31, -1],
  ]) {
    apiLevel.mockResolvedValue(level);
    expect(await handReslult(await checkMultipleFn('bluetooth'), 'bluetooth')).toBe(outcome);
  }
});

test('a phone that does not tell gives no outcome', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  check.mockRejectedValue(new Error('no'));
  expect(await handReslult(await checkMultipleFn('bluetooth'), 'bluetooth')).toBeUndefined();
});
