import { numberFormatter } from '../../../base/numbers';
import type { SendItem } from '../../../device/send/types';
import { CHARGE, type ChargePeriod, chargeModes, chargePeriods, chargeTypes, powerLimitOf } from '../../../device/settings/chargePeriods';
import {
  groupWrites,
  maskOf,
  overlapsAnother,
  type TimeGroup,
  type TimeGroupLayout,
  timeText,
  withSwitch,
} from '../../../device/settings/timeGroupModel';
import { i18nFormat } from '../../../i18n';

export type LoadField = 'runMode' | 'daySelect';
export type LoadGroup = TimeGroup<LoadField>;

/** The three times in which the load-control output is on. */
export const loadGroups: TimeGroupLayout<LoadField> = {
  count: 3,
  mask: 'TimeGroupEnableSwitch',
  registers: { start: 'TimeGroupStartTime', end: 'TimeGroupEndTime', runMode: 'TimeGroupRunMode', daySelect: 'TimeGroupDaySelect' },
  touchingOverlaps: true,
};

export const OVERLAP = 'directConnection.chargeManager.daySelectError';
export const START_TIME = 'directConnection.quickSetting.startTime';
export const END_TIME = 'directConnection.quickSetting.endTime';
export const CHARGE_TYPE = 'directConnection.chargeManager.chargeSelect';
export const CHARGE_MODE = 'directConnection.chargeManager.chargeModeSelect';
export const POWER_LIMIT = 'directConnection.chargeManager.powerLimit';

const UNUSED = 0xffff;

const isTime = (word: number | null) => timeText(word) !== '--:--';
/** Where wheels start: at midnight for a time that was never set. */
export const wheelTime = (word: number | null) => (isTime(word) ? timeText(word) : '00:00');
export const hasTimes = ({ words }: TimeGroup) => isTime(words.start) && isTime(words.end);

/** Whether new times are refused. A group may run over midnight only while it is the only one that is on. */
export function isRefused(layout: Pick<TimeGroupLayout, 'touchingOverlaps'>, group: TimeGroup, groups: readonly TimeGroup[]): boolean {
  // An end at 00:00 closes the day.
  const runsOverMidnight = Number(group.words.end) > 0 && Number(group.words.end) < Number(group.words.start);
  if (runsOverMidnight) return groups.some((other) => other.isOn && other.number !== group.number && hasTimes(other));
  return overlapsAnother(layout, group, groups);
}

export const groupTitle = (number: number) => i18nFormat('timeGroupTitle') + number;

const maskItem = ({ mask }: Pick<TimeGroupLayout, 'mask'>, groups: readonly TimeGroup[]): SendItem => ({
  settingCode: mask,
  value: maskOf(groups),
  valueName: '',
  enableFlag: true,
});

/** Writes the mask. Each changed group has a row, which takes the mask's result. */
export function switchSendList(
  layout: Pick<TimeGroupLayout, 'mask'>,
  groups: readonly TimeGroup[],
  changed: readonly Pick<TimeGroup, 'number' | 'isOn'>[],
) {
  const rows = changed.map(
    ({ number, isOn }): SendItem => ({
      settingCode: `${layout.mask} ${number}`,
      title: groupTitle(number),
      value: Number(isOn),
      valueName: i18nFormat(isOn ? 'paramsSetting.switchEnable' : 'paramsSetting.switchDisable'),
      settingAddress: layout.mask,
      dontSend: true,
    }),
  );
  return [{ ...maskItem(layout, groups), settingAddress: layout.mask }, ...rows];
}

type Row = Pick<SendItem, 'title' | 'valueName'> & Partial<SendItem>;

/** Writes the whole block of a group, and only then switches it on: its old times must not come into force. Lists the fields in `rows`. */
function groupSendList<Field extends string>(
  layout: TimeGroupLayout<Field>,
  group: TimeGroup<Field>,
  groups: readonly TimeGroup[],
  rows: Record<string, Row | undefined> = {},
): SendItem[] | undefined {
  const listed: typeof rows = {
    ...rows,
    start: { title: START_TIME, valueName: timeText(group.words.start) },
    end: { title: END_TIME, valueName: timeText(group.words.end) },
  };
  const writes = hasTimes(group) ? groupWrites(layout, group) : undefined;
  const items = writes?.map(({ field, ...write }) => ({ ...write, ...(listed[field] ?? { valueName: '', enableFlag: true }) }));
  return items && [...items, { ...maskItem(layout, withSwitch(groups, group.number, true)), turn: 1 }];
}

const TIMED_RUN = 3;
const EVERY_DAY = 127;

export const loadSendList = (group: LoadGroup, groups: readonly TimeGroup[]) =>
  groupSendList(loadGroups, { ...group, words: { ...group.words, runMode: TIMED_RUN, daySelect: EVERY_DAY } }, groups);

const nameIn = (options: readonly { value: number; text: string }[], word: number | null) => {
  const option = options.find(({ value }) => value === word);
  return option && i18nFormat(option.text);
};

/** Nothing while the group lacks its type, its mode or a time. */
export function chargeSendList(group: ChargePeriod, groups: readonly TimeGroup[]): SendItem[] | undefined {
  const { words } = group;
  const charges = words.chargeType === CHARGE;
  const type = nameIn(chargeTypes, words.chargeType);
  const mode = charges ? nameIn(chargeModes, words.chargeModeType) : undefined;
  if (!type || (charges && !mode)) return undefined;
  const fixed = { chargeModeType: charges ? words.chargeModeType : UNUSED, disChargeModeType: UNUSED, daySelection: UNUSED };
  return groupSendList(chargePeriods, { ...group, words: { ...words, ...fixed } }, groups, {
    chargeType: { title: CHARGE_TYPE, valueName: type },
    chargeModeType: mode ? { title: CHARGE_MODE, valueName: mode } : undefined,
    chargePowerLimit: { title: POWER_LIMIT, valueName: String(powerLimitOf(words.chargePowerLimit)), type: 'float', settingValueUnit: '%' },
  });
}

/** "Charge: PV charging priority | Power limit 50%". */
export function renderDesc(group: ChargePeriod): string {
  const { chargeType, chargeModeType } = group.words;
  const type = nameIn(chargeTypes, chargeType);
  const mode = chargeType === CHARGE && nameIn(chargeModes, chargeModeType);
  const limit = numberFormatter({ value: powerLimitOf(group.words.chargePowerLimit) });
  return `${type ? `${type}: ` : '-- :'}${mode ? `${mode} | ` : ''}${i18nFormat(POWER_LIMIT)} ${limit}%`;
}
