/*
 * Pins down the rules of the logger network pages that need no screen: reading a scan result,
 * writing a name back, filling in LAN addresses, rating a signal, checking a password and
 * following a logger's progress. The progress tests run on fake timers.
 */
import { nameToWrite } from '../../device/link/networkName';
import type { Register } from '../../device/link/registers/row';
import { getRegisterByAddress } from '../../device/link/registers/table';
import { encodeValue, textToBytes, toHex } from '../../device/link/values';
import { wifiBars } from '../../ui/shared/icons/WifiSignal';
import { editedForm, type LanForm, lanForm } from './lan/lanForm';
import { followProgress } from './progress/progress';
import { parseScanResult, passwordFault } from './wifi/networks';

// Expected entries are the name, a space and the level, so `Büro "北" 2 1` is a network called
// `Büro "北" 2` at level 1. Names may hold commas and quotes, while a pair of quotes around the
// whole name is dropped. Two networks of one name both stay.
test.each([
  ['\0\0', []],
  ['WIFI:1,"Lab",-45WIFI:2,Lab,-72\0\0', ['Lab 4', 'Lab 2']],
  ['WIFI:1,Smith, Home,-60WIFI:2,Büro "北" 2,-90', ['Smith, Home 3', 'Büro "北" 2 1']],
  ['WIFI:1,NoSignalWIFI:2,Odd,weak', ['NoSignal 4', 'Odd 1']],
  ['WIFI:1,Flat 3,4,-60WIFI:2,Office, 2,-60WIFI:3,Smith,,Home,-60', ['Flat 3,4 3', 'Office, 2 3', 'Smith,,Home 3']],
  [`${'WIFI:1,Lab,-45'.padStart(92, '\0')}WIFI:2,L`, ['Lab 4']],
])('the scan result %j', (text, expected) => {
  expect(parseScanResult(textToBytes(text)).map(({ name, level }) => `${name} ${level}`)).toEqual(expected);
});

// The four bytes are not valid UTF-8, so a trip through decoded text would lose them. The pattern
// also demands zero bytes after the name.
test('a name that is no UTF-8 goes back to the logger as it came', () => {
  const [network] = parseScanResult(Uint8Array.from([...textToBytes('WIFI:1,'), 0xd6, 0xd0, 0xce, 0xc4, ...textToBytes(',-60')]));
  expect(toHex(encodeValue(getRegisterByAddress('62272') as Register, nameToWrite(network)) ?? textToBytes(''))).toMatch(/^D6D0CEC4(00)+$/);
});

test('an address that was never set is empty', () => {
  const { IP, SubnetMask, DNS } = lanForm('Inverter', { InverterIP: 0xffffffff, InverterSubnetMask: 0, InverterDNS: 0x0a000001 });
  expect([IP, SubnetMask, DNS]).toEqual(['', '', '10.0.0.1']);
});

test('a gateway is filled in for a changed address, and never over a typed one', () => {
  const held = { isDhcp: false, IP: '10.0.5.7', SubnetMask: '255.255.0.0', Gateway: '10.0.0.1', DNS: '' };
  const gateway = (edits: Partial<LanForm>, fillsGateway = true) => editedForm(held, edits, fillsGateway).Gateway;
  expect([{}, { IP: '10.0.5.7' }, { IP: '10.0.5' }, { IP: '10.0.5.8' }, { IP: '10.0.6.7' }].map((edits) => gateway(edits))).toEqual([
    ...['10.0.0.1', '10.0.0.1', '10.0.0.1', '10.0.0.1', '10.0.6.1'],
  ]);
  expect(gateway({ IP: '10.0.6.7', Gateway: '10.0.0.9' })).toBe('10.0.0.9');
  expect(gateway({ IP: '10.0.6.7' }, false)).toBe('10.0.0.1');
  expect(editedForm({ ...held, Gateway: '' }, { IP: '10.0.0.5' }, true).Gateway).toBe('10.0.0.1');
});

test('the bars of a reported signal', () => {
  // The number 0 means no signal, but the text '0' gives four bars. The pairs -55 and -55.5, and
  // -75 and -76, lie on either side of a limit.
  expect([0, '0', '', '--', null, '-55dBm', '-55.5', -75, '-76 DBM', 'weak'].map((rssi) => wifiBars(rssi))).toEqual([
    0, 4, 0, 0, 0, 4, 3, 2, 1, 1,
  ]);
  expect(wifiBars(-40, 'OFFLINE')).toBe(0);
});

test('a password has 8 characters and fits 40 bytes', () => {
  // The letter ü takes two bytes in UTF-8, so 20 of them fill the 40 bytes and 21 need 42.
  expect(['1234567', '12345678', 'ü'.repeat(20), 'ü'.repeat(21)].map((text) => !passwordFault(text))).toEqual([false, true, true, false]);
});

// Reading starts at 2 s and repeats every 3 s, so the 14th read falls at 2 + 13 × 3 = 41 s. A
// value that is no known state waits for the limit at 2 + 42 = 44 s. A connected logger shows the
// last step for 2 s more and ends at 4 s.
test.each([
  [2, 1, 4, { step: 'online' }],
  [3, 1, 2, { step: 2, failure: 'fail' }],
  [1, 14, 41, { step: 2, failure: 'timeout' }],
  [0xffff, 14, 44, { step: 2, failure: 'fail' }],
])('a logger that answers %i is read %i times and ends after %i s', async (state, reads, seconds, end) => {
  // With the clock starting at 0, `Date.now()` in `onChange` gives the time since the start.
  jest.useFakeTimers({ now: 0 });
  const readState = jest.fn(async () => state);
  let last: unknown;
  followProgress({ readState, hasLastStep: true, onChange: (progress) => (last = [Date.now() / 1000, progress]) });
  await jest.advanceTimersByTimeAsync(100_000);
  jest.useRealTimers();
  expect(last).toEqual([seconds, end]);
  expect(readState).toHaveBeenCalledTimes(reads);
});

// An emptied list shifts out undefined, so the logger stays silent from then on.
test.each([
  ['is silent twice', [undefined, undefined, 2], { step: 'online' }],
  ['is silent for good', [], { step: 2, failure: 'fail' }],
  ['tells no state once', [0xffff, 2], { step: 'online' }],
])('a logger that %s', async (_, states: unknown[], end) => {
  jest.useFakeTimers();
  let last: unknown;
  followProgress({ readState: async () => states.shift(), hasLastStep: true, onChange: (progress) => (last = progress) });
  await jest.advanceTimersByTimeAsync(300_000);
  jest.useRealTimers();
  expect(last).toEqual(end);
});
