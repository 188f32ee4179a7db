/*
 * Checks the date helpers, press guard, paging gate, battery rows and path lengths as plain
 * functions, without rendering anything. The clock is fake and starts at a fixed moment, so
 * results that depend on today are the same on every run. Many cases sit right at a limit, such as
 * the last day of a month or the middle of a wheel's row.
 */
import { addDays, addMonths, dateTextOf, formatDateString, readDay } from './dates/calendar';
import { createDateBar, type DateBarInput, followInput, getNextDay, getPreviousDay, isBlocked, pressTab } from './dates/dateBar';
import { cappedColumns, handleData } from './dates/dateTimeColumns';
import {
  type DateWheelColumn,
  dateWheelFormat,
  dateWheelLists,
  dateWheelPlaces,
  selectedDay,
  turnDateWheel,
} from './dates/dateWheelPlaces';
import { restingRow } from './dates/wheelRows';
import { pathLength } from './flow/pathLength';
import { classicInfoRows } from './lists/infoRows';
import { createPagingGate } from './lists/paging';
import { createPressGuard } from './press/pressGuard';

// Months count from 0 here, so today is 15 June 2025, local time.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 5, 15, 10, 20, 30) }));
afterEach(() => jest.useRealTimers());

// Each press clears the flag 1000 ms later, even a dropped one. In the first row the press at 900
// is dropped but clears the flag at 1900, so 1950 is taken only 850 ms after 1100. In the second,
// the one dropped at 500 clears it at 1500, which lets 1550 through.
test.each([
  { presses: [0, 900, 1100, 1950], taken: [0, 1100, 1950] },
  { presses: [0, 500, 900, 1200, 1550], taken: [0, 1200, 1550] },
])('the press guard takes $taken of $presses', ({ presses, taken }) => {
  const guard = createPressGuard();
  const seen: number[] = [];
  for (const at of presses) setTimeout(() => guard(() => seen.push(at)), at);
  jest.advanceTimersByTime(5000);
  expect(seen).toEqual(taken);
});

test('a wheel stays on the upper row when it rests half-way', () => {
  // Rows are 52 high, so 26 and 78 lie exactly half-way and stay on rows 0 and 1, while one point
  // more moves on. An offset far beyond the end stops at the last of five rows, index 4.
  expect([0, 26, 27, 78, 79, 999].map((offset) => restingRow(offset, 52, 5))).toEqual([0, 0, 1, 1, 2, 4]);
});

describe('date texts', () => {
  test('steps follow the calendar', () => {
    // 2024 is a leap year, so the day before 1 March is the 29th.
    expect([addDays('2024-03-01', -1), addDays('2024-12-31', 1), addDays('2024-03-31', 1)]).toEqual([
      '2024-02-29',
      '2025-01-01',
      '2024-04-01',
    ]);
    expect([addMonths('2024-01', -1), addMonths('2024-12', 1), addMonths('2024-09', 1)]).toEqual(['2023-12', '2025-01', '2024-10']);
  });

  // The kind decides how much of the date is shown, the pattern its order and separator. A text
  // longer than its kind is cut, and toDate shows no date at all.
  test.each([
    ['2024-05-06', 'day', 'DD.MM.YYYY', '06.05.2024'],
    ['2024-05', 'month', 'DD.MM.YYYY', '05.2024'],
    ['2024-05-06', 'month', 'YYYY.MM.DD', '2024.05'],
    ['2024', 'year', 'MM.DD.YYYY', '2024'],
    ['2024-05-06', 'toDate', 'YYYY.MM.DD', ''],
    ['', 'day', 'YYYY.MM.DD', ''],
  ])('%s as %s in %s', (text, kind, pattern, shown) => expect(formatDateString(text, kind, pattern)).toBe(shown));

  test('a short text is filled to the layout of its kind', () => {
    // Missing parts become 01 and surplus ones are cut off. A text that cannot be read as a date
    // gives an empty one.
    expect([dateTextOf('day', '2024'), dateTextOf('month', '2024-05-06'), dateTextOf('toDate', '2024'), dateTextOf('day', 'x')]).toEqual([
      '2024-01-01',
      '2024-05',
      '',
      '',
    ]);
  });
});

describe('calendar wheel', () => {
  const limits = { min: readDay('2000-01-01'), max: readDay('2024-05-10') };
  const show = (places: ReturnType<typeof dateWheelPlaces>) =>
    dateWheelFormat('').textOf(selectedDay(limits, places) ?? { year: 0, month: 0, day: 0 });

  test('a turn keeps places and offers only real days within the limits', () => {
    let places = dateWheelPlaces(limits, { year: 2023, month: 3, day: 31 });
    // The row is looked up in the lists as they are after the turns before, because the entries on
    // offer change with the chosen year and month.
    const turn = (column: DateWheelColumn, entry: number) => {
      places = turnDateWheel(limits, places, column, dateWheelLists(limits, places)[column].indexOf(entry));
      return show(places);
    };
    // The turns build on each other, so their order matters. April has no 31st, which gives the
    // 30th; May 2024 ends at the limit, the 10th; going back to 2023 keeps the 10th and does not
    // bring back the earlier day.
    expect([turn('month', 4), turn('year', 2024), turn('month', 5), turn('year', 2023)]).toEqual([
      '2023-04-30',
      '2024-04-30',
      '2024-05-10',
      '2023-05-10',
    ]);
  });

  test('a year after the limit opens on the first year', () => {
    // Only the year is replaced, by the first one on offer; month and day stay.
    expect(show(dateWheelPlaces(limits, { year: 2025, month: 6, day: 10 }))).toBe('2000-06-10');
  });

  test('the format gives the order of the columns and the length of the text', () => {
    const day = { year: 2024, month: 5, day: 6 };
    const read = (format: string) => [dateWheelFormat(format).columns.join(' '), dateWheelFormat(format).textOf(day)];
    // The format orders the columns, but the text keeps year, month, day whatever that order is.
    expect(['DD-MM-YYYY', 'YYYY-MM', 'YYYY'].map(read)).toEqual([
      ['day month year', '2024-05-06'],
      ['year month', '2024-05'],
      ['year', '2024'],
    ]);
  });
});

describe('date-time columns', () => {
  const ends = (column: string[]) => [column.length, column[0], column.at(-1)];

  test('entries and default rows', () => {
    const full = { format: 'YYYY-MM-DD HH:mm:ss', defaultTime: '2024-05-06 12:30:45' };
    // Without a yearRange the years run from 29 before today's to 30 after it: 1996 to 2055, 60
    // entries.
    expect(ends(handleData(full).columns[0])).toEqual([60, '1996', '2055']);
    // Indexes count from 0: 2024 - 1996 = 28, and May and the 6th are rows 4 and 5. Hours, minutes
    // and seconds start at 0, so their rows equal their values.
    expect(handleData(full).indexs).toEqual([28, 4, 5, 12, 30, 45]);
    // The range is relative to today's year: 2025 - 30 = 1995 is row 0, which puts 2024 on row 29.
    expect(handleData({ ...full, yearRange: [-30, 30] }).indexs[0]).toBe(29);
    expect(ends(handleData({ ...full, maxDate: '2024-05-10' }).columns[0])).toEqual([29, '1996', '2024']);
    expect(handleData({ format: '' })).toEqual({ columns: [], indexs: [] });
  });

  test('a time is read from the time of the default, with or without its date', () => {
    expect(handleData({ format: 'HH:mm', defaultTime: '2025-06-15 10:20:30' }).indexs).toEqual([10, 20]);
    expect(handleData({ format: 'HH:mm', defaultTime: '08:30' }).indexs).toEqual([8, 30]);
  });

  test('what a cap takes away gives way to the nearest entry left', () => {
    const { columns } = handleData({ format: 'YYYY-MM-DD', maxDate: '2024-05-10' });
    // Month and day are capped only in the year and month of the cap. In 2024 five months and ten
    // days are left, so the 31st becomes the 10th; 31 December 2023 below stays as it is.
    const capped = cappedColumns(columns, ['2024', '05', '31'], '2024-05-10');
    expect(capped.values).toEqual(['2024', '05', '10']);
    expect(capped.columns.map((column) => column.length)).toEqual([29, 5, 10]);
    expect(cappedColumns(columns, ['2023', '12', '31'], '2024-05-10').values).toEqual(['2023', '12', '31']);
    // The fourth argument is the lower bound, and null stands for no upper one. Month and day are
    // raised to 03 and 05.
    expect(cappedColumns(columns, ['2020', '01', '01'], null, '2020-03-05').values).toEqual(['2020', '03', '05']);
  });
});

describe('paging', () => {
  const start = (isAtEnd: boolean) => {
    const ask = jest.fn();
    return { ask, gate: createPagingGate(ask, () => isAtEnd) };
  };

  test('asks once per move, and for nothing before the first', () => {
    const { ask, gate } = start(false);
    // This report comes before any move. As the list is no longer at its end when the user moves
    // down, it does not lead to a request; only a new report does, and a second one in the same
    // move is ignored.
    gate.endReached();
    expect(ask).not.toHaveBeenCalled();
    gate.start();
    gate.movedDown();
    expect(ask).not.toHaveBeenCalled();
    gate.endReached();
    gate.endReached();
    expect(ask).toHaveBeenCalledTimes(1);
  });

  test('a first page shorter than the screen is followed by the next when the user moves down', () => {
    const { ask, gate } = start(true);
    // Here the early report is kept, since the list is still at its end. The start of a move is
    // not enough to use it: the first movement down asks, and the second in the same move does
    // not.
    gate.endReached();
    gate.start();
    expect(ask).not.toHaveBeenCalled();
    gate.movedDown();
    gate.movedDown();
    expect(ask).toHaveBeenCalledTimes(1);
    // That page failed: the list is as long as before, and reports no new end.
    gate.start();
    gate.movedDown();
    expect(ask).toHaveBeenCalledTimes(2);
  });
});

describe('date bar', () => {
  const tab = (dateType: string, pickerType: string) => ({ dateType, pickerType, name: dateType });
  const input: DateBarInput = {
    tabList: [tab('day', 'YYYY.MM.DD'), tab('month', 'YYYY.MM'), tab('year', 'YYYY'), tab('toDate', '')],
    defaultDate: '2024-05-06',
    defaultDateType: 'day',
    params: { dateType: 'day' },
    isShowTab: true,
  };

  test('a tab goes back to the screen date in its own layout', () => {
    expect(pressTab(input, 1)).toEqual({ tabIndex: 1, type: 'month', date: '2024-05' });
    // With no screen date the tab falls back to today on the fake clock.
    expect(pressTab({ ...input, defaultDate: '' }, 0).date).toBe('2025-06-15');
    expect(pressTab(input, 3).date).toBe('');
  });

  test('follows what the screen changes, and nothing else', () => {
    const state = pressTab(input, 1);
    // A copy with equal values returns the very same state object, so the pressed month tab
    // survives although the screen's default is day.
    expect(followInput(state, input, { ...input })).toBe(state);
    const next = { ...input, defaultDate: '2023', defaultDateType: 'year', params: { dateType: 'year' } };
    expect(followInput(state, input, next)).toEqual({ tabIndex: 2, type: 'year', date: '2023' });
    expect(createDateBar({ ...input, params: null }).tabIndex).toBe(-1);
  });

  test('arrows keep within their bounds', () => {
    // Date and bound are compared at the precision of the type: May 2024 is blocked by a bound on
    // 10 May, and the year 2000 by 1 January 2000. With toDate there is nothing to step to.
    expect(isBlocked('next', 'day', '2024-05-10', '2024-05-10')).toBe(true);
    expect(isBlocked('next', 'day', '2024-05-10', '2024-05-11')).toBe(false);
    expect(isBlocked('next', 'month', '2024-05', '2024-05-10')).toBe(true);
    expect(isBlocked('previous', 'year', '2000-03-04', '2000-01-01')).toBe(true);
    expect(isBlocked('previous', 'toDate', '', '2000-01-01')).toBe(true);
    // 1994 is the lowest year: a step back from it stays there. A full date given as a year is cut
    // to its year before the step.
    expect([getPreviousDay('year', '1994'), getPreviousDay('year', '1995'), getNextDay('year', '2024-05-06')]).toEqual([
      '1994',
      '1994',
      '2025',
    ]);
  });
});

// Two batteries number both rows. With one, the second row is dropped unless it has a value, and
// then only that row gets a number.
test.each([
  { batteryNum: 1, value: undefined, titles: ['Battery'] },
  { batteryNum: 2, value: undefined, titles: ['Battery #1', 'Battery #2'] },
  { batteryNum: 1, value: 'Normal', titles: ['Battery', 'Battery #2'] },
])('battery rows for $batteryNum batteries, second $value', ({ batteryNum, value, titles }) => {
  const rows = ['batteryCommState', 'batteryCommState2'].map((key) => ({ key, title: 'Battery', isShown: true }));
  // It has a value but no isShown, so it must not appear in the result.
  const hidden = { key: 'other', title: 'Other', value: 5 };
  expect(classicInfoRows([...rows, hidden], { batteryCommState2: value }, batteryNum).map((row) => row.title)).toEqual(titles);
});

test('length of lines and corners', () => {
  // Upper-case commands take absolute targets: 40 - 10 = 30 across and 50 - 10 = 40 down.
  expect(pathLength('M10 10 H40 V50')).toBeCloseTo(70);
  // The relative line is the long side of a 30-40-50 triangle, and z goes the same 50 back to the
  // start.
  expect(pathLength('M0,0 l30,40 z')).toBeCloseTo(100);
  // A quarter circle of radius 6 measures 6 × π / 2 = 3π, followed by a line from 6 to 106.
  expect(pathLength('M 0 61 A 6 6 0 0 0 6 67 L 106 67')).toBeCloseTo(100 + 3 * Math.PI);
  // The control points lie on straight lines, so the curves measure exactly 100 and 30.
  expect(pathLength('M0 0 Q 50 0 100 0 C 100 10 100 20 100 30')).toBeCloseTo(130);
});
