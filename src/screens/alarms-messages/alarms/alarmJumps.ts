import { StackActions } from '@react-navigation/native';
import { listOf } from '../../../base/lists';
import { selectedStation } from '../../../base/records';
import type { Navigation } from '../../../base/routes';
import type { AlarmRecord } from '../../../core/cloud/alarmApi';
import { StationApi } from '../../../core/cloud/stationApi';
import { store } from '../../../core/store';
import { listedAsShared, updateOwnerSelectStation } from '../../../core/store/user';
import { isStationShared } from '../../device/shared/deviceFacts';
import { openDevicePage } from '../../device/shared/openDevicePage';

const isOwner = () => store.getState().app.appUserInfo.roleType === 'OWNER';

export function openStation(navigation: Navigation, { stationId: id, stationName }: AlarmRecord) {
  if (!id) return;
  const name = stationName ?? '';
  if (isOwner()) {
    store.dispatch(updateOwnerSelectStation({ id, name }));
    return navigation.dispatch(StackActions.popTo('owner', { screen: 'owner/overview' }));
  }
  const params = { id, name, domChange: 'placeHolder' };
  navigation.dispatch(StackActions.replace('/distributor/station-Gl', { screen: '/distributor/station/overview', params }));
}

/** After a start from a notice there is no list of stations yet. Without an answer the device's pages ask for themselves. */
async function isSharedStation(id: AlarmRecord['stationId']) {
  if (!isOwner()) return false;
  return listedAsShared(store.getState().user, id) ?? (id ? isStationShared(id).catch(() => undefined) : undefined);
}

/** A smart load has no page of its own. */
export const hasDevicePage = ({ deviceExists, deviceSN, deviceType }: AlarmRecord) =>
  !!deviceExists && !!deviceSN && deviceType !== 'SMART_LOAD';

/** A generator's page goes by the serial number of the inverter that it hangs on. */
async function pageSnOf({ deviceSN, deviceType, stationId }: AlarmRecord) {
  if (deviceType !== 'DIESEL_GENERATOR' || !stationId) return deviceSN;
  const devices = await StationApi.getStationDeviceInfo(stationId).catch(() => null);
  return listOf(devices?.DIESEL_GENERATOR).find(({ sn }) => sn === deviceSN)?.dieselMasterSn || deviceSN;
}

/** `isShown`: the page is still about this alarm when the answers have come. */
export async function openDevice(navigation: Navigation, alarm: AlarmRecord, isShown: () => boolean) {
  const { deviceName: name, stationId, stationName } = alarm;
  const [sn, isShare] = await Promise.all([pageSnOf(alarm), isSharedStation(stationId)]);
  if (!navigation.isFocused() || !isShown()) return;
  Object.assign(selectedStation, { id: stationId ?? '', name: stationName ?? '', domChange: 'hideSnInput' });
  const { deviceType, machineType, deviceRealSn, meterType, australiaDevice } = alarm;
  openDevicePage(
    { sn, name, deviceType, machineType, deviceRealSn, meterType, australiaDevice },
    { stationId: stationId ?? undefined, isShare },
  );
}
