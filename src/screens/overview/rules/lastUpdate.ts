import type { UpdateTime } from '../../../core/cloud/stationRecords';
import { formatDateString, nowText } from '../../../ui/shared/dates/calendar';

const LAST_MOMENT = Date.UTC(9999, 0);

/** When the newest data was measured, as the station's clock showed it: nothing is converted to the phone's time zone. */
export function lastUpdateText(updated: UpdateTime | null | undefined, datePattern: string): string {
  const { updateTime, timeZone } = updated ?? {};
  if (!updateTime || Math.abs(Number(updateTime)) > LAST_MOMENT) return '--';
  // A number names a moment, and only the phone's clock is at hand to write it.
  const text = typeof updateTime === 'number' ? nowText(new Date(updateTime)) : updateTime;
  const [, date, time] = /^(\d{4}-\d{2}-\d{2})[T ](\d{2}:\d{2}:\d{2})/.exec(text) ?? [];
  if (!date) return text;
  return `${time} ${formatDateString(date, 'day', datePattern)} ${timeZone ?? ''}`.trimEnd();
}
