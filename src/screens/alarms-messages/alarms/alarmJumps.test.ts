/*
 * Checks which page openDevice opens for an alarm, and with which serial number. The signed-in
 * role is ADMIN, so no station is asked about sharing, and the only cloud answer needed is the
 * list that pairs GENERATOR with INVERTER.
 */
import type { Navigation } from '../../../base/routes';
import { openDevice } from './alarmJumps';

/**
 * Read only when openRoute is called: jest.mock is hoisted above this line, so the factory must
 * not touch it earlier.
 */
const mockOpened = jest.fn();
jest.mock('../../../base/navigationRef', () => ({ openRoute: (...given: unknown[]) => mockOpened(...given) }));
jest.mock('../../../core/store', () => ({ store: { getState: () => ({ app: { appUserInfo: { roleType: 'ADMIN' } } }) } }));
jest.mock('../../../core/cloud/stationApi', () => ({
  StationApi: { getStationDeviceInfo: async () => ({ DIESEL_GENERATOR: [{ sn: 'GENERATOR', dieselMasterSn: 'INVERTER' }] }) },
}));

// The last row finds no generator named INVERTER and so keeps its own serial number.
test.each([
  ['STORAGE_INVERTER', 'A', 'device', 'A'],
  ['SMART_DEVICE_METER', 'M', 'smartDevice', 'M'],
  ['DIESEL_GENERATOR', 'GENERATOR', 'deviceDg', 'INVERTER'],
  ['DIESEL_GENERATOR', 'INVERTER', 'deviceDg', 'INVERTER'],
])('an alarm of a %s, %s, opens the page of its kind', async (deviceType, deviceSN, route, sn) => {
  const alarm = { deviceType, deviceSN, stationId: '1', deviceExists: true };
  const page = { isFocused: () => true } as Navigation;
  await openDevice(page, alarm, () => true);
  expect(mockOpened).toHaveBeenLastCalledWith(route, expect.objectContaining({ params: expect.objectContaining({ sn }) }));
  // Without this the first call would still count below.
  mockOpened.mockClear();
  await openDevice(page, alarm, () => false);
  expect(mockOpened).not.toHaveBeenCalled();
});
