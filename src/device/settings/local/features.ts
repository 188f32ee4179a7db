import { ENABLED, num, pick, toggle } from '../builders';
import { getEmergencyStopList } from '../deviceOptions';
import { deviceRoles, digitalOutputUses, displayLanguages, fallbackModes, generatorPortUses, phaseSequences } from '../optionSets';
import { range } from '../range';
import { is } from '../rules/conditions';
import {
  emergencyStopShown,
  genPortFuncConfigShown,
  gridPhaseSequenceShown,
  inverterLanguageShown,
  isStorage,
  MPPTConnectionShown,
  MPPTScanningShown,
  offGridAddressShown,
  offGridNumberShown,
} from '../shownWhen';
import type { SettingDefinition } from '../types';

/** Features that an installer sets once. */
export const featureSettings: SettingDefinition[] = [
  pick('inverterLanguage', 20011, 'directConnection.inverterRoleSetting.inverterLanguage', displayLanguages, {
    prejudgement: inverterLanguageShown,
  }),
  pick('deviceRole', 50010, 'directConnection.inverterRoleSetting.deviceRole', deviceRoles, { prejudgement: [isStorage] }),
  toggle('commsWatchDog', 20085, 'directConnection.commsWatchDog'),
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
  toggle('MPPTScanning', 25020, 'directConnection.inverterRoleSetting.MPPTScanning1', { prejudgement: MPPTScanningShown }),
  toggle('connectionUnbalanceOut', 50006, 'directConnection.index.OnGridUnbalancedOutput', {
    options: ENABLED,
    prejudgement: [isStorage, is('phase', 3)],
  }),
  num('delay', 50003, 'directConnection.inverterRoleSetting.delay', 's', range('[20, 1200]', ': 20-1200'), {
    prejudgement: [isStorage],
  }),
  num('OffGridVoltageSet', 50004, 'directConnection.inverterRoleSetting.OffGridVoltageSet', 'V', '[195.5, 264.5]', {
    prejudgement: [isStorage],
  }),
  toggle('quickSwitch', 50011, 'directConnection.inverterRoleSetting.quickSwitch', { prejudgement: [isStorage] }),
  pick('EmergencyStop', 21028, 'EmergencyStop', getEmergencyStopList, { prejudgement: emergencyStopShown }),
  pick('GridPhaseSequence', 25023, 'GridPhaseSequence', phaseSequences, {
    extraDesc: 'GridPhaseSequenceTips',
    prejudgement: gridPhaseSequenceShown,
    stepVersionCheck: false,
  }),
  pick('Do1Value', 21034, 'device.DOPort1.func', digitalOutputUses, { disabled: () => true }),
  pick('Do2Value', 21035, 'device.DOPort2.func', digitalOutputUses, { disabled: () => true }),
  pick(
    'genPortFuncConfig',
    25034,
    ({ category }) => (category === 'dieselParams' ? 'gen.inverterPortFuncDefine' : 'gen.portFuncDefine'),
    generatorPortUses,
    { extraDesc: 'gen.portFuncDefine.tip', prejudgement: genPortFuncConfigShown, stepVersionCheck: false },
  ),
];
