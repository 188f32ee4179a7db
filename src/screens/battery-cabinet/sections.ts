import { listOf } from '../../base/lists';
import { twoDigits } from '../../base/numbers';
import type { CabinetSection, InfoField } from '../../core/cloud/batteryCabinetApi';
import { asNumber, asText, copyOf, hasValue, linkRow, type ValueRow, valueRow } from '../monitor/shared/infoRows';

const LINKS = ['parentSN', 'communicationDeviceSN'];
/** Versions and serial numbers read the same in every language. */
const PLAIN = /(version|sn)$/i;

/** "#03" */
export const numbered = (number: number) => `#${twoDigits(number)}`;

export const fieldOf = (section: CabinetSection | undefined, name: string) =>
  listOf(section?.value).find(({ field }) => field === name)?.value ?? undefined;

/** The fields that the page shows in another way, and those that can be copied. */
export type ListRule = { without: string[]; copies: RegExp };

function rowOf(item: InfoField, copies: RegExp): ValueRow {
  const field = item.field ?? '';
  if (LINKS.includes(field) && item.extra) return linkRow(item);
  return valueRow(item, PLAIN.test(field) ? asText : asNumber, { copy: copies.test(field) ? copyOf(item) : undefined });
}

export const rowsOf = (section: CabinetSection | undefined, { without, copies }: ListRule) =>
  listOf(section?.value)
    .filter((item) => !without.includes(item.field ?? '') && (item.field !== 'bessSN' || hasValue(item)))
    .map((item) => rowOf(item, copies));
