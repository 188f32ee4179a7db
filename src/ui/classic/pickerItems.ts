import { showTitleArr } from '../../device/settings/local/showTitleArr';

/** An entry of the list and wheel pickers: a text, or a record with a label and a value. */
export type PickerItem = string | Record<string, unknown>;
/** What a picker's confirm hands back: one value and one label for each column, as they are stored, never translated. */
export type PickerResult<Index = number> = { value: unknown[]; label: unknown[]; index: Index };

export const labelOf = (item: PickerItem, keyName: string) => (typeof item === 'string' ? item : String(item[keyName] ?? ''));

const TRANSLATED = ['directConnection', ...showTitleArr];
/** Some callers hand over keys in place of finished texts. */
export const isLabelKey = (label: string) => TRANSLATED.some((part) => label.includes(part));

export function pickerResult(items: (PickerItem | undefined)[], keyName: string, valueName: string) {
  const read = (name: string) => items.map((item) => (typeof item === 'object' ? item[name] : item));
  return { value: read(valueName), label: read(keyName) };
}
