import { toDeviceLogin } from '../scene';
import type { Visits } from '../types';

const newHybrid = 'A112407030341017';
const unconnected = { device: null, seed: 'workshop' } as const;

export default {
  'directConnection/login': { ...unconnected, shows: 'Bluetooth connection' },
  '/directConnection/bleConnection': { ...unconnected, shows: newHybrid, staysBusy: true },
  '/directConnection/bleConnectionSearch': unconnected,
  '/directConnection/wifiConnection': {
    ...unconnected,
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
} satisfies Visits;
