import { choices, num, page, pick, toggle } from '../builders';
import { is } from '../rules/conditions';
import type { SettingDefinition } from '../types';

/** The diesel generator behind an inverter. */
export const dieselSettings: SettingDefinition[] = [
  page('DieselSelectionOfAccessMethod', 21203, 'diesel.accessMethod', '/screens/paramsController/accessMethod', {
    options: choices([0, 'noAccess'], [1, 'device.gen'], [2, 'device.ats'], [3, 'device.grid']),
  }),
  pick(
    'DieselControlModel',
    21206,
    'diesel.controlMode',
    choices(
      [0, 'diesel.manualControl', 'diesel.manualControlDesc'],
      [1, 'diesel.autoControl', 'diesel.autoControlDesc'],
      [2, 'diesel.socControl', 'diesel.socControlDesc'],
    ),
  ),
  num('DieselNameplatePower', 21200, 'diesel.nameplatePower', 'kVA', '(0.0, 6000.0]'),
  num('DieselMaxGeneratorPowerLimit', 21204, 'diesel.maxGeneratorPowerLimit', '%', '[0.0, 100.0]'),
  num('DieselStartDelay', 21209, 'diesel.startDelay', 's', '[30, 600]'),
  num('DieselStopDelay', 21210, 'diesel.stopDelay', 's', '[30, 600]'),
  pick('DieselEngineOutputMode', 21211, 'diesel.outputMode', choices([0, 'diesel.loadOnly'], [1, 'diesel.batteryCharging'])),
  toggle('DieselStart', 21213, 'diesel.startOrStop', { prejudgement: [is('DieselControlModel', 0)] }),
  num('DieselStartSOC', 21207, 'diesel.startSOC', '%', '[0.0, 100.0]', { type: 'range', prejudgement: [is('DieselControlModel', 2)] }),
  num('DieselStopSOC', 21208, 'diesel.stopSOC', '%', '[0.0, 100.0]', { type: 'range', prejudgement: [is('DieselControlModel', 2)] }),
];
