import { idOf, type NetworkName, nameToWrite } from '../../../device/link/networkName';
import type { SendItem } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/local/localSetting';
import { validate } from '../../../device/settings/setting';
import type { SettingDefinition } from '../../../device/settings/types';
import type { ReadValues } from '../useDeviceRead';

export const wifiRows = settingMap as Readonly<Record<'wifiName' | 'wifiPassword' | 'wifiState', SettingDefinition>>;

/** What the user has picked or typed. */
export type WifiDraft = { network?: NetworkName; password?: string };

/** The network that the module holds, as far as it tells. */
export const heldNetwork = ({ wifiName, wifiNameBytes }: ReadValues = {}): NetworkName | undefined =>
  typeof wifiName === 'string' ? { name: wifiName, bytes: typeof wifiNameBytes === 'string' ? wifiNameBytes : undefined } : undefined;

const passwordOf = ({ wifiPassword }: ReadValues) => (typeof wifiPassword === 'string' ? wifiPassword : undefined);

/** The module's own network keeps its password; another one starts without. */
export function withNetwork(held: ReadValues, network: NetworkName, password?: string): WifiDraft {
  const own = heldNetwork(held);
  return { network, password: password ?? (own && idOf(network) === idOf(own) ? undefined : '') };
}

/**
 * Name and password are always written together, so both must be known: from the user, or from the module. As long as the module may not
 * have tried its network, there is something to send.
 */
export function wifiForm(held: ReadValues = {}, draft: WifiDraft, isUntried = false) {
  const network = draft.network ?? heldNetwork(held) ?? { name: '' };
  const { name } = network;
  const password = draft.password ?? passwordOf(held);
  const context = { sn: '', values: {} };
  const messages = {
    // Bytes that came from the air, or from the module, fit it.
    name: network.bytes ? '' : validate(wifiRows.wifiName, name, context),
    password: validate(wifiRows.wifiPassword, password, context),
  };
  const isChanged = isUntried || draft.network !== undefined || password !== passwordOf(held);
  const settingList: SendItem[] = [
    { ...wifiRows.wifiName, settingCode: 'wifiName', value: nameToWrite(network), valueName: name },
    { ...wifiRows.wifiPassword, settingCode: 'wifiPassword', value: password ?? '', valueName: '' },
  ];
  return {
    network,
    name,
    password: password ?? '',
    messages,
    canSend: isChanged && !!name && password !== undefined && !messages.name && !messages.password,
    settingList,
  };
}
