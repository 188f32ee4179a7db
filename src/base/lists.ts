/** A list as the cloud may send it: missing, null, or with null entries. */
export type MaybeList<T> = readonly (T | null | undefined)[] | null | undefined;

/** The entries that are there; none for anything that is no list. */
export const listOf = <T>(list: MaybeList<T>): T[] =>
  Array.isArray(list) ? list.filter((entry) => entry !== null && entry !== undefined) : [];

/** A stored value as a list; a damaged one counts as empty. */
export const asList = <T>(value: unknown): T[] => (Array.isArray(value) ? value : []);
