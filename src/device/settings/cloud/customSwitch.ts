import { InverterTypeEnum } from '../../identity/snParse';
import { button, num, page, pick, toggle } from '../builders';
import { accessPoints, batteryMaintenanceLogOptions } from '../deviceOptions';
import { baudRates } from '../optionSets';
import { bySeries } from '../rules/bySeries';
import { arm, dsp, is, series, sn } from '../rules/conditions';
import { APNValueRule, U7PKPlus } from '../rules/judge';
import { modbusAddressShown, outputDelayTimeShown } from '../shownWhen';
import type { SettingDefinition } from '../types';

/** Custom switches, communication and maintenance commands. */
export const customSwitchSettings: SettingDefinition[] = [
  toggle('GFCI', 25006, 'directConnection.customSwitch.GFCI', { index: 5, extraDesc: 'directConnection.customSwitch.GFCITip' }),
  toggle('activeIsland', 25006, 'directConnection.customSwitch.activeIsland', {
    index: 6,
    extraDesc: 'directConnection.customSwitch.activeIslandTip',
  }),
  toggle('backUpDelay', 25006, 'directConnection.customSwitch.backUpDelay', {
    index: 0,
    extraDesc: 'directConnection.customSwitch.backUpDelayTip',
  }),
  toggle('backupBox', 25006, 'directConnection.customSwitch.backupBox', {
    index: 2,
    extraDesc: 'directConnection.customSwitch.backupBoxTip',
  }),
  toggle('balancing', 25006, 'directConnection.customSwitch.balancing', {
    index: 4,
    extraDesc: 'directConnection.customSwitch.balancingTip',
  }),
  toggle('fun1', 25006, 'directConnection.customSwitch.fun1', { index: 15 }),
  toggle('fun2', 25006, 'directConnection.customSwitch.fun2', { index: 14 }),
  toggle('fun3', 25006, 'directConnection.customSwitch.fun3', { index: 13 }),
  toggle('fun4', 25006, 'directConnection.customSwitch.fun4', { index: 12 }),
  toggle('fun5', 25006, 'directConnection.customSwitch.fun5', { index: 11 }),
  toggle('fun6', 25006, 'directConnection.customSwitch.fun6', { index: 10 }),
  toggle('fun7', 25006, 'directConnection.customSwitch.fun7', { index: 9 }),
  toggle('fun8', 25006, 'directConnection.customSwitch.fun8', { index: 8 }),
  toggle('outputDelay', 25006, 'directConnection.customSwitch.outputDelay', {
    index: 3,
    extraDesc: 'directConnection.customSwitch.outputDelayTip',
  }),
  num('outputDelayTime', 25024, 'directConnection.customSwitch.outputDelayTime', 's', '[1.0,600.0]', {
    prejudgement: outputDelayTimeShown,
  }),
  toggle('parallel', 25006, 'directConnection.customSwitch.parallel', { index: 7, extraDesc: 'directConnection.customSwitch.parallelTip' }),
  toggle('selfCheck', 25006, 'directConnection.customSwitch.selfCheck', {
    index: 1,
    extraDesc: 'directConnection.customSwitch.selfCheckTip',
  }),
  num('modbusAddress', 20012, 'directConnection.communication.modbusAddress', '', '[1, 247]', {
    prejudgement: modbusAddressShown,
  }),
  pick('baudRate', 20014, 'EMS.Baudrate', baudRates, {
    prejudgement: bySeries({ 44: [] }, [sn(U7PKPlus)]),
  }),
  page('APN', 20157, 'directConnection.communication.APN', '/screens/paramsController/pageList', {
    options: accessPoints,
    prejudgement: [
      arm(5),
      dsp(5),
      series('32'),
      is('deviceType', InverterTypeEnum.STORAGE_INVERTER),
      { type: 'juedeByParseValue', rule: APNValueRule },
    ],
  }),
  { key: 'AFCIClear', settingCode: 'AFCIClear', settingAddress: '21301', title: 'afci.clear' },
  button('BMSClearFault', 52604, 'battery.maintenance', { title_suffix: '#1', options: batteryMaintenanceLogOptions }),
  button('BMSClearFault2', 52614, 'battery.maintenance', { title_suffix: '#2', options: batteryMaintenanceLogOptions }),
  button('powerOn', 25008, 'powerOn'),
  button('powerOff', 25008, 'powerOff'),
  button('restart', 25009, 'restart'),
];
