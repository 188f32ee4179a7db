import { isEmptyLike } from '../../../base/numbers';
import { cannotBeEmpty } from './fieldRules';
import { type FormErrors, type FormItemOption, type FormValues, type PickedRecord, pagePickTypes } from './types';

export const PAGE_PICK_TYPES = new Set<string>(pagePickTypes);

export const isRowShown = (row: FormItemOption) => row.isShown === true;

/** Page-pick rows hold records; the list of Wi-Fi networks hands back a plain name. */
const heldValue = ({ type = 'text' }: FormItemOption, entry: unknown) =>
  PAGE_PICK_TYPES.has(type) && type !== 'wifiList' ? (entry as PickedRecord | undefined)?.value : entry;

interface Check {
  language: string;
  emptyText: string;
  /** Also verify rows that may stay empty but hold a value. */
  verifyed?: boolean;
}

/** The messages of all rows in error, by row key and in the order of the rows. */
export function checkClassicForm(options: FormItemOption[], values: FormValues, { language, emptyText, verifyed }: Check) {
  const errors: FormErrors = {};
  for (const row of options.filter(isRowShown)) {
    const entry = values[row.key];
    const empty = row.isRequired && isEmptyLike(heldValue(row, entry)) ? cannotBeEmpty(row.title, language, emptyText) : '';
    const verifies = row.isRequired || ((verifyed || row.verifyed) && !isEmptyLike(entry));
    const message = (verifies && row.verify?.(entry)) || empty;
    if (message) errors[row.key] = message;
  }
  return errors;
}
