import { InverterTypeEnum } from '../../identity/snParse';
import { button, num, page, pick, toggle } from '../builders';
import { accessPoints, batteryMaintenanceLogOptions } from '../deviceOptions';
import { baudRates } from '../optionSets';
import { bySeries } from '../rules/bySeries';
import { arm, dsp, is, series, sn } from '../rules/conditions';
import { APNValueRule, U7PKPlus } from '../rules/judge';
import type { SettingDefinition } from '../types';

const delaysOutput = is('outputDelay', 1);

/** A bit of the custom-switch register. Its help is given through the cloud only. */
const customSwitch = (code: string, index: number) =>
  toggle(code, 25006, `directConnection.customSwitch.${code}`, {
    index,
    extraDesc: `directConnection.customSwitch.${code}Tip`,
    onSite: { extraDesc: undefined },
  });

/** Custom switches, communication and maintenance commands. */
export const customSwitchSettings: SettingDefinition[] = [
  customSwitch('GFCI', 5),
  customSwitch('activeIsland', 6),
  customSwitch('backUpDelay', 0),
  customSwitch('backupBox', 2),
  customSwitch('balancing', 4),
  ...[1, 2, 3, 4, 5, 6, 7, 8].map((unused) =>
    toggle(`fun${unused}`, 25006, `directConnection.customSwitch.fun${unused}`, { index: 16 - unused }),
  ),
  customSwitch('outputDelay', 3),
  num('outputDelayTime', 25024, 'directConnection.customSwitch.outputDelayTime', 's', '[1.0,600.0]', {
    prejudgement: bySeries({
      '30 31 42 43 44 46': [delaysOutput],
      32: [arm(6), dsp(5), delaysOutput],
      40: [arm(4), dsp(1), delaysOutput],
      41: [arm(4), dsp(2), delaysOutput],
    }),
  }),
  customSwitch('parallel', 7),
  customSwitch('selfCheck', 1),
  num('modbusAddress', 20012, 'directConnection.communication.modbusAddress', '', '[1, 247]', {
    prejudgement: bySeries({ '43 44': [] }, [sn(U7PKPlus)]),
  }),
  pick('baudRate', 20014, 'EMS.Baudrate', baudRates, {
    prejudgement: bySeries({ 44: [] }, [sn(U7PKPlus)]),
    onSite: { title: 'directConnection.communication.baudRate', prejudgement: [sn(U7PKPlus)] },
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
