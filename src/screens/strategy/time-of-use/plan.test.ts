/*
 * Drives a time-of-use plan from clock texts down to register words and back, and checks the rules
 * for editing it on the way. Periods are built from texts by the small helpers below, encoded by
 * planSendList and coverterCmd, and decoded by parseRtuToU03Resp and decodePlan. Tables of cases
 * cover forcing a period into a plan, tapping slots and how many groups a device holds. The last
 * tests cover the period form and the slots and wheels of instant control.
 */
import { coverterCmd, parseRtuToU03Resp } from '../../../device/link/relay/timeOfUse';
import { timeToMinutes } from '../../../device/settings/timeGroups';
import type { SettingContext } from '../../../device/settings/types';
import { currentSlot, generatePickerData, isOver, offeredTimes } from '../instant-control/instantTimes';
import { type Span, spanText } from './dayTime';
import { periodView } from './periodForm';
import { decodePlan, groupCount, type PlanLayout, planSendList, splitTimeRange, type ToUPeriodItem, withPeriod } from './plan';
import { afterTap } from './slots';

/**
 * Keyed by the two digits in the twelfth and thirteenth place, where these serial numbers differ
 * by series.
 */
const SN = { 30: 'A112407001230037', 41: 'A112407001241037', 44: 'A112407001244037' };
/**
 * The default ARM version is the lowest with which series 41 gets 96 groups; 9.05 gives 24 in the
 * table further down.
 */
const deviceOf = (sn: string, values = {}, arm = 9.06): SettingContext => ({ sn, values, ratedPower: 10, versions: { arm, dsp: 4.04 } });

/**
 * A plan writes the end of the day as 23:59 but keeps it as 1440, so '22:00-23:59' must become
 * 1320 to 1440, not 1439. The dash in the pattern limits this to the end.
 */
function span(text: string): Span {
  const [start, end] = text.replace('-23:59', '-24:00').split('-').map(timeToMinutes);
  return { start, end };
}
const period = (time: string, toUWorkMode = 1025, fields = {}, id?: number): ToUPeriodItem => ({ id, ...span(time), toUWorkMode, fields });

const both: PlanLayout = { count: 96, planIds: [1, 2], midnight: '23:59' };
/**
 * Settings become 'code=value' texts and groups become register records, so one list can be
 * compared at a glance. A refused plan becomes an empty list here, so a test for refusal has to
 * call planSendList itself.
 */
const sent = (periods: ToUPeriodItem[], device: SettingContext, layout = both) =>
  planSendList(periods, device, layout)?.map((row) => ('settingCode' in row ? `${row.settingCode}=${row.value}` : coverterCmd(row))) ?? [];

describe('a plan as registers', () => {
  const evening = period('22:00-23:59', 1030, { toUOutputTargetPower: '5', toUDischargeEndSoc: '5', toUUpPower: '-2.5' });

  test('both plans get every group, between the settings that prepare the device', () => {
    const [first, ...groups] = sent([evening], deviceOf(SN[41], { toUTimeGroupNum: 0 }));
    // The elements are evaluated from left to right: pop takes the trailing setting off before the
    // length is read, which leaves 2 plans of 96 groups.
    expect([first, groups.pop(), groups.length]).toEqual(['toUTimeGroupNum=1', 'relaxMinSoc=1', 192]);
    // Times carry the hour in the high byte: 22:00 is 1600 and 23:59 is 173B. Mode 1030 is 0406, 5
    // percent is written in tenths as 0032, and -2.5 in thousandths is -2500, a negative 32-bit
    // value that fills 53077 and 53078.
    const expected = {
      ...{ 53071: '0001', 53072: '0000', 53073: '0001', 53074: '1600', 53075: '173B', 53076: '0406', 53077: 'FFFFF63C' },
      ...{ 53079: '0032', 53080: '0032', 53081: '0000', 53082: '0000', 53083: '0000', 53084: '0000' },
    };
    // Index 96 is the first group of the second plan, which differs in its plan id alone. Index 95
    // is the last group of the first plan, numbered 005F and zeroed because no period fills it.
    expect([groups[0], groups[96]]).toEqual([expected, { ...expected, 53071: '0002' }]);
    expect(groups[95]).toMatchObject({ 53072: '005F', 53073: '0000', 53076: '0000' });
  });

  test('instant control writes one plan, ends the day at 24:00 and loses no decimal', () => {
    const list = sent([period('23:00-23:59', 1028, { toUUpPower: '1.001' })], deviceOf(SN[30]), {
      count: 24,
      planIds: [1],
      midnight: '24:00',
    });
    // Exactly 24 rows: a layout of 24 needs no toUTimeGroupNum, and a period without
    // toUDischargeEndSoc brings no relaxMinSoc.
    expect(list).toHaveLength(24);
    expect(list[0]).toMatchObject({ 53075: '1800', 53077: '000003E9' });
  });

  test.each([1025, 1026, 1027, 1028, 1029, 1030])('what was read in mode %i is written back unchanged', (mode) => {
    // Holds values for several modes at once; groupOf picks those that belong to the mode under
    // test.
    const fields = {
      ...{ toUPowerChargeLimit: 1.1, toUOutputTargetPower: 2.2, toUGridChargingEndSoc: 33.3, toUDischargeEndSoc: 44.4 },
      ...{ toUChargingEndSoc: 55.5, toUDischargingEndSoc: 6.6, toUPVForbidden: 1, toUUpPower: -0.007, MaxPeakPower: 4000 },
    };
    // With the register already at 1 no setting goes ahead of the groups, so the first row sent is
    // the period itself.
    const device = deviceOf(SN[44], { toUTimeGroupNum: 1 });
    const [written] = sent([period('22:00-06:00', mode, fields)], device);
    const { periods } = decodePlan({ groups: [parseRtuToU03Resp(written as Record<string, string>)] });
    expect(sent([...periods], device)[0]).toEqual(written);
  });

  // A discharge to 20 is not low in itself, so the floors decide: a floor of 5 asks for 1, and an
  // unknown floor sends nothing.
  test.each([
    [{}, 20, ['relaxMinSoc=0']],
    [{ jointProtect: 1, joinStopSOC: 5 }, 20, ['relaxMinSoc=1']],
    [{ jointProtect: 1, joinStopSOC: null }, 20, []],
  ])('floors %j, discharge to %i: %j', (floors, toUDischargeEndSoc, expected) => {
    const list = sent([period('01:00-02:00', 1030, { toUDischargeEndSoc })], deviceOf(SN[41], floors));
    expect(list.filter((row) => String(row).startsWith('relaxMinSoc'))).toEqual(expected);
  });

  test('nothing is sent when periods would be left out', () => {
    expect(planSendList([evening, evening], deviceOf(SN[41]), { ...both, count: 1 })).toBeUndefined();
  });

  // Rows two to five each change one condition of the first. The register counts by being present,
  // whatever its value, and series 30 needs ARM 10.
  test.each([
    [SN[41], 9.06, 0, 'CRV', 96],
    [SN[41], 9.05, 0, 'CRV', 24],
    [SN[41], 9.06, 0, 'YRV', 24],
    [SN[41], 9.06, undefined, 'CRV', 24],
    [SN[30], 9.06, 0, 'CRV', 24],
    [SN[30], 10, 1, 'CRV', 96],
  ])('%s with ARM %d, register %s, brand %s holds %i', (sn, arm, toUTimeGroupNum, brand, count) => {
    expect(groupCount(deviceOf(sn, { toUTimeGroupNum }, arm), brand)).toBe(count);
  });

  test('a read is sorted, knows both ends of the day and drops groups without times', () => {
    // The second group has minute 255 and the fourth has no start, so both are dropped. The others
    // keep their index as id, which is why the new period below gets 3, one above the highest.
    const groups = [
      [0x1600, 0x1800],
      [0xffff, 0xffff],
      [0x0100, 0x173b],
      [null, 0x0100],
    ].map(([toUStartTime, toUEndTime]) => ({ toUStartTime, toUEndTime, toUWorkMode: 7 }));
    const { periods, interval } = decodePlan({ groups, interval: 45 });
    expect([interval, ...periods.map(({ id, start, end }) => [id, start, end])]).toEqual([30, [2, 60, 1440], [0, 1320, 1440]]);
    expect(withPeriod(periods, period('00:00-01:00')).map(({ id }) => id)).toEqual([3, 2, 0]);
  });
});

test.each([
  [['01:00-05:00'], '02:00-03:00', '01:00-02:00 [02:00-03:00] 03:00-05:00'],
  [['02:00-03:00', '03:00-04:00'], '02:00-03:30', '[02:00-03:30] 03:30-04:00'],
  [['00:00-03:00', '03:00-06:00'], '06:00-07:00', '00:00-03:00 03:00-06:00 [06:00-07:00]'],
  [['22:00-23:59'], '23:00-24:00', '22:00-23:00 [23:00-24:00]'],
  [['22:00-06:00'], '23:00-23:30', '00:00-06:00 22:00-23:00 [23:00-23:30] 23:30-24:00'],
  [[], '09:00-10:00', '[09:00-10:00]'],
])('%j with %s forced in', (plan, forced, expected) => {
  // Each period gets its own id, so neighbours of the same mode stay separate; pieces merge again
  // only when they share an id.
  const merged = splitTimeRange(
    plan.map((time, id) => period(time, 1030, {}, id)),
    period(forced, 1026),
  );
  expect(merged.map((one) => (one.toUWorkMode === 1026 ? `[${spanText(one, '24:00')}]` : spanText(one, '24:00'))).join(' ')).toBe(expected);
});

// A tap inside cuts off the shorter side, and a tie keeps the first half: 11:00 in 10:00-12:00
// leaves 10:00-11:00. An uneven range first widens to the grid, 08:15-09:45 to 08:00-10:00. A
// range over midnight or across another period starts afresh at the slot.
test.each([
  ['10:00-12:00', '10:30-11:00', [], '11:00-12:00'],
  ['10:00-12:00', '11:00-11:30', [], '10:00-11:00'],
  ['10:00-12:00', '13:00-13:30', [], '10:00-13:30'],
  ['10:00-12:00', '08:00-08:30', [], '08:00-12:00'],
  ['22:00-23:59', '23:30-23:59', [], '22:00-23:30'],
  ['10:00-10:30', '10:00-10:30', [], undefined],
  ['08:00-09:00', '10:00-11:00', ['09:15-09:30'], 'taken'],
  ['08:15-09:45', '10:00-10:30', [], '08:00-10:30'],
  ['22:00-06:00', '10:00-10:30', [], '10:00-10:30'],
  ['08:00-12:00', '08:00-08:30', ['09:00-10:00'], '08:00-08:30'],
])('%s, tap on %s, others %j: %s', (range, slot, others, expected) => {
  const next = afterTap(span(range), span(slot), others.map(span));
  expect(typeof next === 'object' ? spanText(next) : next).toBe(expected);
});

test("a period shows the device's fields, starts without the device's own values and keeps only what is shown", () => {
  const device = deviceOf(SN[44], { DemandControlMode: 1, MaxPeakPower: 10 });
  const empty = periodView({ toUWorkMode: 1025, fields: {} }, device);
  expect([empty.context.values.MaxPeakPower, empty.content]).toEqual(['', undefined]);
  expect(empty.rows.map(({ setting }) => setting.key)).toEqual(['toUChargingEndSoc', 'toUDischargingEndSoc', 'toUUpPower', 'MaxPeakPower']);
  const fields = { toUUpPower: '2', toUChargingEndSoc: '500' };
  // Series 41 does not show toUChargingEndSoc in this mode, so its 500 neither blocks the period
  // nor goes along with it.
  expect(periodView({ toUWorkMode: 1025, fields }, deviceOf(SN[41])).content?.fields).toEqual({ toUUpPower: '2', toUPVForbidden: 0 });
});

test('a span of instant control is over with its time where the station stands', () => {
  const at = (time: string) => currentSlot(new Date(time), 60, 'UTC+02:00');
  const evening = at('2026-06-15T20:20Z');
  expect([evening.start, evening.end]).toEqual([22 * 60, 23 * 60]);
  // 05:00Z is 07:00 at the station, earlier in the day than 22:00, yet the span is over: the date
  // counts as well as the minutes.
  expect(['2026-06-15T20:59Z', '2026-06-15T21:00Z', '2026-06-16T05:00Z'].map((time) => isOver(evening, at(time)))).toEqual([
    false,
    true,
    true,
  ]);
});

test('the wheels of instant control offer nothing before the current slot', () => {
  // 12:37Z is 14:37 at the station, so the current slot starts at 14:30 and hour 14 cannot fall
  // back to 14:00.
  const { start } = currentSlot(new Date('2026-06-15T12:37Z'), 15, 'UTC+02:00');
  const [hours, minutes] = generatePickerData(timeToMinutes('15:00'), offeredTimes('start', start, 15), 15);
  expect([hours.texts[0], hours.texts.at(-1), hours.times[0], minutes.texts.length]).toEqual(['14', '23', timeToMinutes('14:30'), 4]);
  // Turning the hour wheel keeps the minute where it can: from 14:45 the next hour means 15:45,
  // while hour 24 has just 1440.
  const [endHours, endMinutes] = generatePickerData(timeToMinutes('14:45'), offeredTimes('end', start, 15), 15);
  expect([endHours.texts.at(-1), endHours.times.at(-1), endHours.times[1], endMinutes.texts]).toEqual([
    '24',
    1440,
    timeToMinutes('15:45'),
    ['45'],
  ]);
  expect(generatePickerData(1440, offeredTimes('end', 23 * 60, 60), 60).map(({ texts }) => texts)).toEqual([['24:00']]);
});
