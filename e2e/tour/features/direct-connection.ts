/*
 * Lays out the visits to the pages used when the phone talks to a device without the cloud. They
 * fall into two groups: pages before a connection, which spread unconnected, and pages after it,
 * which name a device or leave that to the tour. Pages that lie behind a sign-in are reached by
 * steps, starting with those of toDeviceLogin, since the earlier pages have to be passed in order.
 */
import { deviceOf, toDeviceLogin } from '../scene';
import type { Visits } from '../types';

/**
 * The serial serves as the device to find, to sign in to and, for the power settings, to be
 * connected to. The text expected on several pages is the serial itself.
 */
const newHybrid = 'A112407030341017';
const withSim = 'A112407001241037';
/**
 * Shortens the computed keys further down. Entries that write the same path in full belong to the
 * same group of pages, so a renamed route has to be changed in both forms.
 */
const parameters = 'directConnection/paramSetting';
/**
 * The null is not the same as leaving device out: directConnection/home names no device and still
 * expects a model on the page.
 */
const unconnected = { device: null, seed: 'workshop' } as const;
/**
 * The order matters, as the second tap needs the page that the first one opens. Both visits to the
 * APN page use it, and the second then taps 'Other ...' to get the field for a typed name.
 */
const toAccessPoint = [{ tap: 'Settings' }, { tap: 'Access point (APN)' }];

/**
 * Steps after toDeviceLogin are appended to a copy, so each visit extends the way to the login
 * page without altering it for others. The forced change of password, for example, adds filling in
 * a password and tapping 'Sign in', and only then looks for 'New password'.
 */
export default {
  'directConnection/login': { ...unconnected, shows: 'Bluetooth connection' },
  '/directConnection/bleConnection': [
    { ...unconnected, shows: newHybrid, staysBusy: true },
    {
      ...unconnected,
      name: 'location off',
      // Changes two fields of the simulated phone and leaves the rest. API level 30 is the last
      // one before Android gave Bluetooth scans a permission of their own, so location still
      // counts there.
      prepare: ({ phone }) => Object.assign(phone, { apiLevel: 30, location: 'off' }),
      browserOnly: 'The phone of the tests has no Android version.',
      shows: "Switch on your phone's location. Without it Android finds no Bluetooth devices.",
    },
  ],
  '/directConnection/bleConnectionSearch': unconnected,
  '/directConnection/wifiConnection': {
    ...unconnected,
    // The page gets no parameters, so the phone's own network address is all that this visit adds.
    // The text looked for is just the first eight characters of newHybrid; withSim begins with the
    // same ones, so it does not tell the two apart.
    prepare: ({ phone }) => Object.assign(phone, { ip: '10.10.100.23' }),
    shows: 'A1124070',
  },
  '/directConnection/ConnectionWayTips': unconnected,
  '/directConnection/BarcodeConnectWay': unconnected,
  '/directConnection/scanDeviceForFilter': unconnected,
  '/station/device/scanDevice': [
    { params: { from: 'directConnect' } },
    { name: 'adding', params: { stationId: '1001' }, shows: 'Add by hand' },
  ],
  '/directConnection/userLogin': { ...unconnected, before: toDeviceLogin(newHybrid), arrives: true, shows: 'Sign in' },
  '/directConnection/forgetPwd': {
    ...unconnected,
    before: [...toDeviceLogin(newHybrid), { tap: 'Forgot password?' }],
    arrives: true,
    shows: newHybrid,
  },
  '/directConnection/forceUpdatePwd': {
    ...unconnected,
    before: [...toDeviceLogin(newHybrid), { fill: 'Password', text: '123456' }, { tap: 'Sign in' }],
    arrives: true,
    shows: 'New password',
  },
  'directConnection/home': { shows: 'CVH-50K-C2' },
  'directConnection/paramSetting/basicControll': { shows: 'On-grid End SOC' },
  'directConnection/paramSetting/ownerControll': { role: 'Owner', shows: 'Feed in Grid' },
  'directConnection/paramSetting/pageList': {
    before: [{ open: 'directConnection/paramSetting/basicControll' }, { tap: 'Safety code settings' }],
    arrives: true,
    shows: 'Italy',
  },
  'directConnection/params': { shows: 'Backup load' },
  [`${parameters}/featureControll`]: { shows: 'Shadow scan of MPPT 1' },
  [`${parameters}/gridControll`]: [
    { shows: 'OV/UV settings' },
    { name: 'reactive power', steps: [{ tap: 'Reactive power control' }], shows: 'OFF' },
  ],
  [`${parameters}/powerControll`]: {
    device: newHybrid,
    // Writes to the device that this visit connects to. The 'ports' visit in params.ts makes the
    // same write to the same serial, so the two belong together if the register's meaning changes.
    prepare: (simulator) => deviceOf(simulator, newHybrid).write({ 21029: '0002' }),
    shows: 'K4',
  },
  [`${parameters}/deviceControll`]: { shows: 'Restart' },
  'directConnection/chargeManager': { shows: '02:00 - 05:00' },
  'directConnection/chargeManager/edit': {
    before: [{ open: 'directConnection/chargeManager' }, { tap: '02:00 - 05:00' }],
    arrives: true,
    shows: 'Start time',
  },
  'directConnection/wifiSetting': { shows: 'Succeeded' },
  'directConnection/apnSetting': [
    { device: withSim, before: toAccessPoint, arrives: true, shows: 'orange' },
    { name: 'typed', device: withSim, before: toAccessPoint, arrives: true, steps: [{ tap: 'Other ...' }], shows: '0/40' },
  ],
  '/directConnection/batterySelect': { params: { value: ['13_0'] }, shows: 'Pylon_HV' },
  'directConnection/login_http': { ...unconnected, shows: 'Sign in' },
} satisfies Visits;
