import { userInfo } from './records';

const WRITTEN = /^(\d{4})-(\d\d)-(\d\d)[ T](\d\d:\d\d)(:\d\d)?(\.\d+)?$/;

/** Of a label such as "UTC+01:00"; without one, of the phone. */
export function offsetMinutes(label: string | null | undefined, at: Date) {
  const [, sign, hours, minutes = 0] = /([+-])(\d\d?)(?::(\d\d))?/.exec(label ?? '') ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : -at.getTimezoneOffset();
}

/**
 * "02:30:00 29.03.2026 UTC+01:00". A time without a zone stays as it is written, also where the phone's clock skips that hour; one
 * with a zone, or in milliseconds, is moved to the labelled offset.
 */
export function cloudTime(value: string | number | null | undefined, utcLabel?: string | null, pattern = userInfo.dateType): string {
  if (!value) return '';
  let written = WRITTEN.exec(String(value));
  if (!written) {
    // Milliseconds may have become a text on their way.
    const at = new Date(/^\d{13}$/.test(String(value)) ? Number(value) : value);
    const moved = new Date(at.getTime() + offsetMinutes(utcLabel, at) * 60_000);
    written = Number.isNaN(moved.getTime()) ? null : WRITTEN.exec(moved.toISOString().slice(0, 19));
  }
  if (!written) return String(value);
  const [, year, month, day, clock, seconds = ':00'] = written;
  const date = (pattern || 'YYYY.MM.DD').replace('YYYY', year).replace('MM', month).replace('DD', day);
  return [clock + seconds, date, utcLabel].filter(Boolean).join(' ');
}
