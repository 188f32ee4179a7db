import { DeviceSNTypeUtil } from '../../identity/modelTable';
import { changeConnection } from '../../link/connection';
import { getBatteryModelList } from '../batteryModels';
import * as options from '../deviceOptions';
import { shownChanges } from '../edits';
import { commonSlaveSettings } from '../groups';
import { cardsOf, optionsOf, toRegister } from '../setting';
import { customSwitchValue } from '../sharedRegisters';
import type { Changes, DeviceValues, SettingContext } from '../types';
import { connectedDevice } from './connectedDevice';
import { accessPortOf, accessPortValues } from './diesel';
import { groupConfig, groupsOf, type LocalPage } from './groups';
import { type LocalSetting, localFields, localMessage, localSendList, localSetting, localValues, settingMap } from './localSetting';

interface Session {
  /** Series, brand and kind of the device; the power code 3 stands for 10 kW on series 30. */
  machine?: string;
  brand?: string;
  kind?: string;
  arm?: number;
  dsp?: number;
  role?: number;
}

/** The page of a connected device that has answered with these values. */
function connected({ machine = '30', brand = 'A0', kind = '1', arm = 9.1, dsp = 4.2, role = 0 }: Session = {}, read: DeviceValues = {}) {
  const sn = `${brand[0]}1${kind}24070012${machine}${brand[1]}${machine.length > 2 ? '' : '3'}7`;
  changeConnection({ sn, armVer: arm, dspVer: dsp, deviceRole: role });
  return connectedDevice(localValues({ deviceRole: role, ...read }, connectedDevice()));
}
function on(page: LocalPage, code: string, device: SettingContext): LocalSetting {
  const setting = localSetting(code, device, page);
  if (!setting) throw new Error(`No setting ${code}`);
  return setting;
}
const localCards = (page: LocalPage, device: SettingContext) => cardsOf(groupsOf(page), (code) => localSetting(code, device, page), device);
const localChanges = (page: LocalPage, device: SettingContext) =>
  shownChanges(groupsOf(page), device, (code) => localSetting(code, device, page));
const changed = (device: SettingContext, changes: Changes): SettingContext => ({ ...device, changes });
const valuesOf = (list: readonly { value: number }[]) => list.map(({ value }) => value);
const message = (page: LocalPage, code: string, text: string, device: SettingContext) => localMessage(on(page, code, device), text, device);

it('names only settings that exist', () => {
  const named = Object.values(groupConfig)
    .flat()
    .flatMap((group) => [...group.options.flat(), ...(group.preOptions ?? [])]);
  expect([...named, ...commonSlaveSettings].filter((code) => !settingMap[code])).toEqual([]);
});

it('has a device for every row of every page', () => {
  const devices = DeviceSNTypeUtil.filter(({ bitVals }) => bitVals[2] === 'A').flatMap(({ bitVals: [series, power] }) =>
    [0, 1, 2].map((deviceRole) => {
      const sn = `A1${Number(series) < 30 ? '0' : '1'}24072012${series}0${power}7`;
      changeConnection({ sn, armVer: 12, dspVer: 9, deviceRole });
      return connectedDevice();
    }),
  );
  const dead = (Object.keys(groupConfig) as LocalPage[]).flatMap((page) => {
    const read = new Set(devices.flatMap((device) => localFields(page, device)));
    const codes = groupConfig[page].flatMap(({ options }) => options.flat());
    return codes.filter((code) => settingMap[code]?.settingAddress && settingMap[code]?.index === undefined && !read.has(code));
  });
  expect(dead).toEqual([]);
});

describe('a battery inverter with two channels', () => {
  const battery = { batteryConnectionMethod: 0, batteryMode: 196609, batteryMode2: 196609, batterySettingSync: 0 };
  const protection = { jointProtect: 1, joinStopSOC: '20.0', leaveSOCProtect: 1, leaveStopSOC: '10.0', chargedEndSoc: '100.0' };
  const device = () => connected({ machine: '43', dsp: 1.2 }, { ...battery, ...protection, jointProtect2: 1, workMode: 257 });
  const cards = (context: SettingContext) => localCards('basicControll', context).map(({ settings }) => settings.map(({ key }) => key));

  it('shows what it has, and drops what a change hides', () => {
    const own = [
      ['safetySetting', 'workMode'],
      ['batteryConnectionMethod', 'batteryMode', 'BatteryForceChargeMaxCurrent'],
      ['chargedEndSoc', 'jointProtect', 'joinStopSOC', 'leaveSOCProtect', 'leaveStopSOC'],
    ];
    expect(cards(device())).toEqual([
      ...own,
      ['batterySettingSync', 'batteryMode2'],
      ['chargedEndSoc2', 'jointProtect2', 'joinStopSOC2', 'leaveSOCProtect2'],
    ]);
    const synced = changed(device(), { batteryMode2: { value: 1 }, joinStopSOC2: { value: 200 }, batterySettingSync: { value: 1 } });
    expect(cards(synced)).toEqual([...own, ['batterySettingSync']]);
    expect(Object.keys(localChanges('basicControll', synced))).toEqual(['batterySettingSync']);
  });

  it('keeps the limits of the battery in order', () => {
    expect(message('basicControll', 'joinStopSOC', '5', device())).toBe('directConnection.socConflict');
    expect(message('basicControll', 'joinStopSOC', '1.9', device())).toMatch('[2.0, 90.0]');
    expect(on('basicControll', 'BatteryForceChargeMaxCurrent', device()).range?.text).toBe('[5.0, 300.0]');
    const low = changed(device(), { leaveStopSOC: { value: 50, valueName: '5' } });
    expect(localSendList('basicControll', low).map(({ settingCode, value }) => [settingCode, value])).toEqual([
      ['leaveStopSOC', 50],
      ['relaxMinSoc', 1],
    ]);
  });
});

it('reads what a device can have, and no more', () => {
  expect(localFields('communication', connected({ machine: '30' }))).toEqual([]);
  expect(localFields('customSwitch', connected({ machine: '30' }))).toEqual(['customSwitch', 'outputDelayTime']);
  const power = localFields('powerControll', connected({ machine: '31' }));
  expect(power).toEqual(expect.arrayContaining(['upPowerPct', 'systemRatedPower', 'safetySetting', 'RCRPercentK4']));
  expect(power.filter((code) => ['upPowerPct2', 'ctRate', 'DemandControlMode'].includes(code))).toEqual([]);
  // The grid code decides whether an owner may change the export limit.
  expect(localFields('paramControll', connected({ machine: '02', kind: '0' }))).toContain('safetySetting');
});

it('hides the export limit from owners of grid inverters under some grid codes', () => {
  const cards = (safetySetting: number) => localCards('paramControll', connected({ machine: '02', kind: '0' }, { safetySetting }));
  expect([cards(40).length, cards(13).length]).toEqual([0, 1]);
});

describe('export limit', () => {
  // What the device holds in per cent, what the page shows, its unit and range, and what is written for the shown value.
  it.each<[string, Session, DeviceValues, DeviceValues, string, string, number]>([
    ['independent', {}, { upPowerPct: '55.0' }, { upPowerPct: '5.5' }, 'kW', '[-10.0, 50.0]', 550],
    [
      'master of a system',
      { role: 2 },
      { upPowerPct: '20.0', systemRatedPower: 30000 },
      { upPowerPct: '6.0' },
      'kW',
      '[-30.0, 150.0]',
      200,
    ],
    [
      'master, system never set',
      { role: 2 },
      { upPowerPct: '50.0', systemRatedPower: 0xffffffff },
      { upPowerPct: '50.0' },
      '%',
      '[-100.0, 100.0]',
      500,
    ],
    ['master, system unknown', { role: 2 }, { upPowerPct: '50.0' }, { upPowerPct: '50.0' }, '%', '[-100.0, 100.0]', 500],
    [
      'master, old firmware',
      { role: 2, arm: 1.2 },
      { upPowerPct: '25.0', systemRatedPower: 30000 },
      { upPowerPct: '25.0' },
      '%',
      '[-100.0, 100.0]',
      250,
    ],
    ['second manufacturer', { brand: 'Z1' }, { upPowerPct: '50.0' }, { upPowerPct: '5.0' }, 'kW', '[0.0, 10.0]', 500],
    ['in watts', { machine: '41' }, { upPowerPct2: '-3.5' }, { upPowerPct2: '-3.5' }, 'kW', '[-40.0, 200.0]', -3500],
  ])('%s', (_name, session, read, shown, unit, range, written) => {
    const device = connected(session, { antiRefluxState: 1, ...read });
    const [[code, text]] = Object.entries(shown);
    const setting = on('powerControll', code, device);
    expect(device.values).toMatchObject(shown);
    expect([setting.settingValueUnit, setting.range?.text, toRegister(setting, text as string, device)]).toEqual([unit, range, written]);
  });

  it('leaves room for the import limit', () => {
    const limits = { antiRefluxState: 1, upPowerPct: '50.0', compensate: 1, powerFromGrid: '4.0' };
    expect(message('powerControll', 'upPowerPct', '-4.1', connected({}, limits))).toBe('AIMode.gridPowerConflict');
    expect(message('powerControll', 'upPowerPct', '-4', connected({}, limits))).toBe('');
    const exporting = { ...limits, upPowerPct: '-80.0' };
    expect(message('powerControll', 'powerFromGrid', '8.1', connected({}, exporting))).toBe('');
    expect(message('powerControll', 'powerFromGrid', '5', connected({}, exporting))).toBe('AIMode.gridPowerConflict');
    expect(message('powerControll', 'powerFromGrid', '5', connected({ arm: 1.9 }, exporting))).toBe('');
  });
});

it('writes the custom switches with a mark on those that were changed', () => {
  const afterTap = (read: number, changes: Changes) => customSwitchValue(changed(connected({}, { customSwitch: read }), changes));
  expect(afterTap(0, { GFCI: { value: 1 } })).toBe(2097184);
  expect(afterTap(2, { GFCI: { value: 1 }, selfCheck: { value: 0 } })).toBe(2228256);
});

it('shows trip times in milliseconds, by the grid', () => {
  const setting = (device: SettingContext) => on('protection', 'undervoltageProtectionTime', device);
  const [grid50, grid60] = [1, 11].map((safetySetting) => connected({}, { safetySetting, undervoltageProtectionTime: 100 }));
  expect([grid50, grid60].map(({ values }) => values.undervoltageProtectionTime)).toEqual([2000, 1667]);
  expect([grid50, grid60].map((device) => toRegister(setting(device), '600000', device))).toEqual([30000, 36000]);
  const list = localSendList('protection', changed(grid50, { undervoltageProtectionTime: { value: 3, valueName: '60' } }));
  expect(list).toMatchObject([
    { valueName: '60ms (3Prd)', settingValueUnit: '' },
    { settingCode: 'safeParamsEnable', value: 1 },
  ]);
});

describe('messages', () => {
  it.each<[LocalPage, string, string, string | RegExp]>([
    ['customSwitch', 'outputDelayTime', '5.55', 'reserveOneDecimalPlace'],
    ['customSwitch', 'outputDelayTime', '5.50', ''],
    ['communication', 'modbusAddress', '5.5', 'directConnection.pleaseEnterInteger'],
    ['controller', 'pfFactor', '-1', /-1.000,-0.800/],
    ['controller', 'pfFactor', '-0.8', ''],
    ['dieselParams', 'DieselNameplatePower', '0', /\(0.0, 6000.0\]/],
    ['wifiControll', 'wifiName', 'ü'.repeat(20), ''],
    ['wifiControll', 'wifiPassword', `${'ü'.repeat(20)}x`, 'directConnection.WiFiSetting.tooLong'],
    ['wifiControll', 'Gateway', '001.2.3.4', 'Gateway directConnection.WiFiSetting.illegality'],
  ])('%s: %s %s', (page, code, text, expected) => {
    expect(message(page, code, text, connected())).toEqual(typeof expected === 'string' ? expected : expect.stringMatching(expected));
  });

  it('takes a network address as one number, and a password as it is', () => {
    expect(toRegister(on('wifiControll', 'IP', connected()), '192.168.1.1', connected())).toBe(3232235777);
    expect(on('wifiControll', 'wifiPassword', connected()).valueType).toBeUndefined();
  });
});

it('offers the generator port on the generator page whatever the firmware', () => {
  const old = connected({ machine: '41', arm: 8, dsp: 4 });
  expect(on('dieselParams', 'genPortFuncConfig', old)).toMatchObject({ title: 'gen.inverterPortFuncDefine', stepVersionCheck: undefined });
  expect(on('featureControll', 'genPortFuncConfig', old)).toMatchObject({ title: 'gen.portFuncDefine', stepVersionCheck: false });
});

it('leaves an output with the smart load that it drives', () => {
  expect(accessPortOf({ Do1Value: 0, Do2Value: 3 })).toBe(2);
  expect(accessPortValues(1, { Do1Value: 0, Do2Value: 3 })).toEqual({ Do1Value: 3, Do2Value: 0 });
  expect(accessPortValues(1, { Do1Value: 0, Do2Value: 2 })).toEqual({ Do1Value: 3 });
});

describe('option lists', () => {
  const device = (session: Session, read: DeviceValues = {}) => connected(session, read);
  const lists: [string, (context: SettingContext) => readonly { value: number }[], SettingContext, number[]][] = [
    ['work modes, no firmware', options.getWorkModeList, device({ arm: 0, dsp: 0 }), [257, 258, 259, 512]],
    [
      'work modes, demand control',
      options.getWorkModeList,
      device({ arm: 8.5, dsp: 4.1 }, { workMode: 257 }),
      [257, 258, 259, 512, 1024, 261],
    ],
    [
      'work modes, peak shift in use',
      options.getWorkModeList,
      device({ arm: 8.5, dsp: 4.1 }, { workMode: 260 }),
      [257, 258, 259, 512, 260, 1024, 261],
    ],
    ['work modes, newest', options.getWorkModeList, device({ machine: '44' }), [257, 259, 512, 1024, 261, 769, 771]],
    ['work modes, AC-coupled', options.getWorkModeList, device({ machine: '42', brand: 'AA' }), [257, 259, 512, 1024, 261]],
    ['work modes, one of many', options.getWorkModeList, device({ machine: '43', role: 2 }), [257, 259, 512, 261]],
    ['periods, newest', options.getToUWorkModeList, device({ machine: '44' }), [1025, 1026, 1027, 1029, 1030]],
    ['emergency stop, old', options.getEmergencyStopList, device({ machine: '31', arm: 2.09 }), [0, 1]],
    ['emergency stop', options.getEmergencyStopList, device({ machine: '31', arm: 2.1 }), [2, 0, 1]],
    ['emergency stop, unknown firmware', options.getEmergencyStopList, device({ machine: '31', arm: 0 }), [2, 0, 1]],
    ['output power, old', options.getMaxOutputPowerList, device({ machine: '41', arm: 8.2, dsp: 4.34 }), [0, 1, 2]],
    ['output power', options.getMaxOutputPowerList, device({ machine: '41', arm: 8.2, dsp: 4.35 }), [0, 1, 2, 3]],
    ['output power, never', options.getMaxOutputPowerList, device({ machine: '42' }), [0, 1, 2]],
    ['smart load', options.getSmartControlModeList, device({ machine: '41', arm: 6.02 }), [0, 1, 2]],
    ['access points', options.getAPNOptionList, device({ machine: '31', arm: 4 }), Array.from({ length: 15 }, (_, index) => index)],
    ['access points, none', options.getAPNOptionList, device({ machine: '40', arm: 1 }), []],
    ['meters, Australia', options.getAntiRefluxOptionList, device({}, { safetySetting: 46 }), [0, 2, 3]],
    ['meters', options.getAntiRefluxOptionList, device({}, { safetySetting: 12 }), [0, 2]],
    ['meters, none', options.getAntiRefluxOptionList, device({ machine: '41' }), []],
  ];
  it.each(lists)('%s', (_name, list, context, expected) => {
    expect(valuesOf(list(context))).toEqual(expected);
  });

  it('orders batteries by name, with those of the maker together', () => {
    const models = (session: Session) => valuesOf(getBatteryModelList(connected(session)));
    expect(models({ machine: '31' })).toEqual([
      ...[720896, 196609, 786432, 131072, 2162688, 1769472, 2097152, 1179648, 196608, 851968, 917504, 1638400, 655360, 1048576],
      ...[65538, 65537, 2293760],
    ]);
    expect(models({ machine: '31', brand: '84' })).toEqual([851968, 720896]);
    expect(models({ machine: '44', brand: 'BB' })).toEqual([2228224, 196609, 131072, 196608]);
    expect(models({ machine: '41', brand: '86' })).toEqual([]);
  });

  it('names every work mode that a device can be in', () => {
    const names = optionsOf(on('basicControll', 'workMode', connected()), connected());
    expect(valuesOf(names).sort()).toEqual([1024, 257, 258, 259, 260, 261, 512, 769, 771].sort());
  });

  it('does not offer what a port is not set up for', () => {
    const port = { value: 2, text: '', disabledConditions: [{ settingCode: 'genPortFuncConfig', notEqualValue: 2 }] };
    const device = changed(connected({ machine: '41' }, { genPortFuncConfig: 1 }), { genPortFuncConfig: { value: 2 } });
    expect([options.disabledOption(port, device, 'smartLoad'), options.disabledOption(port, device, 'other')]).toEqual([true, false]);
  });
});
