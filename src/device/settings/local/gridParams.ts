import { choices, num, pick, toggle } from '../builders';
import { periodsOf20ms } from '../gridPeriods';
import { is, isNot, type PrejudgementRule } from '../rules/conditions';
import type { SettingDefinition, SettingOption } from '../types';

// The second set of grid-code settings, in the sections and the order in which its pages show them.

const shownWhile = (...prejudgement: PrejudgementRule[]) => ({ prejudgement });

const referencePowers = choices(
  [0, 'directConnection.reactivePowerControl.Pm'],
  [1, 'directConnection.reactivePowerControl.pr'],
  [2, 'directConnection.reactivePowerControl.Pmax'],
);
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
function frequencyCurve(kind: 'Over' | 'Under', device: 'AC' | 'Battery', firstRegister: number) {
  const { frequencies, ...titles } = FREQUENCY_CURVES[kind];
  type Name = keyof typeof titles;
  const suffix = device === 'AC' ? '2' : 'Battery2';
  const code = (name: Name) => {
    if (name.includes('Slope')) return `${kind}frequency${name}${device}2`;
    return `${kind}frequency${name}${device === 'AC' && name.startsWith('Droop') ? '_' : ''}${suffix}`;
  };
  const whileOn = (...conditions: PrejudgementRule[]) => shownWhile(is(code('FpCurveSwitch'), 1), ...conditions);
  const inMode = (mode: number, ...others: number[]) => whileOn(is(code('Mode'), mode, ...others));
  const number = (name: Name, offset: number, unit: string, coefficient: number, range: string, more?: Partial<SettingDefinition>) =>
    num(code(name), firstRegister + offset, titles[name], unit, coefficient, range, more);
  const option = (name: Name, offset: number, options: readonly SettingOption[]) =>
    pick(code(name), firstRegister + offset, titles[name], options, whileOn());
  const slope = (name: Name, more: Partial<SettingDefinition>): SettingDefinition => ({
    ...num(code(name), null, titles[name], '%Pn/Hz', 1, undefined, more),
    showOnly: true,
  });
  const rateTip = 'gridParamsV2.activePowerCurve.overfrequencyPowerRecoveryRateSwitch.disabledDescription';
  return {
    shown: [
      toggle(code('FpCurveSwitch'), firstRegister + 1, titles.FpCurveSwitch),
      option('EnterRefPower', 2, referencePowers),
      number('StartFrequency', 3, 'Hz', 100, frequencies, whileOn()),
      number('StartPower', 4, '%Pn', 10, '[0.0, 100.0]', inMode(MODE.power)),
      number('Droop1', 5, 'Hz/%Pn', 100, '[2.0, 20.0]', inMode(MODE.droop, MODE.twoDroops)),
      number('MidPointFrequency', 6, 'Hz', 100, frequencies, inMode(MODE.twoDroops)),
      number('Droop2', 7, 'Hz/%Pn', 100, '[2.0, 20.0]', inMode(MODE.twoDroops)),
      number('EndFrequency', 8, 'Hz', 100, frequencies, whileOn()),
      number('EndPower', 9, '%Pn', 10, '[-100.0, 100.0]', inMode(MODE.power)),
      slope('Slope1', inMode(MODE.twoDroops)),
      slope('Slope2', inMode(MODE.twoDroops)),
      slope('TotalSlope', inMode(MODE.droop, MODE.power)),
      option('RecoveryType', 10, recoveryTypes),
      number('RecoveryFrequency', 11, 'Hz', 100, frequencies, whileOn()),
      number('RecoveryWaitingTime', 12, 's', 1, '[0, 600]', whileOn()),
      option('SlowRecoveryRefPower', 13, referencePowers),
      toggle(code('PowerRecoveryRateSwitch'), firstRegister + 14, titles.PowerRecoveryRateSwitch, {
        ...whileOn(),
        extraDesc: kind === 'Over' ? rateTip : undefined,
      }),
      number('PowerRecoveryRate', 15, '%Pn/min', 10, '[0.0, 100.0]', whileOn(is(code('PowerRecoveryRateSwitch'), 1))),
    ],
    hidden: [
      num(code('Mode'), firstRegister, titles.Mode, '', 1, undefined, { type: '' }),
      number('MidPointPower', 16, '%Pn', 10, '[-100.0, 100.0]'),
    ],
  };
}

const overfrequency = frequencyCurve('Over', 'AC', 28554);
const underfrequency = frequencyCurve('Under', 'AC', 28572);
const overfrequencyBattery = frequencyCurve('Over', 'Battery', 28590);
const underfrequencyBattery = frequencyCurve('Under', 'Battery', 28608);

const entryAndExit = choices(
  [0, 'gridParamsV2.voltageRideThrough.enterExitByLockPower'],
  [1, 'gridParamsV2.voltageRideThrough.directEntryExit'],
);
const reactivePowerReferences = choices(
  [0, 'gridParamsV2.voltageRideThrough.srRatedPower'],
  [1, 'gridParamsV2.voltageRideThrough.smaxMaximumPower'],
  [2, 'gridParamsV2.voltageRideThrough.smEntryPointPower'],
);
const TEN_POINTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** Reactive power by voltage: one of two curves of ten points. */
function voltageCurve(type: 1 | 2, firstRegister: number): SettingDefinition[] {
  const shown = shownWhile(is('reactiveMode', type === 1 ? 4 : 6));
  const code = `quType${type}`;
  return [
    pick(`${code}EnterExitMode`, firstRegister, 'gridParamsV2.voltageRideThrough.quType1EnterExitMode', entryAndExit, shown),
    num(
      `${code}LockInPower`,
      firstRegister + 1,
      'directConnection.reactivePowerControl.InQUPowerThreshold',
      '%Pn',
      10,
      '[0.0, 100.0]',
      shown,
    ),
    num(
      `${code}LockOutPower`,
      firstRegister + 2,
      'directConnection.reactivePowerControl.OutQUPowerThreshold',
      '%Pn',
      10,
      '[0.0, 100.0]',
      shown,
    ),
    pick(
      `${code}ReactivePowerRef`,
      firstRegister + 3,
      'gridParamsV2.voltageRideThrough.quType1CurveReactivePowerReferenceValue',
      reactivePowerReferences,
      shown,
    ),
    ...TEN_POINTS.flatMap((point) => [
      num(`${code}Point${point}Voltage`, firstRegister + 2 + 2 * point, `LowThroughVoltage${point}`, 'V', 10, '[184.0, 276.0]', shown),
      reactivePower(`${code}Point${point}ReactivePower`, firstRegister + 3 + 2 * point, point, shown),
    ]),
    num(`${code}VoltageDeadband`, firstRegister + 24, 'gridParamsV2.voltageRideThrough.voltageDeadband', 'V', 10, '[0.0, 46.0]', shown),
    type === 1
      ? num(
          `${code}VoltageDisplacement`,
          firstRegister + 25,
          'gridParamsV2.voltageRideThrough.voltageDisplacement',
          'V',
          10,
          '[-46.0, 46.0]',
          shown,
        )
      : num(
          `${code}ReactivePowerDisplacement`,
          firstRegister + 25,
          'gridParamsV2.voltageRideThrough.reactivePowerDisplacement',
          '%Sn',
          10,
          '[-60.0, 60.0]',
          shown,
        ),
    timeConstant(`${code}TimeConstant`, firstRegister + 26, shown),
  ];
}

const reactivePower = (code: string, address: number, point: number, shown: Partial<SettingDefinition>) =>
  num(code, address, `gridParamsV2.voltageRideThrough.point${point}ReactivePower`, '%Sn', 10, '[-60.0, 60.0]', shown);
const timeConstant = (code: string, address: number, shown: Partial<SettingDefinition>) =>
  num(code, address, 'gridParamsV2.voltageRideThrough.timeConstant', 's', 100, '[0.00, 60.00]', shown);

const byPower = shownWhile(is('reactiveMode', 3));
/** Power factor by power, between three points. */
const powerFactorCurve: SettingDefinition[] = [
  pick(
    'cosPhiPReactivePowerRef',
    28752,
    'gridParamsV2.voltageRideThrough.quType1CurveReactivePowerReferenceValue',
    reactivePowerReferences,
    byPower,
  ),
  pick('cosPhiPEnterExitMode', 28753, 'gridParamsV2.voltageRideThrough.quType1EnterExitMode', entryAndExit, byPower),
  num('cosPhiPPointAPower', 28754, 'directConnection.reactivePowerControl.PFcurveAtPowerPointA', '%Pn', 10, '[10.0, 100.0]', byPower),
  num('cosPhiPPointBPower', 28755, 'directConnection.reactivePowerControl.PFcurveAtPowerPointB', '%Pn', 10, '[20.0, 100.0]', byPower),
  num('cosPhiPPointCPower', 28756, 'directConnection.reactivePowerControl.PFcurveAtPowerPointC', '%Pn', 10, '[20.0, 100.0]', byPower),
  num('cosPhiPPointAPf', 28757, 'directConnection.reactivePowerControl.powerAPf', '', 1000, '[0.800, 1.000]', byPower),
  num('cosPhiPPointBPf', 28758, 'directConnection.reactivePowerControl.powerBPf', '', 1000, '[0.800, 1.000]', byPower),
  num('cosPhiPPointCPf', 28759, 'directConnection.reactivePowerControl.powerCPf', '', 1000, '[0.800, 1.000]', byPower),
  num('cosPhiPLockInVoltage', 28760, 'gridParamsV2.voltageRideThrough.lockInVoltage', 'V', 10, '[184.0, 276.0]', byPower),
  num('cosPhiPLockOutVoltage', 28761, 'LowThroughExitVoltage', 'V', 10, '[184.0, 276.0]', byPower),
  num('cosPhiPExitPowerThreshold', 28762, 'directConnection.reactivePowerControl.OutQUPowerThreshold', '%Pn', 10, '[0.0, 100.0]', byPower),
  timeConstant('cosPhiPTimeConstant', 28763, byPower),
];

const reactiveByActive = shownWhile(is('reactiveMode', 5));
/** Reactive power by active power, between ten points. */
const activePowerCurve: SettingDefinition[] = [
  ...TEN_POINTS.flatMap((point) => [
    num(
      `qpPoint${point}Power`,
      28764 + 2 * point,
      `gridParamsV2.voltageRideThrough.point${point}Power`,
      '%Pn',
      10,
      '[0.0, 100.0]',
      reactiveByActive,
    ),
    reactivePower(`qpPoint${point}ReactivePower`, 28765 + 2 * point, point, reactiveByActive),
  ]),
  timeConstant('qpTimeConstant', 28786, reactiveByActive),
];

const whileLimited = shownWhile(is('ReconnectionLimitEnable2', 1));
const whileReducing = shownWhile(is('OvervoltageLoadReductionEnable2', 1));
const inLvrt = shownWhile(is('lvrtSwitch', 1));
const inHvrt = shownWhile(is('hvrtSwitch', 1));

const sections = {
  'gridParamsV2.protection.overUnderVoltage': [
    num('undervoltageLimitValue2', 28500, 'gridParamsV2.protection.undervoltage.level1.threshold', 'V', 10, '[0.0, 300.0]'),
    num('undervoltageProtectionTime2', 28501, 'gridParamsV2.protection.undervoltage.level1.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('overvoltageLimitValue2', 28502, 'gridParamsV2.protection.overvoltage.level1.threshold', 'V', 10, '[0.0, 300.0]'),
    num('overvoltageProtectionTime2', 28503, 'gridParamsV2.protection.overvoltage.level1.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('secondundervoltagevalue2', 28504, 'gridParamsV2.protection.undervoltage.level2.threshold', 'V', 10, '[0.0, 300.0]'),
    num('secondundervoltagetime2', 28505, 'gridParamsV2.protection.undervoltage.level2.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('secondovervoltagevalue2', 28506, 'gridParamsV2.protection.overvoltage.level2.threshold', 'V', 10, '[0.0, 320.0]'),
    num('secondovervoltagetime2', 28507, 'gridParamsV2.protection.overvoltage.level2.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
  ],
  'gridParamsV2.protection.overUnderFrequency': [
    num('underfrequencyLimitValue2', 28510, 'gridParamsV2.protection.underfrequency.level1.threshold', 'Hz', 100, '[45.00, 65.00]'),
    num('underfrequencyProtectionTime2', 28511, 'gridParamsV2.protection.underfrequency.level1.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('overfrequencyLimitValue2', 28512, 'gridParamsV2.protection.overfrequency.level1.threshold', 'Hz', 100, '[45.00, 65.00]'),
    num('overfrequencyProtectionTime2', 28513, 'gridParamsV2.protection.overfrequency.level1.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('secondunderfrequencyvalue2', 28514, 'gridParamsV2.protection.underfrequency.level2.threshold', 'Hz', 100, '[45.00, 65.00]'),
    num('secondunderfrequencytime2', 28515, 'gridParamsV2.protection.underfrequency.level2.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
    num('secondoverfrequencyvalue2', 28516, 'gridParamsV2.protection.overfrequency.level2.threshold', 'Hz', 100, '[45.00, 65.00]'),
    num('secondoverfrequencytime2', 28517, 'gridParamsV2.protection.overfrequency.level2.time', 'ms', 1, '[0, 600000]', {
      conversion: periodsOf20ms,
    }),
  ],
  'gridParamsV2.protection.overvoltage.10min': [
    toggle('tenMinutesOvervoltageSwitch2', 28537, 'gridParamsV2.protection.overvoltage.10min.title'),
    num(
      'tenMinThreshold2',
      28538,
      'gridParamsV2.protection.overvoltage.10min.threshold',
      'V',
      10,
      '[0.0, 300.0]',
      shownWhile(is('tenMinutesOvervoltageSwitch2', 1)),
    ),
  ],
  'gridParamsV2.protection.rocof': [
    toggle('rocofSwitch', 28540, 'gridParamsV2.protection.rocof.switch'),
    num('rocofThreshold', 28541, 'gridParamsV2.protection.rocof.threshold', 'Hz/s', 100, '[0.00, 5.00]', shownWhile(is('rocofSwitch', 1))),
    num('rocofTime', 28542, 'gridParamsV2.protection.rocof.time', 'ms', 1, '[0, 200000]', {
      prejudgement: [is('rocofSwitch', 1)],
      conversion: periodsOf20ms,
    }),
  ],
  'gridParamsV2.gridConnection.startupRampRate': [
    pick(
      'ConnectionSlowLoadMode',
      28533,
      'gridParamsV2.gridConnection.slowLoadingMode',
      choices(
        [0, 'gridParamsV2.gridConnection.turnOffSlowLoading'],
        [1, 'gridParamsV2.gridConnection.bothStartReconnectionSlowLoading'],
        [2, 'gridParamsV2.gridConnection.onlyReconnectionSlowLoading'],
      ),
    ),
    num('SlowLoadRate2', 28534, 'gridParamsV2.gridConnection.startupRampRate', '%Pn/min', 10, '[0.0, 100.0]'),
  ],
  ReconnectionLimitEnable2: [toggle('ReconnectionLimitEnable2', 28520, 'directConnection.ProtectionParameters.ReconnectionLimitEnable')],
  normallyOnGrid: [
    num('WaitingTimeForNoFault2', 28521, 'directConnection.WaitingTimeForNoFault', 's', 1, '[20, 1200]', whileLimited),
    num(
      'VoltageLowerThresholdForNoFault2',
      28523,
      'directConnection.VoltageLowerThresholdForNoFault',
      'V',
      10,
      '[0.0, 300.0]',
      whileLimited,
    ),
    num(
      'VoltageUpperThresholdForNoFault2',
      28524,
      'directConnection.VoltageUpperThresholdForNoFault',
      'V',
      10,
      '[0.0, 300.0]',
      whileLimited,
    ),
    num(
      'FrequencyLowerThresholdForNoFault2',
      28525,
      'directConnection.FrequencyLowerThresholdForNoFault',
      'Hz',
      100,
      '[45.00, 65.00]',
      whileLimited,
    ),
    num(
      'FrequencyUpperThresholdForNoFault2',
      28526,
      'directConnection.FrequencyUpperThresholdForNoFault',
      'Hz',
      100,
      '[45.00, 65.00]',
      whileLimited,
    ),
  ],
  faultReconnect: [
    num('WaitingTimeForFault2', 28522, 'directConnection.WaitingTimeForNoFault', 's', 1, '[20, 1200]', whileLimited),
    num('VoltageLowerThresholdForFault2', 28527, 'directConnection.VoltageLowerThresholdForNoFault', 'V', 10, '[0.0, 300.0]', whileLimited),
    num('VoltageUpperThresholdForFault2', 28528, 'directConnection.VoltageUpperThresholdForNoFault', 'V', 10, '[0.0, 300.0]', whileLimited),
    num(
      'FrequencyLowerThresholdForFault2',
      28529,
      'directConnection.FrequencyLowerThresholdForNoFault',
      'Hz',
      100,
      '[45.00, 65.00]',
      whileLimited,
    ),
    num(
      'FrequencyUpperThresholdForFault2',
      28530,
      'directConnection.FrequencyUpperThresholdForNoFault',
      'Hz',
      100,
      '[45.00, 65.00]',
      whileLimited,
    ),
  ],
  'gridParamsV2.connection.acOutputPowerRamp': [
    toggle('PowerRampSwitch2', 28626, 'gridParamsV2.connection.powerRampSwitch'),
    num(
      'PowerRampRate2',
      28627,
      'gridParamsV2.connection.powerRampRate',
      '%Pn/s',
      100,
      '[0.00, 100.00]',
      shownWhile(is('PowerRampSwitch2', 1)),
    ),
  ],
  'directConnection.gridControl.voltagePU': [
    toggle('OvervoltageLoadReductionEnable2', 28545, 'OvervoltageLoadReductionEnable'),
    num('Voltage3ForPUCurve2', 28547, 'Voltage3ForPUCurve', 'V', 10, '[230.0, 276.0]', whileReducing),
    num('Power3ForPUCurve2', 28548, 'Power3ForPUCurve', '%Pn', 10, '[0.0, 100.0]', whileReducing),
    num('Voltage4ForPUCurve2', 28549, 'Voltage4ForPUCurve', 'V', 10, '[230.0, 276.0]', whileReducing),
    num('Power4ForPUCurve2', 28550, 'Power4ForPUCurve', '%Pn', 10, '[0.0, 100.0]', whileReducing),
    num('PUTimeConstant2', 28551, 'PUTimeConstant', 's', 100, '[0.00, 60.00]', whileReducing),
  ],
  'gridParamsV2.activePowerCurve.overfrequencyDeratingAcLimitCurve': overfrequency.shown,
  'gridParamsV2.activePowerCurve.underfrequencyLoadingAcLimitCurve': underfrequency.shown,
  'gridParamsV2.activePowerCurve.overfrequencyDeratingBatteryDispatchCurve': overfrequencyBattery.shown,
  'gridParamsV2.activePowerCurve.underfrequencyLoadingBatteryDispatchCurve': underfrequencyBattery.shown,
  LowThrough: [
    toggle('lvrtSwitch', 28630, 'LowThroughEnable'),
    num('zeroCurrentVoltage', 28631, 'gridParamsV2.voltageRideThrough.zeroCurrentVoltage', '', 22.624, '[0.0, 230.0]', inLvrt),
    num('kFactor', 28632, 'gridParamsV2.voltageRideThrough.kFactor', '', 100, '[-20.00, 20.00]', inLvrt),
    num('lockInVoltage', 28634, 'gridParamsV2.voltageRideThrough.lockInVoltage', 'V', 22.624, '[0.0, 230.0]', inLvrt),
    num('lockOutVoltage', 28635, 'LowThroughExitVoltage', 'V', 22.624, '[0.0, 230.0]', inLvrt),
    num('point1Voltage', 28637, 'LowThroughVoltage1', 'V', 22.624, '[0.0, 207.0]', inLvrt),
    num('point1ProtectionTime', 28638, 'ProtectionTimeForLowThroughVoltage1', 'ms', 1, '[0, 62000]', inLvrt),
    num('point2Voltage', 28639, 'LowThroughVoltage2', 'V', 22.624, '[0.0, 207.0]', inLvrt),
    num('point2ProtectionTime', 28640, 'ProtectionTimeForLowThroughVoltage2', 'ms', 1, '[0, 62000]', inLvrt),
    num('point3Voltage', 28641, 'LowThroughVoltage3', 'V', 22.624, '[0.0, 207.0]', inLvrt),
    num('point3ProtectionTime', 28642, 'ProtectionTimeForLowThroughVoltage3', 'ms', 1, '[0, 62000]', inLvrt),
    num('point4Voltage', 28643, 'LowThroughVoltage4', 'V', 22.624, '[0.0, 207.0]', inLvrt),
    num('point4ProtectionTime', 28644, 'ProtectionTimeForLowThroughVoltage4', 'ms', 1, '[0, 62000]', inLvrt),
    num('point5Voltage', 28645, 'LowThroughVoltage5', 'V', 22.624, '[0.0, 207.0]', inLvrt),
    num('point5ProtectionTime', 28646, 'ProtectionTimeForLowThroughVoltage5', 'ms', 1, '[0, 62000]', inLvrt),
    toggle('voltageAbruptChangeLvrtSwitch', 28647, 'gridParamsV2.voltageRideThrough.voltageAbruptChangeLvrtSwitch', inLvrt),
    num(
      'voltageAbruptChangeLvrtThreshold',
      28648,
      'gridParamsV2.voltageRideThrough.voltageAbruptChangeLvrtThreshold',
      '%Un',
      10,
      '[0.0, 30.0]',
      shownWhile(is('lvrtSwitch', 1), is('voltageAbruptChangeLvrtSwitch', 1)),
    ),
  ],
  'gridParamsV2.voltageRideThrough.hvrt': [
    toggle('hvrtSwitch', 28652, 'gridParamsV2.voltageRideThrough.hvrtSwitch'),
    toggle('reactivePowerSwitch', 28653, 'gridParamsV2.voltageRideThrough.reactivePowerSwitch'),
    num(
      'hvrtKFactor',
      28654,
      'gridParamsV2.voltageRideThrough.kFactor',
      '',
      100,
      '[-20.00, 20.00]',
      shownWhile(is('hvrtSwitch', 1), is('reactivePowerSwitch', 1)),
    ),
    num('hvrtLockInVoltage', 28656, 'gridParamsV2.voltageRideThrough.lockInVoltage', 'V', 22.624, '[230.0, 287.5]', inHvrt),
    num('hvrtLockOutVoltage', 28657, 'LowThroughExitVoltage', 'V', 22.624, '[230.0, 287.5]', inHvrt),
    num('hvrtPoint1Voltage', 28659, 'LowThroughVoltage1', 'V', 22.624, '[230.0, 287.5]', inHvrt),
    num('hvrtPoint1ProtectionTime', 28660, 'ProtectionTimeForLowThroughVoltage1', 'ms', 1, '[0, 62000]', inHvrt),
    num('hvrtPoint2Voltage', 28661, 'LowThroughVoltage2', 'V', 22.624, '[230.0, 287.5]', inHvrt),
    num('hvrtPoint2ProtectionTime', 28662, 'ProtectionTimeForLowThroughVoltage2', 'ms', 1, '[0, 62000]', inHvrt),
    num('hvrtPoint3Voltage', 28663, 'LowThroughVoltage3', 'V', 22.624, '[230.0, 287.5]', inHvrt),
    num('hvrtPoint3ProtectionTime', 28664, 'ProtectionTimeForLowThroughVoltage3', 'ms', 1, '[0, 62000]', inHvrt),
    toggle('voltageAbruptChangeHvrtSwitch', 28669, 'gridParamsV2.voltageRideThrough.voltageAbruptChangeHvrtSwitch', inHvrt),
    num(
      'voltageAbruptChangeHvrtThreshold',
      28670,
      'gridParamsV2.voltageRideThrough.voltageAbruptChangeHvrtThreshold',
      '%Un',
      10,
      '[0.0, 30.0]',
      shownWhile(is('hvrtSwitch', 1), is('voltageAbruptChangeHvrtSwitch', 1)),
    ),
  ],
  'directConnection.gridControl.controller': [
    pick(
      'reactiveMode',
      28681,
      'directConnection.reactivePowerControl.noPowerControlModel',
      choices(
        [0, 'OFF', 'directConnection.reactivePowerControl.pfFixed'],
        [1, 'PF', 'directConnection.reactivePowerControl.pfFixedAdjust'],
        [2, 'Qt', 'directConnection.reactivePowerControl.qtFixedAdjust'],
        [3, 'Cosφ(P)', 'directConnection.reactivePowerControl.pfChangeByPower'],
        [4, 'Q(U)_Type1', 'directConnection.reactivePowerControl.quChangeByPower'],
        [5, 'Q(P)', 'gridParamsV2.voltageRideThrough.reactivePowerActivePower.description'],
        [6, 'Q(U)_Type2', 'gridParamsV2.voltageRideThrough.reactivePowerVoltageLimitation.description'],
      ),
    ),
    num(
      'pfPowerFactor',
      28682,
      'directConnection.reactivePowerControl.powerFactor',
      '',
      1000,
      '(-1.000,-0.800] ∪ [0.800,1.000]',
      shownWhile(is('reactiveMode', 1)),
    ),
    num(
      'qParameters',
      28683,
      'directConnection.reactivePowerControl.qParams',
      '%Sn',
      10,
      '[-60.0, 60.0]',
      shownWhile(is('reactiveMode', 2)),
    ),
    num('minimumPf', 28684, 'gridParamsV2.voltageRideThrough.minimumPf', '', 100, '[0.10, 0.80]', shownWhile(isNot('reactiveMode', 0))),
    num(
      'fixedQTimeConstant',
      28685,
      'gridParamsV2.voltageRideThrough.fixedQTimeConstant',
      's',
      100,
      '[0.00, 60.00]',
      shownWhile(is('reactiveMode', 2)),
    ),
    num(
      'pfTimeConstant',
      28686,
      'gridParamsV2.voltageRideThrough.pfTimeConstant',
      's',
      100,
      '[0.00, 60.00]',
      shownWhile(is('reactiveMode', 1)),
    ),
    ...voltageCurve(1, 28693),
    ...voltageCurve(2, 28723),
    ...powerFactorCurve,
    ...activePowerCurve,
  ],
} satisfies Record<string, SettingDefinition[]>;

export type GridSection = keyof typeof sections;
/** The settings of a section, in the order in which they are shown. */
export const gridParamsV2Map = Object.fromEntries(
  Object.entries(sections).map(([section, settings]) => [section, settings.map(({ key }) => key)]),
) as Record<GridSection, string[]>;

export const gridParamsSettings: readonly SettingDefinition[] = [
  ...Object.values(sections).flat(),
  ...[overfrequency, underfrequency, overfrequencyBattery, underfrequencyBattery].flatMap(({ hidden }) => hidden),
];
