import { offsetMinutes } from '../../../base/cloudTime';
import type { CabinetOverview, CurrentPowerReply } from '../../../core/cloud/batteryCabinetApi';
import { isY4NPBattery } from '../../../device/identity/deviceTypes';
import { fieldOf } from '../sections';

export const POLL_INTERVAL = 3000;
const SLOTS = 21;
const MINUTE = 60_000;

const STATUSES = ['open', 'idle', 'charging', 'discharging'] as const;
export type ChargeStatus = (typeof STATUSES)[number];

/** A stack battery reports no status: the sign of its power tells it. */
export function chargeStatusOf(overview: CabinetOverview | undefined, sn: string): ChargeStatus | undefined {
  if (!isY4NPBattery(sn)) return STATUSES[Number.parseInt(String(fieldOf(overview?.device_statusInfo, 'chargeStatus')), 10)];
  const power = Number(fieldOf(overview?.device_realInfo, 'Battery_P'));
  if (!power) return undefined;
  return power > 0 ? 'discharging' : 'charging';
}

/** In kW; null while nothing flows or the cloud has no figure. */
export function powerOf(reply: CurrentPowerReply | undefined, status: ChargeStatus | undefined): number | null {
  if (status !== 'charging' && status !== 'discharging') return null;
  const power = Number.parseFloat(String(reply?.[`${status}Power`]));
  return Number.isFinite(power) ? power : null;
}

export function durationText(hours: number | null | undefined) {
  // The nudge keeps 2.05 hours from becoming 122.99 minutes.
  const minutes = Math.floor((Number(hours) || 0) * 60 + 1e-6);
  return minutes < 60 ? `${minutes} min` : `${Math.floor(minutes / 60)} h ${minutes % 60} min`;
}

/** `text` is the power as the cloud words it. */
export type LivePoint = { time: number; value: number | null; text?: string | null };
/** `next` is the slot of the next point. */
export type LiveLine = { points: LivePoint[]; next: number };

/** The empty slots of the minute around a time, up to the start of the next one. */
export const emptyMinute = (time: number): LivePoint[] =>
  Array.from({ length: SLOTS }, (_, place) => ({ time: time - (time % MINUTE) + place * POLL_INTERVAL, value: null }));

/** The line begins as the empty minute of its first point, fills up, and then slides. */
export function placePoint(line: LiveLine | undefined, point: LivePoint): LiveLine {
  if (line && line.next >= SLOTS) return { points: [...line.points.slice(1), point], next: SLOTS };
  const slot = line?.next ?? Math.floor((point.time % MINUTE) / POLL_INTERVAL);
  return { points: (line?.points ?? emptyMinute(point.time)).map((one, place) => (place === slot ? point : one)), next: slot + 1 };
}

/** "HH:mm:ss" in a zone such as "UTC+01:00"; with any other text, on the phone's clock. */
export function clockText(time: number, zone: string) {
  const offset = offsetMinutes(zone, new Date(time));
  return new Date(time + offset * MINUTE).toISOString().slice(11, 19);
}
