import { createDevice } from '../../../../simulator/device/device';
import { createOneIntlNumber } from '../../../base/numbers';
import { parseRtu03Resp } from '../../../device/link/relay/decode';
import { relayItems } from '../../../device/link/relay/items';
import { judge, valuesOf } from '../../../device/send/judge';
import { registerScale, settingMap } from '../../../device/settings/catalogue';
import { type CategoryKey, groupsFor } from '../../../device/settings/groups';
import { getCategoryList } from '../../../device/settings/menus/menuV1';
import { menuListV2 } from '../../../device/settings/menus/menuV2';
import { rangeOf, shownText, toRegister, typedNumber } from '../../../device/settings/setting';
import { shownValues } from '../../../device/settings/transfer';
import type { Changes, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { cloudPage, cloudSendList } from './cloudPage';
import { edited, pageView, remade, type SettingPage, tidy } from './editCycle';

const SN = { 30: 'A112407001230037', 41: 'A112407030341017', 43: 'A112407030143077', 44: 'A112407030744077', 12: 'A102407030512047' };
const ratedPower = 10;

/** A device of the simulator as the page has it after a read. */
function deviceOf(sn: string, held: Record<string, string> = {}): SettingContext {
  const registers = { ...createDevice({ sn }).image(), ...held };
  return { sn, ratedPower, registers, values: shownValues(parseRtu03Resp(registers, registerScale), { sn, ratedPower, registers }) };
}
const pageOf = (key: CategoryKey, device: SettingContext, isOwner = false) =>
  cloudPage(groupsFor(key, { ...device, isOwner }), { ...device, category: [key].flat()[0] });
const pick = (page: SettingPage, picks: Record<string, number>, changes: Changes = {}) =>
  Object.entries(picks).reduce((all, [code, value]) => edited(page, all, code, { value }), changes);
const type = (page: SettingPage, code: string, text: string, changes: Changes = {}) =>
  edited(page, changes, code, {
    value: toRegister(settingMap[code] as SettingDefinition, text, page.contextOf(changes)),
    valueName: text.replace(',', '.'),
  });
const written = (page: SettingPage, changes: Changes, plan?: []) =>
  Object.fromEntries(
    relayItems(valuesOf(cloudSendList(page, page.contextOf(changes), plan))).items.map((item) => [item.registerStart, item.value]),
  );

test.each(Object.entries(SN))('no page of series %s is empty, or holds a wrong value', (series, sn) => {
  const device = deviceOf(sn);
  const faults = [true, false].flatMap((isOwner) =>
    (series === '44' ? menuListV2(device, isOwner) : getCategoryList(device, isOwner))
      .flat()
      .flatMap(({ key, route, children }): CategoryKey[] =>
        route ? [] : (children?.filter((child) => !child.route).map((child) => [key, child.key] as const) ?? [key]),
      )
      .flatMap((key) => {
        const { cards, messages } = pageView(pageOf(key, device, isOwner), {});
        const wrong = Object.keys(messages).filter((code) => messages[code]);
        return cards.length === 0
          ? `${key} is empty`
          : wrong.map((code) => `${code} ${rangeOf(settingMap[code] as SettingDefinition, device)?.text} ${device.values[code]}`);
      }),
  );
  expect([...new Set(faults)]).toEqual([]);
});

afterEach(() => createOneIntlNumber('en'));

test.each([
  ['en', '.'],
  ['de', ','],
])('in "%s" the ends of every range come back as typed, and a step beyond is refused', (language, separator) => {
  createOneIntlNumber(language);
  // The fields of a period have no register of their own.
  const numbers = Object.values(settingMap).filter(
    (setting): setting is SettingDefinition =>
      setting?.type === 'float' && !!setting.range && !setting.showOnly && !/^toU/.test(setting.key),
  );
  const faults = [SN[30], SN[44]].flatMap((sn) => {
    const device = deviceOf(sn);
    return numbers.flatMap((definition) => {
      // By itself: no other row hides it or contradicts it.
      const setting = { ...definition, prejudgement: [], settingValueRule: [], hideOnTou: undefined };
      const { key } = setting;
      const page = {
        ...cloudPage([{ options: [key] }], { ...device, registers: undefined, values: { ...device.values, [key]: null } }),
        settingOf: () => setting,
      };
      const { spans, decimals } = rangeOf(setting, device) ?? { spans: [], decimals: 0 };
      const step = 10 ** -decimals;
      const [first, last] = [spans[0], spans[spans.length - 1]];
      const [lowest, highest] = [first.min + (first.minOpen ? step : 0), last.max - (last.maxOpen ? step : 0)];
      const typed = (number: number) => type(page, key, number.toFixed(decimals).replace('.', separator));
      const taken = [lowest - step, highest + step].filter((number) => pageView(page, typed(number)).canSend);
      const changed = [lowest, highest].flatMap((number) => {
        const changes = typed(number);
        const registers = { 25000: device.registers?.[25000] as string, ...written(page, changes) };
        const values = shownValues(parseRtu03Resp(registers, registerScale), { sn, ratedPower, registers });
        const back = typedNumber(shownText(setting, { ...device, values }));
        return pageView(page, changes).canSend && back === Number(number.toFixed(decimals))
          ? []
          : `${key}: ${number} comes back as ${back}`;
      });
      return [...taken.map((number) => `${key} takes ${number}`), ...changed];
    });
  });
  expect(numbers.length).toBeGreaterThan(200);
  expect([...new Set(faults)]).toEqual([]);
});

test.each(['', '1e2', '20.55', '101', '2 0', 'twenty', '-'])('"%s" gets a message and is not sent', (text) => {
  const page = pageOf('basicControll', deviceOf(SN[30]));
  const { messages, canSend } = pageView(page, type(page, 'chargedEndSoc', text));
  expect([!!messages.chargedEndSoc, canSend]).toEqual([true, false]);
});

test.each([
  ['0000', '000F', { MPPTScanning2: 0 }, { 25020: '000D' }],
  ['0001', '000F', { MPPTScanning2: 0 }, { 25020: '000C' }],
  ['0001', '000F', { MPPTScanning3: 0 }, { 25020: '0003' }],
  ['0000', '000D', { MPPTConnection: 1 }, { 25014: '0001', 25020: '000F' }],
])('MPPT routes with connection %s and word %s: %j', (connection, word, picks, expected) => {
  const page = pageOf('pvSetting', deviceOf(SN[44], { 25014: connection, 25020: word }));
  const changes = pick(page, picks);
  expect(written(page, changes)).toEqual(expected);
  const results = judge(cloudSendList(page, page.contextOf(changes)), { MPPTScanning: 0, MPPTConnection: 1 });
  expect(Object.keys(changes).filter((code) => results[code] === 1)).toEqual('MPPTConnection' in picks ? ['MPPTConnection'] : []);
});

test('the tab of the time-of-use plan hides the work mode and keeps its change', () => {
  const page = pageOf('workMode', deviceOf(SN[44]));
  const changes = pick(page, { workMode: 1024 }, type(page, 'upPowerPct2', '3'));
  expect(written(page, changes)).toEqual({ 50000: '0400' });
  expect(pageView(page, changes).cards[0].settings.map(({ key }) => key)).toEqual(['toUManager']);
  expect(pick(page, { workMode: 257 }, changes)).toEqual({});
});

test('the percentages of the relay table go with it', () => {
  const page = pageOf('portConfig', deviceOf(SN[41]));
  const changes = type(page, 'RCRPercentK1', '55', pick(page, { DIPortSetting: 2 }));
  expect(written(page, changes)).toMatchObject({ 21412: '0226' });
  const wrong = type(page, 'RCRPercentK2', '5.5', changes);
  expect(pageView(page, wrong).canSend).toBe(false);
  expect(Object.keys(pick(page, { DIPortSetting: 1 }, wrong))).toEqual(['DIPortSetting']);
});

test('a change is compared with a new read in the units that are shown', () => {
  const read = (hex: string) =>
    pageOf(['gridControll', 'LVRT'], deviceOf(SN[30], { [String(settingMap.LowThroughEnable?.settingAddress)]: '0001', 28080: hex }));
  const code = Object.values(settingMap).find((setting) => setting?.settingAddress === '28080')?.key ?? '';
  const changes = type(read('0000'), code, '100');
  expect(written(read('0190'), tidy(read('0190'), changes))).toEqual({ 28080: '00C8', 28300: '0001' });
  expect(tidy(read('00C8'), changes)).toEqual({});
});

test('what goes off with a change goes off, too, where somebody has switched it on meanwhile', () => {
  const read = (watchDog: string) => pageOf('featureControll', deviceOf(SN[30], { 50010: '0002', 20085: watchDog }));
  const changes = pick(read('0000'), { deviceRole: 0 });
  expect(written(read('0000'), changes)).toEqual({ 50010: '0000' });
  expect(written(read('0001'), remade(read('0001'), read('0000'), changes))).toEqual({ 50010: '0000', 20085: '0000' });
  // What the user has left on stays on.
  const kept = pick(read('0001'), { deviceRole: 0, commsWatchDog: 1 });
  expect(written(read('0001'), remade(read('0001'), read('0001'), kept))).toEqual({ 50010: '0000' });
});

test('a plan that could not be read keeps its permission to run the battery low', () => {
  const page = pageOf('basicControll', deviceOf(SN[30], { 50000: '0400' }));
  const changes = type(page, 'joinStopSOC', '30');
  expect(written(page, changes)).toEqual({ 52503: '012C' });
  expect(written(page, changes, [])).toEqual({ 52503: '012C', 50012: '0000' });
});

test('a floor that does not hold shows as the next write leaves it', () => {
  const page = pageOf('batteryParams', deviceOf(SN[44], { 52502: '0000', 52503: '0064' }));
  expect(pageView(page, {}).context.values.joinStopSOC).toBe('2.0');
  expect(written(page, type(page, 'joinStopSOC', '10'), [])).toEqual({ 50012: '0000', 52502: '0001', 52503: '0064' });
});
