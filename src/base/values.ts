/** Neither absent nor an empty text; 0 and false are values. */
export const isGiven = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Whether a reply says nothing about what was on `before`: it counts as none then. Otherwise all that it leaves out is off. */
export const hasGoneSilent = (reply: object | null | undefined, before: object | undefined) =>
  !Object.values(reply ?? {}).some(isGiven) && Object.values(before ?? {}).some(Boolean);

/** An object with fields: no list, and not null. */
export const isRecord = <Fields = Record<string, unknown>>(value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Those of the fields that have a value. */
export const givenFields = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => isGiven(value))) as Partial<T>;

/** For plain data whose fields stand in the same order. */
export const isSameData = (one: unknown, other: unknown) => Object.is(one, other) || JSON.stringify(one) === JSON.stringify(other);

/** Those of the fields whose value is another one than in `before`. */
export const changedFields = <T extends object>(fields: T, before: object): Partial<T> =>
  Object.fromEntries(Object.entries(fields).filter(([name, value]) => !isSameData(value, before[name as never]))) as Partial<T>;
