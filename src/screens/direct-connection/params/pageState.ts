import { withChange } from '../../../device/settings/edits';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import type { LocalPage } from '../../../device/settings/local/groups';
import { localCards, localChanges, localSetting, localValues, rowMessage } from '../../../device/settings/local/localSetting';
import { asNumber } from '../../../device/settings/rules/judge';
import { type Card, isSwitchedOn, isUnset, typedNumber } from '../../../device/settings/setting';
import type { Change, Changes, DeviceValues, SettingContext, SettingDefinition } from '../../../device/settings/types';

/** A parameter page of the connected device: what the device holds, and what the user has changed since. */
export interface PageState {
  page: LocalPage;
  /** As the page shows them; absent until the device has answered. */
  values?: DeviceValues;
  /** Not written yet. */
  changes: Changes;
}

export type PageAction =
  | { type: 'read'; values: DeviceValues }
  | { type: 'change'; code: string; change: Change }
  /** The device has taken all changes but the failed ones. */
  | { type: 'sent'; failed: readonly string[] }
  | { type: 'reset' };

export const contextOf = ({ values, changes }: PageState): SettingContext => connectedDevice(values, { changes });

const isTyped = ({ type }: SettingDefinition) => type === 'float' || type === 'string';

/** Whether a change says what the device holds already. "5.0" and 5 are the same. */
function isNoChange(code: string, change: Change, context: SettingContext, page: LocalPage): boolean {
  const held = context.values[code];
  const setting = localSetting(code, context, page);
  if (setting?.type === 'switch') {
    const asRead = { ...context, changes: undefined };
    return isSwitchedOn(setting, asRead) === isSwitchedOn(setting, { ...asRead, changes: { [code]: change } });
  }
  if (setting?.type !== 'float') return String(change.value) === String(held);
  return change.valueName === '' ? isUnset(held) : typedNumber(change.valueName) === asNumber(held);
}

/** Keeps the changes that are some, of settings that the page still shows. */
function tidy(state: PageState): PageState {
  const context = contextOf(state);
  const changed = Object.entries(state.changes).filter(([code, change]) => change && !isNoChange(code, change, context, state.page));
  return { ...state, changes: localChanges(state.page, { ...context, changes: Object.fromEntries(changed) }) };
}

export function pageReducer(state: PageState, action: PageAction): PageState {
  const { page, values = {}, changes } = state;
  switch (action.type) {
    case 'read':
      return tidy({ ...state, values: localValues(action.values, connectedDevice()) });
    case 'change':
      return tidy({ ...state, changes: withChange(contextOf(state), action.code, action.change) });
    case 'sent': {
      const isFailed = ([code]: [string, unknown]) => action.failed.includes(code);
      const entries = Object.entries(changes);
      const written = entries.flatMap(([code, change]) => {
        if (!change || isFailed([code, change])) return [];
        const setting = localSetting(code, contextOf(state), page);
        return [[code, setting && isTyped(setting) ? change.valueName : change.value]];
      });
      return { ...state, values: { ...values, ...Object.fromEntries(written) }, changes: Object.fromEntries(entries.filter(isFailed)) };
    }
    case 'reset':
      return { ...state, changes: {} };
  }
}

export interface PageView {
  context: SettingContext;
  cards: Card[];
  /** By setting code. */
  messages: Record<string, string>;
  canSend: boolean;
}

export function viewOf(state: PageState): PageView {
  const context = contextOf(state);
  const { changes } = state;
  const cards = state.values ? localCards(state.page, context) : [];
  const typed = cards.flatMap(({ settings }) => settings).filter(isTyped);
  const messages = Object.fromEntries(typed.map((setting) => [setting.key, rowMessage(setting, context)]));
  // A row that was wrong before is not in the way of the others.
  const asRead = { ...context, changes: {} };
  const isInTheWay = (setting: SettingDefinition) => !!messages[setting.key] && (!!changes[setting.key] || !rowMessage(setting, asRead));
  const list = Object.values(changes);
  const canBeWritten = list.length > 0 && list.every((change) => change?.value !== null);
  return { context, cards, messages, canSend: canBeWritten && !typed.some(isInTheWay) };
}
