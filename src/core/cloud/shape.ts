import { isRecord } from '../../base/values';

/**
 * Brings a reply into the shape that its type promises, so that one odd field cannot crash a page. What does not fit becomes null,
 * which every field may be anyway. Absent fields stay absent, and fields that a shape does not name pass unchanged.
 */
export type Shape = (value: unknown) => unknown;

/** For what nothing relies on. */
export const asIs: Shape = (value) => value;

/** A number or a text, as it came. */
export const figure: Shape = (value) => (typeof value === 'string' || Number.isFinite(value) ? value : null);
export const text: Shape = (value) => (figure(value) === null ? null : String(value));
export const number: Shape = (value) => (figure(value) === null || value === '' ? null : figure(Number(value)));

/** Any single value. */
export const single: Shape = (value) => (typeof value === 'boolean' ? value : figure(value));

/** A list whose entries count by position: one that does not fit stays as null. */
export const list =
  (entry: Shape): Shape =>
  (value) =>
    Array.isArray(value) ? value.map((one) => entry(one)) : null;

/** A list of things of their own: one that does not fit is left out. */
export const entries =
  (entry: Shape): Shape =>
  (value) =>
    Array.isArray(value) ? value.map((one) => entry(one)).filter((one) => one !== null) : null;

/** `fields` names the shape of each field, or finds it by the field's name. */
export const record = (fields: Record<string, Shape> | ((name: string) => Shape | undefined)): Shape => {
  const shapeOf = typeof fields === 'function' ? fields : (name: string) => (Object.hasOwn(fields, name) ? fields[name] : undefined);
  return (value) => {
    if (!isRecord(value)) return null;
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, (shapeOf(name) ?? asIs)(field)]));
  };
};

/** The same shape for several fields, as part of a record. */
export const named = (names: string, shape: Shape) => Object.fromEntries(names.split(' ').map((name) => [name, shape]));

/** A record of texts. `others` names the fields that are something else: unnamed, they become null, so use it for nothing that is sent back. */
export const texts = (others: Record<string, Shape> = {}) => record((name) => (Object.hasOwn(others, name) ? others[name] : text));

/** One page of a list. */
export const pageOf = (entry: Shape) => record({ content: entries(entry), totalPageCount: number });
