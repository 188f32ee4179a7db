import { countryRows } from './countries';
import { countryDefaults, countryKey, countryTable } from './countryTable';

// Other parts of the app and the price services know these countries by their numbers.
test.each([
  [10, 'AU', 'UTC+10:00'],
  [48, 'DK', 'UTC+01:00'],
  [49, 'DE', 'UTC+01:00'],
  [52, 'EE', 'UTC+02:00'],
  [96, 'LV', 'UTC+02:00'],
  [101, 'LT', 'UTC+02:00'],
  [127, 'NO', 'UTC+01:00'],
  [168, 'FI', 'UTC+02:00'],
  [171, 'SE', 'UTC+01:00'],
  [186, 'GB', 'UTC+00:00'],
])('country %i is %s', (number, iso, timezone) => {
  expect(countryTable[number - 1][0]).toBe(iso);
  expect(countryDefaults(number)?.timezone).toBe(timezone);
});

test('every country stands once and has a time zone and a currency of the lists', () => {
  expect(new Set(countryTable.map(([iso]) => iso)).size).toBe(countryTable.length);
  const incomplete = countryTable.filter((_, i) => Object.values(countryDefaults(i + 1) ?? {}).some((key) => !key));
  expect(incomplete).toEqual([]);
});

test.each([
  ['en', 'Germany'],
  ['de', 'Deutschland'],
  ['zh', '德国'],
  ['xx', 'Germany'],
])('names in %s', async (language, germany) => {
  const rows = await countryRows(language);
  expect(rows.find(({ k }) => k === countryKey(49))?.v).toBe(germany);
  expect(rows.every(({ v }) => v.length > 2 || language === 'zh')).toBe(true);
});
