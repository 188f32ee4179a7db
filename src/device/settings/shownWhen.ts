import { isStorageInverter } from '../identity/deviceTypes';
import { InverterTypeEnum } from '../identity/snParse';
import { BATTERY_MODE } from './features';
import { bySeries, ofSeries } from './rules/bySeries';
import { arm, dsp, is, isNot, never, type PrejudgementRule, series, sn } from './rules/conditions';
import { judgeBySnEquation, MPPTConnectionRule1, MPPTConnectionRule2, U7PKPlus } from './rules/judge';
import { withMinimumVersion } from './rules/versions';
import type { SettingContext } from './types';

// When a setting is shown: the conditions that recur in the rows, and those that take more than a line there.

type Conditions = readonly PrejudgementRule[];

export const isStorage = is('deviceType', InverterTypeEnum.STORAGE_INVERTER);
export const isGridInverter = is('deviceType', InverterTypeEnum.GRID_INVERTER);
export const notSlave = isNot('deviceRole', 1);
export const hasBattery = isNot('batteryMode', BATTERY_MODE.NO_BATTERY);
export const hasBattery2 = isNot('batteryMode2', BATTERY_MODE.NO_BATTERY);

const delaysOutput = is('outputDelay', 1);
export const outputDelayTimeShown = bySeries({
  '30 31 42 43 44 46': [delaysOutput],
  32: [arm(6), dsp(5), delaysOutput],
  40: [arm(4), dsp(1), delaysOutput],
  41: [arm(4), dsp(2), delaysOutput],
});

export const modbusAddressShown = bySeries({ '43 44': [] }, [sn(U7PKPlus)]);

const importLimitOfMaster: Record<string, Conditions> = { 32: [arm(5), dsp(5)], '40 41 42 43 44 46': [] };
const importLimitOfSingle: Record<string, Conditions> = {
  32: [arm('3.15'), dsp('2.79')],
  30: [arm('3.15'), dsp('2.36')],
  31: [arm('3.15'), dsp('2.0')],
  '40 41 42 43 44 46': [],
};
/** A slave has no import limit. */
export function importLimitShown(deviceRole: unknown, sn: string): Conditions {
  const byRole: Record<string, Record<string, Conditions>> = { 0: importLimitOfSingle, 2: importLimitOfMaster };
  return ofSeries(byRole[String(deviceRole)] ?? {}, sn) ?? never;
}

/** These series hold the export limit in W, all others as a share of the rated power. */
const inWatts = ['40', '41', '42', '43', '44', '45', '46'];
export const holdsExportLimitInWatts = series(...inWatts);
export const holdsExportLimitAsShare = sn(`[12,13] ∉ ['${inWatts.join("','")}']`);

export const antiRefluxModeShown = bySeries({
  30: [arm('8.08'), dsp('4.00'), notSlave],
  31: [arm('8.08'), dsp('2.20'), notSlave],
  40: [arm('8.20'), dsp('2.20'), notSlave],
  42: [arm('8.20'), notSlave],
  '43 44': [arm('8.20'), dsp('1.10'), notSlave],
});
export const antiRefluxSelectShown = bySeries({ '40 42 43 44 46': [arm(8), notSlave], '30 31 32': [arm(9), notSlave] });
export const thirdPowerMonitorSelectShown = bySeries({
  '30 31 32': [arm(9), is('antiRefluxSelect', 3), notSlave],
  '40 42 43 44 46': [arm(8), is('antiRefluxSelect', 1), notSlave],
});

const ctOfStorage = [isStorage, notSlave, is('antiRefluxSelect', 1)];
export const ctRateShown = bySeries({ '42 43 44 46': ctOfStorage, 40: [...ctOfStorage, is('phase', 1)] }, [isGridInverter, is('phase', 1)]);

export const maxACPowerShown = withMinimumVersion('maxACPower', series('30', '31', '32', '40', '41', '43', '44'), is('MaxOutputPower', 3));
export const forceChargeCurrentShown = withMinimumVersion(
  'BatteryForceChargeMaxCurrent',
  series('30', '32', '40', '41', '42', '43', '46', '44'),
  hasBattery,
);

export const switch14aShown = withMinimumVersion('Switch_14a', isStorage, series('30', '32', '41', '42', '46', '44'));
export const RCRModeShown = withMinimumVersion('RCRMode', is('DIPortSetting', 2), isStorage);
export const genPortFuncConfigShown = withMinimumVersion('genPortFuncConfig', series('41'));

const inParallelOffGrid = series('32', '40', '41', '42', '43', '46', '44');
export const offGridNumberShown = withMinimumVersion('OffGridParallelNumber', inParallelOffGrid, is('deviceRole', 2));
export const offGridAddressShown = withMinimumVersion('OffGridParallelAddress', inParallelOffGrid, is('deviceRole', 1));

/** Machines with more than one MPPT route. */
export function MPPTConnectionShown(context: SettingContext): Conditions {
  if (isStorageInverter(context.sn)) {
    return [sn("[12, 13, 15] ∉ ['318', '319', '010', '013', '015','42A','42B','42C','42D','42E','460']")];
  }
  return [MPPTConnectionRule1, MPPTConnectionRule2].some((rule) => judgeBySnEquation(context.sn, rule)) ? [] : never;
}
export const MPPTScanningShown = bySeries({ 42: [sn("[15] ∈ ['0', '1', '2', '3', '4']")], '43 44': [] }, [
  arm(5),
  dsp('0.53'),
  series('30'),
]);

export const inverterLanguageShown = withMinimumVersion('inverterLanguage', isStorage);
export const gridPhaseSequenceShown = withMinimumVersion('GridPhaseSequence', series('30', '32', '41', '42', '43', '46', '44'));

const emergencyStopBySeries = bySeries({
  '40 41 42 20 43 46 44': [],
  '30 31 32': [arm('1.15')],
  '01 02 03 04 12': [arm('0.1')],
});
export const emergencyStopShown = (context: SettingContext) =>
  judgeBySnEquation(context.sn, U7PKPlus) ? [] : emergencyStopBySeries(context);
