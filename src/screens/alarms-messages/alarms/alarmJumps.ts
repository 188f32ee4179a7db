import { StackActions } from '@react-navigation/native';
import { openRoute } from '../../../base/navigationRef';
import { selectedDevice, selectedStation } from '../../../base/records';
import type { Navigation } from '../../../base/routes';
import type { AlarmRecord } from '../../../core/cloud/alarmApi';
import { store } from '../../../core/store';
import { updateOwnerSelectStation } from '../../../core/store/user';
import { isStationShared } from '../../device/shared/deviceFacts';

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

/** An owner's station counts as shared until the cloud has said otherwise. After a start from a notice there is no list of stations yet. */
async function isSharedStation(id: AlarmRecord['stationId']) {
  if (!isOwner()) return false;
  const entry = store.getState().user.stationList?.find(({ _id }) => String(_id) === String(id));
  if (entry) return !!entry.isShared;
  return !id || isStationShared(id).catch(() => true);
}

export async function openDevice(navigation: Navigation, alarm: AlarmRecord) {
  const { deviceSN: sn, deviceName: name, stationId, stationName, deviceRealSn, meterType, australiaDevice } = alarm;
  if (!alarm.deviceExists || !sn) return;
  const isShare = await isSharedStation(stationId);
  if (!navigation.isFocused()) return;
  Object.assign(selectedDevice, { sn, name: name ?? '' });
  Object.assign(selectedStation, { id: stationId ?? '', name: stationName ?? '', domChange: 'hideSnInput' });
  if (alarm.deviceType === 'CHARGING_STATION') return openRoute('charging', { screen: '/charging/home', params: { sn, isShare } });
  const params = { sn, deviceRealSn, id: stationId, name, meterType, australiaDevice, stationId, isShare };
  openRoute('device', { screen: '/device/real-time', params });
}
