import { gen1StorageDevice, isSecondDevice } from '../../../device/identity/deviceTypes';
import type { TimeOfUsePlan, ToUTimeGroupRecord } from '../../../device/link/relay/timeOfUse';
import type { SendItem } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/catalogue';
import { arm, series } from '../../../device/settings/rules/conditions';
import { isAllowed } from '../../../device/settings/rules/evaluate';
import { asNumber } from '../../../device/settings/rules/judge';
import { toRegister } from '../../../device/settings/setting';
import { dealRelaxMinSocValue, RELAXED_BELOW } from '../../../device/settings/soc';
import { dealToUResultArr, getToUSubmitSettingCode, showAllModeOptionsMap } from '../../../device/settings/timeOfUseFields';
import { hidden } from '../../../device/settings/transfer';
import type { SettingContext } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { type Midnight, overlap, type Span, spanOfWords, spanWords, stretchesOf } from './dayTime';

/** By setting code, in the unit that the user sees: as read, or as typed. */
export type PeriodFields = Readonly<Record<string, unknown>>;

export interface ToUPeriodItem extends Span {
  /** Unique in its plan. A period of instant control has none. */
  id?: number;
  toUWorkMode: number;
  fields: PeriodFields;
}

export interface Plan {
  /** Sorted by start. */
  periods: readonly ToUPeriodItem[];
  /** Minutes of a slot. */
  interval: number;
}

export const INTERVALS = [15, 30, 60];
export const NO_PLAN: Plan = { periods: [], interval: 30 };

export const settingsOf = (codes: readonly string[] = []) => codes.flatMap((code) => settingMap[code] ?? []);
export const fieldsOfMode = (mode: number) => settingsOf(showAllModeOptionsMap[mode]);

export const sortByTimeRange = (periods: readonly ToUPeriodItem[]) => [...periods].sort((one, other) => one.start - other.start);

/** A group without valid times is no period. */
export function decodePlan({ groups, interval }: Pick<TimeOfUsePlan, 'groups' | 'interval'>): Plan {
  const periods = dealToUResultArr(groups).flatMap(({ id, toUWorkMode, ...fields }) => {
    const span = spanOfWords(groups[id].toUStartTime, groups[id].toUEndTime);
    return span ? [{ id, ...span, toUWorkMode: Number(toUWorkMode), fields }] : [];
  });
  return { periods: sortByTimeRange(periods), interval: INTERVALS.find((minutes) => minutes === Number(interval)) ?? NO_PLAN.interval };
}

/** In place of the period with its id; without an id, as one more. */
export function withPeriod(periods: readonly ToUPeriodItem[], period: ToUPeriodItem): ToUPeriodItem[] {
  const id = period.id ?? Math.max(0, ...periods.map((one) => one.id ?? 0)) + 1;
  return sortByTimeRange([...periods.filter((one) => one.id !== id), { ...period, id }]);
}

const canMergeItems = (one: ToUPeriodItem, next: ToUPeriodItem) =>
  one.end === next.start &&
  one.id === next.id &&
  one.toUWorkMode === next.toUWorkMode &&
  JSON.stringify(one.fields) === JSON.stringify(next.fields);

function mergeAdjacentTimeRanges(periods: readonly ToUPeriodItem[]): ToUPeriodItem[] {
  const merged: ToUPeriodItem[] = [];
  for (const period of periods) {
    const last = merged.at(-1);
    if (last && canMergeItems(last, period)) merged[merged.length - 1] = { ...last, end: period.end };
    else merged.push(period);
  }
  return merged;
}

/** Forces a period into a plan: the others keep what lies before and after it. */
export function splitTimeRange(periods: readonly ToUPeriodItem[], forced: ToUPeriodItem): ToUPeriodItem[] {
  const rest = periods.flatMap((period) => {
    if (!overlap(period, forced)) return [period];
    return stretchesOf(period)
      .flatMap(({ start, end }) => [
        { ...period, start, end: Math.min(end, forced.start) },
        { ...period, start: Math.max(start, forced.end), end },
      ])
      .filter(({ start, end }) => start < end);
  });
  return mergeAdjacentTimeRanges(sortByTimeRange([...rest, forced]));
}

export const FEW_GROUPS = 24;
const MANY_GROUPS = 96;

/** How many periods the device holds. */
export function groupCount(device: SettingContext, brand: string): number {
  const firmware = arm(gen1StorageDevice(device.sn) ? 10 : '9.06');
  const prejudgement = [firmware, series('30', '31', '32', '40', '41', '42', '43', '44', '46')];
  const hasRegister = (device.values.toUTimeGroupNum ?? null) !== null;
  return brand === 'CRV' && hasRegister && isAllowed({ prejudgement, stepVersionCheck: false }, device) ? MANY_GROUPS : FEW_GROUPS;
}

/** Tells how many periods fit. The text is written for 24. */
export const addTip = (count: number) => i18nFormat('toU.addTip').replace(String(FEW_GROUPS), String(count));

const UNUSED_GROUP = {
  toUTimeGroupEnableFlag: 0,
  toUStartTime: 0,
  toUEndTime: 0,
  toUWorkMode: 0,
  toUUpPower: 0,
  ...Object.fromEntries([3, 4, 5, 6, 7, 8].map((slot) => [`toUParameter${slot}`, 0])),
};

function groupOf(period: ToUPeriodItem, device: SettingContext, midnight: Midnight): ToUTimeGroupRecord {
  const { toUWorkMode, fields } = period;
  const { start, end } = spanWords(period, midnight);
  const values = fieldsOfMode(toUWorkMode).map((setting) => [
    getToUSubmitSettingCode(setting.key, toUWorkMode),
    toRegister(setting, String(fields[setting.key] ?? ''), device) ?? 0,
  ]);
  return { ...UNUSED_GROUP, toUTimeGroupEnableFlag: 1, toUStartTime: start, toUEndTime: end, toUWorkMode, ...Object.fromEntries(values) };
}

export interface PlanLayout {
  /** Groups of one plan. */
  count: number;
  /** The device holds two plans; each of these gets the same periods. */
  planIds: readonly number[];
  midnight: Midnight;
}

function encodePlan(periods: readonly ToUPeriodItem[], device: SettingContext, { count, planIds, midnight }: PlanLayout) {
  const groups = Array.from({ length: count }, (_, index) => (periods[index] ? groupOf(periods[index], device, midnight) : UNUSED_GROUP));
  return planIds.flatMap((toUPlanID) => groups.map((group, toUTimeGroupID) => ({ toUPlanID, toUTimeGroupID, ...group })));
}

/** Whether a period takes the battery below its usual reserve, which the user must agree to. */
export const dischargesLow = ({ fields }: Pick<ToUPeriodItem, 'fields'>, sn: string) =>
  !isSecondDevice(sn) && asNumber(fields.toUDischargeEndSoc) < RELAXED_BELOW;

export type PlanSendList = (SendItem | ToUTimeGroupRecord)[];

/** The groups with the settings that prepare the device for them. Nothing when the periods do not all fit. */
export function planSendList(periods: readonly ToUPeriodItem[], device: SettingContext, layout: PlanLayout): PlanSendList | undefined {
  if (periods.length > layout.count) return undefined;
  const needsRoom = layout.count === MANY_GROUPS && asNumber(device.values.toUTimeGroupNum) !== 1;
  const discharges = !isSecondDevice(device.sn) && periods.some(({ fields }) => !Number.isNaN(asNumber(fields.toUDischargeEndSoc)));
  const { flag, knowsFloors } = dealRelaxMinSocValue(device);
  const runsLow = !flag || periods.some((period) => dischargesLow(period, device.sn));
  return [
    ...(needsRoom ? [hidden('toUTimeGroupNum', 1)] : []),
    ...encodePlan(periods, device, layout),
    ...(discharges && (runsLow || knowsFloors) ? [hidden('relaxMinSoc', Number(runsLow))] : []),
  ];
}
