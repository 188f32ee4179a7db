/** Chosen filters by item key. Nothing empty is ever held: an empty record means "no filter". */
export type FilterValues = Record<string, unknown>;

export interface FilterChoice {
  value: string | number | boolean;
  text: string;
  icon?: string;
  iconColor?: string;
}

export interface FilterGroup {
  value: string;
  text: string;
  options: FilterChoice[];
}

export interface FilterOption {
  key: string;
  title?: string;
  use?: string;
  placeholder?: string;
  options?: FilterChoice[] | FilterGroup[];
  style?: { content?: object; item?: object };
}

const isEmpty = (value: unknown) =>
  value === '' || value === null || value === undefined || (typeof value === 'object' && Object.keys(value).length === 0);

export function changeFilter(values: FilterValues, key: string, value: unknown): FilterValues {
  if (!isEmpty(value)) return { ...values, [key]: value };
  const { [key]: _removed, ...rest } = values;
  return rest;
}

/** A period with a start but no end yet. */
export const lacksEndDate = ({ dateTime }: FilterValues) => Array.isArray(dateTime) && dateTime.length === 1;

/** A tap in a grid of several choices, on a new list. */
export const toggle = <T>(list: T[] = [], value: T) => (list.includes(value) ? list.filter((held) => held !== value) : [...list, value]);

export type GroupChoices = Record<string, FilterChoice[]>;

/** A tap on an option of a grouped list. A group without choices has no key. */
export function toggleInGroup(choices: GroupChoices, group: string, option: FilterChoice): GroupChoices {
  const held = choices[group] ?? [];
  const without = held.filter(({ value }) => value !== option.value);
  return changeFilter(choices, group, without.length < held.length ? without : [...held, option]) as GroupChoices;
}

/** A tap on the box of a group: all when none is chosen, else none. */
export const toggleGroup = (choices: GroupChoices, { value, options }: FilterGroup) =>
  changeFilter(choices, value, choices[value]?.length ? [] : options) as GroupChoices;

/** A scanned label may hold more than the serial number, behind a separator. */
export const serialNumberOf = (scanned: string) => (scanned.length > 16 ? scanned.split(/[^A-Za-z0-9]/)[0] : scanned);
