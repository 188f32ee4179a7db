import { currentEdition } from '../../../base/edition';
import type { StationDetailInfo, StationWriteRequest } from '../../../core/cloud/stationRecords';

/** A choice: what the user reads, and the key that the cloud stores. */
export type Picked = { text: string; value: string };

/** A place on the map. `value` repeats the text. */
export type StationAddress = Picked & { longitude?: number; latitude?: number; countryShortCode?: string };

/** Numbers are held as typed, with a point. */
export type StationValues = {
  [key in 'email' | 'orgCode' | 'name' | 'address' | 'date' | 'stationType' | 'cover' | 'remark']?: string;
} & { [key in 'capacity' | 'batteryCapacity' | 'eleValence' | 'elePrice']?: string } & {
  [key in 'orgId' | 'region' | 'timeZone' | 'currency']?: Picked;
} & { stationAddress?: StationAddress };

/** These editions neither show nor ask for a station's battery capacity. One that is stored goes back unchanged. */
export const hideBatCapcity = () => ['CRV', 'YRV'].includes(currentEdition.headerKey);

export const picked = (text: string | null | undefined, value: string | null | undefined): Picked | undefined =>
  value ? { text: text ?? '', value } : undefined;

const written = (number: number | null | undefined) => String(number ?? '');

export function valuesOf(station: StationDetailInfo): StationValues {
  const { address, lat, lon } = station;
  // Without its point an address could not be sent back: it has to be picked anew.
  const hasPlace = address && typeof lat === 'number' && typeof lon === 'number';
  return {
    email: station.ownerEmail ?? '',
    orgId: picked(station.orgName, station.orgId),
    orgCode: station.orgCode ?? undefined,
    name: station.name ?? '',
    stationAddress: hasPlace ? { text: address, value: address, longitude: lon, latitude: lat } : undefined,
    address: station.detailedAddress ?? '',
    region: picked(station.countryName, station.country),
    timeZone: picked(station.timeZoneIdName, station.timeZoneId),
    currency: picked(station.currencyIdName, station.currencyUnitId),
    stationType: station.stationTypeId ?? undefined,
    date: station.joinGridDate ?? undefined,
    capacity: written(station.installedCapacity),
    batteryCapacity: written(station.batteryCapacity),
    eleValence: written(station.eleValence),
    elePrice: written(station.elePrice),
    cover: station.imgUrl ?? '',
    remark: station.remark ?? '',
  };
}

/** The body of a create or an edit, from values that have passed their checks. */
export function requestOf(values: StationValues, isOwner: boolean): StationWriteRequest {
  const place = values.stationAddress;
  return {
    name: values.name ?? '',
    address: place?.value ?? '',
    lat: Number(place?.latitude),
    lon: Number(place?.longitude),
    countryShortCode: place?.countryShortCode,
    detailedAddress: values.address || undefined,
    country: values.region?.value ?? '',
    timeZoneId: values.timeZone?.value ?? '',
    joinGridDate: values.date ?? '',
    stationTypeId: values.stationType ?? '',
    installedCapacity: Number(values.capacity),
    batteryCapacity: values.batteryCapacity ? Number(values.batteryCapacity) : undefined,
    currencyUnitId: values.currency?.value ?? '',
    eleValence: Number(values.eleValence),
    elePrice: Number(values.elePrice),
    imgUrl: values.cover || undefined,
    remark: values.remark ?? '',
    orgCode: isOwner ? values.orgCode : undefined,
  };
}

/** What an installer's call carries in its query. */
export const partiesOf = ({ orgId, email }: StationValues) => ({ orgId: orgId?.value, ownerEmail: email || undefined });
