import {
  countDecimalPlaces,
  createOneIntlNumber,
  decimalFormatter,
  getText,
  isJSONString,
  msgDescFormatter,
  needUpdateVersion,
  numberFormatter,
  numWay,
  toRgba,
} from './numbers';

test.each([
  ['en', { value: 0 }, '0'],
  ['en', { value: undefined }, '--'],
  ['en', { value: '', defaultString: '' }, ''],
  ['en', { value: 0.1 + 0.2 }, '0.3'],
  ['en', { value: 7.77777, decimal: 2 }, '7.778'],
  ['en', { value: 5, decimal: 2 }, '5.00'],
  ['en', { value: '5', decimal: 2 }, '5'],
  ['en', { value: -0 }, '0'],
  ['en', { value: -0.0000001 }, '0'],
  ['de', { value: 12345.5 }, '12345,5'],
  ['de', { value: 'V1.2.3, 192.168.10.1, 1,234.5' }, 'V1.2.3, 192.168.10.1, 1,234.5'],
  ['de', { value: '-1.50 kW, then 2.5.' }, '-1,50 kW, then 2,5.'],
  ['pl', { value: '1.5 kW, 12 A' }, '1,5 kW, 12 A'],
  ['pl', { value: '12:30' }, '12:30'],
  ['de', { value: 1.23456 }, '1,23456'],
])('in %s, %o is shown as %s', (language, input, shown) => {
  createOneIntlNumber(language);
  expect(numberFormatter(input)).toBe(shown);
});

test('typed numbers and ranges carry the markers of the language', () => {
  createOneIntlNumber('fr');
  expect([decimalFormatter(13.8), decimalFormatter(undefined)]).toEqual(['13,8', '']);
  expect(msgDescFormatter('[0.0, 100.0]')).toBe('[0,0; 100,0]');
  createOneIntlNumber('en');
  expect(decimalFormatter('13,8')).toBe('13.8');
  expect(msgDescFormatter('[0.0, 100.0]')).toBe('[0.0, 100.0]');
});

test.each([
  ['4.10.0', '4.9.9', true],
  ['4.1', '4.1.0', false],
  ['4.1.1', '4.1', true],
  ['4.0.9', '4.1', false],
])('%s is newer than %s: %s', (latest, current, newer) => {
  expect(needUpdateVersion(latest, current)).toBe(newer);
});

test('a typed number is filled up with zeros, never cut', () => {
  expect([numWay('1.5', 3), numWay('2', 1), numWay('5', 0), numWay('1.234', 1), numWay('x', 2)]).toEqual([
    '1.500',
    '2.0',
    '5.',
    '1.234',
    false,
  ]);
});

test('decimals of a range, options and JSON', () => {
  expect(['[0.0, 650.0]', '[0, 100]', '[-1.00,5]', undefined].map(countDecimalPlaces)).toEqual([1, 0, 2, 0]);
  const list = [{ value: 'a', text: 'A' }];
  expect([getText(list, 'a'), getText(list, 'b'), getText(undefined, 'a')]).toEqual(['A', '--', '--']);
  expect(['{"a":1}', '{a', undefined].map(isJSONString)).toEqual([true, false, true]);
});

test.each([
  ['#abc', 'rgba(170,187,204,0.5)'],
  ['#676CC4ff', 'rgba(103,108,196,0.5)'],
  ['rgb(1, 2, 3)', 'rgba(1,2,3,0.5)'],
  ['rgba(1, 2,3, 0.9)', 'rgba(1, 2,3,0.5)'],
  ['red', 'red'],
  ['', 'rgba(0,0,0,0.5)'],
])('%s at half opacity is %s', (colour, shown) => {
  expect(toRgba(colour, 0.5)).toBe(shown);
});
