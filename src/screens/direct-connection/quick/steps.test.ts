import { changeConnection } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localValues } from '../../../device/settings/local/localSetting';
import type { Changes } from '../../../device/settings/types';
import { asRead, messageOf, rowsOf, stepsOf, valuesToWrite } from './steps';

const connect = (machine: string, role = 0, arm = 9, dsp = 5, kind = '1') => {
  changeConnection({ sn: `A1${kind}24070012${machine}017`, deviceRole: role, armVer: arm, dspVer: dsp });
  return connectedDevice();
};

test('which steps a device has', () => {
  expect(stepsOf(connect('12', 0, 1, 1, '0'))).toEqual(['safetySetting', 'preventBackflow']);
  expect(stepsOf(connect('32', 2, 4.9))).toHaveLength(3);
  expect(stepsOf(connect('32', 2, 5))).toHaveLength(4);
  expect(stepsOf(connect('41', 1))).toHaveLength(3);
});

test('a step writes its changes, and the rest to the digit', () => {
  connect('30', 0, 9, 4);
  const read = { antiRefluxState: 1, upPowerPct: '50.4', compensate: 0, powerFromGrid: '20.0', breakPoint: 1, systemRatedPower: 10000 };
  const written = (changes: Changes) =>
    valuesToWrite('preventBackflow', connectedDevice(localValues(read, connectedDevice()), { changes }), read);
  expect(written({})).toEqual({ antiRefluxState: 1, upPowerPct: 504, powerFromGrid: 200, breakPoint: 1 });
  const changes = { compensate: { value: 0 }, breakPoint: { value: 0 }, powerFromGrid: { value: null, valueName: '' } };
  expect(written(changes)).toEqual({ antiRefluxState: 1, upPowerPct: 504, compensate: 0, breakPoint: 0 });
  // Going back after the write, with no new answer from the device.
  const later = asRead({ antiRefluxState: 1, upPowerPct: 600, powerFromGrid: 123, breakPoint: 1 });
  expect(valuesToWrite('preventBackflow', connectedDevice(localValues(later, connectedDevice())), later)).toMatchObject({
    upPowerPct: 600,
    powerFromGrid: 123,
  });
  // Typed wrongly, then hidden.
  const hidden = { antiRefluxState: { value: 0 }, upPowerPct: { value: 32767, valueName: '9999' } };
  expect(written(hidden)).toMatchObject({ antiRefluxState: 0, upPowerPct: 504 });
});

test('a switch that brings two read limits into conflict stops the step; a limit that was never set does not', () => {
  connect('41');
  const step = (powerFromGrid: string) => {
    const read = { antiRefluxState: 1, upPowerPct2: '-3.5', compensate: 0, powerFromGrid };
    const context = connectedDevice(localValues(read, connectedDevice()), { changes: { compensate: { value: 1 } } });
    const rows = rowsOf('preventBackflow', context).flat();
    return {
      wrong: rows.filter((row) => messageOf(row, context)).map(({ key }) => key),
      written: valuesToWrite('preventBackflow', context, read),
    };
  };
  expect(step('1.0').wrong).toEqual(['upPowerPct2', 'powerFromGrid']);
  // The export limit may be 3550 W, of which a read tells "-3.5".
  expect(step('6553.5')).toEqual({ wrong: [], written: { antiRefluxState: 1, compensate: 1 } });
});

test('the second battery has rows while it is a battery of its own', () => {
  connect('43');
  const keys = (values: object) =>
    rowsOf('batterySelect', connectedDevice({ batteryMode: 65537, ...values }))
      .flat()
      .map(({ key }) => key);
  expect(keys({ batteryConnectionMethod: 0, batterySettingSync: 0 })).toEqual([
    ...['batteryConnectionMethod', 'batteryMode', 'batterySettingSync', 'batteryMode2'],
  ]);
  expect(keys({ batteryConnectionMethod: 0, batterySettingSync: 1 })).not.toContain('batteryMode2');
  expect(keys({ batteryConnectionMethod: 1 })).toEqual(['batteryConnectionMethod', 'batteryMode']);
});
