import { registerText } from '../../../device/identity/communicationModule';
import type { SendItem } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/local/localSetting';
import { validate } from '../../../device/settings/setting';
import type { DeviceValues, SettingDefinition } from '../../../device/settings/types';

export const wifiRows = settingMap as Readonly<Record<'wifiName' | 'wifiPassword' | 'wifiState', SettingDefinition>>;

/** What the user has picked or typed. */
export type WifiDraft = { name?: string; password?: string };

const textOf = (value: unknown) => (value === null || value === undefined ? undefined : registerText(value));

/** The module's own network keeps its password; another one starts without. */
export const withNetwork = (held: DeviceValues, name: string, password?: string): WifiDraft => ({
  name,
  password: password ?? (name === textOf(held.wifiName) ? undefined : ''),
});

/**
 * Name and password are always written together, so both must be known: from the user, or from the module. As long as the module may not
 * have tried its network, there is something to send.
 */
export function wifiForm(held: DeviceValues = {}, draft: WifiDraft, isUntried = false) {
  const name = draft.name ?? textOf(held.wifiName);
  const password = draft.password ?? textOf(held.wifiPassword);
  const context = { sn: '', values: {} };
  const messages = { name: validate(wifiRows.wifiName, name, context), password: validate(wifiRows.wifiPassword, password, context) };
  const isChanged = isUntried || draft.name !== undefined || password !== textOf(held.wifiPassword);
  const settingList: SendItem[] = [
    { ...wifiRows.wifiName, settingCode: 'wifiName', value: name ?? '', valueName: name ?? '' },
    { ...wifiRows.wifiPassword, settingCode: 'wifiPassword', value: password ?? '', valueName: '' },
  ];
  return {
    name: name ?? '',
    password: password ?? '',
    messages,
    canSend: isChanged && !!name && password !== undefined && !messages.name && !messages.password,
    settingList,
  };
}
