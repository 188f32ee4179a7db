import { isStorageInverter } from '../../identity/deviceTypes';
import { brandCodeOf, seriesOf } from '../../identity/snLayout';
import { dashedOnSite, ENABLED, num, ON_OFF, pick, toggle } from '../builders';
import { getEmergencyStopList } from '../deviceOptions';
import { deviceRoles, displayLanguages, fallbackModes, phaseSequences } from '../optionSets';
import { range } from '../range';
import { bySeries, since } from '../rules/bySeries';
import { arm, dsp, is, never, type PrejudgementRule, series, sn } from '../rules/conditions';
import { judgeBySnEquation, MPPTConnectionRule1, MPPTConnectionRule2, U7PKPlus } from '../rules/judge';
import { withMinimumVersion } from '../rules/versions';
import { isStorage } from '../shownWhen';
import type { SettingContext, SettingDefinition } from '../types';

function quickSwitchShown(context: SettingContext): readonly PrejudgementRule[] {
  if (!['30', '31'].includes(seriesOf(context.sn))) return [isStorage];
  return brandCodeOf(context.sn) === 'BA' ? never : [isStorage, arm('1.22')];
}

/** Machines with more than one MPPT route. */
function MPPTConnectionShown(context: SettingContext): readonly PrejudgementRule[] {
  if (isStorageInverter(context.sn)) {
    return [sn("[12, 13, 15] ∉ ['318', '319', '010', '013', '015','42A','42B','42C','42D','42E','460']")];
  }
  return [MPPTConnectionRule1, MPPTConnectionRule2].some((rule) => judgeBySnEquation(context.sn, rule)) ? [] : never;
}

const emergencyStopBySeries = bySeries({
  '40 41 42 20 43 46 44': [],
  '30 31 32': [arm('1.15')],
  '01 02 03 04 12': [arm('0.1')],
});
const emergencyStopShown = (context: SettingContext) => (judgeBySnEquation(context.sn, U7PKPlus) ? [] : emergencyStopBySeries(context));

const inParallelOffGrid = series('32', '40', '41', '42', '43', '46', '44');
const atLowVoltage = { prejudgement: since('1.18', is('LowThroughEnable', 1)) };

/** Ride-through at low grid voltage, and the features that an installer sets once. */
export const featureSettings: SettingDefinition[] = [
  toggle('LowThroughEnable', 28085, 'LowThroughEnable', { prejudgement: since('1.18') }),
  num('LowThroughEntryVoltage', 28073, 'LowThroughEntryVoltage', 'V', '[11.5, 230]', atLowVoltage),
  num('LowThroughVoltage1', 28075, 'LowThroughVoltage1', 'V', '[11.5, 207]', atLowVoltage),
  num('ProtectionTimeForLowThroughVoltage1', 28080, 'ProtectionTimeForLowThroughVoltage1', 'ms', '[0, 31000]', atLowVoltage),
  num('LowThroughVoltage2', 28076, 'LowThroughVoltage2', 'V', '[11.5, 207]', atLowVoltage),
  num('ProtectionTimeForLowThroughVoltage2', 28081, 'ProtectionTimeForLowThroughVoltage2', 'ms', '[0, 31000]', atLowVoltage),
  num('LowThroughVoltage3', 28077, 'LowThroughVoltage3', 'V', '[11.5, 207]', atLowVoltage),
  num('ProtectionTimeForLowThroughVoltage3', 28082, 'ProtectionTimeForLowThroughVoltage3', 'ms', '[0, 31000]', atLowVoltage),
  num('LowThroughVoltage4', 28078, 'LowThroughVoltage4', 'V', '[11.5, 207]', atLowVoltage),
  num('ProtectionTimeForLowThroughVoltage4', 28083, 'ProtectionTimeForLowThroughVoltage4', 'ms', '[0, 31000]', atLowVoltage),
  num('LowThroughVoltage5', 28079, 'LowThroughVoltage5', 'V', '[11.5, 207]', atLowVoltage),
  num('ProtectionTimeForLowThroughVoltage5', 28084, 'ProtectionTimeForLowThroughVoltage5', 'ms', '[0, 31000]', atLowVoltage),
  pick('inverterLanguage', 20011, 'directConnection.inverterRoleSetting.inverterLanguage', displayLanguages, {
    prejudgement: withMinimumVersion('inverterLanguage', isStorage),
  }),
  pick('deviceRole', 50010, 'directConnection.inverterRoleSetting.deviceRole', deviceRoles, { prejudgement: [isStorage] }),
  toggle('commsWatchDog', 20085, 'directConnection.commsWatchDog'),
  num('commsWatchDogDelay', 20154, 'CommsWatchDog.Delay', 's', range('[0.01, 600.00]', ': [0.01, 600]'), {
    prejudgement: [is('commsWatchDog', 1)],
    stepVersionCheck: false,
  }),
  pick('EMSFallbackMode', 20084, 'directConnection.EMSFallbackMode', fallbackModes, { prejudgement: [is('commsWatchDog', 1)] }),
  toggle('allowSwitch', 50001, 'directConnection.inverterRoleSetting.allowGridSwitch', { prejudgement: [isStorage] }),
  num('OffGridParallelNumber', 50013, 'directConnection.inverterRoleSetting.OffGridParallelNumber', '', '[2, 10]', {
    prejudgement: withMinimumVersion('OffGridParallelNumber', inParallelOffGrid, is('deviceRole', 2)),
    stepVersionCheck: false,
  }),
  num('OffGridParallelAddress', 50014, 'directConnection.inverterRoleSetting.OffGridParallelAddress', '', '[1, 9]', {
    prejudgement: withMinimumVersion('OffGridParallelAddress', inParallelOffGrid, is('deviceRole', 1)),
    stepVersionCheck: false,
  }),
  toggle('MPPTConnection', 25014, 'directConnection.inverterRoleSetting.MPPTConnection', {
    options: ENABLED,
    prejudgement: MPPTConnectionShown,
  }),
  toggle('MPPTScanning', 25020, 'directConnection.inverterRoleSetting.MPPTScanning1', {
    options: [],
    prejudgement: bySeries({ 42: [sn("[15] ∈ ['0', '1', '2', '3', '4']")], '43 44': [] }, [arm(5), dsp('0.53'), series('30')]),
    onSite: { options: ON_OFF },
  }),
  toggle('connectionUnbalanceOut', 50006, 'directConnection.index.OnGridUnbalancedOutput', {
    options: ENABLED,
    prejudgement: [isStorage, is('phase', 3)],
  }),
  dashedOnSite(num('delay', 50003, 'directConnection.inverterRoleSetting.delay', 's', '[20, 1200]', { prejudgement: [isStorage] })),
  num('OffGridVoltageSet', 50004, 'directConnection.inverterRoleSetting.OffGridVoltageSet', 'V', '[195.5, 264.5]', {
    prejudgement: [isStorage],
  }),
  toggle('quickSwitch', 50011, 'directConnection.inverterRoleSetting.quickSwitch', {
    extraDesc: 'quickSwitch.extraDesc',
    prejudgement: quickSwitchShown,
    onSite: { extraDesc: undefined, prejudgement: [isStorage] },
  }),
  pick('EmergencyStop', 21028, 'EmergencyStop', getEmergencyStopList, { prejudgement: emergencyStopShown }),
  pick('GridPhaseSequence', 25023, 'GridPhaseSequence', phaseSequences, {
    extraDesc: 'GridPhaseSequenceTips',
    prejudgement: withMinimumVersion('GridPhaseSequence', series('30', '32', '41', '42', '43', '46', '44')),
    stepVersionCheck: false,
  }),
];
