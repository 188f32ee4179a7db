/*
 * Lists the four chart periods in order, with day as a line chart and the longer ones as bars.
 */
import type { DateTab } from '../../../ui/shared/dates/dateBar';

/**
 * Drops the day from a date pattern; one that is not listed here gives the month picker an empty
 * pattern.
 */
const MONTH_PATTERNS: Record<string, string> = { 'YYYY.MM.DD': 'YYYY.MM', 'MM.DD.YYYY': 'MM.YYYY', 'DD.MM.YYYY': 'MM.YYYY' };

/** The periods of a station's charts, with the patterns of their date pickers. */
export const getTabList = (datePattern: string, t: (key: string) => string): (DateTab & { type: 'line' | 'bar' })[] => [
  { dateType: 'day', pickerType: datePattern, name: t('past.day'), type: 'line' },
  { dateType: 'month', pickerType: MONTH_PATTERNS[datePattern] ?? '', name: t('past.month'), type: 'bar' },
  { dateType: 'year', pickerType: 'YYYY', name: t('past.year'), type: 'bar' },
  { dateType: 'toDate', pickerType: '', name: t('overView.total'), type: 'bar' },
];
