import { choices, num, pick, toggle } from '../builders';
import { referencePowers } from '../optionSets';
import { since } from '../rules/bySeries';
import { is, keyVersion, series } from '../rules/conditions';
import type { SettingDefinition } from '../types';

const enabled = is('OverFrequencyLoadReductionEnableForFP', 1);
const overFrequency = since('1.18', enabled);
const overFrequencyNew = [series('41', '42', '43', '46', '44'), keyVersion('firmwareVersion', 'bit_8 >= 6'), enabled];
const underFrequency = [is('UnderfrequencyFPCurveSwitch', 1)];

/** The values are the bits 1 and 2 of the register in place. */
const referencePower = choices(
  [0, 'directConnection.reactivePowerControl.Pm'],
  [2, 'directConnection.reactivePowerControl.pr'],
  [4, 'directConnection.reactivePowerControl.Pmax'],
);
const recoveryType = choices([1, 'directConnection.directRecoveryMode1'], [0, 'directConnection.RestoreRecovery']);

/** Active power by grid frequency. */
export const frequencyPowerSettings: SettingDefinition[] = [
  toggle('OverFrequencyLoadReductionEnableForFP', 28061, 'OverFrequencyLoadReductionEnableForFP', { prejudgement: since('1.18') }),
  num('OverFrequencyLoadReductionStartFrequencyForFP', 28063, 'OverFrequencyLoadReductionStartFrequencyForFP', 'Hz', '[50.00, 65.00]', {
    prejudgement: overFrequency,
  }),
  num(
    'OverFrequencyLoadReductionStartFrequencyPowerForFP',
    28064,
    'OverFrequencyLoadReductionStartFrequencyPowerForFP',
    '%',
    '[0.0, 100.0]',
    { prejudgement: overFrequency },
  ),
  num('OverFrequencyLoadReductionEndFrequencyForFP', 28065, 'OverFrequencyLoadReductionEndFrequencyForFP', 'Hz', '[50.00, 65.00]', {
    prejudgement: overFrequency,
  }),
  num('OverFrequencyLoadReductionEndFrequencyPowerForFP', 28066, 'OverFrequencyLoadReductionEndFrequencyPowerForFP', '%', '[0.0, 100.0]', {
    prejudgement: overFrequency,
  }),
  num('OvershootSlope', null, 'OvershootSlope', '%/Hz', undefined, { prejudgement: overFrequency, showOnly: true }),
  num('OverfrequencySagging', 28113, 'OverfrequencySagging', '%', undefined, { prejudgement: overFrequency, showOnly: true }),
  num(
    'RecoveryPowerFrequencyThresholdForFPOverFrequencyLoadReduction',
    28067,
    'RecoveryPowerFrequencyThresholdForFPOverFrequencyLoadReduction',
    'Hz',
    '[50.00, 65.00]',
    { prejudgement: overFrequency },
  ),
  num(
    'PowerRecoveryWaitingTimeForFPOverFrequencyLoadReduction',
    28068,
    'PowerRecoveryWaitingTimeForFPOverFrequencyLoadReduction',
    's',
    '[0, 600]',
    { prejudgement: overFrequency },
  ),
  num(
    'PowerRecoverySlowLoadRateForFPOverFrequencyLoadReduction',
    28070,
    'PowerRecoverySlowLoadRateForFPOverFrequencyLoadReduction',
    '%/min',
    '[0.0, 100.0]',
    { prejudgement: overFrequency },
  ),
  pick('OverfrequencyEnteringReferencePower', 28062, 'directConnection.OverfrequencyEnteringReferencePower', referencePower, {
    prejudgement: overFrequencyNew,
  }),
  num('OverfrequencyResponseDelayTime', 28114, 'directConnection.OverfrequencyResponseDelayTime', 's', '[0, 5]', {
    prejudgement: overFrequencyNew,
  }),
  pick('OverfrequencyRecoveryType', 28062, 'directConnection.OverfrequencyRecoveryType', recoveryType, { prejudgement: overFrequencyNew }),
  pick('PowerRecoveryWaitingTimeForFPPower', 28069, 'directConnection.PowerRecoveryWaitingTimeForFPPower', referencePowers, {
    prejudgement: overFrequencyNew,
  }),
  toggle('UnderfrequencyFPCurveSwitch', 28137, 'directConnection.UnderfrequencyFPCurveSwitch'),
  pick('UnderfrequencyInputreferencePower', 28138, 'directConnection.UnderfrequencyInputreferencePower', referencePower, {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyStartingFrequency', 28139, 'directConnection.UnderfrequencyStartingFrequency', 'Hz', '[45.00, 60.00]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyStartingPower', 28140, 'directConnection.UnderfrequencyStartingPower', '%', '[-100.0, 100.0]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyMidpointFrequency', 28141, 'directConnection.UnderfrequencyMidpointFrequency', 'Hz', '[45.00, 60.00]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyMidpointPower', 28142, 'directConnection.UnderfrequencyMidpointPower', '%', '[-100.0, 100.0]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyEndpointFrequency', 28143, 'directConnection.UnderfrequencyEndpointFrequency', 'Hz', '[45.00, 60.00]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyEndpointPower', 28144, 'directConnection.UnderfrequencyEndpointPower', '%', '[-100.0, 100.0]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencySlope1', null, 'directConnection.UnderfrequencySlope1', '%/Hz', undefined, {
    prejudgement: underFrequency,
    showOnly: true,
  }),
  num('UnderfrequencyDroop1', 28145, 'directConnection.UnderfrequencyDroop1', '%', undefined, {
    prejudgement: underFrequency,
    showOnly: true,
  }),
  num('UnderfrequencySlope2', null, 'directConnection.UnderfrequencySlope2', '%/Hz', undefined, {
    prejudgement: underFrequency,
    showOnly: true,
  }),
  num('UnderfrequencyDroop2', 28146, 'directConnection.UnderfrequencyDroop2', '%', undefined, {
    prejudgement: underFrequency,
    showOnly: true,
  }),
  toggle('SlowlyRestoreSwitch', 28147, 'SlowlyRestoreSwitch', { prejudgement: underFrequency }),
  pick('UnderfrequencyRecoveryType', 28148, 'directConnection.UnderfrequencyRecoveryType', recoveryType, { prejudgement: underFrequency }),
  num('UnderfrequencyRecoveryPointFrequency', 28149, 'directConnection.UnderfrequencyRecoveryPointFrequency', 'Hz', '[45.00, 60.00]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyRecoveryWaitingTime', 28150, 'directConnection.UnderfrequencyRecoveryWaitingTime', 's', '[0, 600]', {
    prejudgement: underFrequency,
  }),
  pick('SlowRecoveryOfPowerUnderFrequency', 28151, 'directConnection.SlowRecoveryOfPowerUnderFrequency', referencePowers, {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyPowerRecoveryRate', 28152, 'directConnection.UnderfrequencyPowerRecoveryRate', '%/min', '[0.0, 100.0]', {
    prejudgement: underFrequency,
  }),
  num('UnderfrequencyResponseDelayTime', 28153, 'directConnection.OverfrequencyResponseDelayTime', 's', '[0, 5]', {
    prejudgement: underFrequency,
  }),
];
