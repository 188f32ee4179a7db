import { msgDescFormatter } from '../../../base/numbers';
import { directConnect } from '../../../device/link/connection';
import type { SendItem, SendResult } from '../../../device/send/types';
import { num, page, pick } from '../../../device/settings/builders';
import { CHARGE, type ChargePeriod, chargeModes, chargePeriods, chargeTypes, powerLimitText } from '../../../device/settings/chargePeriods';
import { range } from '../../../device/settings/range';
import { validate } from '../../../device/settings/setting';
import { groupWrites, overlapsAnother, timeText } from '../../../device/settings/timeGroupModel';
import type { Changes, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { noteResult } from '../../params/shared/unconfirmed';

export const OVERLAP = 'directConnection.chargeManager.daySelectError';

/** For periods that were written, but may not count yet. */
export const periodsKey = () => `${directConnect.sn} ${chargePeriods.mask}`;
export function notePeriods(result: SendResult) {
  // A refused period leaves open what was open before.
  if (result.isUnconfirmed || result.failedKeyList.length === 0) noteResult(periodsKey(), { settingList: [] }, result);
}

/** The rows of the form, named as the words of a period. */
export const periodRows = {
  chargeType: pick('chargeType', null, 'directConnection.chargeManager.chargeSelect', chargeTypes),
  chargeModeType: pick('chargeModeType', null, 'directConnection.chargeManager.chargeModeSelect', chargeModes),
  chargePowerLimit: num('chargePowerLimit', 53010, 'directConnection.chargeManager.powerLimit', '%', range('[0.0, 100.0]', ': 0.0-100.0')),
  start: page('start', null, 'directConnection.quickSetting.startTime'),
  end: page('end', null, 'directConnection.quickSetting.endTime'),
} satisfies Record<string, SettingDefinition>;

const isRow = (field: string): field is keyof typeof periodRows => field in periodRows;

/** A period as read, and what the user has changed in it. */
export function periodForm(sn: string, read: ChargePeriod, edits: Changes) {
  const charges = (edits.chargeType?.value ?? read.words.chargeType) === CHARGE;
  const changes: Changes = charges ? edits : { ...edits, chargeModeType: undefined };
  const changed = Object.entries(changes).flatMap(([field, change]) => (change && isRow(field) ? [[field, change.value] as const] : []));
  const period: ChargePeriod = { ...read, words: { ...read.words, ...Object.fromEntries(changed) } };
  const { words } = period;
  const context: SettingContext = { sn, values: { ...read.words, chargePowerLimit: powerLimitText(read.words.chargePowerLimit) }, changes };

  const limit = changes.chargePowerLimit?.valueName ?? powerLimitText(words.chargePowerLimit);
  const [start, end] = [timeText(words.start), timeText(words.end)];
  const hasTimes = start !== '--:--' && end !== '--:--';
  const messages = {
    chargePowerLimit: validate(periodRows.chargePowerLimit, limit, context),
    end: hasTimes && end < start ? i18nFormat('directConnection.chargeManager.endTimeGreaterThanStartTime') : '',
  };
  const isChanged = (field: string) => isRow(field) && words[field] !== read.words[field];
  const writes = groupWrites(chargePeriods, period) ?? [];
  const hasType = chargeTypes.some(({ value }) => value === words.chargeType);

  const itemOf = ({ field, settingCode, value }: (typeof writes)[number]): SendItem => {
    const name = isRow(field) ? (changes[field]?.valueName ?? '') : '';
    const valueName = field === 'chargePowerLimit' ? `${msgDescFormatter(name)}%` : name;
    return { settingCode, value, valueName, title: isRow(field) ? periodRows[field].title : '' };
  };

  return {
    context,
    period,
    charges,
    messages,
    canSend: hasType && hasTimes && !messages.chargePowerLimit && !messages.end && writes.some(({ field }) => isChanged(field)),
    /** Why the period cannot be written: the key of the message, or nothing. */
    refusalAmong(periods: readonly ChargePeriod[]) {
      if (charges && !chargeModes.some(({ value }) => value === words.chargeModeType)) return 'selectChargeModeTypeInfo';
      return overlapsAnother(chargePeriods, period, periods) ? OVERLAP : undefined;
    },
    /** The sheet lists what was changed, and writes the rest of the block with it. */
    settingList: writes.filter(({ field }) => isChanged(field)).map(itemOf),
    aloneList: writes.filter(({ field }) => !isChanged(field)).map(itemOf),
  };
}
