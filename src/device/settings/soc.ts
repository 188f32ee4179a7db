import { isGiven } from '../../base/values';
import { gen1StorageDevice, gen2StorageDevice, isSecondDevice } from '../identity/deviceTypes';
import { type RegisterValue, toRegisterNumber, toShownNumber } from '../link/units';
import { isParamConfigV2 } from './features';
import { between, range, type SettingRange } from './range';
import { currentNumber, currentValue, versionsOf } from './rules/evaluate';
import { asNumber } from './rules/judge';
import type { SettingContext, SettingDefinition, SettingListItem } from './types';
import { WORK_MODE } from './workModes';

// A battery channel keeps three limits in order: off-grid floor <= on-grid floor <= end of charge.
// Each floor counts only while its protection is on.

type Channel = 1 | 2;
const codeOf = (code: string, channel: Channel) => (channel === 1 ? code : `${code}${channel}`);

/** Newer firmware lets a battery run down to 2 %. */
function lowestSoc(context: SettingContext): 2 | 10 {
  if (isSecondDevice(context.sn)) return 10;
  if (gen1StorageDevice(context.sn)) return versionsOf(context).arm >= 2.1 ? 2 : 10;
  return gen2StorageDevice(context.sn) ? 2 : 10;
}

export const getJoinStopSOC = (context: SettingContext): SettingRange => between(lowestSoc(context), 90, 1);
export const getTouDischargingEndSOC = (context: SettingContext): SettingRange => between(lowestSoc(context), 100, 1);

/** The floors and the switches that bring them into force. */
export const FLOORS = [
  ['jointProtect', 'joinStopSOC'],
  ['jointProtect2', 'joinStopSOC2'],
  ['leaveSOCProtect', 'leaveStopSOC'],
  ['leaveSOCProtect2', 'leaveStopSOC2'],
] as const;

/** What the limits of a battery are judged by, together. */
export const BATTERY_LIMITS = [...FLOORS.flat(), 'chargedEndSoc', 'chargedEndSoc2', 'workMode'];

const LOWEST_FLOOR = 2;
const floorsSwitchedOff = (values: SettingContext['values']) => FLOORS.filter(([protection]) => asNumber(values[protection]) === 0);

/** Whether a write from this page switches the protections on, see `applyConfigV2SocHistoryMigration`. */
export const migratesProtections = ({ sn, category }: SettingContext) => isParamConfigV2(sn) && category === 'batteryParams';

/** The device as any write from this page leaves it: a floor that does not hold is not shown, and judges nothing. */
export function afterMigration(context: SettingContext): SettingContext {
  if (!migratesProtections(context)) return context;
  const { values } = context;
  const switchedOn = floorsSwitchedOff(values).map(([protection, floor]) => ({ [protection]: 1, [floor]: LOWEST_FLOOR.toFixed(1) }));
  return { ...context, held: values, values: Object.assign({}, values, ...switchedOn) };
}

/** A limit as it stands on the page; NaN, which conflicts with nothing, when there is none. The device says 0 for none. */
function limit(context: SettingContext, code: string, channel: Channel): number {
  const key = codeOf(code, channel);
  return (context.changes?.[key]?.valueName ? currentNumber(context, key) : asNumber(context.values[key])) || Number.NaN;
}

const isOn = (context: SettingContext, code: string, channel: Channel) => asNumber(currentValue(context, codeOf(code, channel))) === 1;
const floorOf = (protection: string, floor: string) => (context: SettingContext, channel: Channel) =>
  isOn(context, protection, channel) ? limit(context, floor, channel) : Number.NaN;
const onGridFloor = floorOf('jointProtect', 'joinStopSOC');
const offGridFloor = floorOf('leaveSOCProtect', 'leaveStopSOC');
const chargeEnd = (context: SettingContext, channel: Channel) => limit(context, 'chargedEndSoc', channel);

type Conflict = (context: SettingContext, value: number, channel?: Channel) => boolean;

export const getJoinStopSOCConflict: Conflict = (context, value, channel = 1) =>
  !isSecondDevice(context.sn) && (value < offGridFloor(context, channel) || value > chargeEnd(context, channel));

export const getLeaveStopSOCConflict: Conflict = (context, value, channel = 1) =>
  !isSecondDevice(context.sn) && (value > onGridFloor(context, channel) || value > chargeEnd(context, channel));

/** The device's own 0 is no end at all; a typed one is. */
const isNoEnd = ({ changes }: SettingContext, value: number, channel: Channel) =>
  value === 0 && !changes?.[codeOf('chargedEndSoc', channel)];

export const getChargedEndSocConflict: Conflict = (context, value, channel = 1) =>
  !isSecondDevice(context.sn) &&
  !isNoEnd(context, value, channel) &&
  (value < onGridFloor(context, channel) || value < offGridFloor(context, channel));

const noConflict = (conflict: Conflict, channel: Channel): Pick<SettingDefinition, 'settingValueRule'> => ({
  settingValueRule: [{ invalidCheck: (value, context) => conflict(context, value, channel), msg: 'directConnection.socConflict' }],
});

// Range and checks of the three limits.
export const onGridFloorRules = (channel: Channel) => ({ range: getJoinStopSOC, ...noConflict(getJoinStopSOCConflict, channel) });
export const offGridFloorRules = (channel: Channel) => ({ range: getJoinStopSOC, ...noConflict(getLeaveStopSOCConflict, channel) });
export const chargeEndRules = (channel: Channel) => ({
  range: range('[0.0, 100.0]'),
  ...noConflict(getChargedEndSocConflict, channel),
});

/** Below this the battery must be allowed to run low. */
export const RELAXED_BELOW = 10;

export interface ToUDischarge {
  toUWorkMode?: unknown;
  toUDischargeEndSoc?: unknown;
}

/**
 * Whether the battery keeps its usual reserve: by its floors (`flag`), and by the time-of-use plan (`toUFlag`).
 * When one of them does not, the device needs `relaxMinSoc` = 1. `knowsFloors`, `knowsPlan`: all that can need it was read.
 */
export function dealRelaxMinSocValue(context: SettingContext, plan?: readonly ToUDischarge[]) {
  const isKnown = (code: string) => !!context.changes?.[code] || isGiven(context.values[code]);
  const inForce = FLOORS.filter(([protection]) => asNumber(currentValue(context, protection)) === 1).map(([, floor]) => floor);
  const mayHold = FLOORS.some(([protection, floor]) => !isKnown(protection) && currentNumber(context, floor) < RELAXED_BELOW);
  const dischargesLow = ({ toUWorkMode, toUDischargeEndSoc }: ToUDischarge) =>
    Number(toUWorkMode) === 1030 && asNumber(toUDischargeEndSoc) < RELAXED_BELOW;
  const followsPlan = Number(context.values.workMode) === WORK_MODE.timeOfUse;
  return {
    flag: inForce.every((floor) => !isKnown(floor) || currentNumber(context, floor) >= RELAXED_BELOW),
    toUFlag: !(followsPlan && plan?.some(dischargesLow)),
    knowsFloors: inForce.every(isKnown) && !mayHold,
    knowsPlan: isGiven(context.values.workMode) && (!followsPlan || !!plan),
  };
}

/**
 * The newest series has no protection switches any more: a protection that an older app switched off is switched on
 * with the next change, at the lowest floor or at the one that the user has just set. Gives the list to send.
 */
export function applyConfigV2SocHistoryMigration(
  values: SettingContext['values'],
  list: readonly SettingListItem[],
): readonly SettingListItem[] {
  const switchedOff = floorsSwitchedOff(values);
  if (switchedOff.length === 0) return list;
  const items = new Map(list.map((item) => [item.settingCode, item]));
  const put = (settingCode: string, value: RegisterValue) =>
    items.set(settingCode, { valueName: '', enableFlag: true, ...items.get(settingCode), settingCode, value });
  for (const [protection, floor] of switchedOff) {
    if (!items.has(floor)) put(floor, toRegisterNumber(floor, LOWEST_FLOOR));
    put(protection, 1);
  }
  const floorAfter = (floor: string) => {
    const item = items.get(floor);
    return item ? toShownNumber(floor, Number(item.value)) : asNumber(values[floor]);
  };
  const isOnAfter = (protection: string) => asNumber(items.get(protection)?.value ?? values[protection]) === 1;
  if (FLOORS.some(([protection, floor]) => isOnAfter(protection) && floorAfter(floor) < RELAXED_BELOW)) put('relaxMinSoc', 1);
  return [...items.values()];
}
