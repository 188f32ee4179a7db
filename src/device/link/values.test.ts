import type { Register } from './registers/row';
import { getRegisterByAddress } from './registers/table';
import { decodeValue, encodeValue, fromHex, keepDecimals, keepDecimalsHttp, toHex } from './values';

const register = (type: Register['type'], size: number, gain = 1, decimals?: number): Register => ({
  address: 1,
  type,
  size,
  gain,
  decimals,
});

test.each([
  [register('I', 2, 1000, 2), 1239, '1.23'],
  [register('I', 2, 1000, 2), -1234, '-1.23'],
  [register('I', 2, 1000, 2), -4, '0.00'],
  [register('U', 1, 10), 5, '0.5'],
  [register('U', 2, 1000, 1), 12345, '12.3'],
  [register('U', 1, 5), 62, '12'],
  [register('U', 1, 0.2), 12, '60.0'],
  [register('U', 1, 10, 0), 55, '6'],
  [register('U', 1, 10, 0), 54, '5'],
  [register('U', 1, 1, 0), 7, 7],
  [register('S', 1), 'A\0', 'A\0'],
])('the device itself: %j holding %s shows %s', (row, raw, shown) => {
  expect(keepDecimals(raw, row)).toBe(shown);
});

test.each([
  [10, 2305, 2, '230.50'],
  [10, 2305, 0, 230],
  [10, 2305, undefined, 230.5],
  [1000, 1005, 2, '1.00'],
  [1000, 125, 2, '0.13'],
  [1000, -4, 2, '0.00'],
  [22.624, 5204, 1, '230.0'],
  [1, 7, 1, 7],
])('relayed: gain %s, %s with %s decimals shows %s', (gain, raw, decimals, shown) => {
  expect(keepDecimalsHttp(raw, { type: 'I', gain, decimals: 0 }, decimals)).toBe(shown);
});

test.each([
  [25101, -500, 'FFFFFE0C'],
  [25101, 3000000000, undefined],
  [25103, 50000, undefined],
  [25000, '12', '000C'],
  [25000, '', undefined],
  [25000, null, undefined],
  [25000, 'x', undefined],
  [25000, -1, undefined],
  [25006, 0xffff0021, 'FFFF0021'],
  [28634, 5203.52, '1454'],
  [20088, '12345678', '3132333435363738'],
  [20088, '123456789', undefined],
  [60072, 0xaabbccddeeff, 'AABBCCDDEEFF'],
])('register %s takes %s as %s', (address, value, hex) => {
  const bytes = encodeValue(getRegisterByAddress(address) as Register, value);
  expect(bytes && toHex(bytes)).toBe(hex);
});

test('text goes there and back, whatever its letters', () => {
  const row = register('S', 10);
  const bytes = encodeValue(row, 'Küche 中') as Uint8Array;
  expect(String(decodeValue('S', bytes)).replace(/\0/g, '')).toBe('Küche 中');
  expect(decodeValue('S', encodeValue(row, 'a\uD83D') as Uint8Array)).toMatch(/^a\?/);
  expect(decodeValue('S', fromHex('41FF'))).toBe('Aÿ');
  expect([...fromHex('123')]).toEqual([1, 0x23]);
});
