import type { RegisterValue } from '../../../device/link/units';
import { formaTime, isTimeRangeOverlap, readTimePair, switchesOf, timeToRegister } from '../../../device/settings/timeGroups';
import type { SettingListItem } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { modeText } from '../model';

export type TimeGroup = { groupIndex: number; startTime: string; endTime: string; chargingModeSelection: number; enabled: boolean };

export type Schedule = {
  groups: TimeGroup[];
  /** The master knows of a charger. */
  hasCharger: boolean;
  /** The charger follows the groups right now. */
  isInForce: boolean;
};

export const OVERLAP = 'directConnection.chargeManager.daySelectError';

/** Nothing without the enable word: a write would switch the other group by a guess. */
export function scheduleOf(values: Record<string, unknown>): Schedule | undefined {
  const word = Number(values.cpchargeenable ?? Number.NaN);
  if (Number.isNaN(word)) return undefined;
  const time = (field: string) => formaTime(readTimePair(Number(values[field] ?? 0xffff)));
  const groups = [0, 1].map((groupIndex) => ({
    groupIndex,
    startTime: time(`cpchargestarttime${groupIndex + 1}`),
    endTime: time(`cpchargeendtime${groupIndex + 1}`),
    chargingModeSelection: Number(values[`cprunmode${groupIndex + 1}`] ?? 0),
    enabled: ((switchesOf(word) >> groupIndex) & 1) === 1,
  }));
  return {
    groups,
    hasCharger: String(values.acchargerdevicesn ?? '').replaceAll('\0', '').length === 16,
    isInForce: Number(values.cprunmodecontrol) === 4,
  };
}

export const isSameGroup = (one: TimeGroup, other: TimeGroup) =>
  (Object.keys(one) as (keyof TimeGroup)[]).every((field) => one[field] === other[field]);

/** Whether a group that is on runs into another one that is. */
export const collides = (group: TimeGroup, groups: readonly TimeGroup[]) =>
  group.enabled &&
  isTimeRangeOverlap<'startTime', 'endTime'>(
    groups.filter(({ enabled, groupIndex }) => enabled && groupIndex !== group.groupIndex),
    group.startTime,
    group.endTime,
  );

/** The key of what stands against an edited group. */
export function refusalOf(edited: TimeGroup, groups: readonly TimeGroup[]): string | undefined {
  if (!modeText[edited.chargingModeSelection]) return 'selectChargeModeTypeInfo';
  if (edited.startTime === edited.endTime) return 'directConnection.chargeManager.startAndEndTimeCannotRepeated';
  return collides({ ...edited, enabled: true }, groups) ? OVERLAP : undefined;
}

/** With it, the rows of the switches take the result of the word that is written for them. */
const ENABLE_WORD = { settingAddress: '63250' };

const enableItem = (groups: readonly TimeGroup[]): SettingListItem => ({
  settingCode: 'cpchargeenable',
  value: groups.reduce((word, { enabled, groupIndex }) => word + (enabled ? 2 ** groupIndex : 0), 0),
  valueName: '',
  enableFlag: true,
});

/** `groups` as they are to be; each of `switched` gets a row. */
export const switchItems = (groups: readonly TimeGroup[], switched: readonly TimeGroup[]): SettingListItem[] => [
  { ...enableItem(groups), ...ENABLE_WORD },
  ...switched.map(({ groupIndex }) => ({
    ...ENABLE_WORD,
    settingCode: `TimeGroupEnableSwitch${groupIndex + 1}`,
    title: `${i18nFormat('timeGroupTitle')}${groupIndex + 1}`,
    value: '',
    valueName: i18nFormat(groups[groupIndex].enabled ? 'paramsSetting.switchEnable' : 'paramsSetting.switchDisable'),
    dontSend: true,
  })),
];

/** An edit switches its group on, once the new times are there if it was off, and leaves the other as it was read. */
export function timeGroupItems(
  { groupIndex, startTime, endTime, chargingModeSelection: code }: TimeGroup,
  groups: readonly TimeGroup[],
): SettingListItem[] {
  const item = (title: string, field: string, value: RegisterValue, valueName: string) => ({
    title,
    settingCode: `${field}${groupIndex + 1}`,
    value,
    valueName,
  });
  const enable = enableItem(groups.map((group) => (group.groupIndex === groupIndex ? { ...group, enabled: true } : group)));
  return [
    groups[groupIndex]?.enabled ? enable : { ...enable, turn: 1 },
    item('directConnection.quickSetting.startTime', 'cpchargestarttime', timeToRegister(startTime), startTime),
    item('directConnection.quickSetting.endTime', 'cpchargeendtime', timeToRegister(endTime), endTime),
    item('chanrgingMode', 'cprunmode', code, i18nFormat(modeText[code] ?? '')),
  ];
}
