import { createDevice } from '../../../../simulator/device/device';
import { changeConnection } from '../../../device/link/connection';
import { getRegisterByAddress, parseProtocol } from '../../../device/link/registers/table';
import { parseRtu03Resp } from '../../../device/link/relay/decode';
import { relayItems } from '../../../device/link/relay/items';
import { decodeValue, type FieldValue, fromHex, keepDecimals } from '../../../device/link/values';
import { valuesOf } from '../../../device/send/judge';
import { registerScale } from '../../../device/settings/catalogue';
import { type CategoryKey, groupsFor } from '../../../device/settings/groups';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { groupConfig, type LocalPage } from '../../../device/settings/local/groups';
import { localFields, localSendList } from '../../../device/settings/local/localSetting';
import { getCategoryList } from '../../../device/settings/menus/menuV1';
import { menuListV2 } from '../../../device/settings/menus/menuV2';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { isSwitchedOn, optionsOf, rangeOf, switchTo, toRegister, typedNumber } from '../../../device/settings/setting';
import { customSwitchValue, lacksRead } from '../../../device/settings/sharedRegisters';
import { shownValues } from '../../../device/settings/transfer';
import type { Change, SettingContext, SettingDefinition, SettingListItem } from '../../../device/settings/types';
import { cloudPage, cloudSendList, isLocked } from '../../params/shared/cloudPage';
import { edited, type PageView, pageView } from '../../params/shared/editCycle';
import { contextOf, pageReducer, viewOf } from './pageState';

// Every page is opened again and again, each time with a device that does not tell one of its registers. The same changes must then write the
// same, or less: whatever differs was a guess.

const facts = [
  'HardwareVersion1',
  'OverFrequencyLoadReductionTypeForFP',
  'Do1Value',
  'safetySetting',
  'workMode',
  'deviceRole',
  'batteryMode',
  'MPPTScanning',
  'customSwitch',
];
const addressOf = (code: string) => String(parseProtocol(code));

/** Inputs, custom switches and curve types that are on, a 60 Hz grid, a low floor, and load control about to take the output of the N-PE check. */
const busy = {
  ...{ 10057: '0000', 21034: '0001', 25000: '000B', 25006: '000000FF', 25020: '000F' },
  ...{ 28062: '0005', 50011: '0001', 52502: '0001', 52503: '0032' },
};

interface OpenPage {
  view: PageView;
  /** By address; nothing when the page does not send this change. */
  write(code: string, change: Change): Record<string, string> | undefined;
}

const sent = (list: readonly SettingListItem[], context: SettingContext) =>
  Object.fromEntries(
    relayItems(valuesOf(list, customSwitchValue(context))).items.map(({ registerStart, value }) => [registerStart, value]),
  );

function throughCloud(sn: string, image: Record<string, string>, key: CategoryKey) {
  const read = parseRtu03Resp(image, registerScale);
  return (untold?: string): OpenPage => {
    const known = { sn, ratedPower: 10, registers: image };
    const values = shownValues(untold ? { ...read, [untold]: null } : read, known);
    const page = cloudPage(groupsFor(key, { sn, isOwner: false }), { ...known, values, category: [key].flat()[0] });
    return {
      view: pageView(page, {}),
      write(code, change) {
        const { context, canSend } = pageView(page, edited(page, {}, code, change));
        return canSend ? sent(cloudSendList(page, context, []), context) : undefined;
      },
    };
  };
}

function onSite(sn: string, image: Record<string, string>, page: LocalPage) {
  changeConnection({ sn, deviceRole: 0, armVer: 9.15, dspVer: 4.05 });
  const read: Record<string, FieldValue> = {};
  for (const code of localFields(page, connectedDevice())) {
    const register = getRegisterByAddress(addressOf(code));
    if (register) read[code] = keepDecimals(decodeValue(register.type, fromHex(image[register.address] ?? '0')), register);
  }
  return (untold?: string): OpenPage => {
    const values = untold && untold in read ? { ...read, [untold]: null } : read;
    const state = pageReducer({ page, changes: {} }, { type: 'read', values });
    return {
      view: viewOf(state),
      write(code, change) {
        const changed = pageReducer(state, { type: 'change', code, change });
        return viewOf(changed).canSend ? sent(localSendList(page, contextOf(changed)), contextOf(changed)) : undefined;
      },
    };
  };
}

/** What a person would set in a row; nothing where it takes no press. */
function pressed(setting: SettingDefinition, context: SettingContext, isOn: boolean, text: string): Change | undefined {
  const isShownAsUnknown = setting.type === 'switch' && currentValue(context, setting.key) === null;
  if (isLocked(setting, context) || lacksRead(setting, context) || isShownAsUnknown) return undefined;
  if (setting.type === 'switch') return switchTo(setting, isOn, context);
  if (setting.type === 'float') return { value: toRegister(setting, text, context), valueName: text };
  const option = setting.type === 'picker' && optionsOf(setting, context).find(({ value }) => String(value) === text);
  return option ? { value: option.value, valueName: option.text } : undefined;
}

function guesses(open: (untold?: string) => OpenPage): string[] {
  const whole = open();
  const { context, cards } = whole.view;
  const rows = cards.flatMap(({ settings }) => settings);
  const tries = rows.flatMap((setting) => {
    const isOn = !isSwitchedOn(setting, context);
    const held = currentValue(context, setting.key);
    const { spans: [span] = [], decimals = 0 } = rangeOf(setting, context) ?? {};
    const near = [typedNumber(String(held)) + 1, typedNumber(String(held)) - 1].find((one) => span && one >= span.min && one <= span.max);
    const text =
      setting.type === 'float' ? near?.toFixed(decimals) : optionsOf(setting, context).find(({ value }) => value !== held)?.value;
    const change = pressed(setting, context, isOn, String(text));
    const expected = change && whole.write(setting.key, change);
    return expected ? [{ code: setting.key, isOn, text: String(text), expected }] : [];
  });
  return [...new Set([...rows.map(({ key }) => key), ...facts])].flatMap((untold) => {
    const page = open(untold);
    const shown = page.view.cards.flatMap(({ settings }) => settings);
    return tries.flatMap(({ code, isOn, text, expected }) => {
      const setting = shown.find(({ key }) => key === code);
      const change = setting && pressed(setting, page.view.context, isOn, text);
      const written = change && page.write(code, change);
      if (!written) return [];
      const differs = Object.keys({ ...expected, ...written }).filter(
        // What the battery may do is left as it is when not all was read that may need it.
        (address) => written[address] !== expected[address] && !(address === addressOf('relaxMinSoc') && !written[address]),
      );
      return differs.map((address) => `${untold} untold, ${code} changed: ${address} = ${written[address]}, not ${expected[address]}`);
    });
  });
}

test.each(['A112407091304017', 'A112407091320017', 'A112407001230037', 'A112407030341017', 'A112407030744077', 'A102407030512047'])(
  '%s',
  (sn) => {
    const image = { ...createDevice({ sn }).image(), ...busy };
    const known = { sn, ratedPower: 10, registers: image };
    const device = { ...known, values: shownValues(parseRtu03Resp(image, registerScale), known) };
    const menu = sn.slice(11, 13) === '44' ? menuListV2(device, false) : getCategoryList(device, false);
    const categories = menu
      .flat()
      .flatMap(({ key, route, children }): CategoryKey[] =>
        route ? [] : (children?.filter((child) => !child.route).map((child) => [key, child.key] as const) ?? [key]),
      );
    const pages = (Object.keys(groupConfig) as LocalPage[]).filter((page) => !/U7PK|wifi|diesel/.test(page));
    expect(categories.flatMap((key) => guesses(throughCloud(sn, image, key)))).toEqual([]);
    expect(pages.flatMap((page) => guesses(onSite(sn, image, page)))).toEqual([]);
  },
);
