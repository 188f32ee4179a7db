import { seriesOf } from '../../../device/identity/snLayout';
import { toRegisterNumber } from '../../../device/link/units';
import { disabledOption, hideDieselGen } from '../../../device/settings/deviceOptions';
import { withChange } from '../../../device/settings/edits';
import { hasSmartLoad, isLoadControlConflictWithDieselMachine } from '../../../device/settings/features';
import { accessPortOf, accessPortValues } from '../../../device/settings/local/diesel';
import { localMessage, localSetting } from '../../../device/settings/local/localSetting';
import { takeDO1 } from '../../../device/settings/portRelations';
import { is } from '../../../device/settings/rules/conditions';
import { currentValue, versionsOf } from '../../../device/settings/rules/evaluate';
import { asNumber, joinVersion } from '../../../device/settings/rules/judge';
import { itemsOfChanges } from '../../../device/settings/transfer';
import type { Change, SettingContext, SettingDefinition, SettingListItem, SettingOption } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { cloudSetting } from '../../params/shared/cloudPage';
import type { SettingPage } from '../../params/shared/editCycle';

// A generator has no registers of its own: all of this is read from, and written to, the inverter that it hangs on.

export const ACCESS = 'DieselSelectionOfAccessMethod';
export const PORT = 'dieselAccessPort';
const GEN_FUNCTION = 'genPortFuncConfig';
const MODE = 'DieselControlModel';

/** By the value of the access method. */
export const accessNames = ['noAccess', 'device.gen', 'device.ats', 'device.grid'];
const [NONE, GEN, , GRID] = [0, 1, 2, 3];
const [MANUAL, AUTOMATIC, BY_SOC] = [0, 1, 2];
const DIESEL_INPUT = 1;
const SMART_LOAD = 2;

export const socRows = ['DieselStartSOC', 'DieselStopSOC'];
const controlRows = [MODE, 'DieselStart', ...socRows, 'DieselEngineOutputMode'];
const powerRows = ['DieselNameplatePower', 'DieselMaxGeneratorPowerLimit', 'DieselStartDelay', 'DieselStopDelay'];
const generatorRows = [...controlRows, ...powerRows];

export const onSiteFields = (device: SettingContext) => [
  ...['SN', 'firmwareVersion', 'internalFirmwareVersion', 'HardwareVersion1'],
  ...(hasSmartLoad(device) ? [GEN_FUNCTION, 'smartLoad'] : []),
  ...[ACCESS, 'Do1Value', 'Do2Value', ...generatorRows, 'Switch_14a', 'DIPortSetting'],
];

const now = (context: SettingContext, code: string) => asNumber(currentValue(context, code));
const read = (context: SettingContext, code: string) => asNumber(context.values[code]);

const hasPortChoice = ({ sn }: SettingContext) => ['40', '41', '42', '43', '44', '46'].includes(seriesOf(sn));

/** The outputs that can start a generator. One alone is wired for it, and is not written. */
export function getDOOptions(device: SettingContext): SettingOption[] {
  const output = (value: number, text: string) => ({ value, text, disabledConditions: [is(`Do${value}Value`, SMART_LOAD)] });
  const all = [{ value: 0, text: 'paramsSetting.switchOff' }, output(1, 'device.DOPort1'), output(2, 'device.DOPort2')];
  const word = read(device, 'HardwareVersion1');
  const hardware = joinVersion(word >> 8, word & 0xff);
  const series = seriesOf(device.sn);
  if (series === '43') return all;
  if (series === '40' && hardware >= 1.02) return Number(versionsOf(device).arm) >= 7 ? all : all.slice(2);
  if (series === '41' && hardware >= 1.02) return hardware >= 1.03 ? all : all.slice(0, 2);
  return [];
}

/** The cards of the cloud's page, or of the page on site, which also chooses the output. */
export function generatorPage(device: SettingContext, isOnSite: boolean): SettingPage {
  const choosesPort = isOnSite && hasPortChoice(device);
  const ports = getDOOptions(device);
  const port = ports.length === 1 ? ports[0].value : accessPortOf(device.values);
  const values = choosesPort ? Object.assign({}, device.values, { [PORT]: port }) : device.values;

  function settingOf(code: string, context: SettingContext): SettingDefinition | undefined {
    const setting = isOnSite ? localSetting(code, context, 'dieselParams') : cloudSetting(code, context);
    if (!setting) return undefined;
    if (code === PORT) return choosesPort ? { ...setting, options: ports } : undefined;
    if (choosesPort && now(context, PORT) === 0) return undefined;
    if (code === GEN_FUNCTION) return { ...setting, title: 'gen.inverterPortFuncDefine' };
    if (code === ACCESS) return setting;
    if (now(context, ACCESS) === NONE) return undefined;
    if (code === MODE && now(context, ACCESS) === GRID) {
      return { ...setting, options: (setting.options as SettingOption[]).filter(({ value }) => value !== AUTOMATIC) };
    }
    return setting.type === 'range' ? { ...setting, type: 'float' } : setting;
  }

  return {
    groups: [[PORT], [GEN_FUNCTION, ACCESS], controlRows, powerRows].map((options) => ({ options })),
    contextOf: (changes) => ({ ...device, values, changes }),
    settingOf,
    check: isOnSite ? localMessage : undefined,
    withChange: (context, code, change) =>
      Object.entries({ [code]: change, ...followersOf(code, change, context, isOnSite) }).reduce(
        (changes, [key, one]) => withChange({ ...context, changes }, key, one),
        context.changes ?? {},
      ),
  };
}

/** Whether the chosen output has been given to a smart load meanwhile. */
export function isPortTaken(page: SettingPage, context: SettingContext): boolean {
  const options = context.changes?.[PORT] && page.settingOf(PORT, context)?.options;
  const chosen = Array.isArray(options) && options.find(({ value }) => value === now(context, PORT));
  return !!chosen && disabledOption(chosen, context, PORT);
}

export const accessChange = (value: number): Change => ({ value, valueName: i18nFormat(accessNames[value]) });

/** What else changes with a change. */
export function followersOf(code: string, { value }: Change, context: SettingContext, isOnSite: boolean): Record<string, Change> {
  if (code === ACCESS && value === GRID) return { [MODE]: { value: MANUAL, valueName: i18nFormat('diesel.manualControl') } };
  const leavesGenPort =
    code === GEN_FUNCTION && value !== DIESEL_INPUT && read(context, code) === DIESEL_INPUT && read(context, ACCESS) === GEN;
  return leavesGenPort && !isOnSite && !context.changes?.[ACCESS] ? { [ACCESS]: accessChange(NONE) } : {};
}

export function hasWrongSocOrder(context: SettingContext) {
  const soc = (code: string) => asNumber(context.changes?.[code]?.valueName?.replace(',', '.') ?? context.values[code]);
  return now(context, ACCESS) !== NONE && now(context, MODE) === BY_SOC && soc('DieselStopSOC') <= soc('DieselStartSOC');
}

/** What the page of the access method offers, and whether a generator would take the first output from load control. */
export function accessChoices(context: SettingContext) {
  const lacksGenPort = hideDieselGen(context) || (hasSmartLoad(context) && now(context, GEN_FUNCTION) !== DIESEL_INPUT);
  return {
    value: now(context, ACCESS),
    choices: [...accessNames.keys()].filter((value) => value !== GEN || !lacksGenPort),
    takesOutput: isLoadControlConflictWithDieselMachine(context) && read(context, 'Do1Value') === SMART_LOAD,
  };
}

function portItems(context: SettingContext): SettingListItem[] {
  const port = context.changes?.[PORT];
  return Object.entries(port ? accessPortValues(Number(port.value), context.values) : {}).map(([settingCode, value]) => ({
    settingCode,
    title: settingCode === 'Do1Value' ? 'device.DOPort1.func' : 'device.DOPort2.func',
    value,
    valueName: i18nFormat(value ? 'device.dieselGenerator' : 'paramsSetting.switchOff'),
  }));
}

/** The device wants the access method with every write; one that was neither read nor chosen is left out all the same. */
export function generatorSendList(page: SettingPage, context: SettingContext, isOnSite: boolean): SettingListItem[] {
  const access = now(context, ACCESS);
  const unlisted = {
    settingCode: ACCESS,
    settingAddress: '21203',
    value: toRegisterNumber(ACCESS, access),
    valueName: '',
    enableFlag: true,
  };
  return [
    ...(!isOnSite || read(context, ACCESS) === NONE ? takeDO1(context) : []),
    ...portItems(context),
    ...itemsOfChanges(context, (code) => page.settingOf(code, context)).filter(({ settingCode }) => settingCode !== PORT),
    ...(context.changes?.[ACCESS] || Number.isNaN(access) ? [] : [unlisted]),
  ].sort((one, other) => generatorRows.indexOf(one.settingCode) - generatorRows.indexOf(other.settingCode));
}
