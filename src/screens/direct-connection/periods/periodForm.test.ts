import type { ChargePeriod } from '../../../device/settings/chargePeriods';
import type { Changes } from '../../../device/settings/types';
import { OVERLAP, periodForm } from './periodForm';

const words = {
  chargeType: 1,
  chargeModeType: 1,
  disChargeModeType: 0,
  chargePowerLimit: 555,
  daySelection: 127,
  start: 0x081e,
  end: 0x0a00,
};
const period = (more: Partial<ChargePeriod['words']> = {}, number = 2): ChargePeriod => ({
  number,
  isOn: true,
  words: { ...words, ...more },
});
const limit = (valueName: string, value: number | null): Changes => ({ chargePowerLimit: { value, valueName } });

test.each([
  [limit('100', 1000), true],
  [limit('0', 0), true],
  [limit('55.50', 555), false],
  [limit('100.5', 1005), false],
  [limit('1.25', 13), false],
  [limit('', null), false],
  [limit('-', null), false],
  [{ end: { value: 0x0800, valueName: '08:00' } }, false],
])('%j can be sent: %s', (changes, canSend) => {
  expect(periodForm('', period(), changes).canSend).toBe(canSend);
});

test('nothing is written over a word that was not read', () => {
  expect(periodForm('', period({ daySelection: null }), limit('60', 600)).canSend).toBe(false);
});

test('a charging period needs its mode, before the others are looked at; a discharging one keeps it as read', () => {
  const unset = period({ chargeModeType: 65535 });
  const others = [period({ start: 0x0a00, end: 0x0c00 }, 1)];
  expect(periodForm('', unset, limit('60', 600)).refusalAmong(others)).toBe('selectChargeModeTypeInfo');
  const discharging = periodForm('', unset, { chargeModeType: { value: 0 }, chargeType: { value: 2 } });
  expect([discharging.refusalAmong(others), discharging.refusalAmong([])]).toEqual([OVERLAP, undefined]);
  expect(discharging.settingList.map(({ settingCode }) => settingCode)).toEqual(['chargeType2']);
  expect(discharging.period.words.chargeModeType).toBe(65535);
});
