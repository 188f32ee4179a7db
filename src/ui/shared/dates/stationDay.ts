import { useState } from 'react';
import { offsetMinutes } from '../../../base/cloudTime';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { usePolling } from '../../../core/hooks/usePolling';
import { dateTextOf } from './calendar';

// The cloud tells a station's date only now and then. What is kept is the station's offset: from it the date follows at any time.

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

type Told = Pick<StationCurrentInfo, 'stationDate' | 'updateTimeProps'>;

/**
 * A station's offset from UTC, in milliseconds, by what the cloud said at a moment. The date told is right. The rest is not always: a label
 * may be from before a clock change, without one the phone's zone stands in, and a phone may have any date.
 */
export function stationOffset(told: Told | null | undefined, at = Date.now()): number | undefined {
  const midnight = Date.parse(dateTextOf('day', told?.stationDate));
  if (Number.isNaN(midnight)) return undefined;
  const sinceMidnight = at + offsetMinutes(told?.updateTimeProps?.timeZone, new Date(at)) * MINUTE_MS - midnight;
  const days = Math.floor(sinceMidnight / DAY_MS);
  // In a neighbouring day, the nearest time of the day told; anywhere else, the same time.
  const time = days === -1 ? 0 : days === 1 ? DAY_MS - HOUR_MS : sinceMidnight - days * DAY_MS;
  return midnight + time - at;
}

/** The date at a moment where the offset holds; without one, on the phone. */
export const dayAt = (offset: number | undefined, at = Date.now()) =>
  new Date(at + (offset ?? -new Date(at).getTimezoneOffset() * MINUTE_MS)).toISOString().slice(0, 10);

/** The date there, or on the phone. A page that stays open over midnight is rendered anew. */
export function useDay(offset?: number): string {
  const [, turnTo] = useState(() => dayAt(offset));
  usePolling(() => turnTo(dayAt(offset)), MINUTE_MS);
  return dayAt(offset);
}
