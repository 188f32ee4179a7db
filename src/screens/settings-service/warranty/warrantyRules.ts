import type { WarrantyResult } from '../../../core/cloud/serviceApi';
import { isValidSN } from '../../../device/identity/validators';

type MaybeText = string | null | undefined;

const DAY_MS = 86_400_000;

export const normalizeSn = (text: MaybeText) => (text ?? '').trim();

/** The key of the message under the field. An empty field has none. */
export function getSnFormatError(text: MaybeText) {
  const sn = normalizeSn(text);
  return !sn || isValidSN(sn) ? '' : 'device.snIllegality';
}

export const isUnderWarranty = ({ currentWarrantyStatus }: WarrantyResult) => currentWarrantyStatus === 'VALID';

/** Year, month and day joined by dots, whatever pattern the user has. */
export function formatExpiryDate(text: MaybeText) {
  if (!text) return '--';
  const pieces = text.slice(0, 10).split(/[-.]/);
  return pieces.length === 3 ? pieces.join('.') : text;
}

/** The phone's calendar day of a moment, counted in days, so that a change of the clock does not matter. */
const dayNumber = (at: Date) => Date.UTC(at.getFullYear(), at.getMonth(), at.getDate()) / DAY_MS;

/** 0 on the last day; nothing once it is over, or when the text is no date. A text without a zone is local time. */
export function calcRemainingDays(text: MaybeText, now = new Date()): number | undefined {
  const [, year, month, day, time = '12:00:00'] = /^(\d{4})[-.](\d\d)[-.](\d\d)(?:[ T](.+))?$/.exec(text ?? '') ?? [];
  if (!year) return undefined;
  const days = dayNumber(new Date(`${year}-${month}-${day}T${time}`)) - dayNumber(now);
  return days >= 0 ? days : undefined;
}

/** What stands before and behind the link in a sentence. A sentence without it is followed by it. */
export function aroundLink(tip: string, link: string): [before: string, after: string] {
  const at = tip.indexOf(link);
  return at < 0 ? [tip, ''] : [tip.slice(0, at), tip.slice(at + link.length)];
}
