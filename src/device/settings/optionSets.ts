/*
 * Holds fixed lists of choices, each pairing a setting's number with the key or literal of its
 * text and, in some lists, a longer description. The number identifies a choice, not its place in
 * the list: several lists skip numbers, start at 1 or are not in numeric order. Similar lists
 * number the same words differently, so one cannot stand in for another.
 */
import { choices } from './builders';
import { BatteyConnectionMethods } from './features';
import type { SettingOption } from './types';

// The longer fixed choices of the settings. Those that depend on the device stand in `deviceOptions.ts`.

export const gridTypes = choices([0, 'directConnection.index.Wye'], [1, 'directConnection.index.Delta']);
export const displayLanguages = choices([1, 'English'], [2, 'Español'], [3, 'Português'], [4, 'Polski'], [5, 'Čeština'], [6, 'Deutsch']);
/**
 * Listed as 0, 2, 1, which puts the master before the slave; an index into this list is therefore
 * not the role.
 */
export const deviceRoles = choices(
  [0, 'directConnection.inverterRoleSetting.Independent'],
  [2, 'directConnection.inverterRoleSetting.parallelMaster'],
  [1, 'directConnection.inverterRoleSetting.parallelSlave'],
);
export const fallbackModes = choices([0, 'directConnection.deviceControl.stop'], [1, 'directConnection.quickSetting.generalMode']);
export const phaseSequences = choices([0, 'AutoAdaption'], [1, 'PositiveSequence'], [2, 'NegativeSequence']);
export const exportLimitModes = choices([0, 'ac.perPhase.limit'], [1, 'ac.total.limit']);
export const exportControls = choices(
  [0, 'directConnection.powerControl.hardControl', 'directConnection.powerControl.hardControlDesc'],
  [1, 'directConnection.powerControl.softControl', 'directConnection.powerControl.softControlDesc'],
);
export const demandControlModes = choices([0, 'directConnection.powerControl.off'], [1, 'directConnection.activePowerControl']);
/**
 * Same three texts as `reactivePowerReferences` but numbered differently: `Pm` is 0 here and 2
 * there.
 */
export const referencePowers = choices(
  [0, 'directConnection.reactivePowerControl.Pm'],
  [1, 'directConnection.reactivePowerControl.pr'],
  [2, 'directConnection.reactivePowerControl.Pmax'],
);
/**
 * The value is a code and not the rate: 9600 is stored as 1.
 */
export const baudRates = choices([1, '9600'], [2, '19200'], [3, '115200']);
export const reactivePowerModes = choices(
  [0, 'OFF', 'directConnection.reactivePowerControl.pfFixed'],
  [1, 'PF', 'directConnection.reactivePowerControl.pfFixedAdjust'],
  [2, 'Qt', 'directConnection.reactivePowerControl.qtFixedAdjust'],
  [3, 'Cosφ(P)', 'directConnection.reactivePowerControl.pfChangeByPower'],
  [4, 'Q(U)', 'directConnection.reactivePowerControl.quChangeByPower'],
);
export const reactivePowerReferences = choices(
  [0, 'directConnection.reactivePowerControl.pr'],
  [1, 'directConnection.reactivePowerControl.Pmax'],
  [2, 'directConnection.reactivePowerControl.Pm'],
);
/**
 * Has no choice for 1, and the generator is 3, whereas `generatorPortUses` has its diesel input at
 * 1.
 */
export const digitalOutputUses = choices([0, 'paramsSetting.switchOff'], [2, 'device.smartLoad'], [3, 'device.dieselGenerator']);
export const digitalInputUses = choices(
  [0, 'directConnection.powerControl.off'],
  [1, 'directConnection.powerControl.DRM'],
  [2, 'directConnection.powerControl.RCR'],
);
/**
 * Runs against the usual reading of a switch: 0 is the On text and 1 the Off text.
 */
export const relayLogics = choices([0, 'EmergencyStop.On'], [1, 'EmergencyStop.Off']);
export const generatorPortUses = choices([0, 'gen.disabled'], [1, 'gen.dieselInput'], [2, 'gen.smartLoad']);
/**
 * Written out so that the values come from the constants in `features` and follow them.
 */
export const batteryConnectionMethods: readonly SettingOption[] = [
  { value: BatteyConnectionMethods.SERIES, text: 'inverter.batteryConnectionMethod.series' },
  { value: BatteyConnectionMethods.PARALLEL, text: 'inverter.batteryConnectionMethod.parallel' },
];
