/*
 * Checks the pure rules behind the battery cabinet pages: where live readings land on the time
 * axis, which slots the packs take, how chips are stacked and how a capacity is read and
 * validated. Nothing is rendered and no device is needed. Each expectation is a worked example, so
 * a changed rule shows up here as changed numbers.
 */
import { clockText, durationText, type LiveLine, placePoint } from './live/liveLine';
import { capacityOf, checkCapacity } from './maintenance/rules';
import { chipsOf, packSlot } from './packs/slots';

test('the live line fills its minute, then slides without growing', () => {
  const start = Date.parse('2026-06-15T12:34:17Z');
  const after = (count: number) => {
    let line: LiveLine | undefined;
    for (let value = 1; value <= count; value++) line = placePoint(line, { time: start + (value - 1) * 3000, value });
    return line?.points.map(({ value }) => value) ?? [];
  };
  expect(after(1).indexOf(1)).toBe(5);
  // Places are 3 s wide. Value 1 comes at second 17 and lands at 17 / 3, rounded down to 5; value
  // 16 comes 45 s later and lands at 5 + 15 = 20, the last of 21 places. Value 17 then pushes
  // value 1 back to 4.
  expect(after(16).indexOf(16)).toBe(20);
  expect(after(17).indexOf(1)).toBe(4);
  expect(after(200)).toHaveLength(21);
  expect(clockText(start, 'UTC-03:30')).toBe('09:04:17');
});

test('remaining times', () => expect([2.5, 0.75, 2.05, null].map(durationText)).toEqual(['2 h 30 min', '45 min', '2 h 3 min', '0 min']));

test.each([
  [1, [17]],
  [2, [1, 16]],
  [9, [1, 2, 3, 4, 13, 14, 15, 16, 17]],
  [18, Array.from({ length: 18 }, (_, place) => place + 1)],
])('%i packs in the largest cabinet', (count, slots) => {
  const slotOf = (place: number) => packSlot('largest', count, place) + 1;
  expect(Array.from({ length: count }, (_, place) => slotOf(place))).toEqual(slots);
});

test('the chips of a stack go by its record, else by the reply', () => {
  expect(chipsOf(1, 3)).toEqual([{ top: 200, isReversed: false }]);
  expect(chipsOf(undefined, 2)).toEqual([
    { top: 158, isReversed: true },
    { top: 234, isReversed: false },
  ]);
  expect([chipsOf(9, 8).length, chipsOf(0, 0).length]).toEqual([6, 1]);
});

test('an emptied capacity is not 0', () => {
  expect(['', null, '0', '9,876', 12.3456].map(capacityOf)).toEqual([null, null, 0, 9.876, 12.346]);
  expect(['1,5', '-1', '1.2345'].map(checkCapacity)).toEqual([undefined, 'base.placeholder.number', 'overView.onlyNumeric']);
});
