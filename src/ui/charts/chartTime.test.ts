/*
 * Pins down how chart points are named, how a date pattern loses its day and month, where wheel
 * columns start and which five-minute points a range yields. The wheel tests run on a frozen
 * clock, so that the expected years hold whenever they are run; the others need no setup.
 */
import { formatTime, generateTimeArray, getDateFormatByDateType, handleData } from './chartTime';

test.each([
  ['2024-05-12', '10:05', 'day', 'DD.MM.YYYY', true, '10:05 12.05.2024'],
  ['2024-05', '07', 'month', 'MM.DD.YYYY', true, '05.07.2024'],
  ['2024.05', '07', 'month', 'DD.MM.YYYY', true, '07.05.2024'],
  ['2024', '05', 'year', 'DD.MM.YYYY', true, '05.2024'],
  ['', '2024-05-12 10:05', 'day', 'YYYY.MM.DD', false, '2024.05.12'],
  // An hour that Europe's clocks skip, on a station elsewhere.
  ['2024-03-31', '02:30', 'day', 'DD.MM.YYYY', true, '02:30 31.03.2024'],
  ['2024-05-12', '2023', 'ALL_YEAR', 'DD.MM.YYYY', true, '2023'],
  ['2024-05', '--', 'month', 'DD.MM.YYYY', true, '--'],
])('a point of %s at %s (%s) is named in the pattern %s', (date, label, type, format, withDate, name) => {
  expect(formatTime(date, label, type, format, withDate)).toBe(name);
});

test.each([
  ['YYYY.MM.DD', 'YYYY.MM', 'YYYY'],
  ['MM-DD-YYYY', 'MM-YYYY', 'YYYY'],
  ['DD/MM/YYYY', 'MM/YYYY', 'YYYY'],
])('%s without its day and without its month', (format, month, year) => {
  expect([getDateFormatByDateType(format, 'month'), getDateFormatByDateType(format, 'year')]).toEqual([month, year]);
  expect(getDateFormatByDateType(format, 'day')).toBe(format);
});

describe('wheel columns', () => {
  // Months count from zero, so 5 is June. A day in mid-year stays in 2026 whatever the time zone
  // of the machine.
  beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 5, 15) }));
  afterEach(() => jest.useRealTimers());

  test('start at the default, and at 20:00 when it has no time', () => {
    const { columns, indexs } = handleData({ format: 'YYYY-MM-DD HH:mm', defaultTime: '2024-05-01' });
    expect([columns[0].length, columns[0][0]]).toEqual([60, '1997']);
    // Rows count from zero: 2024 - 1997 = 27, May is row 4 and the first day row 0; 20 and 0 come
    // from the fallback time.
    expect(indexs).toEqual([27, 4, 0, 20, 0]);
    expect(handleData({ format: 'HH:mm', defaultTime: '08:30' }).indexs).toEqual([8, 30]);
  });

  test('run from year to day whatever the format, up to the year of a plain maximum', () => {
    const { columns } = handleData({ format: 'DD-MM-YYYY', defaultTime: '2024-05-01', maxDate: '2026-12-31' });
    // 1997 to 2026 makes 30 years, and May has 31 days.
    expect(columns.map((column) => column.length)).toEqual([30, 12, 31]);
    expect(handleData({ format: '', defaultTime: '' })).toEqual({ columns: [], indexs: [] });
  });
});

test('five-minute points leave out the end of their range', () => {
  expect(generateTimeArray(['00:00:00-01:00:00'])).toHaveLength(12);
  expect(generateTimeArray(['00:00:00-00:07:00', '22:55:00-24:00:00']).slice(0, 3)).toEqual(['00:00:00', '00:05:00', '22:55:00']);
  // A range that ends before it starts, has no end or has an unreadable one still gives its start.
  expect(generateTimeArray(['10:00:00-09:00:00', '11:00:00', '12:00:00-noon'])).toEqual(['10:00:00', '11:00:00', '12:00:00']);
});
