import type { FieldValues } from './plan';
import type { Register } from './registers/row';
import { getRegisterByAddress, parseProtocol } from './registers/table';
import { toRegisterNumber, toShownNumber } from './units';
import { type FieldValue, keepDecimals } from './values';

test.each([
  ['joinStopSOC', 251, '25.1'],
  ['upPowerPct2', -500, '-0.5'],
  ['workMode', 257, 257],
])('%s holds %s, is read as %s, and is written as it was', (field, held, shown) => {
  const read: Record<string, FieldValue> = { [field]: keepDecimals(held, getRegisterByAddress(parseProtocol(field) ?? 0) as Register) };
  expect(read).toEqual({ [field]: shown });
  // @ts-expect-error What was read is in another unit, and needs the conversion.
  const unconverted: FieldValues = read;
  expect(toRegisterNumber(field, unconverted[field])).toBe(held);
  expect(toShownNumber(field, held)).toBe(Number(shown));
});

test.each([null, undefined, '', '--', Number.NaN])('%p is nothing to write', (value) => {
  expect(toRegisterNumber('joinStopSOC', value)).toBeNull();
});
