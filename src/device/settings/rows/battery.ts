import { isSecondDevice } from '../../identity/deviceTypes';
import { getBatteryModelList } from '../batteryModels';
import { num, page, toggle } from '../builders';
import { BatteyConnectionMethods, isParamConfigV2 } from '../features';
import { batteryConnectionMethods } from '../optionSets';
import { createRatedPowerRangeSetting, forceChargeCurrent } from '../power';
import { range } from '../range';
import { bySeries, since } from '../rules/bySeries';
import { arm, dsp, is, isNot, type PrejudgementRule, series } from '../rules/conditions';
import { withMinimumVersion } from '../rules/versions';
import { hasBattery, hasBattery2, isStorage } from '../shownWhen';
import { chargeEndRules, offGridFloorRules, onGridFloorRules } from '../soc';
import type { SettingContext, SettingDefinition } from '../types';

const twoChannels = [isStorage, series('43', '44')];
const separateBatteries = is('batteryConnectionMethod', BatteyConnectionMethods.SERIES);
const peakShaving = [is('DemandControlMode', 1), arm(8), dsp(4)];

/** A floor shows while its protection is on. */
const whileOn = (protection: string, ...conditions: PrejudgementRule[]) => [hasBattery, ...conditions, is(protection, 1), isStorage];
/** Through the cloud the newest series has no such switch. */
const whileOnOrNewest =
  (protection: string, ...conditions: PrejudgementRule[]) =>
  ({ sn }: SettingContext) =>
    isParamConfigV2(sn) ? [hasBattery, ...conditions, isStorage] : whileOn(protection, ...conditions);

/** Pages on site call the battery's id its model. */
const batteryOnSite = { title: 'directConnection.index.batteryModel', route: 'directConnection/paramSetting/pageList' } as const;

const offGridTip = {
  extraDesc: 'directConnection.basicParams.leaveStopSOCTip',
  hideExtraDescFunc: ({ sn }: SettingContext) => isSecondDevice(sn),
};

/** The battery and its reserves. */
export const batterySettings: SettingDefinition[] = [
  page('batteryConnectionMethod', 50019, 'inverter.batteryConnectionMethod', '/screens/paramsController/batteryConnectionMethod', {
    options: batteryConnectionMethods,
    prejudgement: twoChannels,
  }),
  toggle('batterySettingSync', 52533, 'inverter.batteryConnectionMethod.sync', {
    prejudgement: twoChannels,
    onSite: { prejudgement: [...twoChannels, hasBattery, separateBatteries] },
  }),
  page('batteryMode', 52500, 'inverter.batteryId', '/screens/paramsController/pageList', {
    options: getBatteryModelList,
    title_suffix: '#1',
    prejudgement: [isStorage],
    onSite: batteryOnSite,
  }),
  num('BatteryChargingPowerControl', 50020, 'param.BatteryChargingPowerControl', 'kW', createRatedPowerRangeSetting(), {
    prejudgement: withMinimumVersion('BatteryChargingPowerControl', hasBattery, series('30', '32', '44')),
  }),
  num('BatteryDischargePowerControl', 50021, 'param.BatteryDischargePowerControl', 'kW', createRatedPowerRangeSetting(), {
    prejudgement: withMinimumVersion('BatteryDischargePowerControl', hasBattery, series('30', '32', '44')),
  }),
  page('batteryMode2', 52534, 'inverter.batteryId', '/screens/paramsController/pageList', {
    options: getBatteryModelList,
    title_suffix: '#2',
    title_suffix_send: '#2',
    prejudgement: [...twoChannels, isNot('batterySettingSync', 1)],
    onSite: { ...batteryOnSite, prejudgement: [...twoChannels, is('batterySettingSync', 0), separateBatteries, hasBattery] },
  }),
  num('BatteryForceChargeMaxCurrent', 50015, 'BatteryForceChargeMaxCurrent', 'A', forceChargeCurrent, {
    prejudgement: withMinimumVersion('BatteryForceChargeMaxCurrent', series('30', '32', '40', '41', '42', '43', '46', '44'), hasBattery),
    stepVersionCheck: false,
  }),
  num(
    'BatteryGridChargingPowerLimit',
    50026,
    'config.station.device.battery.grid.charging.power.limit',
    'kW',
    createRatedPowerRangeSetting(1),
    { prejudgement: [series('44'), hasBattery] },
  ),
  toggle('jointProtect', 52502, 'directConnection.basicParams.jointSOCProtect', {
    title_suffix_send: '#1',
    prejudgement: [hasBattery, isStorage],
  }),
  toggle('jointProtect2', 52536, 'directConnection.basicParams.jointSOCProtect', {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2, isStorage],
  }),
  num('joinStopSOC', 52503, ({ sn }) => `directConnection.basicParams.${isSecondDevice(sn) ? 'joinStop' : 'joinStopSOC'}`, '%', undefined, {
    title_suffix_send: '#1',
    prejudgement: whileOnOrNewest('jointProtect'),
    onSite: { prejudgement: whileOn('jointProtect') },
    ...onGridFloorRules(1),
  }),
  num('joinStopSOC2', 52537, 'directConnection.basicParams.joinStopSOC', '%', undefined, {
    title_suffix_send: '#2',
    prejudgement: whileOnOrNewest('jointProtect2', hasBattery2),
    onSite: { prejudgement: whileOn('jointProtect2', hasBattery2) },
    ...onGridFloorRules(2),
  }),
  toggle('leaveSOCProtect', 52504, 'directConnection.basicParams.leaveSOCProtect', {
    title_suffix_send: '#1',
    prejudgement: [hasBattery, isStorage],
  }),
  num(
    'leaveStopSOC',
    52505,
    ({ sn }) => `directConnection.basicParams.${isSecondDevice(sn) ? 'leaveStop' : 'leaveStopSOC'}`,
    '%',
    undefined,
    {
      title_suffix_send: '#1',
      ...offGridTip,
      prejudgement: whileOnOrNewest('leaveSOCProtect'),
      onSite: { prejudgement: whileOn('leaveSOCProtect') },
      ...offGridFloorRules(1),
    },
  ),
  num('leaveStopSOC2', 52539, 'directConnection.basicParams.leaveStopSOC', '%', undefined, {
    title_suffix_send: '#2',
    ...offGridTip,
    prejudgement: whileOnOrNewest('leaveSOCProtect2', hasBattery2),
    onSite: { prejudgement: whileOn('leaveSOCProtect2', hasBattery2) },
    ...offGridFloorRules(2),
  }),
  toggle('leaveSOCProtect2', 52538, 'directConnection.basicParams.leaveSOCProtect', {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2, isStorage],
  }),
  num('chargedEndSoc', 52506, 'toU.chargingEndSoc', '%', undefined, {
    title_suffix_send: '#1',
    prejudgement: since('3.15', hasBattery),
    onSite: { prejudgement: since('3.15', hasBattery, isStorage) },
    ...chargeEndRules(1),
  }),
  num('chargedEndSoc2', 52540, 'toU.chargingEndSoc', '%', undefined, {
    title_suffix_send: '#2',
    prejudgement: [hasBattery, hasBattery2],
    ...chargeEndRules(2),
  }),
  num('BackupPowerSOC', 50017, 'directConnection.backupPowerSOC', '%', range('[10.0, 100.0]'), {
    extraDesc: 'directConnection.backupPowerSOC.tip',
    prejudgement: bySeries({ 30: peakShaving, 44: [] }),
    onSite: { prejudgement: bySeries({ 30: peakShaving }) },
  }),
  toggle('RelaxMinSoc', 50012, 'RelaxMinSoc'),
];
