import type { OptionEntry } from '../../../base/types';
import { isEmail, isOnlyNumeric, isValidBatteryCapacity, isValidCapacity, isValidkWhPrice } from '../../../device/identity/validators';
import type { TextKey } from '../../../i18n/rows';
import type { Field } from '../../../ui/look/field';
import { hideBatCapcity, type StationValues } from './stationValues';

type Key = keyof StationValues;

export const checks = {
  email: (text) => !!text && !isEmail(text) && 'login.emailNotValid',
  name: (text) => (text ? (text.length < 2 || text.length > 200) && 'station.siteNameRule' : 'station.siteNameEmpty'),
  capacity(text) {
    if (!text) return 'overView.assemblyTotalCapacityEmpty';
    return isOnlyNumeric(text) ? 'overView.onlyNumeric' : isValidCapacity(text) && 'overView.assemblyMaxRule';
  },
  batteryCapacity: (text) =>
    !!text && (isOnlyNumeric(text) ? 'overView.onlyNumeric' : isValidBatteryCapacity(text) && 'overView.batteryMaxRule'),
  eleValence: (text) => isValidkWhPrice(text, 'overView.unitProfitMaxRule'),
  elePrice: (text) => isValidkWhPrice(text, 'overView.kWhPriceMaxRule'),
} satisfies { [key in Key]?: (text: string) => TextKey | '' | false };

/** What differs between create and edit. */
export type Limits = { locked: Key[] | 'all'; optional?: Key[] };

export const ALL_LOCKED: Limits = { locked: 'all' };

type Editor = { userType?: string | null; roleType?: string | null };

export function editLimits({ userType, roleType }: Editor, isByOwner: boolean, hasDate: boolean): Limits {
  const isLocked: { [key in Key]?: boolean } = {
    // A record without a date could otherwise never be saved.
    date: hasDate,
    email: isByOwner && !(userType === 'PLANT' && roleType === 'SUPER_ADMIN'),
    orgId: roleType === 'ORDINARY',
    orgCode: !isByOwner,
  };
  return { locked: (Object.keys(isLocked) as Key[]).filter((key) => isLocked[key]), optional: isByOwner ? ['orgId'] : [] };
}

type Context = Limits & { isOwner: boolean; isNew: boolean; stationTypes: OptionEntry[] };

/** In the order of the classic look. */
export function stationFields({ isOwner, isNew, stationTypes, locked, optional }: Context): Field<Key>[] {
  const install = { section: 'station.info.install' } as const;
  const location = { section: 'station.info.location' } as const;
  const other = { section: 'overView.otherSetting' } as const;
  const fields: Field<Key>[] = [
    { ...install, key: 'email', title: 'overView.email', type: 'email', check: checks.email, isShown: !isOwner, isOptional: true },
    { ...install, key: 'orgId', title: 'overView.org', type: 'page', route: '/common/organize', isShown: !isOwner },
    { ...install, key: 'orgCode', title: 'overView.orgCode', type: 'text', isShown: isOwner, isOptional: true },
    { ...install, key: 'name', title: 'overView.siteName', type: 'text', check: checks.name, emptyText: 'station.siteNameEmpty' },
    {
      ...location,
      key: 'stationAddress',
      title: isNew ? 'overView.siteAddress' : 'station.info.location',
      type: 'page',
      route: '/common/station-address',
    },
    { ...location, key: 'address', title: 'overView.detailAddress', type: 'text', isOptional: true },
    { ...location, key: 'region', title: 'overView.country', type: 'page', route: '/common/region' },
    { ...location, key: 'timeZone', title: 'overView.timeZone', type: 'page', route: '/common/time-zone' },
    { ...install, key: 'date', title: 'overView.joinNetDate', type: 'date', from: '2000-01-01' },
    { ...install, key: 'stationType', title: 'overView.siteType', type: 'pick', options: stationTypes },
    { ...install, key: 'capacity', title: 'overView.assemblyTotalCapacity', type: 'number', unit: 'kWp', check: checks.capacity },
    {
      ...install,
      key: 'batteryCapacity',
      title: 'overView.batteryTotalCapacity',
      type: 'number',
      unit: 'kWh',
      check: checks.batteryCapacity,
      isShown: !hideBatCapcity(),
      isOptional: true,
    },
    { ...other, key: 'currency', title: 'overView.currency', type: 'page', route: '/common/currency' },
    {
      ...other,
      key: 'eleValence',
      title: 'overView.unitProfit',
      type: 'number',
      check: checks.eleValence,
      hint: 'overView.unitProfitTips',
    },
    {
      ...other,
      key: 'elePrice',
      title: 'overView.kWhPrice',
      type: 'number',
      check: checks.elePrice,
      hint: 'overView.kWhPriceTips',
      hintAlign: 'center',
    },
    { ...other, key: 'cover', title: 'overView.sitePicture', type: 'image', isOptional: true },
    { ...other, key: 'remark', title: 'device.notes', type: 'notes', maxLength: 500, isOptional: true },
  ];
  return fields.map((field) => ({
    ...field,
    isLocked: locked === 'all' || locked.includes(field.key),
    isOptional: field.isOptional || optional?.includes(field.key),
  }));
}
