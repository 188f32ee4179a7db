/*
 * Holds the visits to the firmware pages, from the lists and history to a running upgrade and one
 * that is forced on sign-in. New firmware reaches a page in one of two ways: released in the
 * simulator before the page opens, or written out in the parameters. The forced upgrade needs the
 * most, as password and firmware must be set before the steps sign in to the device.
 */
import { forceFirmware, NEW_VERSION, releaseFirmware } from '../../../simulator/firmware';
import { homeInverter as sn } from '../../../simulator/sites';
import { DEVICE_PASSWORD, toDeviceLogin, withPassword } from '../scene';
import type { Visits } from '../types';

/**
 * Three devices that are all offered NEW_VERSION. The text expected on the page for several
 * devices therefore comes straight from these parameters, and no release in the simulator is
 * needed.
 */
const series = {
  deviceList: ['A112407010132027', 'A112407010232027', 'A112407010332027'].map((deviceSn) => ({
    deviceSn,
    currentVersion: 'V1-0915-0405',
    latestVersion: NEW_VERSION,
  })),
  firmwareDesc: [{ v: 'English', desc: 'Follows the export limit more closely.' }],
};

/**
 * The developer page names the calls it is let off in allow, while the pages that depend on layout
 * or SQLite say so in browserOnly.
 */
export default {
  firmware: { account: 'installer' },
  '/firmware/firmwareList': { shows: 'Barn' },
  '/firmware/history': [
    { shows: 'Version before' },
    { name: 'filter', steps: [{ tap: 'Filter' }], browserOnly: 'The panel is placed by layout.' },
  ],
  '/screens/common/settings/upgrade/FirmwareRecord': { account: 'installer', params: { taskId: 1 }, shows: 'Firmware 2' },
  '/screens/paramsController/firmwareUpdate': {
    params: { sn },
    // The page gets only a serial, so the version it should show has to come from the simulator.
    prepare: (simulator) => releaseFirmware(simulator, sn),
    shows: NEW_VERSION,
  },
  '/screens/paramsController/firmwareUpdateForKVR_25_50k': {
    params: { updateKVXInfo: series, stationId: '1001', routeName: 'owner/overview' },
    shows: NEW_VERSION,
  },
  '/screens/paramsController/firmwareUpdating': { params: { taskId: 2, sn }, shows: 'The upgrade is running in the background.' },
  '/directConnection/bleForceUpgrade': {
    account: 'owner',
    device: null,
    // The visit starts with no device connected, and its steps change nothing in the simulator by
    // themselves; both settings must be in place before the first step.
    prepare(simulator) {
      // Goes with DEVICE_PASSWORD, which the steps type at the sign-in for the same serial.
      withPassword(simulator, sn);
      forceFirmware(simulator, sn);
    },
    before: [...toDeviceLogin(sn), { fill: 'Password', text: DEVICE_PASSWORD }, { tap: 'Sign in' }],
    arrives: true,
    staysBusy: true,
    shows: 'Firmware type: Inverter MIX',
  },
  'directConnection/quickSetting': { shows: 'Yes' },
  'directConnection/firmwareUpdate': { shows: '0%', browserOnly: 'It needs SQLite.' },
  'develop/developPage': { shows: 'By Store:', allow: ['StorageUtils.getAll()', 'StorageUtils.clearAll()'] },
  'develop/bleUpgradeTest': { shows: '固件升级测试' },
} satisfies Visits;
