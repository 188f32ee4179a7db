import { logPeriods, logRows } from './logRecords';

test.each([
  [50000, 1024, ['directConnection.index.workMode: workModel.toU']],
  [53079, 50, ['toU.powerChargeLimit: 50kW']],
  [25008, 256, ['powerOff: ']],
  [
    25006,
    0x820002,
    ['directConnection.customSwitch.parallel: paramsSetting.switchOff', 'directConnection.customSwitch.selfCheck: paramsSetting.switchOn'],
  ],
  [25006, 1, ['directConnection.customSwitch: 1']],
  [9022, 1, ['9022: 1']],
  [21300, 1, ['afci.func: paramsSetting.switchOn']],
  [63250, 3, ['timeGroupTitle: 1, 2']],
  [63251, 0x0a1e, ['timeGroupTitle1: directConnection.quickSetting.startTime: 10:30']],
  [62313, 0xc0a80117, ['realtime.rmd.addressIP: 192.168.1.23']],
])('register %d with %d', (address, value, expected) => {
  const rows = logRows({ content: [{ address, value, needTranslate: true }] }, 'A112407001230037');
  expect(rows.map((row) => `${row.title}: ${row.value}`)).toEqual(expected);
});

test('a period is read by its mode, with signed values and keys in any case', () => {
  const period = {
    ...{ TOUWorkMode: '0406', TOUStartTime: '1500', TOUEndTime: '173B', TOUParameter1: 'FFFFEC78', toUParameter3: '00FA' },
    ...{ TOUParameter4: '0064', TOUParameter5: '0028', TOUParameter6: '0384', TOUParameter7: '00C8' },
  };
  const [{ title, timeRange, rows }] = logPeriods({ attachment: { params: [period] }, showMaxPeakPower: true });
  expect([title, timeRange]).toEqual(['toU.batteryDischarge', '21:00-23:59']);
  expect(rows.map(({ value }) => value)).toEqual(['25.0 kW', '10.0 %', '90.0 %', '20.0 %', '-5.000 kW', '4.0 kW']);
});
