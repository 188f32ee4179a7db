/*
 * Reads charge records from the cloud and lays a week's energies out by calendar day for the
 * chart.
 */
import { listOf } from '../../../base/lists';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { ChargeOverview, ChargeRecordQuery } from '../../../core/cloud/deviceRecords';
import { addDays, formatDateString } from '../../../ui/shared/dates/calendar';

/**
 * The query type leaves out `pageNo`, so callers get the first page.
 */
export const fetchRecords = async (query: Omit<ChargeRecordQuery, 'pageNo'>) =>
  listOf((await DeviceApi.fetchChargeRecordList({ pageNo: 1, ...query }))?.content);

/** The seven calendar days up to `today`, named in the user's date pattern, each with its energy. */
export function weekOf(today: string, pattern: string | null | undefined, energies: ChargeOverview['weekChargeData']) {
  const full = pattern || 'YYYY.MM.DD';
  // Cuts the year with the separator next to it: 'DD.MM.YYYY' gives 'DD.MM'. A pattern of the year
  // alone would leave nothing and falls back to 'MM.DD'.
  const short = full.replace(/[^YMD]?YYYY[^YMD]?/, '') || 'MM.DD';
  return [-6, -5, -4, -3, -2, -1, 0].map((offset) => {
    const key = addDays(today, offset);
    return { label: formatDateString(key, 'day', short), name: formatDateString(key, 'day', full), value: energies?.[key] ?? '--' };
  });
}
