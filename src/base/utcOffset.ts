/** The phone's distance from Greenwich, as it stands behind every time of day: "UTC+08:00". In summer it can differ. */
export function getUTCOffsetFull(at = new Date()): string {
  const minutes = -at.getTimezoneOffset();
  const two = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `UTC${minutes < 0 ? '-' : '+'}${two(Math.abs(minutes) / 60)}:${two(Math.abs(minutes) % 60)}`;
}
