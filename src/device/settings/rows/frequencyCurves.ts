import { choices, num, pick, toggle } from '../builders';
import { referencePowers } from '../optionSets';
import { is, type PrejudgementRule } from '../rules/conditions';
import type { SettingDefinition, SettingOption } from '../types';

const recoveryTypes = choices([0, 'gridParamsV2.activePowerCurve.recoveryAtRecoveryPoint'], [1, 'directConnection.directRecovery']);

/** What the curves at too high and at too low frequency call their settings, and how far their frequencies reach. */
const FREQUENCY_CURVES = {
  Over: {
    frequencies: '[50.00, 65.00]',
    FpCurveSwitch: 'OverFrequencyLoadReductionEnableForFP',
    EnterRefPower: 'directConnection.OverfrequencyEnteringReferencePower',
    StartFrequency: 'OverFrequencyLoadReductionStartFrequencyForFP',
    StartPower: 'OverFrequencyLoadReductionStartFrequencyPowerForFP',
    Droop1: 'gridParamsV2.activePowerCurve.overfrequencyDroop1',
    MidPointFrequency: 'gridParamsV2.activePowerCurve.overfrequencyMiddlePointFrequency',
    MidPointPower: 'gridParamsV2.activePowerCurve.overfrequencyMiddlePointPower',
    Droop2: 'gridParamsV2.activePowerCurve.overfrequencyDroop2',
    EndFrequency: 'OverFrequencyLoadReductionEndFrequencyForFP',
    EndPower: 'OverFrequencyLoadReductionEndFrequencyPowerForFP',
    Slope1: 'gridParamsV2.activePowerCurve.overfrequencySlope1',
    Slope2: 'gridParamsV2.activePowerCurve.overfrequencySlope2',
    TotalSlope: 'gridParamsV2.activePowerCurve.overfrequencyTotalSlope',
    RecoveryType: 'directConnection.OverfrequencyRecoveryType',
    RecoveryFrequency: 'RecoveryPowerFrequencyThresholdForFPOverFrequencyLoadReduction',
    RecoveryWaitingTime: 'PowerRecoveryWaitingTimeForFPOverFrequencyLoadReduction',
    SlowRecoveryRefPower: 'directConnection.PowerRecoveryWaitingTimeForFPPower',
    PowerRecoveryRateSwitch: 'gridParamsV2.activePowerCurve.overfrequencyPowerRecoveryRateSwitch',
    PowerRecoveryRate: 'PowerRecoverySlowLoadRateForFPOverFrequencyLoadReduction',
    Mode: 'gridParamsV2.activePowerCurve.overfrequencyMode',
  },
  Under: {
    frequencies: '[45.00, 60.00]',
    FpCurveSwitch: 'directConnection.UnderfrequencyFPCurveSwitch',
    EnterRefPower: 'directConnection.UnderfrequencyInputreferencePower',
    StartFrequency: 'directConnection.UnderfrequencyStartingFrequency',
    StartPower: 'directConnection.UnderfrequencyStartingPower',
    Droop1: 'directConnection.UnderfrequencyDroop1',
    MidPointFrequency: 'directConnection.UnderfrequencyMidpointFrequency',
    MidPointPower: 'directConnection.UnderfrequencyMidpointPower',
    Droop2: 'directConnection.UnderfrequencyDroop2',
    EndFrequency: 'directConnection.UnderfrequencyEndpointFrequency',
    EndPower: 'directConnection.UnderfrequencyEndpointPower',
    Slope1: 'directConnection.UnderfrequencySlope1',
    Slope2: 'directConnection.UnderfrequencySlope2',
    TotalSlope: 'gridParamsV2.activePowerCurve.underfrequencyTotalSlope',
    RecoveryType: 'directConnection.UnderfrequencyRecoveryType',
    RecoveryFrequency: 'directConnection.UnderfrequencyRecoveryPointFrequency',
    RecoveryWaitingTime: 'directConnection.UnderfrequencyRecoveryWaitingTime',
    SlowRecoveryRefPower: 'directConnection.SlowRecoveryOfPowerUnderFrequency',
    PowerRecoveryRateSwitch: 'gridParamsV2.activePowerCurve.underfrequencyPowerRecoveryRateSwitch',
    PowerRecoveryRate: 'directConnection.UnderfrequencyPowerRecoveryRate',
    Mode: 'gridParamsV2.activePowerCurve.underfrequencyMode',
  },
} as const;

/** How a curve is given: by one droop, by the power at its ends, or by a droop on each side of a middle point. */
const MODE = { droop: 0, power: 1, twoDroops: 2 };

/**
 * One curve of power by frequency. All have the same settings in 17 registers from the one of their mode on;
 * `shown` are on the page, the others steer it or serve the slopes.
 */
export function frequencyCurve(kind: 'Over' | 'Under', device: 'AC' | 'Battery', firstRegister: number) {
  const { frequencies, ...titles } = FREQUENCY_CURVES[kind];
  type Name = keyof typeof titles;
  const suffix = device === 'AC' ? '2' : 'Battery2';
  const code = (name: Name) => {
    if (name.includes('Slope')) return `${kind}frequency${name}${device}2`;
    return `${kind}frequency${name}${device === 'AC' && name.startsWith('Droop') ? '_' : ''}${suffix}`;
  };
  const whileOn = (...conditions: PrejudgementRule[]) => ({ prejudgement: [is(code('FpCurveSwitch'), 1), ...conditions] });
  const inMode = (mode: number, ...others: number[]) => whileOn(is(code('Mode'), mode, ...others));
  const number = (name: Name, offset: number, unit: string, range: string, more?: Partial<SettingDefinition>) =>
    num(code(name), firstRegister + offset, titles[name], unit, range, more);
  const option = (name: Name, offset: number, options: readonly SettingOption[]) =>
    pick(code(name), firstRegister + offset, titles[name], options, whileOn());
  const slope = (name: Name, more: Partial<SettingDefinition>): SettingDefinition => ({
    ...num(code(name), null, titles[name], '%Pn/Hz', undefined, more),
    showOnly: true,
  });
  const rateTip = 'gridParamsV2.activePowerCurve.overfrequencyPowerRecoveryRateSwitch.disabledDescription';
  return {
    shown: [
      toggle(code('FpCurveSwitch'), firstRegister + 1, titles.FpCurveSwitch),
      option('EnterRefPower', 2, referencePowers),
      number('StartFrequency', 3, 'Hz', frequencies, whileOn()),
      number('StartPower', 4, '%Pn', '[0.0, 100.0]', inMode(MODE.power)),
      number('Droop1', 5, 'Hz/%Pn', '[2.0, 20.0]', inMode(MODE.droop, MODE.twoDroops)),
      number('MidPointFrequency', 6, 'Hz', frequencies, inMode(MODE.twoDroops)),
      number('Droop2', 7, 'Hz/%Pn', '[2.0, 20.0]', inMode(MODE.twoDroops)),
      number('EndFrequency', 8, 'Hz', frequencies, whileOn()),
      number('EndPower', 9, '%Pn', '[-100.0, 100.0]', inMode(MODE.power)),
      slope('Slope1', inMode(MODE.twoDroops)),
      slope('Slope2', inMode(MODE.twoDroops)),
      slope('TotalSlope', inMode(MODE.droop, MODE.power)),
      option('RecoveryType', 10, recoveryTypes),
      number('RecoveryFrequency', 11, 'Hz', frequencies, whileOn()),
      number('RecoveryWaitingTime', 12, 's', '[0, 600]', whileOn()),
      option('SlowRecoveryRefPower', 13, referencePowers),
      toggle(code('PowerRecoveryRateSwitch'), firstRegister + 14, titles.PowerRecoveryRateSwitch, {
        ...whileOn(),
        extraDesc: kind === 'Over' ? rateTip : undefined,
      }),
      number('PowerRecoveryRate', 15, '%Pn/min', '[0.0, 100.0]', whileOn(is(code('PowerRecoveryRateSwitch'), 1))),
    ],
    hidden: [
      num(code('Mode'), firstRegister, titles.Mode, '', undefined, { type: '' }),
      number('MidPointPower', 16, '%Pn', '[-100.0, 100.0]'),
    ],
  };
}
