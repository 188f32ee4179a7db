import { givenFields } from '../../../base/values';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { groupsOf, type LocalPage } from '../../../device/settings/local/groups';
import { localMessage, localSetting, localValues, settingMap } from '../../../device/settings/local/localSetting';
import { isMpptRoute } from '../../../device/settings/sharedRegisters';
import type { Change, Changes, DeviceValues, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { scanningSwitches, withAllRows } from '../../params/shared/compoundRows';
import { edited, isTyped, type PageView, pageView, remade, type SettingPage, tidy } from '../../params/shared/editCycle';
import { RELAY_PERCENTAGES, relayPercentage } from '../../params/shared/relayTable';
import { withUnconfirmed } from '../../params/shared/unconfirmed';

/** A parameter page of the connected device: what the device holds, and what the user has changed since. */
export interface PageState {
  page: LocalPage;
  /** As the page shows them; absent until the device has answered. */
  values?: DeviceValues;
  /** Not written yet. */
  changes: Changes;
}

export type PageAction =
  /** `gridCode` is the last one known, for a read that lacks it. */
  | { type: 'read'; values: DeviceValues; gridCode?: number }
  /** Some of it was read again, for a write that builds on it. */
  | { type: 'reread'; values: DeviceValues }
  | { type: 'change'; code: string; change: Change }
  /** Nobody knows any more what the device holds. */
  | { type: 'unread' }
  /** The device has taken all changes but the failed ones. */
  | { type: 'sent'; failed: readonly string[] }
  | { type: 'reset' };

export const contextOf = ({ values, changes }: PageState): SettingContext => connectedDevice(values, { changes });

const scanningSwitch = scanningSwitches(settingMap.MPPTScanning);

function rowOf(code: string, context: SettingContext, page: LocalPage): SettingDefinition | undefined {
  if (isMpptRoute(code)) return scanningSwitch(code, Number(context.device?.lu));
  if (RELAY_PERCENTAGES.includes(code)) return relayPercentage(code, localSetting('RCRMode', context, page), context);
  return localSetting(code, context, page);
}

/** For what is left to confirm: the page of this device. */
export const pageKey = (page: LocalPage) => `${connectedDevice().sn} ${page}`;

export const pageOf = ({ page, values }: PageState): SettingPage =>
  withUnconfirmed(pageKey(page), {
    groups: values ? withAllRows(groupsOf(page)) : [],
    contextOf: (changes) => connectedDevice(values, { changes }),
    settingOf: (code, context) => rowOf(code, context, page),
    check: localMessage,
  });

export function pageReducer(state: PageState, action: PageAction): PageState {
  const { page, values = {}, changes } = state;
  switch (action.type) {
    case 'read': {
      const safetySetting = action.values.safetySetting ?? action.gridCode;
      const read = { ...state, values: localValues({ ...action.values, safetySetting }, connectedDevice()) };
      return { ...read, changes: tidy(pageOf(read), changes) };
    }
    case 'reread': {
      // What a busy device refuses now stands as it was read before.
      const next = { ...state, values: { ...values, ...localValues(givenFields(action.values), connectedDevice(values)) } };
      return { ...next, changes: remade(pageOf(next), pageOf(state), changes) };
    }
    case 'unread':
      return { ...state, values: undefined };
    case 'change':
      return { ...state, changes: edited(pageOf(state), changes, action.code, action.change) };
    case 'sent': {
      const isFailed = ([code]: [string, unknown]) => action.failed.includes(code);
      const entries = Object.entries(changes);
      const written = entries.flatMap(([code, change]) => {
        if (!change || isFailed([code, change])) return [];
        const setting = rowOf(code, contextOf(state), page);
        return [[code, setting && isTyped(setting) ? change.valueName : change.value]];
      });
      return { ...state, values: { ...values, ...Object.fromEntries(written) }, changes: Object.fromEntries(entries.filter(isFailed)) };
    }
    case 'reset':
      return { ...state, changes: {} };
  }
}

export function viewOf(state: PageState): PageView {
  const view = pageView(pageOf(state), state.changes);
  return { ...view, canSend: view.canSend && !!state.values };
}
