import { brandCodeOf, seriesOf } from '../../identity/snLayout';
import { dashedOnSite, ENABLED, num, ON_OFF, pick, toggle } from '../builders';
import { getEmergencyStopList } from '../deviceOptions';
import { deviceRoles, displayLanguages, fallbackModes, phaseSequences } from '../optionSets';
import { range } from '../range';
import { since } from '../rules/bySeries';
import { arm, is, never, type PrejudgementRule } from '../rules/conditions';
import {
  emergencyStopShown,
  gridPhaseSequenceShown,
  inverterLanguageShown,
  isStorage,
  MPPTConnectionShown,
  MPPTScanningShown,
  offGridAddressShown,
  offGridNumberShown,
} from '../shownWhen';
import type { SettingContext, SettingDefinition } from '../types';

function quickSwitchShown(context: SettingContext): readonly PrejudgementRule[] {
  if (!['30', '31'].includes(seriesOf(context.sn))) return [isStorage];
  return brandCodeOf(context.sn) === 'BA' ? never : [isStorage, arm('1.22')];
}

/** Ride-through at low grid voltage, and the features that an installer sets once. */
export const featureSettings: SettingDefinition[] = [
  toggle('LowThroughEnable', 28085, 'LowThroughEnable', { prejudgement: since('1.18') }),
  num('LowThroughEntryVoltage', 28073, 'LowThroughEntryVoltage', 'V', '[11.5, 230]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('LowThroughVoltage1', 28075, 'LowThroughVoltage1', 'V', '[11.5, 207]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('ProtectionTimeForLowThroughVoltage1', 28080, 'ProtectionTimeForLowThroughVoltage1', 'ms', '[0, 31000]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('LowThroughVoltage2', 28076, 'LowThroughVoltage2', 'V', '[11.5, 207]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('ProtectionTimeForLowThroughVoltage2', 28081, 'ProtectionTimeForLowThroughVoltage2', 'ms', '[0, 31000]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('LowThroughVoltage3', 28077, 'LowThroughVoltage3', 'V', '[11.5, 207]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('ProtectionTimeForLowThroughVoltage3', 28082, 'ProtectionTimeForLowThroughVoltage3', 'ms', '[0, 31000]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('LowThroughVoltage4', 28078, 'LowThroughVoltage4', 'V', '[11.5, 207]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('ProtectionTimeForLowThroughVoltage4', 28083, 'ProtectionTimeForLowThroughVoltage4', 'ms', '[0, 31000]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('LowThroughVoltage5', 28079, 'LowThroughVoltage5', 'V', '[11.5, 207]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  num('ProtectionTimeForLowThroughVoltage5', 28084, 'ProtectionTimeForLowThroughVoltage5', 'ms', '[0, 31000]', {
    prejudgement: since('1.18', is('LowThroughEnable', 1)),
  }),
  pick('inverterLanguage', 20011, 'directConnection.inverterRoleSetting.inverterLanguage', displayLanguages, {
    prejudgement: inverterLanguageShown,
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
    prejudgement: offGridNumberShown,
    stepVersionCheck: false,
  }),
  num('OffGridParallelAddress', 50014, 'directConnection.inverterRoleSetting.OffGridParallelAddress', '', '[1, 9]', {
    prejudgement: offGridAddressShown,
    stepVersionCheck: false,
  }),
  toggle('MPPTConnection', 25014, 'directConnection.inverterRoleSetting.MPPTConnection', {
    options: ENABLED,
    prejudgement: MPPTConnectionShown,
  }),
  toggle('MPPTScanning', 25020, 'directConnection.inverterRoleSetting.MPPTScanning1', {
    options: [],
    prejudgement: MPPTScanningShown,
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
    prejudgement: gridPhaseSequenceShown,
    stepVersionCheck: false,
  }),
];
