import { gen2StorageDevice } from '../../identity/deviceTypes';
import { seriesOf } from '../../identity/snLayout';
import { choices, num, pick, toggle } from '../builders';
import { getAntiRefluxOptionList, getMaxOutputPowerList, getThirdPowerMonitorOptionList } from '../deviceOptions';
import { demandControlModes, digitalInputUses, exportControls, exportLimitModes, relayLogics } from '../optionSets';
import { between, range } from '../range';
import { bySeries } from '../rules/bySeries';
import { arm, dsp, is } from '../rules/conditions';
import { ratedPowerOf } from '../rules/evaluate';
import {
  antiRefluxModeShown,
  antiRefluxSelectShown,
  ctRateShown,
  holdsExportLimitAsShare,
  holdsExportLimitInWatts,
  importLimitShown,
  isGridInverter,
  maxACPowerShown,
  notSlave,
  RCRModeShown,
  switch14aShown,
  thirdPowerMonitorSelectShown,
} from '../shownWhen';
import type { SettingContext, SettingDefinition } from '../types';
import { loginRole } from './connectedDevice';
import {
  dealUpPowerPctRange,
  exportLimitRules,
  exportLimitTitle,
  exportLimitUnit,
  getStandardPower,
  importLimitRules,
  shareOfPower,
} from './exportLimit';

const importLimitOf = (context: SettingContext) => importLimitShown(loginRole(context), context.sn);

const mostPower = (isLarge: boolean) => between(0, isLarge ? 6500 : 650, 1);
const importPower = ({ sn }: SettingContext) => mostPower(['42', '46'].includes(seriesOf(sn)));
const peakPower = (context: SettingContext) => mostPower(gen2StorageDevice(context.sn) || Number(loginRole(context)) !== 0);

/** Up to 1.1 times the rated power. */
function maxACPower(context: SettingContext) {
  const rated = ratedPowerOf(context);
  return between(1, rated === undefined ? 100 : Number((rated * 1.1).toFixed(2)), 2, { blank: false });
}

const demandControlled = bySeries({ 30: [is('DemandControlMode', 1), arm(8), dsp(4)] });

/** Shown and edited in the picker of the RCR mode. */
const percentage = (code: string, address: number, title: string) =>
  num(code, address, title, '%', range('[0, 100]', ': 0-100', '[0, 100]'), { type: '' });

/** Power to and from the grid, and the inputs that control it. */
export const powerSettings: SettingDefinition[] = [
  toggle('compensate', 50007, 'AIMode.importLimit', { prejudgement: importLimitOf }),
  num('powerFromGrid', 50009, 'AIMode.powerFromGrid', 'kW', importPower, {
    prejudgement: (context) => [is('compensate', 1), ...importLimitOf(context)],
    extraDesc: { route: '/screens/paramsController/IntelligentMode/PowerGridExplain' },
    settingValueRule: importLimitRules,
  }),
  pick('antiRefluxMode', 25123, 'directConnection.powerControl.exportLimitMode', exportLimitModes, {
    prejudgement: antiRefluxModeShown,
    stepVersionCheck: false,
  }),
  pick('antiRefluxSelect', 25124, 'directConnection.antiReflux.device', getAntiRefluxOptionList, { prejudgement: antiRefluxSelectShown }),
  pick('thirdPowerMonitorSelect', 25125, 'ac.3rdparty.meter', getThirdPowerMonitorOptionList, {
    prejudgement: thirdPowerMonitorSelectShown,
  }),
  toggle('antiRefluxState', 25100, 'directConnection.index.exportLimit', { prejudgement: [notSlave] }),
  num('upPowerPct', 25103, exportLimitTitle, exportLimitUnit, dealUpPowerPctRange, {
    extraDesc: 'PowerToGrid.Tips',
    prejudgement: [is('antiRefluxState', 1), notSlave, holdsExportLimitAsShare],
    settingValueRule: exportLimitRules,
    conversion: shareOfPower,
  }),
  num('upPowerPct2', 25101, 'inverter.upPowerPct', 'kW', dealUpPowerPctRange, {
    extraDesc: 'PowerToGrid.Tips',
    prejudgement: [is('antiRefluxState', 1), notSlave, holdsExportLimitInWatts],
    settingValueRule: exportLimitRules,
  }),
  pick('controlModel', 25016, 'directConnection.powerControl.exportControl', exportControls, {
    extraDesc: 'directConnection.powerControl.exportControlDesc',
    prejudgement: [notSlave, is('antiRefluxState', 1)],
  }),
  // No firmware tells it yet.
  pick(
    'antiRefluxStateModel',
    null,
    'directConnection.powerControl.exportLimitMode',
    choices(
      [1, 'directConnection.powerControl.single', 'directConnection.powerControl.singleDesc'],
      [2, 'directConnection.powerControl.total', 'directConnection.powerControl.totalDesc'],
    ),
    { prejudgement: [is('antiRefluxState', 1), isGridInverter, is('phase', 3)] },
  ),
  num(
    'ctRate',
    25010,
    'directConnection.index.CTratio',
    ':1',
    ({ sn }) => between(1, ['43', '44'].includes(seriesOf(sn)) ? 10000 : 6000, 0, { blank: false }),
    { prejudgement: ctRateShown },
  ),
  pick('MaxOutputPower', 25015, 'directConnection.powerControl.maxOutputPower', getMaxOutputPowerList, {
    extraDesc: 'directConnection.powerControl.maxOutputPowerDesc',
  }),
  num('maxACPower', 25011, 'directConnection.powerControl.maxACPower', 'kW', maxACPower, { prejudgement: maxACPowerShown }),
  pick('DemandControlMode', 50022, 'directConnection.demandControlMode', demandControlModes, {
    prejudgement: bySeries({ 30: [arm(8), dsp(4)] }),
  }),
  num(
    'GridChargingSettings',
    50018,
    'directConnection.gridChargingSettings',
    'kW',
    (context) => between(0, getStandardPower(context) ?? ratedPowerOf(context) ?? 10, 1),
    { extraDesc: 'directConnection.gridChargingSettings.tip', prejudgement: demandControlled },
  ),
  num('MaxPeakPower', 50016, 'directConnection.maxPeakPower', 'kW', peakPower, {
    extraDesc: 'directConnection.maxPeakPower.tip',
    prejudgement: demandControlled,
  }),
  num('BackupPowerSOC', 50017, 'directConnection.backupPowerSOC', '%', range('[10.0, 100.0]'), {
    extraDesc: 'directConnection.backupPowerSOC.tip',
    prejudgement: demandControlled,
  }),
  pick('DIPortSetting', 21029, 'DIPortSetting', digitalInputUses),
  toggle('Switch_14a', 21400, 'Switch_14a', { extraDesc: 'swicth14aTips', prejudgement: switch14aShown, stepVersionCheck: false }),
  pick('RCRMode', 21410, 'RCRMode', relayLogics, {
    type: 'RCRMode_picker',
    prejudgement: RCRModeShown,
    stepVersionCheck: false,
  }),
  percentage('RCRPercentDefault', 21411, 'diesel.defalut'),
  ...['K1', 'K2', 'K3', 'K4'].map((contact, index) => percentage(`RCRPercent${contact}`, 21412 + index, contact)),
];
