import type { RouteName } from '../../../base/routes';
import { testValues } from './testValues';

const { sn, loggerSn } = testValues;
const charger = { sn, dataLoggerFlag: loggerSn, categoryKey: 'chargingParams', routeName: 'directConnection.params.advanced' };

export const shortcuts: [title: string, route: RouteName, params?: object][] = [
  ['CT检测', '/screens/paramsController/ctCheck', { sn }],
  ['CT检测自动', '/screens/paramsController/ctCheckAuto', { sn }],
  ['AFCI检测', '/screens/paramsController/AFCITest', { sn }],
  ['快速设置', 'directConnection/quickSetting/stepByStep'],
  ['引导页', 'systemBoot', { step: 1, isOwner: false }],
  ['参数设置', '/screens/paramsController/index', { sn }],
  ['充电桩', 'charging', { screen: '/charging/home', params: charger }],
  ['充电桩时间组', '/charging/timecontrol', charger],
  ['专业参数导出', '/station/device/history-export', { sn }],
  ['二代通信棒', '/station/device/captureRodsWiFiSetting', { device: { id: sn, deviceType: 'type', name: sn }, stationId: sn, from: '' }],
  ['动态电价', '/screens/paramsController/IntelligentMode/StepByStep', { sn, showAllStep: false }],
  ['收益详情', 'RevenueDetail', { sn, date: '2025-01-01', dateType: 'day' }],
];

export const addListParams = {
  stationId: 'stationId',
  from: 'from',
  deviceNum: 'deviceNum',
  deviceList: [{ sn: null, type: 'type', stationId: 'stationId', checked: true, deviceName: '#' }],
};
