import { InverterTypeEnum } from '../../identity/snParse';
import { choices, num, page, pick, toggle } from '../builders';
import { chargerPowerRange } from '../power';
import { between, type SettingRange } from '../range';
import { arm, is, type PrejudgementRule, series } from '../rules/conditions';
import { readValue } from '../rules/evaluate';
import type { SettingContext, SettingDefinition } from '../types';

/** The most that a register of tenths of a kW holds: one more would read as never set. */
const MOST_KW = 6553.4;

/** A charger of an unknown power class takes what its register can hold; its range is not shown. */
function chargePower(context: SettingContext): SettingRange {
  const known = chargerPowerRange(String(readValue(context, 'acchargerdevicesn') ?? ''));
  return known ?? { ...between(0, MOST_KW, 1), text: '' };
}

const kW = (context: SettingContext, code: string) => Number(readValue(context, code)) || 0;
const independentPower = (context: SettingContext) => between(kW(context, 'minimumChargingPower'), kW(context, 'ratedChargingPower'), 1);
function gridChargePower(context: SettingContext): SettingRange {
  const rated = kW(context, 'cpmaxchargepower');
  const text = rated ? `[0, ${rated}]` : '';
  return { ...between(0, rated || MOST_KW, 0), text, msgValue: text && `: ${text}` };
}

const dispatched = (...conditions: PrejudgementRule[]) => [series('44'), is('deviceRole', 0), ...conditions];
const acDispatch = is('emsDispatchMode', 769);

/** The EV charger behind an inverter, and the direct dispatch of power. */
export const chargingSettings: SettingDefinition[] = [
  num('cpmainbreakercurrentlimit', 63203, 'inverter.cpmainbreakercurrentlimit', 'A', '[6, 1000]'),
  num('cpdischargesoclimit', 63202, 'inverter.cpdischargesoclimit', '%', '[10.0, 100.0]', {
    prejudgement: [is('deviceType', InverterTypeEnum.CHARGING_STATION)],
  }),
  num('cpmaxgridchargepowerlimit', 63204, 'inverter.cpmaxgridchargepowerlimit', 'KW', gridChargePower, {
    extraDesc: 'inverter.cpmaxgridchargepowerlimit.extraDesc',
    prejudgement: [is('deviceType', InverterTypeEnum.CHARGING_STATION)],
  }),
  num('cpmaxchargepowerlimit', 63201, 'inverter.cpmaxchargepowerlimit', 'kW', chargePower),
  toggle('abnormalChargeRunStrategy', 63205, 'charging.IndependentOperateMode', {
    options: choices([1, 'paramsSetting.switchOff'], [0, 'paramsSetting.switchOn']),
    onValue: 0,
  }),
  {
    key: 'independentOperateModeTip',
    title: '',
    type: 'desc',
    desc: 'charging.IndependentOperateModeTip',
    prejudgement: [is('abnormalChargeRunStrategy', 1, 0)],
  },
  num('chargeAloneRunPower', 63206, 'charging.operatePower', 'kW', independentPower, {
    extraDesc: 'charging.EVC.presentPowerTip',
    prejudgement: [is('abnormalChargeRunStrategy', 0)],
  }),
  toggle('cpProhibitDischarging', 52507, 'ProhibitDischarging', {
    prejudgement: [{ type: 'judgeByOdm', rule: 'PVX' }, series('32', '30', '31'), arm('7.03')],
  }),
  page('emsDispatchMode', 50000, 'config.station.device.dispatch.mode.EMS', '/screens/paramsController/workModel?isEmsDispatchMode=true', {
    options: choices(
      [769, 'config.station.device.dispatch.mode.EMS.AC', 'WorkMode.EMS.AC.Desc'],
      [771, 'config.station.device.dispatch.mode.EMS.battery', 'WorkMode.EMS.Battery.Desc'],
    ),
    prejudgement: dispatched(),
    notShowInlog: true,
  }),
  pick(
    'powerDispatchMode',
    50202,
    'config.station.device.dispatch.mode.power',
    choices(
      [0, 'paramsSetting.switchOff'],
      [1, 'config.station.device.dispatch.mode.total.power'],
      [2, 'config.station.device.dispatch.mode.Independent3'],
    ),
    { prejudgement: dispatched(acDispatch) },
  ),
  num('totalPowerDispatch', 50203, 'config.station.device.dispatch.mode.total.power', 'kW', '[-327.00, 327.00]', {
    prejudgement: dispatched(is('powerDispatchMode', 1), acDispatch),
  }),
  num('phaseAPowerDispatch', 50204, 'config.station.device.dispatch.mode.power.A', 'kW', '[-327.00, 327.00]', {
    prejudgement: dispatched(is('powerDispatchMode', 2), acDispatch),
  }),
  num('phaseBPowerDispatch', 50205, 'config.station.device.dispatch.mode.power.B', 'kW', '[-327.00, 327.00]', {
    prejudgement: dispatched(is('powerDispatchMode', 2), acDispatch),
  }),
  num('phaseCPowerDispatch', 50206, 'config.station.device.dispatch.mode.power.C', 'kW', '[-327.00, 327.00]', {
    prejudgement: dispatched(is('powerDispatchMode', 2), acDispatch),
  }),
  num('batteryPowerDispatch', 50207, 'config.station.device.dispatch.mode.battery.power', 'kW', '[-327.00, 327.00]', {
    prejudgement: dispatched(is('emsDispatchMode', 771)),
  }),
];
