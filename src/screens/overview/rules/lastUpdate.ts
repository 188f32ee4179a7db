import { cloudTime } from '../../../base/cloudTime';
import type { UpdateTime } from '../../../core/cloud/stationRecords';

const LAST_MOMENT = Date.UTC(9999, 0);

/** When the newest data was measured, as the station's clock showed it: nothing is converted to the phone's time zone. */
export function lastUpdateText(updated: UpdateTime | null | undefined, datePattern: string): string {
  const { updateTime, timeZone } = updated ?? {};
  if (!updateTime || Math.abs(Number(updateTime)) > LAST_MOMENT) return '--';
  return cloudTime(updateTime, timeZone, datePattern);
}
