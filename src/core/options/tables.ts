import { buildSettings } from '../../base/config';
import { languageNames } from '../../base/edition';
import { i18nFormat } from '../../i18n';
import { getColorWithOpacity } from '../../theme/style';

/** Language codes and the languages' own names. */
export const LanguageMap: Record<string, string | undefined> = languageNames;

const purple = '#676CC4';

/** The filters of the station lists, in order. The caller translates the labels. */
export const getStationStatusMap = () => ({
  0: { id: 0, status: 'ALL', translateKey: 'base.all', color: purple, bgColor: getColorWithOpacity(purple, 0.06) },
  1: { id: 1, status: 'ONLINE', translateKey: 'state.normal', color: '#61ac62', bgColor: 'rgba(97, 172, 98, 0.06)' },
  2: { id: 2, status: 'PARTIALLY_OFFLINE', translateKey: 'state.partOffline', color: '#DA914E', bgColor: 'rgba(218, 145, 78, 0.06)' },
  3: { id: 3, status: 'FAULT', translateKey: 'station.fail', color: '#DA4E51', bgColor: 'rgba(218, 78, 81, 0.06)' },
  4: { id: 4, status: 'OFFLINE', translateKey: 'state.allOffline', color: '#969696', bgColor: 'rgba(150, 150, 150, 0.06)' },
});

/** The filters of the alarm lists, in order. The caller translates the names. */
export const getWarnStatusMap = () => [
  { status: 'CURRENT', name: 'warn.currentAlarm', color: '#DA4E51', bgColor: 'rgba(218, 78, 81, 0.06)' },
  { status: 'HISTORY', name: 'warn.historyAlarm', color: '#969696', bgColor: 'rgba(150, 150, 150, 0.06)' },
  { status: 'ALL', name: 'base.all', color: purple, bgColor: getColorWithOpacity(purple, 0.06) },
];

/** What a device's status number means, in the language in use. */
export function deviceStatusMap(): Record<number, { id: number; name: string } | undefined> {
  const labels: [id: number, label: string][] = [
    [0, 'device.standby'],
    [1, 'device.standby'],
    [2, 'overView.geElectricity'],
    [3, 'device.fault'],
    [4, 'device.standby'],
    [5, 'overView.geElectricity'],
    [-1, 'device.offline'],
  ];
  return Object.fromEntries(labels.map(([id, label]) => [id, { id, name: i18nFormat(label) }]));
}

/** Alarm levels by their numbers. */
export const WarnLevel: Record<string, string | undefined> = {
  1: 'warn.alarmTypeError',
  2: 'warn.alarmTypeWarning',
  3: 'warn.alarmTypeInfo',
};

export const WarnLevelColumns = [
  { key: '1', icon: true, value: 'ERROR', header: 'warn.alarmTypeError' },
  { key: '2', icon: true, value: 'WARNING', header: 'warn.alarmTypeWarning' },
  { key: '3', icon: true, value: 'INFO', header: 'warn.alarmTypeInfo' },
];

/** Whose alarms are pushed to the phone. */
export const PushColumns = [
  { key: 'ALL_PLANTS', header: 'AllPlants' },
  { key: 'ONLY_FOLLOWED', header: 'message.only.follow' },
];

/** Members of the root organisation, and of five more, administer the platform. */
export const ROOT_ORG = buildSettings.rootOrg;
export const korvaneSpecialOrg = [ROOT_ORG, ...buildSettings.specialOrgs];
