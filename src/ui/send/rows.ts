/*
 * Turns the items of a send and its current state into what the sheets draw: rows with a title,
 * value and mark, and a line of totals. Nothing is kept between calls, so each drawing works from
 * the state it is given. Rows and totals both go through `shownItems`, which keeps the count in
 * step with the rows on screen. A time-of-use plan takes a path of its own, with marks for the
 * plan as a whole.
 */
import { decimalFormatter } from '../../base/numbers';
import { hasTwoBatteries } from '../../device/identity/deviceTypes';
import { shownItems } from '../../device/send/judge';
import type { SendState } from '../../device/send/send';
import type { SendItem } from '../../device/send/types';
import { showTitleArr } from '../../device/settings/local/showTitleArr';
import { resolve } from '../../device/settings/setting';
import type { ForDevice } from '../../device/settings/types';
import { successCount } from './useSend';

export type Mark = 'sending' | 'done' | 'failed';

export interface SendRow {
  key: string;
  title: string;
  /**
   * Undefined leaves the value out of the row; the sheets test for just that, so an empty string
   * still gets its text element.
   */
  value?: string;
  mark: Mark;
}

type Translate = (key: string) => string;

/**
 * Looks for a part anywhere in the text, so a name that merely contains "switch" is translated
 * too.
 */
const isKey = (text: string) => ['directConnection', 'switch', ...showTitleArr].some((part) => text.includes(part));
/**
 * The string '0' needs its own test because it is truthy, unlike the number 0.
 */
const isOff = (value: unknown) => !value || value === '0';

function valueText(
  { type, value, valueName, settingValueUnit, isPassword, hideValueArea }: SendItem,
  t: Translate,
  textOf: TextOf,
): string | undefined {
  if (hideValueArea) return undefined;
  // Eight dots whatever the value, so not even its length shows.
  if (isPassword) return '••••••••';
  // A given name wins over the value. `??` keeps a 0 as "0", while null and undefined become an
  // empty text.
  const name = valueName || (type === 'switch' ? (isOff(value) ? 'base.close' : 'directConnection.index.open') : String(value ?? ''));
  const text = type === 'float' ? decimalFormatter(name) : type === 'switch' || isKey(name) ? t(name) : name;
  const unit = textOf(settingValueUnit);
  return unit ? `${text} ${unit}` : text;
}

type TextOf = (field?: ForDevice<string>) => string;

interface Device {
  sn?: string;
  batteryNum?: number;
}

/**
 * Both must hold: the device can have two batteries, and the caller reports exactly the number 2.
 */
const usesTwoBatteries = ({ sn, batteryNum }: Device) => hasTwoBatteries(sn) && batteryNum === 2;

/** One row for each setting that the user changed. */
export function rowsOf(list: readonly SendItem[], state: SendState, device: Device, t: Translate): SendRow[] {
  const textOf: TextOf = (field = '') => resolve(field, { sn: device.sn ?? '', values: {} });
  return shownItems(list).map((item) => {
    const suffix = item.title_suffix_send ?? '';
    // '#2' shows on any device; another suffix, such as '#1', only where two batteries are in use.
    const showsSuffix = suffix === '#2' || usesTwoBatteries(device);
    // While the send runs every row spins, even one whose result is already in. After it, anything
    // but a result of 1 is a failure, a missing result included.
    return {
      key: item.settingCode,
      title: t(textOf(item.title)) + (showsSuffix && suffix ? ` ${suffix}` : ''),
      value: valueText(item, t, textOf),
      mark: state.isSending ? 'sending' : state.results[item.settingCode] === 1 ? 'done' : 'failed',
    };
  });
}

/** "Total 3, Succeed 2, Fail 1". */
export function totalsOf(list: readonly SendItem[], state: SendState, [total, success, failed]: [string, string, string]): string {
  const count = shownItems(list).length;
  const done = successCount(list, state);
  const parts = [`${total} ${count}`];
  // During the send only "Total 3" shows. With 3 of 3 done the failed part is left out.
  if (!state.isSending) parts.push(`${success} ${done}`, ...(done < count ? [`${failed} ${count - done}`] : []));
  return parts.join(', ');
}

/** A time-of-use plan has a row for the work mode, when that is switched too, and one for the plan. */
export function planRows({ isSending, workMode, isPlanTaken }: SendState, forDynamic: boolean | undefined, t: Translate): SendRow[] {
  const plan: SendRow = {
    key: 'plan',
    title: t(forDynamic ? 'AIMode.Strategy.Update' : 'directConnection.quickSetting.chargeManager'),
    mark: isSending ? 'sending' : isPlanTaken ? 'done' : 'failed',
  };
  // The work mode carries its own mark, so it can be settled while the plan's row still spins.
  if (!workMode) return [plan];
  return [{ key: 'workMode', title: t('directConnection.index.workMode'), value: t('workModel.toU'), mark: workMode }, plan];
}
