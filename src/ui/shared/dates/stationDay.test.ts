/*
 * Checks that a station's offset, taken when its date was told, gives the right date at a later
 * moment, even with a stale label or a wrong phone clock.
 */
import { dayAt, stationOffset } from './stationDay';

/**
 * The added Z reads each time as UTC, whatever the zone of the machine.
 */
const at = (time: string) => Date.parse(`${time}Z`);

test.each([
  ['over its midnight', '2026-06-15', 'UTC+09:00', '2026-06-15T14:50', '2026-06-15T15:10', '2026-06-16'],
  [
    'the next morning, with a label from before the clock change',
    '2026-03-29',
    'UTC+02:00',
    '2026-03-29T22:30',
    '2026-03-30T06:00',
    '2026-03-30',
  ],
  ['far ahead of the phone, without a label', '2026-06-16', null, '2026-06-15T23:50', '2026-06-16T08:05', '2026-06-16'],
  ['on a phone whose clock is a year late', '2026-06-15', 'UTC+02:00', '2025-06-15T10:00', '2025-06-16T10:00', '2026-06-16'],
  ['without a date', null, 'UTC+02:00', '2026-06-15T10:00', '2026-06-16T10:00', '2026-06-16'],
])('a station %s', (_, stationDate, timeZone, told, now, today) =>
  expect(dayAt(stationOffset({ stationDate, updateTimeProps: { timeZone } }, at(told)), at(now))).toBe(today),
);
