import { userMap } from '../../../base/perUser';
import { isTrigger } from '../../../device/send/judge';
import type { SendResult } from '../../../device/send/types';
import { asNumber } from '../../../device/settings/rules/judge';
import type { Changes, SettingContext, SettingListItem } from '../../../device/settings/types';
import { isNoChange, type SettingPage, type Unconfirmed } from './editCycle';
import type { Sending } from './useSendSteps';

/** By device and page, also for the next visit. */
const sends = userMap<string, Unconfirmed>();

/** What became of a send. */
export function noteResult(
  key: string,
  sending: Omit<Sending, 'sn'> | undefined,
  { isUnconfirmed, resultMap }: Pick<SendResult, 'isUnconfirmed' | 'resultMap'>,
) {
  if (!sending) return;
  const { settingList, changes = {}, before = {} } = sending;
  const left = settingList.filter(({ standsAlone, settingCode }) => standsAlone && resultMap[settingCode] !== 1);
  if (isUnconfirmed || left.length > 0) sends.set(key, { changes, before, left });
  else sends.delete(key);
}

/** For pages that make their list from what the device holds. */
export const isUnconfirmed = (key: string) => sends.has(key);

/** The page with what is left to confirm: of what the device no longer holds, somebody has made something different. */
export function withUnconfirmed(key: string, page: SettingPage): SettingPage {
  const sent = sends.get(key);
  if (!sent) return page;
  const read = page.contextOf({});
  const held = Object.entries(sent.changes).filter(
    ([code, change]) => change && isNoChange(page.settingOf(code, read), code, change, read),
  );
  return held.length > 0 ? { ...page, unconfirmed: { ...sent, changes: Object.fromEntries(held) } } : page;
}

/**
 * What is sent for the changes on a page, and again for those that are not confirmed yet: as if the device still held what it held before
 * them, so that all that goes along with them is made anew, and asked about.
 */
export function listFor(
  { unconfirmed, contextOf }: SettingPage,
  changes: Changes,
  listOf: (context: SettingContext) => readonly SettingListItem[],
) {
  const plain = contextOf({ ...unconfirmed?.changes, ...changes });
  const again = Object.keys(unconfirmed?.changes ?? {}).filter((code) => !changes[code]);
  const before = Object.fromEntries(again.map((code) => [code, unconfirmed?.before[code]]));
  const context = { ...plain, values: { ...plain.values, ...before } };
  const list = listOf(context);
  const isStillOn = ({ settingCode }: SettingListItem) =>
    again.length > 0 &&
    !changes[settingCode] &&
    plain.values[settingCode] === unconfirmed?.before[settingCode] &&
    !list.some((item) => item.settingCode === settingCode);
  const left = unconfirmed?.left.filter(isStillOn) ?? [];
  const wasOther = ({ settingCode, value }: SettingListItem) => {
    const held = asNumber(plain.values[settingCode]);
    return isTrigger(settingCode) && !Number.isNaN(held) && held !== value;
  };
  return { context, list: [...list, ...left].map((item) => (wasOther(item) ? { ...item, wasOther: true } : item)) };
}
