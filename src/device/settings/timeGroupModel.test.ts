import { chargePeriods } from './chargePeriods';
import { groupWrites, maskOf, overlapsAnother, rangeText, readTimeGroups, type TimeGroup, withSwitch } from './timeGroupModel';
import { timeToRegister } from './timeGroups';

const group = (number: number, range: string, isOn = true): TimeGroup => {
  const [start, end] = range.split('-').map(timeToRegister);
  return { number, isOn, words: { start, end } };
};

test('the mask switches the groups; bits above them are dropped, and without it there are none', () => {
  const groups = readTimeGroups(chargePeriods, { cycleEnableFlag: 64 + 5, startTime1: 2078, endTime1: 65535 });
  expect(groups.map(({ isOn }) => isOn)).toEqual([true, false, true, false, false, false]);
  expect(rangeText(groups[0])).toBe('08:30 - --:--');
  expect(maskOf(withSwitch(withSwitch(groups, 3, false), 6, true))).toBe(33);
  expect(readTimeGroups(chargePeriods, { cycleEnableFlag: null, startTime1: 2078 })).toEqual([]);
  expect(maskOf(readTimeGroups(chargePeriods, { cycleEnableFlag: 0xffff }))).toBe(0);
});

test.each([
  ['08:00-10:00', '10:00-12:00', true, false],
  ['08:00-10:00', '10:01-12:00', false, false],
  ['08:00-10:00', '09:00-09:30', true, true],
  ['22:00-06:00', '05:00-07:00', true, true],
  ['22:00-06:00', '07:00-21:00', false, false],
  ['08:00-10:00', 'never-set', false, false],
])('%s beside %s', (one, other, whenTouchingCounts, otherwise) => {
  const overlaps = (touchingOverlaps: boolean, isOn = true) =>
    overlapsAnother({ touchingOverlaps }, group(1, one), [group(1, one), group(2, other, isOn)]);
  expect([overlaps(true), overlaps(false), overlaps(true, false)]).toEqual([whenTouchingCounts, otherwise, false]);
});

test('a group is written as it was read, and not at all when a word of it is unknown', () => {
  const read = { chargeType1: 1, chargeModeType1: 0, disChargeModeType1: 65535, chargePowerLimit1: '55.5', startTime1: 0, endTime1: 256 };
  const writes = (daySelection1: number | null) =>
    groupWrites(chargePeriods, readTimeGroups(chargePeriods, { ...read, daySelection1, cycleEnableFlag: 0 })[0]);
  expect(writes(127)?.map(({ value }) => value)).toEqual([1, 0, 65535, 555, 127, 0, 256]);
  expect(writes(null)).toBeUndefined();
});
