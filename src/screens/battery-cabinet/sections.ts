import { listOf } from '../../base/lists';
import type { CabinetSection, InfoField } from '../../core/cloud/batteryCabinetApi';
import { asNumber, asText, copyOf, hasValue, linkRow, type ValueRow, valueRow } from '../monitor/shared/infoRows';

const LINKS = ['parentSN', 'communicationDeviceSN'];
const SERIAL_NUMBER = /sn$/i;
/** A version keeps its point in every language. */
const VERSION = /version$/i;

/** "#03" */
export const numbered = (number: number) => `#${String(number).padStart(2, '0')}`;

export const fieldOf = (section: CabinetSection | undefined, name: string) =>
  listOf(section?.value).find(({ field }) => field === name)?.value ?? undefined;

function rowOf(item: InfoField): ValueRow {
  const field = item.field ?? '';
  if (LINKS.includes(field) && item.extra) return linkRow(item);
  if (SERIAL_NUMBER.test(field)) return valueRow(item, asText, { copy: copyOf(item) });
  return valueRow(item, VERSION.test(field) ? asText : asNumber);
}

/** The rows of a section, without the fields that the page shows in another way. */
export const rowsOf = (section: CabinetSection | undefined, ...without: string[]) =>
  listOf(section?.value)
    .filter((item) => !without.includes(item.field ?? '') && (item.field !== 'bessSN' || hasValue(item)))
    .map(rowOf);
