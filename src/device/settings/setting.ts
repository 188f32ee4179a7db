import { decimalFormatter, msgDescFormatter } from '../../base/numbers';
import { isGiven } from '../../base/values';
import { i18nFormat } from '../../i18n';
import { addressToNumber } from '../link/ipAddress';
import { getRegisterByAddress } from '../link/registers/table';
import { type RegisterNumber, type ShownNumber, toRegisterNumber } from '../link/units';
import { floatCalculator } from './arithmetic';
import { isInRange } from './range';
import { currentValue, isAllowed } from './rules/evaluate';
import { getSlopeDisplayValue } from './slopes';
import type { Change, DeviceValues, ForDevice, SettingContext, SettingDefinition, SettingGroup, SettingMap, SettingOption } from './types';

// How every page reads a setting of the catalogue: shown or not, right or wrong, and to and from its register.

/** The value of a field for this device. */
export function resolve<T>(field: ForDevice<T>, context: SettingContext): T {
  return typeof field === 'function' ? (field as (context: SettingContext) => T)(context) : field;
}

export const titleOf = ({ title }: SettingDefinition, context: SettingContext): string => resolve(title, context);
export const unitOf = ({ settingValueUnit = '' }: SettingDefinition, context: SettingContext): string => resolve(settingValueUnit, context);
export const rangeOf = ({ range }: SettingDefinition, context: SettingContext) => range && resolve(range, context);
export const optionsOf = ({ options = [] }: SettingDefinition, context: SettingContext): readonly SettingOption[] =>
  resolve(options, context);

/** A command that the device takes without showing it in a register. */
const AUTO_TEST_REGISTER = '10125';

const needsRegister = ({ settingCode, settingAddress }: SettingDefinition) =>
  !!settingCode && settingAddress !== null && settingAddress !== AUTO_TEST_REGISTER;

const isReported = ({ settingAddress }: SettingDefinition, registers: object) => !!settingAddress && settingAddress in registers;

/** Whether the setting is shown for this device, as it stands on the page. */
export function isVisible(setting: SettingDefinition, context: SettingContext): boolean {
  if (context.workModeTab === 'timeOfUse' && setting.hideOnTou) return false;
  if (context.workModeTab === 'traditional' && setting.hideOnTraditional) return false;
  if (context.registers && needsRegister(setting) && !isReported(setting, context.registers)) return false;
  return isAllowed(setting, context);
}

/** Whether the device reported any of the registers behind a card; a note alone makes no card. */
function hasRegister(settings: readonly SettingDefinition[], { registers }: SettingContext): boolean {
  const withRegister = settings.filter(needsRegister);
  return !registers || withRegister.length === 0 || withRegister.some((setting) => isReported(setting, registers));
}

export interface Card {
  group: SettingGroup;
  /** Shown settings in order; never empty. */
  settings: SettingDefinition[];
}

/** The cards of a page: the groups and settings that this device shows. */
export function cardsOf(
  groups: readonly SettingGroup[],
  settingOf: (key: string) => SettingDefinition | undefined,
  context: SettingContext,
): Card[] {
  return groups.flatMap((group) => {
    const all = group.options.flat().flatMap((key) => settingOf(key) ?? []);
    if (!isAllowed(group, context) || !hasRegister(all, context)) return [];
    const settings = all.filter((setting) => isVisible(setting, context));
    return settings.length > 0 ? [{ group, settings }] : [];
  });
}

/** A typed number; a comma counts as the decimal point. NaN for anything else. */
export function typedNumber(text: string | number | null | undefined): ShownNumber {
  const plain = String(text ?? '')
    .trim()
    .replace(',', '.');
  return /^[-+]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : Number.NaN;
}

export type Fault = { msg: string; msgValue?: string; msgDesc?: string } | { decimals: number };

/** What is wrong with a typed number, if anything. */
export function faultOf(setting: SettingDefinition, text: string | number | null | undefined, context: SettingContext): Fault | null {
  if (setting.textCheck) return setting.textCheck(String(text ?? ''));
  const range = rangeOf(setting, context);
  const value = typedNumber(text);
  if (range && !isInRange(range, value)) return range;
  const rules = setting.settingValueRule ?? [];
  const broken = rules.find((rule) => Number.isNaN(value) || rule.invalidCheck(value, context));
  if (broken) return broken;
  // Zeros at the end change nothing.
  const decimals = /[.,](\d*?)0*$/.exec(String(text).trim());
  return range && decimals && (range.decimals === 0 || decimals[1].length > range.decimals) ? { decimals: range.decimals } : null;
}

export function messageOf(fault: Fault | null): string {
  if (!fault) return '';
  if ('msg' in fault) return (fault.msgDesc ?? '') + i18nFormat(fault.msg) + msgDescFormatter(fault.msgValue ?? '');
  if (fault.decimals === 0) return i18nFormat('directConnection.pleaseEnterInteger');
  return fault.decimals === 1
    ? i18nFormat('reserveOneDecimalPlace')
    : i18nFormat('reserveDecimalPlaces').replace('xxx', String(fault.decimals));
}

/** The message about a typed number; "" when it is right. */
export const validate = (setting: SettingDefinition, text: string | number | null | undefined, context: SettingContext): string =>
  messageOf(faultOf(setting, text, context));

/** Number in the register = shown number × factor. */
export const factorOf = ({ settingValueCoeff, settingAddress }: SettingDefinition): number =>
  settingValueCoeff ?? getRegisterByAddress(settingAddress ?? '')?.gain ?? 1;

/** What the register is to hold for a shown number. Null when it cannot be told: then nothing may be written. */
export function toRegister(setting: SettingDefinition, shown: string | number, context: SettingContext): RegisterNumber | null {
  const number = setting.valueType === 'string' ? addressToNumber(String(shown)) : typedNumber(shown);
  const { conversion } = setting;
  const register = conversion ? conversion.toRegister(number, context) : Math.round(floatCalculator.accMul(number, factorOf(setting)));
  return Number.isFinite(register) ? register : null;
}

/** The values of a read that pages show in a unit of their own, with the decimals of their range; null for one that cannot be told. */
export function convertedValues(settings: SettingMap, read: DeviceValues, context: SettingContext): DeviceValues {
  const converted: Record<string, unknown> = {};
  for (const [key, setting] of Object.entries(settings)) {
    const { conversion, settingValueCoeff } = setting ?? {};
    if (!setting || !(conversion || settingValueCoeff) || !isGiven(read[key])) continue;
    const held = toRegisterNumber(key, read[key]);
    const shown = held === null ? null : conversion ? conversion.toShown(held, context) : floatCalculator.accDiv(held, factorOf(setting));
    const range = rangeOf(setting, context);
    if (shown === null || Number.isNaN(shown)) converted[key] = null;
    else if (range) converted[key] = range.decimals === 0 ? Math.trunc(shown) : shown.toFixed(range.decimals);
    else converted[key] = shown;
  }
  return converted;
}

/** Whether a switch stands on. */
export function isSwitchedOn(setting: SettingDefinition, context: SettingContext): boolean {
  const value = currentValue(context, setting.settingCode ?? setting.key) ?? '';
  return value === '' ? !!setting.onUnread : Number(value) === (setting.onValue ?? 1);
}

/** The change that a tap on a switch makes. */
export function switchTo(setting: SettingDefinition, isOn: boolean, context: SettingContext): Change {
  const onValue = setting.onValue ?? 1;
  const value = isOn ? onValue : 1 - onValue;
  const text = optionsOf(setting, context).find((option) => option.value === value)?.text;
  return { value, valueName: text ?? `paramsSetting.${isOn ? 'switchOn' : 'switchOff'}` };
}

const SHOWN_AS_UNSET = ['OffGridParallelNumber', 'OffGridParallelAddress'];

/** The text of a row: the number in the user's notation, or the option's text. `value` is the one on the page. */
export function shownText(setting: SettingDefinition, context: SettingContext): string {
  const code = setting.settingCode ?? setting.key;
  const slope = getSlopeDisplayValue(code, context);
  if (slope !== undefined) return decimalFormatter(slope);
  const change = context.changes?.[code];
  const value = currentValue(context, code);
  if (setting.type === 'float' || setting.type === 'range' || setting.type === '') {
    if (change?.valueName !== undefined) return decimalFormatter(change.valueName);
    if (isGiven(value)) return decimalFormatter(value);
    return SHOWN_AS_UNSET.includes(code) ? '--' : '';
  }
  const option = optionsOf(setting, context).find((one) => String(one.value) === String(value));
  if (option) return i18nFormat(option.text);
  return code === 'safetySetting' && (value ?? '') !== '' ? i18nFormat('set.grid.code') : '--';
}
