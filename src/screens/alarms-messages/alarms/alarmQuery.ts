import type { AlarmConditions } from '../../../core/cloud/alarmApi';

export type AlarmRoute = 'distributor/warn' | '/distributor/station/warning' | '/device/warning' | '/charging/warning';

/** "hideSnInput": one device's alarms; "placeHolder": one station's; "": all that the user may see. */
export type PageMode = 'hideSnInput' | 'placeHolder' | '';

export const modeOf: Record<AlarmRoute, PageMode> = {
  'distributor/warn': '',
  '/distributor/station/warning': 'placeHolder',
  '/device/warning': 'hideSnInput',
  '/charging/warning': 'hideSnInput',
};

export type AlarmFilterValues = {
  search?: string;
  alarmName?: string;
  alarmId?: string;
  dateTime?: (string | undefined)[];
  type?: string[];
};

/** Nothing for a device's list without its serial number: the cloud would answer with the alarms of all devices. */
export function alarmConditions(
  mode: PageMode,
  scope: { stationId: string; sn: string },
  filter: AlarmFilterValues,
): AlarmConditions | undefined {
  const { search = '', alarmName = '', alarmId = '', dateTime = [], type = [] } = filter;
  const isDevice = mode === 'hideSnInput';
  if (isDevice && !scope.sn) return undefined;
  return {
    text: isDevice ? scope.sn : search,
    beginQueryTime: dateTime[0] ?? '',
    endQueryTime: dateTime[1] ?? '',
    alarmId,
    alarmName: isDevice ? search : alarmName,
    alarmType: type,
    stationId: mode ? scope.stationId : '',
  };
}
