import { twoDigits } from '../src/base/numbers';
import { type Duty, lastCommand, type Order, type PlanGroup } from './commands';
import type { Site, SiteDevice } from './sites';

// What an inverter does with its battery at a moment: by its work mode, its charge groups or its plan.

export const MODE = { general: 1025, charge: 1026, forceCharge: 1027, peakShift: 1028, feedIn: 1029, discharge: 1030 };
const WORK_MODE = { economic: 258, backup: 259, feedIn: 261, timeOfUse: 1024 };

const DAY = 1440;
const GENERAL: Duty = { mode: MODE.general, start: 0, end: DAY, watts: 0, endSoc: 0 };

const hex = (word: number, digits = 4) => word.toString(16).toUpperCase().padStart(digits, '0');
const wordAt = (registers: Record<string, string | null | undefined>, address: number) => Number.parseInt(registers[address] ?? '', 16);
const minutesOf = (word: number) => (word >> 8) * 60 + (word & 0xff);
const endOf = (word: number) => (minutesOf(word) === DAY - 1 ? DAY : minutesOf(word));

/** The groups of a plan as the cloud keeps them. */
export const planGroups = (duties: readonly Duty[]): PlanGroup[] =>
  duties.map(({ mode, start, end, watts, endSoc }, index) => {
    const time = (minutes: number) => hex(Math.floor(minutes / 60) * 256 + (minutes % 60));
    const slots: Record<number, number[] | undefined> = {
      [MODE.charge]: [watts / 100, endSoc * 10, 0, 0, 1000],
      [MODE.forceCharge]: [watts / 100, endSoc * 10],
      [MODE.discharge]: [watts / 100, endSoc * 10, 0, 1000, 100],
    };
    const words = slots[mode] ?? [0, 1000, 100];
    return {
      ...{ 53071: '0001', 53072: hex(index), 53073: '0001', 53074: time(start), 53075: time(Math.min(end, DAY - 1)) },
      ...{ 53076: hex(mode), 53077: hex(5000, 8) },
      ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((slot) => [53079 + slot, hex(words[slot] ?? 0)])),
    };
  });

/** The order to follow these groups. Unused ones are left out of it. */
export function planOrder(groups: readonly PlanGroup[], interval: number): Order & { kind: 'plan' } {
  const used = groups.filter((group) => wordAt(group, 53071) === 1 && wordAt(group, 53073) === 1);
  const duties = used.map((group) => ({
    mode: wordAt(group, 53076),
    start: minutesOf(wordAt(group, 53074)),
    end: endOf(wordAt(group, 53075)),
    watts: wordAt(group, 53079) * 100,
    endSoc: wordAt(group, 53080) / 10,
  }));
  return { kind: 'plan', groups: used, interval, duties };
}

/** A site that is seeded as run by prices charges in the small hours and sells in the evening. */
const pricePlan = planOrder(
  planGroups([
    { mode: MODE.charge, start: 120, end: 300, watts: 3000, endSoc: 60 },
    { ...GENERAL, mode: MODE.feedIn, start: 1080, end: 1260 },
  ]),
  60,
);
const noPlan = planOrder([], 30);

export const planAt = (site: Site, device: Pick<SiteDevice, 'sn'>, time: number) =>
  lastCommand(site, device, time, 'plan') ?? (site.intelligentMode ? pricePlan : noPlan);

export const followsPrices = (site: Site, device: Pick<SiteDevice, 'sn'>, time: number) =>
  lastCommand(site, device, time, 'prices')?.isOn ?? !!site.intelligentMode;

/** The charge groups that are switched on in a register image. */
export function chargeGroupsOrder(image: Record<string, string | null | undefined>, { watts }: SiteDevice): Order {
  const duties = [0, 1, 2, 3, 4, 5].flatMap((index) => {
    if (!((wordAt(image, 53006) >> index) & 1)) return [];
    const [type, source, , limit, , start, end] = [0, 1, 2, 3, 4, 5, 6].map((offset) => wordAt(image, 53007 + 7 * index + offset));
    const mode = type === 2 ? MODE.discharge : source === 1 ? MODE.charge : MODE.general;
    return [{ mode, start: minutesOf(start), end: endOf(end), watts: (watts * limit) / 1000, endSoc: type === 2 ? 0 : 100 }];
  });
  return { kind: 'chargeGroups', duties };
}

const covers = ({ start, end }: Duty, minute: number) => (end < start ? minute >= start || minute < end : minute >= start && minute < end);
const workModeAt = (site: Site, device: SiteDevice, time: number) =>
  lastCommand(site, device, time, 'workMode')?.mode ?? device.settings?.workMode;

/** What the plan asks for; nothing while the device follows none. */
export function plannedDuty(site: Site, device: SiteDevice, time: number, minute: number): Duty | undefined {
  if (!followsPrices(site, device, time) && workModeAt(site, device, time) !== WORK_MODE.timeOfUse) return undefined;
  return planAt(site, device, time).duties.find((duty) => covers(duty, minute)) ?? GENERAL;
}

function dutyOf(site: Site, device: SiteDevice, time: number, minute: number): Duty | undefined {
  const planned = plannedDuty(site, device, time, minute);
  if (planned) return planned;
  switch (workModeAt(site, device, time)) {
    case WORK_MODE.economic:
      return lastCommand(site, device, time, 'chargeGroups')?.duties.find((duty) => covers(duty, minute));
    case WORK_MODE.backup:
      return { ...GENERAL, mode: MODE.charge, watts: site.batteryWatts, endSoc: 100 };
    case WORK_MODE.feedIn:
      return { ...GENERAL, mode: MODE.feedIn };
  }
}

/** The watts that the battery is to give, negative to take, when `rest` is left over in the house. `minute` is that of the site's day. */
export function wantedOfBattery(site: Site, rest: number, soc: number, time: number, minute: number): number {
  const inverters =
    site.offGrid || !(site.commands || site.intelligentMode) ? [] : site.devices.filter(({ kind }) => kind === 'STORAGE_INVERTER');
  const { mode, watts, endSoc } = inverters.map((device) => dutyOf(site, device, time, minute)).find(Boolean) ?? GENERAL;
  switch (mode) {
    case MODE.charge:
      return -Math.max(rest, soc < endSoc ? watts : 0);
    case MODE.forceCharge:
      return soc < endSoc ? -watts : 0;
    case MODE.discharge:
      return soc > endSoc ? watts : -Math.max(rest, 0);
    case MODE.feedIn:
      return Math.max(-rest, 0);
    default:
      return -rest;
  }
}

const MODE_CODES = ['GENERAL_MODE', 'BATTERY_CHARGE', 'PH_CHARGE', 'OVERLOAD', 'FIRST_UP', 'BATTER_DISCHARGE'];
const STEP = 5;

/** The modes of the day that begins at `dayStart`, as its chart shows them: what was in force, and from now on what is planned. */
export function modeBands(site: Site, device: SiteDevice, dayStart: number) {
  const runs: { mode: number; start: number; end: number }[] = [];
  for (let minute = 0; minute < DAY; minute += STEP) {
    const mode = plannedDuty(site, device, dayStart + (minute + STEP) * 60_000 - 1, minute)?.mode;
    const last = runs.at(-1);
    if (last && last.mode === mode && last.end === minute) last.end += STEP;
    else if (mode) runs.push({ mode, start: minute, end: minute + STEP });
  }
  const clock = (minutes: number) => [Math.floor(minutes / 60) % 24, minutes % 60, 0].map(twoDigits).join(':');
  return MODE_CODES.map((modeCode, index) => ({
    modeCode,
    timeArray: runs.filter(({ mode }) => mode === MODE.general + index).map(({ start, end }) => `${clock(start)}-${clock(end)}`),
  })).filter(({ timeArray }) => timeArray.length > 0);
}
