/*
 * Turns a station's record into an ordered list of titles and values, using two small builders for
 * text and for numbers. The order of the array is the order of the rows, and the caller supplies
 * the title key of the address row.
 */
import { getText } from '../../../base/numbers';
import type { OptionEntry } from '../../../base/types';
import type { StationDetailInfo } from '../../../core/cloud/stationRecords';
import { formatDateString } from '../../../ui/shared/dates/calendar';
import { hideBatCapcity } from '../form/stationValues';

export type DetailRow = { title: string; value?: string; type?: 'inputNumber'; canCopy?: boolean };

/** A station's record as rows to read. Titles are keys; a value that the record lacks is absent. */
export function detailRows(station: StationDetailInfo, types: OptionEntry[], datePattern: string, placeTitle: string): DetailRow[] {
  // An empty string becomes undefined too, so it counts as absent.
  const text = (title: string, value?: string | null, canCopy = false) => ({ title, value: value || undefined, canCopy });
  // With a unit the row always has a value: 5 gives "5 kWp", a missing number gives "-- kWp".
  // Without one, a missing number stays undefined, while 0 is kept as "0".
  const number = (title: string, value?: number | null, unit?: string): DetailRow => ({
    title,
    type: 'inputNumber',
    value: unit ? `${value ?? '--'} ${unit}` : value?.toString(),
  });
  // The battery row is spread in from an empty or a one-item array, so hiding it leaves no gap.
  return [
    text('overView.email', station.ownerEmail, true),
    text('overView.org', station.orgName),
    text('overView.siteName', station.name, true),
    text(placeTitle, station.address),
    text('overView.detailAddress', station.detailedAddress),
    text('overView.country', station.countryName),
    text('overView.timeZone', station.timeZoneIdName),
    text('overView.joinNetDate', formatDateString(station.joinGridDate, 'day', datePattern)),
    text('overView.siteType', getText(types, station.stationTypeId)),
    number('overView.assemblyTotalCapacity', station.installedCapacity, 'kWp'),
    ...(hideBatCapcity() ? [] : [number('overView.batteryTotalCapacity', station.batteryCapacity, 'kWh')]),
    text('overView.currency', station.currencyIdName),
    number('overView.unitProfit', station.eleValence),
    number('overView.kWhPrice', station.elePrice),
  ];
}
