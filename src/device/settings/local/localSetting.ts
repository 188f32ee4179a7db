import { i18nFormat } from '../../../i18n';
import { settings } from '../catalogue';
import { hasSmartLoad } from '../features';
import { readsAllOnes, withoutNeverSet } from '../neverSet';
import type { SettingRange } from '../range';
import { conditionsOf, holds, isAboutDevice } from '../rules/evaluate';
import { convertedValues, faultOf, messageOf, optionsOf, rangeOf, titleOf, unitOf } from '../setting';
import { sharedRegisterItems, splitSharedRegisters } from '../sharedRegisters';
import { hidden, itemsOfChanges, reserveItems } from '../transfer';
import type { Conditional, DeviceValues, SettingContext, SettingDefinition, SettingListItem, SettingMap, SettingOption } from '../types';
import { dieselAccessPort } from './diesel';
import { groupsOf, type LocalPage } from './groups';
import { networkSettings } from './network';

/** The settings of a device at the other end of a direct connection: those of the cloud with what is different on site, and a few of its own. */
export const settingMap: SettingMap = Object.fromEntries(
  [...settings.map(({ onSite, ...row }) => ({ ...row, ...onSite })), ...networkSettings, dieselAccessPort].map((setting) => [
    setting.key,
    Object.freeze(setting),
  ]),
);

/** A setting as it is on one page, for one device. */
export interface LocalSetting extends SettingDefinition {
  title: string;
  settingValueUnit: string;
  options: readonly SettingOption[];
  range: SettingRange | undefined;
}

export function localSetting(code: string, device: SettingContext, page: LocalPage): LocalSetting | undefined {
  const setting = settingMap[code];
  if (!setting) return undefined;
  const context = { ...device, category: page };
  return {
    ...setting,
    title: titleOf(setting, context),
    settingValueUnit: unitOf(setting, context),
    options: optionsOf(setting, context),
    range: rangeOf(setting, context),
    // The generator page offers the port on newer series whatever their firmware.
    stepVersionCheck: page === 'dieselParams' ? undefined : setting.stepVersionCheck,
  };
}

/** The message about a typed text; "" when it is right. */
export function localMessage(setting: SettingDefinition, text: string, context: SettingContext): string {
  const fault = faultOf(setting, text, context);
  if (!fault || 'msg' in fault || fault.decimals <= 1) return messageOf(fault);
  return i18nFormat('directConnection.pleaseReserve') + fault.decimals + i18nFormat('directConnection.decimalPlaces');
}

const percentages = ['RCRPercentDefault', 'RCRPercentK1', 'RCRPercentK2', 'RCRPercentK3', 'RCRPercentK4'];

/** What a page needs beside its own settings. */
function alsoRead(page: LocalPage, context: SettingContext): readonly string[] {
  const fields: Partial<Record<LocalPage, readonly string[]>> = {
    powerControll: [...percentages, 'DieselSelectionOfAccessMethod', 'safetySetting'],
    featureControll: hasSmartLoad(context) ? ['smartLoad', 'DieselSelectionOfAccessMethod'] : [],
    dieselParams: ['DieselSelectionOfAccessMethod', 'Do1Value', 'Do2Value'],
    protection: ['safetySetting'],
  };
  return fields[page] ?? [];
}

/** The fields that a page reads: those of the settings that this device can have, and what their conditions look at. */
export function localFields(page: LocalPage, context: SettingContext): string[] {
  const canHave = (item: Conditional) =>
    conditionsOf(item, context).every((condition) => !isAboutDevice(condition) || holds(condition, context, item.stepVersionCheck));
  const namedBy = (item: Conditional) =>
    conditionsOf(item, context).flatMap((condition) => ('settingCode' in condition ? condition.settingCode : []));
  const codes = groupsOf(page)
    .filter(canHave)
    .flatMap((group) => {
      const all = [...(group.preOptions ?? []), ...group.options.flat()].flatMap((code) => localSetting(code, context, page) ?? []);
      return [...all.filter(canHave).flatMap((setting) => [setting.key, ...namedBy(setting)]), ...namedBy(group)];
    });
  const registers = codes
    .filter((code) => settingMap[code]?.settingAddress)
    .map((code) => (settingMap[code]?.index === undefined ? code : 'customSwitch'));
  const relatesToPower = registers.some((code) => ['upPowerPct', 'upPowerPct2', 'GridChargingSettings'].includes(code));
  return [...new Set([...registers, ...alsoRead(page, context), ...(relatesToPower ? ['systemRatedPower'] : [])])];
}

/** The values of a read as the pages show them: in their own units, shared registers split. */
export function localValues(all: DeviceValues, context: SettingContext): DeviceValues {
  const read = withoutNeverSet(all, settingMap, (code) => readsAllOnes(code, all[code]));
  const values = Object.assign({}, context.values, read);
  return {
    ...read,
    ...splitSharedRegisters(read, context.sn),
    ...convertedValues(settingMap, read, { ...context, values }),
  };
}

/** What is written for the changes on a page. Custom switches travel apart, see `customSwitchValue`. */
export const localSendList = (page: LocalPage, context: SettingContext): SettingListItem[] => [
  ...itemsOfChanges(context, (code) => localSetting(code, context, page)),
  ...sharedRegisterItems(context),
  ...(page === 'protection' || page === 'controller' ? [hidden('safeParamsEnable', 1)] : []),
  ...reserveItems(context),
];
