import { refusalOf } from '../../device/settings/portRelations';
import type { Change, Changes, DeviceValues } from '../../device/settings/types';
import { edited, pageView } from '../params/shared/editCycle';
import {
  ACCESS,
  accessChoices,
  followersOf,
  generatorPage,
  generatorSendList,
  getDOOptions,
  hasWrongSocOrder,
  PORT,
} from './settings/generator';
import { rounded } from './values/onSiteValues';

const [D30, D40, D41, D43] = ['A112407001230037', 'A112407001240027', 'A112407001241027', 'A112407001243027'];
const stored = {
  DieselControlModel: 2,
  DieselStart: 0,
  DieselStartSOC: 20,
  DieselStopSOC: 80,
  DieselStartDelay: 60,
  Do1Value: 0,
  Do2Value: 0,
};

function after(sn: string, values: DeviceValues, isOnSite: boolean, edits: [code: string, value: number, typed?: string][]) {
  const page = generatorPage({ sn, values: { SN: sn, ...stored, ...values }, device: { deviceType: '1' } }, isOnSite);
  let changes: Changes = {};
  for (const [code, value, valueName = String(value)] of edits) {
    const made: Record<string, Change> = {
      [code]: { value, valueName },
      ...followersOf(code, { value }, page.contextOf(changes), isOnSite),
    };
    for (const [key, one] of Object.entries(made)) changes = edited(page, changes, key, one);
  }
  const view = pageView(page, changes);
  const sent = generatorSendList(page, view.context, isOnSite).map(
    (item) => `${item.settingCode}=${item.value}${item.enableFlag ? ' unlisted' : ''}`,
  );
  return { ...view, sent };
}

describe.each([false, true])('on site: %s', (isOnSite) => {
  test('every write carries the access method, unless that is not known', () => {
    expect(after(D30, { [ACCESS]: 2 }, isOnSite, [['DieselStartDelay', 45]]).sent).toEqual([`${ACCESS}=2 unlisted`, 'DieselStartDelay=45']);
    expect(after(D30, { [ACCESS]: null }, isOnSite, [['DieselStartDelay', 45]]).sent).toEqual(['DieselStartDelay=45']);
  });

  test('on the grid port the generator takes the first output from load control, and is run by hand', () => {
    const values = { firmwareVersion: 0x05030000, internalFirmwareVersion: 0x21320000, HardwareVersion1: 1, Do1Value: 2, [ACCESS]: 0 };
    const { sent, context } = after(D30, values, isOnSite, [[ACCESS, 3]]);
    expect(sent).toEqual(['LoadControlMode=0', 'Do1Value=3 unlisted', `${ACCESS}=3`, 'DieselControlModel=0']);
    expect(accessChoices(context)).toMatchObject({ takesOutput: true, choices: [0, 2, 3] });
  });

  test('a start chosen in manual mode is not sent once the mode is automatic', () => {
    const { sent } = after(D30, { [ACCESS]: 2, DieselControlModel: 0 }, isOnSite, [
      ['DieselStart', 1],
      ['DieselControlModel', 1],
    ]);
    expect(sent).toEqual([`${ACCESS}=2 unlisted`, 'DieselControlModel=1']);
  });

  test('the SOC pair is checked for range and order', () => {
    const withStop = (text: string) => after(D30, { [ACCESS]: 2 }, isOnSite, [['DieselStopSOC', Number(text) * 10, text]]);
    expect([hasWrongSocOrder(withStop('20').context), hasWrongSocOrder(withStop('20.1').context), withStop('100.5').canSend]).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('a transfer switch is refused beside DRM', () =>
    expect(refusalOf(after(D30, { [ACCESS]: 0, DIPortSetting: 1 }, isOnSite, [[ACCESS, 2]]).context)).toBe('ATSWithDRMOnTips'));
});

test('through the cloud, a GEN port that is switched off disconnects its generator, and one for a smart load is refused', () => {
  const values = { firmwareVersion: 0x09050000, internalFirmwareVersion: 0, genPortFuncConfig: 1, [ACCESS]: 1 };
  expect(after(D41, values, false, [['genPortFuncConfig', 0]]).sent).toEqual(['genPortFuncConfig=0', `${ACCESS}=0`]);
  expect(refusalOf(after(D41, values, false, [['genPortFuncConfig', 2]]).context)).toBe('smartLoad.portConfigConflictTip');
});

test('on site, only the port shows until one is chosen, and a smart load keeps its output', () => {
  expect(after(D43, { [ACCESS]: 2 }, true, []).cards).toHaveLength(1);
  expect(after(D43, { [ACCESS]: 2, Do2Value: 2 }, true, [[PORT, 1]]).sent).toEqual(['Do1Value=3', `${ACCESS}=2 unlisted`]);
});

test.each([
  [D40, 0x0102, 7, [0, 1, 2]],
  [D40, 0x0102, 6, [2]],
  [D41, 0x0102, 9, [0, 1]],
  [D41, 0x0101, 9, []],
])('%s with hardware %i and ARM %i offers the outputs %j', (sn, HardwareVersion1, arm, offered) =>
  expect(getDOOptions({ sn, values: { HardwareVersion1 }, versions: { arm, dsp: 1 } }).map(({ value }) => value)).toEqual(offered),
);

test.each([
  ['12.345', 2, '12.35'],
  ['-12.345', 2, '-12.34'],
  ['49.96', 0, '50'],
  [0, 2, '0.00'],
  ['', 2, undefined],
])('%s to %i decimals', (value, decimals, text) => expect(rounded(value, decimals)).toBe(text));
