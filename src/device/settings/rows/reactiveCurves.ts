import { choices, num, pick } from '../builders';
import { is } from '../rules/conditions';
import type { SettingDefinition } from '../types';

// Reactive power by voltage, by active power, or as a power factor; each mode has a curve of its own.

const entryAndExit = choices(
  [0, 'gridParamsV2.voltageRideThrough.enterExitByLockPower'],
  [1, 'gridParamsV2.voltageRideThrough.directEntryExit'],
);
const referencePowers = choices(
  [0, 'gridParamsV2.voltageRideThrough.srRatedPower'],
  [1, 'gridParamsV2.voltageRideThrough.smaxMaximumPower'],
  [2, 'gridParamsV2.voltageRideThrough.smEntryPointPower'],
);

/** The kinds of row that the curves are made of, for the curve of one mode. */
function rowsOf(reactiveMode: number) {
  const shown = { prejudgement: [is('reactiveMode', reactiveMode)] };
  const name = (key: string) => `gridParamsV2.voltageRideThrough.${key}`;
  return {
    entryMode: (code: string, address: number) => pick(code, address, name('quType1EnterExitMode'), entryAndExit, shown),
    reference: (code: string, address: number) =>
      pick(code, address, name('quType1CurveReactivePowerReferenceValue'), referencePowers, shown),
    power: (code: string, address: number, title: string, range = '[0.0, 100.0]') => num(code, address, title, '%Pn', range, shown),
    voltage: (code: string, address: number, title: string, range = '[184.0, 276.0]') => num(code, address, title, 'V', range, shown),
    powerFactor: (code: string, address: number, title: string) => num(code, address, title, '', '[0.800, 1.000]', shown),
    reactivePower: (code: string, address: number, title: string) => num(code, address, name(title), '%Sn', '[-60.0, 60.0]', shown),
    timeConstant: (code: string, address: number) => num(code, address, name('timeConstant'), 's', '[0.00, 60.00]', shown),
  };
}

const POINTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const ENTRY_POWER = 'directConnection.reactivePowerControl.InQUPowerThreshold';
const EXIT_POWER = 'directConnection.reactivePowerControl.OutQUPowerThreshold';

/** Reactive power by voltage; the device has two such curves, in 27 registers each. */
function byVoltage(type: 1 | 2, first: number): SettingDefinition[] {
  const row = rowsOf(type === 1 ? 4 : 6);
  const code = `quType${type}`;
  return [
    row.entryMode(`${code}EnterExitMode`, first),
    row.power(`${code}LockInPower`, first + 1, ENTRY_POWER),
    row.power(`${code}LockOutPower`, first + 2, EXIT_POWER),
    row.reference(`${code}ReactivePowerRef`, first + 3),
    ...POINTS.flatMap((point) => [
      row.voltage(`${code}Point${point}Voltage`, first + 2 + 2 * point, `LowThroughVoltage${point}`),
      row.reactivePower(`${code}Point${point}ReactivePower`, first + 3 + 2 * point, `point${point}ReactivePower`),
    ]),
    row.voltage(`${code}VoltageDeadband`, first + 24, 'gridParamsV2.voltageRideThrough.voltageDeadband', '[0.0, 46.0]'),
    type === 1
      ? row.voltage(`${code}VoltageDisplacement`, first + 25, 'gridParamsV2.voltageRideThrough.voltageDisplacement', '[-46.0, 46.0]')
      : row.reactivePower(`${code}ReactivePowerDisplacement`, first + 25, 'reactivePowerDisplacement'),
    row.timeConstant(`${code}TimeConstant`, first + 26),
  ];
}

const factor = rowsOf(3);
const powerFactorByPower: SettingDefinition[] = [
  factor.reference('cosPhiPReactivePowerRef', 28752),
  factor.entryMode('cosPhiPEnterExitMode', 28753),
  factor.power('cosPhiPPointAPower', 28754, 'directConnection.reactivePowerControl.PFcurveAtPowerPointA', '[10.0, 100.0]'),
  factor.power('cosPhiPPointBPower', 28755, 'directConnection.reactivePowerControl.PFcurveAtPowerPointB', '[20.0, 100.0]'),
  factor.power('cosPhiPPointCPower', 28756, 'directConnection.reactivePowerControl.PFcurveAtPowerPointC', '[20.0, 100.0]'),
  factor.powerFactor('cosPhiPPointAPf', 28757, 'directConnection.reactivePowerControl.powerAPf'),
  factor.powerFactor('cosPhiPPointBPf', 28758, 'directConnection.reactivePowerControl.powerBPf'),
  factor.powerFactor('cosPhiPPointCPf', 28759, 'directConnection.reactivePowerControl.powerCPf'),
  factor.voltage('cosPhiPLockInVoltage', 28760, 'gridParamsV2.voltageRideThrough.lockInVoltage'),
  factor.voltage('cosPhiPLockOutVoltage', 28761, 'LowThroughExitVoltage'),
  factor.power('cosPhiPExitPowerThreshold', 28762, EXIT_POWER),
  factor.timeConstant('cosPhiPTimeConstant', 28763),
];

const active = rowsOf(5);
const byActivePower: SettingDefinition[] = [
  ...POINTS.flatMap((point) => [
    active.power(`qpPoint${point}Power`, 28764 + 2 * point, `gridParamsV2.voltageRideThrough.point${point}Power`),
    active.reactivePower(`qpPoint${point}ReactivePower`, 28765 + 2 * point, `point${point}ReactivePower`),
  ]),
  active.timeConstant('qpTimeConstant', 28786),
];

export const reactivePowerCurves = [...byVoltage(1, 28693), ...byVoltage(2, 28723), ...powerFactorByPower, ...byActivePower];
