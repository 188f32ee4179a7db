/*
 * Turns the date and time texts of charts into point names, wheel columns and five-minute points,
 * and holds the colours of the time-of-use modes. To name a point, its date and label are read
 * into text parts, the user's pattern is cut to the period, and the parts are written into it. No
 * Date object stands in between, so no time zone can shift an hour. A label that cannot be read
 * comes back unchanged.
 */
import { listOf, type MaybeList } from '../../base/lists';
import { twoDigits } from '../../base/numbers';
import { daysInMonth } from '../shared/dates/calendar';
import { handleData as dateTimeColumns } from '../shared/dates/dateTimeColumns';

const START_DATE = '2022-04-19';
const START_TIME = '20:00:00';

/** The columns of a wheel picker, from the largest unit to the smallest, and the row at which each starts. */
export function handleData({ format = '', defaultTime, maxDate }: { format?: string; defaultTime: string; maxDate?: string }) {
  const given = defaultTime.split(' ');
  const parts = format.split(' ').slice(0, 2);
  // Filled part by part: "2024-05-01" for "YYYY-MM-DD HH:mm" becomes "2024-05-01 20:00:00". The
  // text "undefined" counts as missing, as a template string writes it for an absent value.
  const preset = parts.map((part, i) => (given[i] && given[i] !== 'undefined' ? given[i] : /[YMD]/.test(part) ? START_DATE : START_TIME));
  return dateTimeColumns({ format, defaultTime: preset.join(' '), maxDate });
}

/** A calendar date and time, kept as text: the station may lie in another time zone than the phone. */
type DateParts = Record<'YYYY' | 'MM' | 'DD' | 'HH' | 'mm' | 'ss', string>;

/**
 * The dashes are optional, which lets formatTime join a month and a day without one.
 */
const ISO = /^(\d{4})-?(\d{2})(?:-?(\d{2}))?(?:[T ](\d{2}):?(\d{2})(?::?(\d{2})(?:\.\d+)?)?)?$/;

function readDate(text: string): DateParts | undefined {
  const found = ISO.exec(text);
  if (!found) return undefined;
  const [, YYYY, MM, DD = '01', HH = '00', mm = '00', ss = '00'] = found;
  // The month is checked before daysInMonth is asked about it. Hour 24 passes, so a day's end may
  // be written as 24:00.
  if (+MM < 1 || +MM > 12 || +DD < 1 || +DD > daysInMonth(+YYYY, +MM) || +HH > 24 || +mm > 59 || +ss > 59) return undefined;
  return { YYYY, MM, DD, HH, mm, ss };
}

const writeDate = (date: DateParts, pattern: string) => pattern.replace(/YYYY|MM|DD|HH|mm|ss/g, (token) => date[token as keyof DateParts]);

/** The user's date pattern without the day ("month") or without day and month ("year"). */
export function getDateFormatByDateType(format: string, level: string) {
  // One separator goes with the day: "MM-DD-YYYY" loses "-DD", "DD.MM.YYYY" loses "DD.".
  if (level === 'month') return format.replace(/[^A-Z]DD|DD[^A-Z]?/, '');
  // Here the day takes the separators on both sides: "MM-DD-YYYY" becomes "MMYYYY", then "YYYY".
  if (level === 'year') return format.replace(/[^A-Z]?DD[^A-Z]?/, '').replace(/[^A-Z]?MM[^A-Z]?/, '');
  return format;
}

/** The name of a chart point: what its x label means in the period that the chart shows. */
export function formatTime(date: string, label: string, dateType: string, dateFormat: string, withDate = true) {
  if (dateType === 'toDate' || dateType === 'ALL_YEAR') return label;
  const withTime = dateType === 'day' && withDate;
  // In a month "2024-05" and "07" join to "20240507"; in a year "2024" and "05" join to "202405",
  // whose day defaults to 01.
  const read = readDate(withTime ? `${date} ${label}` : `${date.replace(/[.-]/, '')}${label}`);
  if (!read) return label;
  const pattern = getDateFormatByDateType(dateFormat || 'YYYY-MM-DD', dateType === 'year' ? 'month' : 'day');
  return writeDate(read, withTime ? `HH:mm ${pattern}` : pattern);
}

const STEP = 5 * 60;

/**
 * NaN makes the loop condition in generateTimeArray false, so a range with a missing or malformed
 * time yields just its start.
 */
const secondsOf = (time: string | undefined) => {
  const found = /^(\d{2}):(\d{2})(?::(\d{2}))?$/.exec(time ?? '');
  return found ? +found[1] * 3600 + +found[2] * 60 + +(found[3] ?? 0) : Number.NaN;
};

const timeOf = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.floor(part))).join(':');

/** Every fifth minute of the ranges "HH:mm:ss-HH:mm:ss", each without its end. */
export function generateTimeArray(ranges: MaybeList<string>) {
  return listOf(ranges).flatMap((range) => {
    const [start, end] = range.split('-');
    const times = [start];
    // A point must lie at least a minute before the end: for 00:00:00-00:07:00 the limit is 420 -
    // 60 = 360 seconds, so 300 is in and 600 is out.
    const last = secondsOf(end) - 60;
    for (let time = secondsOf(start) + STEP; time <= last; time += STEP) times.push(timeOf(time));
    return times;
  });
}

export interface ToUModeStyle {
  backgroundColor: string;
  color: string;
  areaColor?: string;
  text: string;
}

export type ToUModeCode = 'GENERAL_MODE' | 'BATTERY_CHARGE' | 'PH_CHARGE' | 'OVERLOAD' | 'FIRST_UP' | 'BATTER_DISCHARGE';

const MODE_TEXTS: Record<ToUModeCode, string> = {
  GENERAL_MODE: 'directConnection.quickSetting.generalMode',
  BATTERY_CHARGE: 'toU.batteryCharging',
  PH_CHARGE: 'toU.batteryForceCharge',
  OVERLOAD: 'toU.peakShift',
  FIRST_UP: 'toU.feedIn',
  BATTER_DISCHARGE: 'toU.batteryDischarge', // The cloud writes this code without its Y.
};

const classic = (code: ToUModeCode, backgroundColor: string, rgb: string): ToUModeStyle => ({
  backgroundColor,
  color: `rgba(${rgb}, 1)`,
  text: MODE_TEXTS[code],
});

/**
 * Adds the bare components, such as "90, 123, 255", which are no CSS colour until wrapped in rgb()
 * or rgba().
 */
const dark = (code: ToUModeCode, backgroundColor: string, rgb: string): ToUModeStyle => ({
  ...classic(code, backgroundColor, rgb),
  areaColor: rgb,
});

export const toUModeMap: Readonly<Record<ToUModeCode, ToUModeStyle>> = {
  GENERAL_MODE: classic('GENERAL_MODE', '#81ABFF', '228, 236, 255'),
  BATTERY_CHARGE: classic('BATTERY_CHARGE', '#FF7B7B', '255, 227, 227'),
  PH_CHARGE: classic('PH_CHARGE', '#EBE574', '249, 248, 218'),
  OVERLOAD: classic('OVERLOAD', '#CF93FF', '243, 227, 255'),
  FIRST_UP: classic('FIRST_UP', '#91EC7C', '224, 244, 219'),
  BATTER_DISCHARGE: classic('BATTER_DISCHARGE', '#9CF1F9', '234, 251, 252'),
};

/**
 * The hex value and the components give the same colour here, so change both together. The code
 * passed as argument picks the text and must match its key.
 */
export const toUModeMapForNewUI: Readonly<Record<ToUModeCode, ToUModeStyle>> = {
  GENERAL_MODE: dark('GENERAL_MODE', '#5A7BFF', '90, 123, 255'),
  BATTERY_CHARGE: dark('BATTERY_CHARGE', '#FF6E49', '255, 110, 73'),
  PH_CHARGE: dark('PH_CHARGE', '#FFEE2C', '255, 238, 44'),
  OVERLOAD: dark('OVERLOAD', '#A155FF', '161, 85, 255'),
  FIRST_UP: dark('FIRST_UP', '#6AD252', '106, 210, 82'),
  BATTER_DISCHARGE: dark('BATTER_DISCHARGE', '#32E0CC', '50, 224, 204'),
};
