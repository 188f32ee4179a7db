import { openRoute } from '../../../base/navigationRef';
import { selectedDevice, selectedStation } from '../../../base/records';
import type { RouteName } from '../../../base/routes';
import { store } from '../../../core/store';
import { isOwner } from '../../../core/store/app';
import { listedAsShared } from '../../../core/store/user';
import { isJ7PC } from '../../../device/identity/deviceTypes';
import type { DeviceListRecord } from './deviceRecord';

type DevicePage = { route: RouteName; screen?: RouteName };

const PAGES: Record<string, DevicePage | undefined> = {
  CHARGING_STATION: { route: 'charging', screen: '/charging/home' },
  DIESEL_GENERATOR: { route: 'deviceDg', screen: '/deviceDg/real-time-dg' },
  SMART_DEVICE_METER: { route: 'smartDevice', screen: '/device/real-time' },
  SMART_DEVICE_COLLECTOR: { route: 'smartDevice', screen: '/device/real-time' },
  BATTERY: { route: 'batteryCabinet', screen: '/batteryCabinet/overview' },
};

function devicePageOf({ deviceType, machineType }: DeviceListRecord): DevicePage {
  if (deviceType !== 'CHARGING_STATION' && isJ7PC(machineType)) return { route: '/station/device/captureRodsBase' };
  return PAGES[deviceType ?? ''] ?? { route: 'device', screen: '/device/real-time' };
}

/** Puts the device in focus and opens its page, which gets the whole record. `isShare` counts where the owner's list of stations does not tell. */
export function openDevicePage(record: DeviceListRecord, { stationId, isShare }: { stationId?: string; isShare?: boolean }) {
  Object.assign(selectedDevice, { sn: record.sn ?? '', name: record.name ?? '' });
  selectedStation.domChange = 'hideSnInput';
  const { route, screen } = devicePageOf(record);
  const { app, user } = store.getState();
  const params = { ...record, stationId, isShare: isOwner(app) && (listedAsShared(user, stationId) ?? isShare) };
  openRoute(route, screen ? { screen, params } : params);
}
