/*
 * Defines the visits to the pages that list, add, rename, edit and swap devices. Most hand the
 * page its station and device directly, while a few get there by opening another page and tapping
 * on. The states of the owner's device list are made beforehand, by changing the order of the
 * simulator's sites or the first device of the first site, or by choosing another seed.
 */
import type { Simulator } from '../../../simulator/simulator';
import type { Visits } from '../types';

/**
 * Spread into the parameters of the pages that need a station, each of which adds its own fields.
 * The id is a string, as in the other visits.
 */
const farm = { stationId: '1002' };
const workshop = 'A112407010641027';
/**
 * Used both as an entry of deviceList and as the base of the rename page's parameters. The device
 * being renamed is thus sure to be in the list that the page receives.
 */
const meter = { sn: 'A1M2407090231007', type: 'SMART_DEVICE_METER', deviceName: '#4', deviceSource: 'AUTO_DISCOVERY', checked: true };
/**
 * The page that lists devices to add gets this through its parameters, so 'Garage' appears there
 * because it is the first entry's name, not because a scan found it.
 */
const deviceList = [
  { sn: 'A112407090130037', type: 'STORAGE_INVERTER', deviceName: 'Garage', deviceSource: 'MANUL_ENTRY', checked: true },
  meter,
];
/**
 * Only GEN is marked as occupied. DO_2, which the choosing page opens with, becomes { label:
 * 'DO_2', value: 'DO_2', occupy: false }, so the chosen port is a free one.
 */
const portOptions = ['DO_1', 'DO_2', 'GEN'].map((port) => ({ label: port, value: port, occupy: port === 'GEN' }));

/** The owner's first station is the one that is selected. */
const farmFirst = (simulator: Simulator) => void simulator.sites.reverse();

/**
 * Takes the first site, whichever that is, and needs at least one device in it: with none, the
 * first assignment would throw. It is not combined with farmFirst, whose reversal would put
 * another site in first place.
 */
function trouble({ sites: [home] }: Simulator) {
  home.devices[0].status = 'OFFLINE';
  // Replaces the whole of listed instead of adding to it, so anything that was there before is
  // gone for this visit.
  home.devices[0].listed = { unkow18012: true };
}

/**
 * The swap detail shows only what its parameters carry about the old and new device, so both
 * serials are spelled out. The page for adding a logger gets no parameters here: the scanner is
 * opened with a station and a serial is tapped, and that way has to work first.
 */
export default {
  'owner/device': [
    { name: 'farm', prepare: farmFirst, shows: 'Barn' },
    { name: 'offline', prepare: trouble, shows: 'J7PC' },
    { name: 'menu', steps: [{ tap: 'Add' }], shows: 'Scan to add' },
    { name: 'flat', edition: 'YRV', looks: ['classic'], prepare: farmFirst, shows: 'Barn' },
    { name: 'no station', seed: 'empty', shows: 'You have no station yet' },
  ],
  '/distributor/station/devices': {
    before: [{ open: 'distributor', params: { screen: 'distributor/station' } }, { tap: 'Farm' }],
    shows: 'Barn',
  },
  '/station/device/detail': { params: { ...farm, sn: workshop }, shows: 'Boiler' },
  '/station/device/add': { params: { ...farm, type: 'SMART_DEVICE_METER' }, shows: 'Meter purpose' },
  '/station/device/addList': { params: { ...farm, deviceList }, shows: 'Garage' },
  '/station/device/editDeviceName': {
    params: { ...meter, deviceType: meter.type, deviceList },
    steps: [{ tap: 'Meter purpose' }],
    shows: 'Online meter',
  },
  '/station/device/scanDeviceByReqest': { account: 'installer', params: farm, shows: 'Charger' },
  '/station/device/selectDeviceType': { params: farm, shows: 'Smart load' },
  '/station/device/addDg': [
    { params: { ...farm, deviceType: 'DIESEL_GENERATOR' }, shows: 'Connected to inverter' },
    {
      name: 'edit',
      params: { ...farm, deviceType: 'SMART_LOAD', type: 'edit', sn: workshop, deviceName: 'Boiler', port: 'DO_1', tag: 'Hot water' },
      shows: 'DO_1',
    },
  ],
  '/device/port/choose': { params: { portOptions, value: 'DO_2' }, shows: 'DO_2' },
  '/station/device/edit': { params: { ...farm, sn: 'A1B2407010721027' }, shows: 'Cabinet' },
  '/station/device/swap': { account: 'installer', params: { ...farm, sn: workshop }, shows: 'Old device' },
  '/station/device/replaceDetail': {
    account: 'installer',
    params: {
      oldSN: workshop,
      oldDeviceModel: 'CVH-10K-S',
      newSN: 'A112407090341027',
      newDeviceModel: 'CVH-10K-S',
      stationName: 'Farm',
      operator: 'Installer',
      replaceTime: 1781521200000,
      clientUTC: 'UTC+02:00',
    },
    shows: 'Old SN',
  },
  '/station/device/barCodeScanner': { params: { fieldName: 'SN' }, shows: 'Choose from album' },
  '/station/device/addCaptureRods': {
    before: [{ open: '/station/device/scanCaptureRods', params: { stationId: '1001' } }, { tap: 'A112407090341027' }],
    arrives: true,
    shows: 'A1L24071911000B7',
  },
} satisfies Visits;
