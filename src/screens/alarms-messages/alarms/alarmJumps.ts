import { StackActions } from '@react-navigation/native';
import { openRoute } from '../../../base/navigationRef';
import { selectedDevice, selectedStation } from '../../../base/records';
import type { Navigation } from '../../../base/routes';
import type { AlarmRecord } from '../../../core/cloud/alarmApi';
import { store } from '../../../core/store';
import { updateOwnerSelectStation } from '../../../core/store/user';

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

/** For an owner a station counts as shared until the list of stations says otherwise. */
function isSharedStation(id: AlarmRecord['stationId']) {
  const entry = store.getState().user.stationList?.find((station) => String(station.id) === String(id));
  return isOwner() && (!entry || !!entry.isShared);
}

export function openDevice(alarm: AlarmRecord) {
  const { deviceSN: sn, deviceName: name, stationId, deviceRealSn, meterType, australiaDevice } = alarm;
  if (!alarm.deviceExists || !sn) return;
  Object.assign(selectedDevice, { sn, name: name ?? '' });
  Object.assign(selectedStation, { id: stationId ?? '', domChange: 'hideSnInput' });
  const isShare = isSharedStation(stationId);
  if (alarm.deviceType === 'CHARGING_STATION') return openRoute('charging', { screen: '/charging/home', params: { sn, isShare } });
  const params = { sn, deviceRealSn, id: stationId, name, meterType, australiaDevice, stationId, isShare };
  openRoute('device', { screen: '/device/real-time', params });
}
