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

const time = (code: string, address: number, title: string, range: string, more?: Partial<SettingDefinition>) =>
  num(code, address, title, 'ms', range, { conversion: periodsOf20ms, ...more });

/** Two levels of protection against too low and too high values, in eight registers. */
function protection(quantity: 'voltage' | 'frequency', first: number, unit: string, range: string, secondOver = range) {
  const level = (kind: 'under' | 'over', number: 1 | 2, address: number, limit: string): SettingDefinition[] => {
    const name = kind + quantity;
    const [limitCode, timeCode] =
      number === 1 ? [`${name}LimitValue2`, `${name}ProtectionTime2`] : [`second${name}value2`, `second${name}time2`];
    const title = `gridParamsV2.protection.${name}.level${number}`;
    return [num(limitCode, address, `${title}.threshold`, unit, limit), time(timeCode, address + 1, `${title}.time`, '[0, 600000]')];
  };
  return [
    ...level('under', 1, first, range),
    ...level('over', 1, first + 2, range),
    ...level('under', 2, first + 4, range),
    ...level('over', 2, first + 6, secondOver),
  ];
}

/** What the grid must be like before the device connects, at a normal start or after a fault. */
function connectionWindow(start: 'NoFault' | 'Fault', waitingTime: number, first: number): SettingDefinition[] {
  const row = (name: string, address: number, unit: string, range: string) =>
    num(`${name}For${start}2`, address, `directConnection.${name}ForNoFault`, unit, range, whileLimited);
  return [
    row('WaitingTime', waitingTime, 's', '[20, 1200]'),
    row('VoltageLowerThreshold', first, 'V', '[0.0, 300.0]'),
    row('VoltageUpperThreshold', first + 1, 'V', '[0.0, 300.0]'),
    row('FrequencyLowerThreshold', first + 2, 'Hz', '[45.00, 65.00]'),
    row('FrequencyUpperThreshold', first + 3, 'Hz', '[45.00, 65.00]'),
  ];
}

/** How long the device stays connected at a voltage; the points stand in two registers each. */
const rideThroughPoints = (
  count: number,
  code: (point: number) => string,
  first: number,
  range: string,
  shown: Partial<SettingDefinition>,
) =>
  Array.from({ length: count }, (_, index) => index + 1).flatMap((point) => [
    num(`${code(point)}Voltage`, first + 2 * point - 2, `LowThroughVoltage${point}`, 'V', range, shown),
    num(`${code(point)}ProtectionTime`, first + 2 * point - 1, `ProtectionTimeForLowThroughVoltage${point}`, 'ms', '[0, 62000]', shown),
  ]);

const sections = {
  'gridParamsV2.protection.overUnderVoltage': protection('voltage', 28500, 'V', '[0.0, 300.0]', '[0.0, 320.0]'),
  'gridParamsV2.protection.overUnderFrequency': protection('frequency', 28510, 'Hz', '[45.00, 65.00]'),
  'gridParamsV2.protection.overvoltage.10min': [
    toggle('tenMinutesOvervoltageSwitch2', 28537, 'gridParamsV2.protection.overvoltage.10min.title'),
    num(
      'tenMinThreshold2',
      28538,
      'gridParamsV2.protection.overvoltage.10min.threshold',
      'V',
      '[0.0, 300.0]',
      shownWhile(is('tenMinutesOvervoltageSwitch2', 1)),
    ),
  ],
  'gridParamsV2.protection.rocof': [
    toggle('rocofSwitch', 28540, 'gridParamsV2.protection.rocof.switch'),
    num('rocofThreshold', 28541, 'gridParamsV2.protection.rocof.threshold', 'Hz/s', '[0.00, 5.00]', shownWhile(is('rocofSwitch', 1))),
    time('rocofTime', 28542, 'gridParamsV2.protection.rocof.time', '[0, 200000]', shownWhile(is('rocofSwitch', 1))),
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
    num('SlowLoadRate2', 28534, 'gridParamsV2.gridConnection.startupRampRate', '%Pn/min', '[0.0, 100.0]'),
  ],
  ReconnectionLimitEnable2: [toggle('ReconnectionLimitEnable2', 28520, 'directConnection.ProtectionParameters.ReconnectionLimitEnable')],
  normallyOnGrid: connectionWindow('NoFault', 28521, 28523),
  faultReconnect: connectionWindow('Fault', 28522, 28527),
  'gridParamsV2.connection.acOutputPowerRamp': [
    toggle('PowerRampSwitch2', 28626, 'gridParamsV2.connection.powerRampSwitch'),
    num('PowerRampRate2', 28627, 'gridParamsV2.connection.powerRampRate', '%Pn/s', '[0.00, 100.00]', shownWhile(is('PowerRampSwitch2', 1))),
  ],
  'directConnection.gridControl.voltagePU': [
    toggle('OvervoltageLoadReductionEnable2', 28545, 'OvervoltageLoadReductionEnable'),
    num('Voltage3ForPUCurve2', 28547, 'Voltage3ForPUCurve', 'V', '[230.0, 276.0]', whileReducing),
    num('Power3ForPUCurve2', 28548, 'Power3ForPUCurve', '%Pn', '[0.0, 100.0]', whileReducing),
    num('Voltage4ForPUCurve2', 28549, 'Voltage4ForPUCurve', 'V', '[230.0, 276.0]', whileReducing),
    num('Power4ForPUCurve2', 28550, 'Power4ForPUCurve', '%Pn', '[0.0, 100.0]', whileReducing),
    num('PUTimeConstant2', 28551, 'PUTimeConstant', 's', '[0.00, 60.00]', whileReducing),
  ],
  'gridParamsV2.activePowerCurve.overfrequencyDeratingAcLimitCurve': overfrequency.shown,
  'gridParamsV2.activePowerCurve.underfrequencyLoadingAcLimitCurve': underfrequency.shown,
  'gridParamsV2.activePowerCurve.overfrequencyDeratingBatteryDispatchCurve': overfrequencyBattery.shown,
  'gridParamsV2.activePowerCurve.underfrequencyLoadingBatteryDispatchCurve': underfrequencyBattery.shown,
  LowThrough: [
    toggle('lvrtSwitch', 28630, 'LowThroughEnable'),
    num('zeroCurrentVoltage', 28631, 'gridParamsV2.voltageRideThrough.zeroCurrentVoltage', '', '[0.0, 230.0]', inLvrt),
    num('kFactor', 28632, 'gridParamsV2.voltageRideThrough.kFactor', '', '[-20.00, 20.00]', inLvrt),
    num('lockInVoltage', 28634, 'gridParamsV2.voltageRideThrough.lockInVoltage', 'V', '[0.0, 230.0]', inLvrt),
    num('lockOutVoltage', 28635, 'LowThroughExitVoltage', 'V', '[0.0, 230.0]', inLvrt),
    ...rideThroughPoints(5, (point) => `point${point}`, 28637, '[0.0, 207.0]', inLvrt),
    toggle('voltageAbruptChangeLvrtSwitch', 28647, 'gridParamsV2.voltageRideThrough.voltageAbruptChangeLvrtSwitch', inLvrt),
    num(
      'voltageAbruptChangeLvrtThreshold',
      28648,
      'gridParamsV2.voltageRideThrough.voltageAbruptChangeLvrtThreshold',
      '%Un',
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
      '[-20.00, 20.00]',
      shownWhile(is('hvrtSwitch', 1), is('reactivePowerSwitch', 1)),
    ),
    num('hvrtLockInVoltage', 28656, 'gridParamsV2.voltageRideThrough.lockInVoltage', 'V', '[230.0, 287.5]', inHvrt),
    num('hvrtLockOutVoltage', 28657, 'LowThroughExitVoltage', 'V', '[230.0, 287.5]', inHvrt),
    ...rideThroughPoints(3, (point) => `hvrtPoint${point}`, 28659, '[230.0, 287.5]', inHvrt),
    toggle('voltageAbruptChangeHvrtSwitch', 28669, 'gridParamsV2.voltageRideThrough.voltageAbruptChangeHvrtSwitch', inHvrt),
    num(
      'voltageAbruptChangeHvrtThreshold',
      28670,
      'gridParamsV2.voltageRideThrough.voltageAbruptChangeHvrtThreshold',
      '%Un',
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
      '(-1.000,-0.800] ∪ [0.800,1.000]',
      shownWhile(is('reactiveMode', 1)),
    ),
    num('qParameters', 28683, 'directConnection.reactivePowerControl.qParams', '%Sn', '[-60.0, 60.0]', shownWhile(is('reactiveMode', 2))),
    num('minimumPf', 28684, 'gridParamsV2.voltageRideThrough.minimumPf', '', '[0.10, 0.80]', shownWhile(isNot('reactiveMode', 0))),
    num(
      'fixedQTimeConstant',
      28685,
      'gridParamsV2.voltageRideThrough.fixedQTimeConstant',
      's',
      '[0.00, 60.00]',
      shownWhile(is('reactiveMode', 2)),
    ),
    num('pfTimeConstant', 28686, 'gridParamsV2.voltageRideThrough.pfTimeConstant', 's', '[0.00, 60.00]', shownWhile(is('reactiveMode', 1))),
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
