import { isSecondDevice } from '../../identity/deviceTypes';
import { getBatteryModelList } from '../batteryModels';
import { num, page, pick, toggle } from '../builders';
import { accessPoints, getSafeSettingList, getWorkModeList } from '../deviceOptions';
import { BatteyConnectionMethods } from '../features';
import { batteryConnectionMethods, baudRates, gridTypes } from '../optionSets';
import { forceChargeCurrent } from '../power';
import { ofSeries, since } from '../rules/bySeries';
import { arm, dsp, is, type PrejudgementRule, series, sn } from '../rules/conditions';
import { APNValueRule, U7PKPlus } from '../rules/judge';
import {
  forceChargeCurrentShown,
  hasBattery,
  hasBattery2,
  isGridInverter,
  isStorage,
  modbusAddressShown,
  outputDelayTimeShown,
} from '../shownWhen';
import { chargeEndRules, offGridFloorRules, onGridFloorRules } from '../soc';
import type { SettingContext, SettingDefinition } from '../types';
import { loginRole } from './connectedDevice';

type Conditions = readonly PrejudgementRule[];

const ECONOMIC = 258;
const independentStorage = [isStorage, is('deviceRole', 0)];

/** Devices in a parallel system have a mode of their own on the newer series only. */
function workModeShown(context: SettingContext): Conditions {
  const inParallel = { 32: [arm(5), dsp(5)], '40 41 42 43 44 46': [] };
  const isInParallel = [1, 2].includes(Number(loginRole(context)));
  return (isInParallel && ofSeries<Conditions>(inParallel, context.sn)) || independentStorage;
}

function chargeManagerShown(context: SettingContext): Conditions {
  const ofMaster = { 32: [arm(5), dsp(5)], '40 41 42 46': [arm(5), dsp(3)] };
  const conditions = Number(loginRole(context)) === 2 ? ofSeries<Conditions>(ofMaster, context.sn) : undefined;
  return [is('workMode', ECONOMIC), ...(conditions ?? [sn("[12,13] ∉ ['43','44']"), ...independentStorage])];
}

/** Names every mode that a device can be in, as the device itself calls it. */
function workModeNames(context: SettingContext) {
  const own = getWorkModeList(context);
  return [...own, ...getWorkModeList({ ...context, allOptions: true }).filter(({ value }) => !own.some((mode) => mode.value === value))];
}

const twoChannels = [isStorage, series('43', '44')];
const separateBatteries = is('batteryConnectionMethod', BatteyConnectionMethods.SERIES);

const offGridTip = {
  extraDesc: 'directConnection.basicParams.leaveStopSOCTip',
  hideExtraDescFunc: (context: SettingContext) => isSecondDevice(context.sn),
};

/** Bits of the custom-switch register, bit 0 first. The upper ones have no use yet. */
const switches = 'backUpDelay selfCheck backupBox outputDelay balancing GFCI activeIsland parallel fun8 fun7 fun6 fun5 fun4 fun3 fun2 fun1';

/** A charge period has seven registers, which begin with its two times. */
const periodTime = (code: 'startTime' | 'endTime', period: number): SettingDefinition => ({
  key: code + period,
  settingCode: code + period,
  settingAddress: String(53005 + 7 * period + (code === 'endTime' ? 1 : 0)),
  title: `directConnection.quickSetting.${code}`,
  type: 'datePicker',
});

/** Custom switches, communication, work mode, charge periods and the battery. */
export const basicSettings: SettingDefinition[] = [
  ...switches.split(' ').map((code, index) => toggle(code, 25006, `directConnection.customSwitch.${code}`, { index })),
  num('outputDelayTime', 25024, 'directConnection.customSwitch.outputDelayTime', 's', '[1.0,600.0]', {
    prejudgement: outputDelayTimeShown,
  }),
  num('modbusAddress', 20012, 'directConnection.communication.modbusAddress', '', '[1, 247]', { prejudgement: modbusAddressShown }),
  pick('baudRate', 20014, 'directConnection.communication.baudRate', baudRates, {
    prejudgement: [sn(U7PKPlus)],
  }),
  page('APN', 20157, 'directConnection.communication.APN', '/screens/paramsController/pageList', {
    options: accessPoints,
    prejudgement: [arm(5), dsp(5), series('32'), isStorage, { type: 'juedeByParseValue', rule: APNValueRule }],
  }),
  page('safetySetting', 25000, 'directConnection.index.safetyCode', 'directConnection/paramSetting/pageList', {
    options: getSafeSettingList,
  }),
  page('workMode', 50000, 'directConnection.index.workMode', 'directConnection/paramSetting/workModel', {
    options: workModeNames,
    prejudgement: workModeShown,
  }),
  page('chargeManager', null, 'directConnection.quickSetting.chargeManager', 'directConnection/chargeManager', {
    prejudgement: chargeManagerShown,
  }),
  ...[1, 2, 3, 4, 5, 6].flatMap((period) => [periodTime('startTime', period), periodTime('endTime', period)]),
  pick('joinNetType', 25005, 'directConnection.index.gridType', gridTypes, { prejudgement: [isGridInverter, is('phase', 3)] }),
  page('batteryConnectionMethod', 50019, 'inverter.batteryConnectionMethod', '/screens/paramsController/batteryConnectionMethod', {
    options: batteryConnectionMethods,
    prejudgement: twoChannels,
  }),
  toggle('batterySettingSync', 52533, 'inverter.batteryConnectionMethod.sync', {
    prejudgement: [...twoChannels, hasBattery, separateBatteries],
  }),
  page('batteryMode', 52500, 'directConnection.index.batteryModel', 'directConnection/paramSetting/pageList', {
    options: getBatteryModelList,
    title_suffix: '#1',
    prejudgement: [isStorage],
  }),
  page('batteryMode2', 52534, 'directConnection.index.batteryModel', 'directConnection/paramSetting/pageList', {
    options: getBatteryModelList,
    title_suffix: '#2',
    title_suffix_send: '#2',
    prejudgement: [...twoChannels, is('batterySettingSync', 0), separateBatteries, hasBattery],
  }),
  num('BatteryForceChargeMaxCurrent', 50015, 'BatteryForceChargeMaxCurrent', 'A', forceChargeCurrent, {
    prejudgement: forceChargeCurrentShown,
    stepVersionCheck: false,
  }),
  toggle('jointProtect', 52502, 'directConnection.basicParams.jointSOCProtect', {
    title_suffix_send: '#1',
    prejudgement: [hasBattery, isStorage],
  }),
  toggle('jointProtect2', 52536, 'directConnection.basicParams.jointSOCProtect', {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2, isStorage],
  }),
  num(
    'joinStopSOC',
    52503,
    (context) => `directConnection.basicParams.${isSecondDevice(context.sn) ? 'joinStop' : 'joinStopSOC'}`,
    '%',
    undefined,
    { title_suffix_send: '#1', prejudgement: [hasBattery, is('jointProtect', 1), isStorage], ...onGridFloorRules(1) },
  ),
  num('joinStopSOC2', 52537, 'directConnection.basicParams.joinStopSOC', '%', undefined, {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2, is('jointProtect2', 1), isStorage],
    ...onGridFloorRules(2),
  }),
  toggle('leaveSOCProtect', 52504, 'directConnection.basicParams.leaveSOCProtect', {
    title_suffix_send: '#1',
    prejudgement: [hasBattery, isStorage],
  }),
  toggle('leaveSOCProtect2', 52538, 'directConnection.basicParams.leaveSOCProtect', {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2, isStorage],
  }),
  num(
    'leaveStopSOC',
    52505,
    (context) => `directConnection.basicParams.${isSecondDevice(context.sn) ? 'leaveStop' : 'leaveStopSOC'}`,
    '%',
    undefined,
    {
      title_suffix_send: '#1',
      ...offGridTip,
      prejudgement: [hasBattery, is('leaveSOCProtect', 1), isStorage],
      ...offGridFloorRules(1),
    },
  ),
  num('leaveStopSOC2', 52539, 'directConnection.basicParams.leaveStopSOC', '%', undefined, {
    title_suffix_send: '#2',
    ...offGridTip,
    prejudgement: [hasBattery, hasBattery2, is('leaveSOCProtect2', 1), isStorage],
    ...offGridFloorRules(2),
  }),
  num('chargedEndSoc', 52506, 'toU.chargingEndSoc', '%', undefined, {
    title_suffix_send: '#1',
    prejudgement: since('3.15', hasBattery, isStorage),
    ...chargeEndRules(1),
  }),
  num('chargedEndSoc2', 52540, 'toU.chargingEndSoc', '%', undefined, {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2],
    ...chargeEndRules(2),
  }),
];
