import { changeConnection } from '../../device/link/connection';
import { readRequest, writeRequest } from '../../device/link/frames';
import { type FieldValues, readRuns, writeNodes, writeSectors } from '../../device/link/plan';
import { toHex } from '../../device/link/values';
import { valuesOf } from '../../device/send/judge';
import { chargePeriods } from '../../device/settings/chargePeriods';
import { connectedDevice } from '../../device/settings/local/connectedDevice';
import { localFields, localSendList, localSetting, localValues } from '../../device/settings/local/localSetting';
import { toRegister } from '../../device/settings/setting';
import { readTimeGroups, timeGroupFields } from '../../device/settings/timeGroupModel';
import type { DeviceValues } from '../../device/settings/types';
import { getDirectLoginPasswordReadParams, getDirectLoginPasswordWriteParams, identity } from './login/loginRegisters';
import { contextOf, pageReducer, viewOf } from './params/pageState';
import { periodForm } from './periods/periodForm';
import { valuesToWrite } from './quick/steps';
import { readingFields } from './realtime/readings';

// The bytes that go to the device for what a person does.

const reads = (fields: string[]) => readRuns(fields).map(({ start, count }) => toHex(readRequest(start, count)));
const writes = (values: FieldValues) =>
  writeSectors(writeNodes(values).nodes).map(({ startAddress, value }) => toHex(writeRequest(startAddress, value)));

const connect = (model: string) =>
  changeConnection({ sn: `A1124070012${model}7`, deviceRole: 0, antiRefluxState: 1, armVer: 9.1, dspVer: 4.2 });

/** A page with what was typed into it. */
function typed(read: DeviceValues, texts: Record<string, string>) {
  const values = localValues(read, connectedDevice(read));
  const context = connectedDevice(values);
  const changes = Object.entries(texts).map(([code, text]) => {
    const setting = localSetting(code, context, 'powerControll');
    return [code, { value: setting ? toRegister(setting, text, context) : null, valueName: text }];
  });
  return connectedDevice(values, { changes: Object.fromEntries(changes) });
}

test('an installer logs in, an owner gets a new password', () => {
  expect(reads([...getDirectLoginPasswordReadParams('DISTRIBUTOR', { showPWD: true, isTBQ: false }), ...identity])).toEqual([
    ...['0103271000084F7D', '0103271B0005FF7A', '01034E7C000492F9', '0103620C00015BB1'],
    ...['0103C35A0001985D', '0103EA600008700A', '0103EA690003E1CF', '0103F3C300014772'],
  ]);
  expect(writes(getDirectLoginPasswordWriteParams('OWNER', 'Abcd1234', { isTBQ: false, resetAttempts: true }))).toEqual([
    '01104E780004084162636431323334BAE1',
    '0110F3C2000102000075BD',
  ]);
});

test('an owner limits what is fed in to 6 of 10 kW', () => {
  connect('3003');
  const page = typed({ antiRefluxState: 1, upPowerPct: '50.0', systemRatedPower: 10000 }, { upPowerPct: '6' });
  const written = localSendList('paramControll', page).map(({ settingCode, value }) => [settingCode, value]);
  expect(writes(Object.fromEntries(written))).toEqual(['0110620F0001020258E5F3']);
});

test('the quick set-up writes a step at once', () => {
  connect('4101');
  const read = { antiRefluxState: 1, upPowerPct2: '5.0', compensate: 1, powerFromGrid: '20.0', breakPoint: 1 };
  expect(writes(valuesToWrite('preventBackflow', typed(read, { upPowerPct2: '-3.5', powerFromGrid: '12.3' }), read))).toEqual([
    ...['01104E240001020001CF70', '0110620C0003060001FFFFF254AA7D'],
    ...['0110C3570001020001997B', '0110C359000102007B19B6'],
  ]);
});

test('a page takes no more reads than it must', () => {
  connect('4307');
  const device = connectedDevice();
  expect(reads(readingFields(device)).length).toBeLessThanOrEqual(35);
  expect(reads(localFields('featureControll', device)).length).toBeLessThanOrEqual(12);
  expect(reads(localFields('powerControll', device)).length).toBeLessThanOrEqual(14);
  expect(reads(timeGroupFields(chargePeriods))).toEqual(['0103CF0800013ADC', '0103CF0E002B5B02']);
});

test('a period with a new end is written whole', () => {
  const held = { chargeType2: 1, chargeModeType2: 1, disChargeModeType2: 0, chargePowerLimit2: '55.5', daySelection2: 127 };
  const [, period] = readTimeGroups(chargePeriods, { ...held, startTime2: 0x081e, endTime2: 0x0a00, cycleEnableFlag: 0 });
  const { settingList, aloneList } = periodForm('', period, { end: { value: 0x0b0f, valueName: '11:15' } });
  expect(settingList).toHaveLength(1);
  expect(writes(valuesOf([...settingList, ...aloneList]))).toEqual(['0110CF1600070E000100010000022B007F081E0B0FA619']);
});

test.each([
  [0, 5, '011061BC00010200078DA8'],
  [1, 0, '011061BC00010200038C6B'],
  [0, 0x0105, expect.stringMatching(/^011061BC0001020107/)],
])('scanning of input 2, parallel %i, from %i', (MPPTConnection, MPPTScanning, frame) => {
  connect('4307');
  const read = pageReducer({ page: 'featureControll', changes: {} }, { type: 'read', values: { MPPTConnection, MPPTScanning } });
  const state = pageReducer(read, { type: 'change', code: 'MPPTScanning2', change: { value: 1 } });
  expect(writes(valuesOf(localSendList('featureControll', contextOf(state))))).toEqual([frame]);
});

test('trip times are not shown in milliseconds of a grid that nobody knows', () => {
  connect('4101');
  const values = { safetySetting: null, undervoltageProtectionTime: 100 };
  const shown = (gridCode?: number) =>
    viewOf(pageReducer({ page: 'protection', changes: {} }, { type: 'read', values, gridCode })).context.values.undervoltageProtectionTime;
  expect([shown(11), shown(0), shown()]).toEqual([1667, 2000, null]);
});
