/*
 * Maps the status of an export to its text, colour and allowed actions, and formats its creation
 * time as a day.
 */
import { cloudTime } from '../../../base/cloudTime';

export type ExportAction = 'retry' | 'open' | 'delete';
type Status = { text: string; color: string; actions: ExportAction[] };

const waiting: Status = { text: 'export.ing', color: '#DA914E', actions: [] };

/**
 * The `unknown` key type lets a caller look up any status without a cast; one not listed gives
 * undefined.
 */
export const exportStatusMap = new Map<unknown, Status>([
  ['SUCCESS', { text: 'export.success', color: '#61AC62', actions: ['open', 'delete'] }],
  ['LOADING', waiting],
  ['QUEUE', waiting],
  ['FAIL', { text: 'export.fail', color: '#DA4E51', actions: ['retry', 'delete'] }],
]);

/** The day of a cloud time, in the user's pattern. */
export const exportDay = (createDate: string | number | null | undefined, pattern: string) =>
  cloudTime(/^\d{4}-\d\d-\d\d$/.test(String(createDate)) ? `${createDate} 00:00` : createDate, null, pattern).replace(
    /^\d\d:\d\d:\d\d /,
    '',
  );
