import { relayItems } from '../../../device/link/relay/items';
import { valuesOf } from '../../../device/send/judge';
import type { SendItem } from '../../../device/send/types';
import { chargePeriods } from '../../../device/settings/chargePeriods';
import { readTimeGroups } from '../../../device/settings/timeGroupModel';
import { chargeSendList, isRefused, loadGroups, loadSendList } from './groupRules';

const written = (list: SendItem[] = []) =>
  Object.fromEntries(relayItems(valuesOf(list)).items.map((item) => [item.registerStart, item.value]));

test('a charge group goes out whole and switched on, but not without its mode or times', () => {
  const groups = readTimeGroups(chargePeriods, { cycleEnableFlag: 1 });
  const listOf = (words: object) => chargeSendList({ ...groups[2], words: { ...groups[2].words, ...words } }, groups);
  const discharge = { chargeType: 2, chargePowerLimit: 375, start: 0x1600, end: 0x171e };
  expect(written(listOf(discharge))).toEqual({ 53006: '0005', 53021: '0002FFFFFFFF0177FFFF1600171E' });
  expect(listOf(discharge)?.filter(({ enableFlag }) => !enableFlag)).toHaveLength(4);
  expect(listOf({ ...discharge, chargeType: 1, chargeModeType: 0xffff })).toBeUndefined();
  expect(listOf({ ...discharge, end: 0xffff })).toBeUndefined();
});

test('a load group goes out whole, and the mask without its upper bits', () => {
  const groups = readTimeGroups(loadGroups, { TimeGroupEnableSwitch: 0b1010 });
  const group = { ...groups[1], words: { ...groups[1].words, start: 0x0c1e, end: 0x0d00 } };
  expect(written(loadSendList(group, groups))).toEqual({ 21071: '0002', 21076: '0C1E0D000003007F' });
});

test.each([
  ['touches', [0x0900, 0x0a00], [0x0800, 0x0900], true],
  ['ends a minute before', [0x0900, 0x0a00], [0x0800, 0x083b], false],
  ['lies in the night of', [0x1600, 0x0600], [0x0100, 0x0300], true],
  ['runs over midnight beside', [0x0c00, 0x0d00], [0x1600, 0x0600], true],
  ['runs over midnight beside a never-set', [0xffff, 0xffff], [0x1600, 0x0600], false],
  ['ends with the day beside', [0x0800, 0x0a00], [0x1600, 0x0000], false],
  ['ends with the day across', [0x1600, 0x1700], [0x1400, 0x0000], true],
])('a group that %s one that is on', (_, [from, to], [start, end], expected) => {
  const groups = readTimeGroups(loadGroups, { TimeGroupEnableSwitch: 1, TimeGroupStartTime1: from, TimeGroupEndTime1: to });
  expect(isRefused(loadGroups, { number: 2, isOn: false, words: { start, end } }, groups)).toBe(expected);
});
