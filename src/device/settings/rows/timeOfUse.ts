import type { SerialNumber } from '../../identity/snLayout';
import { InverterTypeEnum } from '../../identity/snParse';
import { SLOT_GAIN } from '../../link/registers/strategy';
import { button, choices, num, page, pick, toggle } from '../builders';
import { getCanSetToU, getSafeSettingList, getWorkModeList, toUWorkModes } from '../deviceOptions';
import { isParamConfigV2 } from '../features';
import { gridTypes } from '../optionSets';
import { createRatedPowerRangeSetting, getUpPowerPctRange, ratedPowerOrAny } from '../power';
import { between } from '../range';
import { ROLE, type RoleOf, readRole, roleOf } from '../role';
import { ofSeries } from '../rules/bySeries';
import { arm, dsp, is, never, type PrejudgementRule, sn as snRule } from '../rules/conditions';
import { currentValue } from '../rules/evaluate';
import { ToUSOCRule } from '../rules/judge';
import { getTouDischargingEndSOC } from '../soc';
import type { SettingContext, SettingDefinition } from '../types';

type Conditions = readonly PrejudgementRule[];

function exportPower(context: SettingContext) {
  const { start, end } = getUpPowerPctRange(context.sn, ratedPowerOrAny(context));
  return between(start, end, 3);
}
const batteryPower = createRatedPowerRangeSetting();

/** The firmware from which a time-of-use period has end SOCs of its own. */
export const getToUSOCVersionRules = (sn: SerialNumber): Conditions => (isParamConfigV2(sn) ? [] : [arm('11.05'), dsp('4.04')]);
const endSocRules = (sn: SerialNumber): Conditions => [snRule(ToUSOCRule), ...getToUSOCVersionRules(sn)];

/** The mode of the period that is shown. */
const modeOf = (context: SettingContext) => Number(currentValue(context, 'toUWorkMode'));

/** Forced charging always has an end; the other modes only with the newer firmware. */
function chargingEndShown(context: SettingContext): Conditions {
  const modes = [1025, 1026, 1029, 1030] as const;
  return modes.some((mode) => mode === modeOf(context))
    ? [is('toUWorkMode', ...modes), ...endSocRules(context.sn)]
    : [is('toUWorkMode', 1027)];
}

const independentStorage = [is('deviceRole', ROLE.independent), is('deviceType', InverterTypeEnum.STORAGE_INVERTER)];

/** Devices in a parallel system show their mode on the newer series only. */
const workModeFor = (role: RoleOf) => (context: SettingContext) => {
  const inParallel = { 32: [arm(5), dsp(5)], '40 41 42 43 46 44': [] };
  const conditions = [ROLE.slave, ROLE.master].includes(role(context)) ? ofSeries<Conditions>(inParallel, context.sn) : undefined;
  return conditions ?? independentStorage;
};

/** The charge periods belong to the economic mode. */
const chargeManagerFor = (role: RoleOf, otherwise: Conditions) => (context: SettingContext) => {
  const ofMaster = { 32: [arm(5), dsp(5)], '40 41 42 46': [arm(5), dsp(3)] };
  const conditions = role(context) === ROLE.master ? ofSeries(ofMaster, context.sn) : undefined;
  return [is('workMode', 258), ...(conditions ?? otherwise)];
};

/** On site a page names every mode that a device can be in, as the device itself calls it. */
function workModeNames(context: SettingContext) {
  const own = getWorkModeList(context);
  return [...own, ...getWorkModeList({ ...context, allOptions: true }).filter(({ value }) => !own.some((mode) => mode.value === value))];
}

/** The plan belongs to the time-of-use mode; the newest series has a tab for it instead. */
function toUManagerShown(context: SettingContext): Conditions {
  if (!getCanSetToU(context)) return never;
  const ofMaster = { 32: [arm(5), dsp(5)], '40 41 42 43 46 44': [arm(5), dsp(3)] };
  const conditions = readRole(context) === ROLE.master ? ofSeries(ofMaster, context.sn) : undefined;
  const inMode = isParamConfigV2(context.sn) && (conditions || context.workModeTab) ? [] : [is('workMode', 1024)];
  return [...inMode, ...(conditions ?? independentStorage)];
}

/** Edited on the page of the charge periods. */
const chargePeriodTime = (code: string): SettingDefinition => ({
  key: code,
  settingCode: code,
  title: `directConnection.quickSetting.${code.slice(0, -1)}`,
  type: 'datePicker',
});

/** Its register has no gain: in another mode it holds a switch. */
const inSlot = (slot: 3 | 4 | 5) => ({ submitSettingCode: `toUParameter${slot}`, settingValueCoeff: SLOT_GAIN });

/** Work mode, grid code, charge periods and the fields of a time-of-use period. */
export const timeOfUseSettings: SettingDefinition[] = [
  page('timeRange', 53074, 'start.time.frame', '/screens/paramsController/toUManager/timeRange'),
  { key: 'toUEndTime', settingCode: 'toUEndTime', settingAddress: '53075', title: '', type: 'rangePage' },
  pick('toUWorkMode', 53076, 'inverter.workMode', toUWorkModes),
  num('toUUpPower', 53077, 'inverter.upPowerPct', 'kW', exportPower, {
    submitSettingCode: 'toUUpPower',
    extraDesc: 'PowerToGrid.Tips',
    prejudgement: [is('toUWorkMode', 1025, 1026, 1027, 1028, 1029, 1030)],
  }),
  num(
    'toUPowerChargeLimit',
    53079,
    (context) => (modeOf(context) === 1026 ? 'charging.power' : 'toU.powerChargeLimit'),
    'kW',
    batteryPower,
    { ...inSlot(3), prejudgement: [is('toUWorkMode', 1026, 1027)] },
  ),
  num('toUOutputTargetPower', 53079, 'toU.outputTargetPower', 'kW', batteryPower, {
    ...inSlot(3),
    prejudgement: [is('toUWorkMode', 1030)],
  }),
  num('toUChargingEndSoc', 53080, 'toU.chargingEndSoc', '%', '[10.0, 100.0]', {
    ...inSlot(4),
    prejudgement: chargingEndShown,
    stepVersionCheck: false,
  }),
  num('toUDischargingEndSoc', 53081, 'toU.dischargeEndSoc', '%', '[2.0, 100.0]', {
    ...inSlot(5),
    prejudgement: ({ sn }) => [is('toUWorkMode', 1025, 1029, 1030), ...endSocRules(sn)],
    stepVersionCheck: false,
  }),
  num('toUGridChargingEndSoc', 53080, 'toU.chargingCutOffSoc', '%', '[10.0, 100.0]', {
    ...inSlot(4),
    extraDesc: 'GridChargingSOC.Tips',
    prejudgement: [is('toUWorkMode', 1026)],
  }),
  num('toUDischargeEndSoc', 53080, 'toU.dischargingEndSoc', '%', getTouDischargingEndSOC, {
    ...inSlot(4),
    extraDesc: 'GridDischargingSOC.Tips',
    prejudgement: [is('toUWorkMode', 1030)],
  }),
  toggle('toUPVForbidden', 53081, 'PV.Generation', {
    options: choices([0, 'Allow'], [1, 'Prohibit']),
    onValue: 0,
    onUnread: true,
    submitSettingCode: 'toUParameter5',
    prejudgement: [is('toUWorkMode', 1026), snRule("[12, 13, 15] ∉ ['42A','42B','42C','42D','42E','460']")],
  }),
  page('safetySetting', 25000, 'directConnection.index.safetyCode', '/screens/paramsController/pageList', {
    options: getSafeSettingList,
    onSite: { route: 'directConnection/paramSetting/pageList' },
  }),
  button('autoTest', 10125, 'directConnection.autoTest.autoTestText', {
    extraDesc: 'directConnection.autoTest.autoTestText',
    route: '/screens/paramsController/autoTest',
    prejudgement: [{ settingCode: 'safetySetting', value: [24, 36], asRead: true }],
  }),
  page('workMode', 50000, 'directConnection.index.workMode', '/screens/paramsController/workModel', {
    options: getWorkModeList,
    prejudgement: workModeFor(readRole),
    hideOnTou: true,
    onSite: { route: 'directConnection/paramSetting/workModel', options: workModeNames, prejudgement: workModeFor(roleOf) },
  }),
  page('chargeManager', 53006, 'directConnection.quickSetting.chargeManager', '/screens/paramsController/chargeManager/list', {
    prejudgement: chargeManagerFor(readRole, independentStorage),
    onSite: {
      route: 'directConnection/chargeManager',
      // Its page reads the periods itself.
      settingAddress: null,
      prejudgement: chargeManagerFor(roleOf, [snRule("[12,13] ∉ ['43','44']"), ...independentStorage]),
    },
  }),
  {
    key: 'toUManager',
    settingCode: 'chargeManager',
    settingAddress: '53006',
    title: 'directConnection.quickSetting.chargeManager',
    type: 'toUPage',
    route: '/screens/paramsController/toUManager',
    prejudgement: toUManagerShown,
    hideOnTraditional: true,
  },
  ...[1, 2, 3, 4, 5, 6].flatMap((period) => [chargePeriodTime(`startTime${period}`), chargePeriodTime(`endTime${period}`)]),
  pick('joinNetType', 25005, 'directConnection.index.gridType', gridTypes, {
    prejudgement: [is('deviceType', InverterTypeEnum.GRID_INVERTER), is('phase', 3)],
  }),
];
