import type { Register } from './row';
import { fieldAddressMap, fieldNames, getRegisterByAddress, parseProtocol, registerMap } from './table';

test('the table is whole: every name leads to one register that can hold its value', () => {
  const bad = [...registerMap.values()].filter(
    ({ size, gain, type, decimals }) => !(size > 0 && gain > 0) || (type !== 'S' && size > 3 && size < 32) || (decimals ?? 0) > 2,
  );
  expect(bad).toEqual([]);
  expect([...fieldAddressMap].filter(([, address]) => !registerMap.get(address)?.name)).toEqual([]);
});

test('registers overlap only where the devices have them so', () => {
  const rows = [...registerMap.values()].sort((a, b) => a.address - b.address);
  const overlaps = rows.filter((row, i) => i > 0 && rows[i - 1].address + rows[i - 1].size > row.address).map((row) => row.address);
  expect(overlaps).toEqual([20150, 52501, 52535, 60073, 60076, 62012]);
});

test('names that lead elsewhere', () => {
  expect(['YearMonth', 'Pload', 'PF', 'PpvInput_Grid', 'deviceRTCmmss', 'telligenceMotionSwitch'].map(parseProtocol)).toEqual([
    60100, 31306, 60218, 11016, 20002, 21039,
  ]);
  expect(['VChargingCutoff', 'SOC_RESET', 'IntelligenceMotionSwitch', 'pfPowerA'].map(parseProtocol)).toEqual(Array(4).fill(undefined));
  expect(fieldNames(getRegisterByAddress(50000) as Register)).toEqual(['workMode', 'emsDispatchMode']);
  expect(getRegisterByAddress('10001')).toBeNull();
  expect(getRegisterByAddress('25101')).toMatchObject({ size: 2, type: 'I', gain: 1000, decimals: 1, name: 'upPowerPct2' });
});
