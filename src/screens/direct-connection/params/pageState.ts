import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { groupsOf, type LocalPage } from '../../../device/settings/local/groups';
import { localMessage, localSetting, localValues } from '../../../device/settings/local/localSetting';
import type { Change, Changes, DeviceValues, SettingContext } from '../../../device/settings/types';
import { edited, isTyped, type PageView, pageView, type SettingPage, tidy } from '../../params/shared/editCycle';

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

const pageOf = ({ page, values }: PageState): SettingPage => ({
  groups: values ? groupsOf(page) : [],
  contextOf: (changes) => connectedDevice(values, { changes }),
  settingOf: (code, context) => localSetting(code, context, page),
  check: localMessage,
});

export function pageReducer(state: PageState, action: PageAction): PageState {
  const { page, values = {}, changes } = state;
  switch (action.type) {
    case 'read': {
      const read = { ...state, values: localValues(action.values, connectedDevice()) };
      return { ...read, changes: tidy(pageOf(read), changes) };
    }
    case 'change':
      return { ...state, changes: edited(pageOf(state), changes, action.code, action.change) };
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

export const viewOf = (state: PageState): PageView => pageView(pageOf(state), state.changes);
