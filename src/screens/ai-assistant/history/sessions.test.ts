/*
 * Checks the day entryOf derives from seconds, numeric text, date text and unusable values.
 */
import { entryOf } from './sessions';

/**
 * Local noon in seconds; month 5 is June.
 */
const noon = new Date(2026, 5, 15, 12).getTime() / 1000;

test.each([
  [noon, '2026-06-15'],
  [String(noon), '2026-06-15'],
  ['2026-06-15 23:59:00', '2026-06-15'],
  ['soon', ''],
  [null, ''],
])('a chat changed at %p stands under "%s"', (updated_at, date) => {
  expect(entryOf({ session_id: 's', updated_at })?.date).toBe(date);
});
