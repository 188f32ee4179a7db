/*
 * Packs the phone's local time into three registers of two bytes each, for one write.
 */
import type { Target } from './protocol';

const bytes = (high: number, low: number) => (high << 8) | low;

/** Sets a device's clock by the phone's. */
export function handleRTCSetting(target: Target) {
  // Read once, so that all three registers tell the same moment.
  const now = new Date();
  return target.write({
    deviceRTCYYMM: bytes(now.getFullYear() % 100, now.getMonth() + 1),
    deviceRTCDDHH: bytes(now.getDate(), now.getHours()),
    deviceRTCmmss: bytes(now.getMinutes(), now.getSeconds()),
  });
}
