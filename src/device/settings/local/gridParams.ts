import { choices, num, pick, toggle } from '../builders';
import { periodsOf20ms } from '../gridPeriods';
import { is, isNot, type PrejudgementRule } from '../rules/conditions';
import type { SettingDefinition } from '../types';
import { frequencyCurve } from './frequencyCurves';
import { reactivePowerCurves } from './reactiveCurves';

// The second set of grid-code settings, in the sections and the order in which its pages show them.

const shownWhile = (...prejudgement: PrejudgementRule[]) => ({ prejudgement });

const overfrequency = frequencyCurve('Over', 'AC', 28554);
const underfrequency = frequencyCurve('Under', 'AC', 28572);
const overfrequencyBattery = frequencyCurve('Over', 'Battery', 28590);
const underfrequencyBattery = frequencyCurve('Under', 'Battery', 28608);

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
    ...reactivePowerCurves,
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
