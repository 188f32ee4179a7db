import { userMap } from '../../../base/perUser';
import { companionsOf, isTrigger } from '../../../device/send/judge';
import type { SendResult } from '../../../device/send/types';
import type { Changes, SettingContext, SettingListItem } from '../../../device/settings/types';
import { isNoChange, type SettingPage, type Unconfirmed } from './editCycle';
import type { Sending } from './useSendSteps';

/** By device and page, also for the next visit. */
const sends = userMap<string, Unconfirmed>();

/** What became of a send. */
export function noteResult(key: string, sending: Sending | undefined, result: Pick<SendResult, 'isUnconfirmed'>) {
  if (!sending) return;
  const { changes = {}, settingList } = sending;
  const companions = companionsOf(settingList);
  // What is switched off in the same write has a row of its own.
  const others = settingList.filter((item) => !item.dontSend && !(item.key && changes[item.key]) && !changes[item.settingCode]);
  if (result.isUnconfirmed) sends.set(key, { changes, companions: others.filter((item) => !item.enableFlag || companions.includes(item)) });
  else sends.delete(key);
}

/** For pages that make their list from what the device holds. */
export const isUnconfirmed = (key: string) => sends.has(key);

/** The page with what is left to confirm: of what the device no longer holds, somebody else has made something different. */
export function withUnconfirmed(key: string, page: SettingPage): SettingPage {
  const sent = sends.get(key);
  if (!sent) return page;
  const read = page.contextOf({});
  const held = Object.entries(sent.changes).filter(
    ([code, change]) => change && isNoChange(page.settingOf(code, read), code, change, read),
  );
  return held.length > 0 ? { ...page, unconfirmed: { ...sent, changes: Object.fromEntries(held) } } : page;
}

/** What is sent for the changes on a page, and again for those that are not confirmed yet. */
export function listFor(
  { unconfirmed, contextOf }: SettingPage,
  changes: Changes,
  listOf: (context: SettingContext) => readonly SettingListItem[],
) {
  const context = contextOf({ ...unconfirmed?.changes, ...changes });
  const list = listOf(context);
  if (!unconfirmed) return { context, list };
  const again = unconfirmed.companions.filter(({ settingCode }) => !list.some((item) => item.settingCode === settingCode));
  // The device holds the values beside it already: that they are there does not tell that it has arrived.
  const mark = (item: SettingListItem) => (isTrigger(item.settingCode) ? { ...item, needsResult: true } : item);
  return { context, list: [...list, ...again].map(mark) };
}
