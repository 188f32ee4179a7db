import { changeConnection } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import type { DeviceValues } from '../../../device/settings/types';
import { readingCards } from './readings';

const lastWord = (key: string) => key.split('.').at(-1) ?? '';

/** Each card as its rows, "label value value". */
function cards(sn: string, values: DeviceValues, deviceRole = 0) {
  changeConnection({ sn, deviceRole });
  return Object.fromEntries(
    readingCards(connectedDevice(values), lastWord).map(({ title, tables }) => [
      title,
      tables.flatMap(({ subtitle = [], columns, rows }) =>
        [subtitle, columns?.join(' ') ?? [], rows.map(({ label, cells }) => [label, ...cells].join(' '))].flat(),
      ),
    ]),
  );
}

const [large, singlePhase, gridInverter] = ['A112407030143077', 'A112407030431057', 'A102407030512047'];

test.each([
  [large, 0, 'basicParams thirdPartyDevices pvInput batteryBasicInfo inverterACParameters backupLoad gridParameters'],
  [large, 1, 'basicParams pvInput batteryBasicInfo inverterACParameters backupLoad'],
  [gridInverter, 0, 'basicParams thirdPartyDevices pvInput inverterACParameters gridParameters'],
  ['A1124070301420A7', 0, 'basicParams thirdPartyDevices batteryBasicInfo inverterACParameters backupLoad gridParameters'],
])('the cards of %s in role %i', (sn, role, titles) => {
  expect(Object.keys(cards(sn, { thirdPowerMonitorSelect: 1 }, role)).join(' ')).toBe(titles);
});

test('one phase has one column, and what the device refuses stays empty', () => {
  const shown = cards(singlePhase, { WorkStatus: 4, PmeterTotal: '-0.42', Vgrid_PhaseA: null, firmwareVersion: 0xc8061234 });
  expect(shown.gridParameters).toEqual(['L', 'power(kW) -0.42', 'current(A) --', 'voltage(V) --']);
  expect(shown.basicParams).toEqual(expect.arrayContaining(['inverterStatus standby', 'firmwareVersion V200.06.18.52', 'temperature --']));
});

test('two batteries show their own values; without a battery only its model is left', () => {
  const two = { batteryConnectionMethod: 0, batteryMode: 196609, batteryMode2: 2162688, Battery_P: '-2.10', Battery_P2: '0.00' };
  const rows = cards(large, { ...two, MinCellVoltage: '3.291', MinCellVoltage2: '3.100' }).batteryBasicInfo;
  expect(rows.filter((row) => /#|MinCell|BMSStatus/.test(row))).toEqual([
    ...['battery #1', 'MinCellVoltage 3.291V', 'BMSStatus charge'],
    ...['battery #2', 'MinCellVoltage --V', 'BMSStatus --'],
  ]);
  expect(cards(large, { batteryMode: 196608 }).batteryBasicInfo).toEqual(['batteryMode No_Battery']);
});
