import { textToBytes } from '../../device/link/values';
import { wifiBars } from '../../ui/shared/icons/WifiSignal';
import { followProgress } from './progress/progress';
import { parseScanResult, passwordFault } from './wifi/networks';

test.each([
  ['\0\0', []],
  ['WIFI:1,"Lab",-45WIFI:2,Lab,-72\0\0', ['Lab 4', 'Lab 2']],
  ['WIFI:1,Smith, Home,-60WIFI:2,Büro "北" 2,-90', ['Smith, Home 3', 'Büro "北" 2 1']],
  ['WIFI:1,NoSignalWIFI:2,Odd,weak', ['NoSignal 4', 'Odd 1']],
])('the scan result %j', (text, expected) => {
  expect(parseScanResult(textToBytes(text)).map(({ name, level }) => `${name} ${level}`)).toEqual(expected);
});

test('the bars of a reported signal', () => {
  expect([0, '0', '', '--', null, '-55dBm', '-55.5', -75, '-76 DBM', 'weak'].map((rssi) => wifiBars(rssi))).toEqual([
    0, 4, 0, 0, 0, 4, 3, 2, 1, 1,
  ]);
  expect(wifiBars(-40, 'OFFLINE')).toBe(0);
});

test('a password has 8 characters and fits 40 bytes', () => {
  expect(['1234567', '12345678', 'ü'.repeat(20), 'ü'.repeat(21)].map((text) => !passwordFault(text))).toEqual([false, true, true, false]);
});

test.each([
  [2, 1, 4, { step: 'online' }],
  [3, 1, 2, { step: 2, failure: 'fail' }],
  [1, 14, 41, { step: 2, failure: 'timeout' }],
  [5, 1, 44, { step: 2, failure: 'fail' }],
])('a logger that answers %i is read %i times and ends after %i s', async (state, reads, seconds, end) => {
  jest.useFakeTimers({ now: 0 });
  const readState = jest.fn(async () => state);
  let last: unknown;
  followProgress({ readState, hasLastStep: true, onChange: (progress) => (last = [Date.now() / 1000, progress]) });
  await jest.advanceTimersByTimeAsync(100_000);
  jest.useRealTimers();
  expect(last).toEqual([seconds, end]);
  expect(readState).toHaveBeenCalledTimes(reads);
});
