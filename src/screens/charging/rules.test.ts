/*
 * Pins the rules of the charging screens that work without rendering: the status shown, the
 * questions before a start or a schedule, the time groups, the stand-alone power and the week of
 * the chart. The time group tests go from raw registers through `scheduleOf` to the items that are
 * written, so they hold reading and writing to the same encoding.
 */
import { powerItem, powerMessage } from './home/operatingPower';
import { CHANGE_MODE, displayState, END_SCHEDULE, scheduleQuestions, startQuestions, WORK_MODE } from './model';
import { weekOf } from './records/records';
import { OVERLAP, refusalOf, scheduleOf, timeGroupItems } from './time-groups/timeGroups';

// The same status and run mode give SCHEDULE_CHARGING or plain CHARGING depending on StandAlone
// alone, and a waiting SCHEDULE becomes OFFLINE there.
test.each([
  ['CHARGING', 'SCHEDULE_CHARGE', '', 'SCHEDULE_CHARGING'],
  ['PAUSED', 'SCHEDULE_CHARGE', '', 'PAUSED'],
  ['SCHEDULE', 'SCHEDULE_CHARGE', 'StandAlone', 'OFFLINE'],
  ['CHARGING', 'SCHEDULE_CHARGE', 'StandAlone', 'CHARGING'],
])('%s in %s %s shows as %s', (chargerStatus, csRunControlModelEnum, operationMode, shown) => {
  expect(displayState({ chargerStatus, csRunControlModelEnum, operationMode })).toBe(shown);
});

// `toEqual` also compares the order, so the question about the schedule or the mode has to come
// before the one about the work mode.
test.each([
  ['SCHEDULE', 'GREEN_CHARGE', 'GENERAL_MODE', [END_SCHEDULE]],
  ['SCHEDULE', 'FAST_CHARGE', 'ECONOMIC_MODE', [END_SCHEDULE, WORK_MODE]],
  ['READY_TO_CHARGE', 'FAST_CHARGE', 'ECONOMIC_MODE', [WORK_MODE]],
  ['SCHEDULE_CHARGING', 'FAST_CHARGE', 'ECONOMIC_MODE', [CHANGE_MODE]],
  ['SCHEDULE_CHARGING', 'GREEN_CHARGE', 'ECONOMIC_MODE', [CHANGE_MODE, WORK_MODE]],
])('a start from %s in %s under %s asks %j', (status, mode, workMode, questions) => {
  expect(startQuestions(status, mode, workMode)).toEqual(questions);
});

test('a schedule is refused for groups that overlap over midnight, not for groups that touch', () => {
  // The night group ends on the next day. A start at 05:00 lies an hour inside it, while 06:00 is
  // exactly its end and counts as touching.
  const night = { startTime: '22:00', endTime: '06:00' };
  const before = (startTime: string) => scheduleQuestions('CHARGING', [night, { startTime, endTime: '07:00' }], 'GENERAL_MODE');
  expect(before('05:00')).toEqual({ questions: [CHANGE_MODE], refusal: OVERLAP });
  expect(before('06:00').refusal).toBeUndefined();
});

test('an edit needs the enable word, switches its group on and keeps the other', () => {
  // A time register holds the hour in its high byte and the minute in its low one: 0x1600 is
  // 22:00. The end of group 2 is left out on purpose of the lookup: `scheduleOf` reads a missing
  // time as 0xffff, just like the start given here.
  const registers = { cpchargestarttime1: 0x1600, cpchargeendtime1: 0x0600, cprunmode1: 3, cpchargestarttime2: 0xffff };
  expect(scheduleOf(registers)).toBeUndefined();
  const groups = scheduleOf({ ...registers, cpchargeenable: 5 })?.groups ?? [];
  expect(groups[1]).toMatchObject({ startTime: '--:--', enabled: false });
  const edited = { ...groups[1], startTime: '06:00', endTime: '08:23', chargingModeSelection: 2 };
  expect(refusalOf(edited, groups)).toBeUndefined();
  expect(refusalOf({ ...edited, startTime: '05:00' }, groups)).toBe(OVERLAP);
  // The enable word is 3 because group 0 was on (1) and the edit adds group 1 (2). 08:23 becomes
  // 0x0817, as 23 is 0x17.
  expect(timeGroupItems(edited, groups).map(({ value }) => value)).toEqual([3, 0x0600, 0x0817, 2]);
  // What is on needs no second command.
  const turnFor = (enabled: boolean) =>
    timeGroupItems(
      edited,
      groups.map((group) => ({ ...group, enabled })),
    )[0].turn;
  // Only the state of the edited group as it was read decides about `turn`; the enable word itself
  // is the same in both cases.
  expect([turnFor(false), turnFor(true)]).toEqual([1, undefined]);
});

test('an enable word that was never set switches no group on', () => {
  // Both low bits of 0xffff are set, so testing the bits of the raw word would show both groups as
  // on.
  const groups = scheduleOf({ cpchargeenable: 0xffff })?.groups ?? [];
  expect(groups.map(({ enabled }) => enabled)).toEqual([false, false]);
});

test('the stand-alone power lies within the limits, has one decimal at most and is never empty', () => {
  // The limit itself passes, 7.5 exceeds it and 6.55 has a decimal too many. A comma is accepted
  // as the decimal sign, and the item carries tenths: '3,5' becomes 35.
  const passes = (text: string) => !powerMessage(text, { ratedChargingPower: 7 });
  expect(['', '7.5', '6.55', 'abc', '3,5', '7'].filter(passes)).toEqual(['3,5', '7']);
  expect(powerItem('3,5').value).toBe(35);
});

test('the week has each calendar day once, also over a change of the clocks', () => {
  // These days include the night on which European clocks go forward. That day has 23 hours, so
  // stepping back by 24 hours at a time could miss or repeat a date.
  const week = weekOf('2026-03-30', 'DD.MM.YYYY', { '2026-03-29': 4.5 });
  expect(week.map(({ label }) => label)).toEqual(['24.03', '25.03', '26.03', '27.03', '28.03', '29.03', '30.03']);
  expect(week.slice(5)).toMatchObject([{ name: '29.03.2026', value: 4.5 }, { value: '--' }]);
});
