import type { RouteName } from '../../../base/routes';
import type { OptionEntry } from '../../../base/types';
import { isEmail, isOnlyNumeric, isValidBatteryCapacity, isValidCapacity, isValidkWhPrice } from '../../../device/identity/validators';
import type { FormFieldOption, FormItemOption, FormRule, RowType } from '../../../ui/forms/rules/types';
import { hideBatCapcity, type StationValues } from './stationValues';

type Key = keyof StationValues;
type Translate = (key: string) => string;
/** Gives the key of the message, or nothing when the text is fine. */
type Check = (text: string) => string | false;

type Field = {
  key: Key;
  title: string;
  isRequired?: boolean;
  check?: Check;
  /** Only this kind of user has the field. */
  of?: 'owner' | 'installer';
} & (
  | { type: 'text' | 'date' | 'pick' | 'image' }
  | { type: 'inputNumber'; unit?: string; hint?: string }
  | { type: 'page'; row: RowType; route: RouteName }
);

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
} satisfies { [key in Key]?: Check };

const page = (key: Key, title: string, row: RowType, route: RouteName): Field => ({
  key,
  title,
  type: 'page',
  row,
  route,
  isRequired: true,
});
const number = (key: keyof typeof checks, title: string, more: { unit?: string; hint?: string; isRequired?: boolean }): Field => ({
  key,
  title,
  type: 'inputNumber',
  isRequired: true,
  check: checks[key],
  ...more,
});

/** In the order of the classic look. */
const FIELDS: Field[] = [
  { key: 'email', title: 'overView.email', type: 'text', check: checks.email, of: 'installer' },
  { ...page('orgId', 'overView.org', 'organize', '/common/organize'), of: 'installer' },
  { key: 'orgCode', title: 'overView.orgCode', type: 'text', of: 'owner' },
  { key: 'name', title: 'overView.siteName', type: 'text', isRequired: true, check: checks.name },
  page('stationAddress', 'station.info.location', 'address', '/common/station-address'),
  { key: 'address', title: 'overView.detailAddress', type: 'text' },
  page('region', 'overView.country', 'region', '/common/region'),
  page('timeZone', 'overView.timeZone', 'time-zone', '/common/time-zone'),
  { key: 'date', title: 'overView.joinNetDate', type: 'date', isRequired: true },
  { key: 'stationType', title: 'overView.siteType', type: 'pick', isRequired: true },
  number('capacity', 'overView.assemblyTotalCapacity', { unit: 'kWp' }),
  number('batteryCapacity', 'overView.batteryTotalCapacity', { unit: 'kWh', isRequired: false }),
  page('currency', 'overView.currency', 'currency', '/common/currency'),
  number('eleValence', 'overView.unitProfit', { hint: 'overView.unitProfitTips' }),
  number('elePrice', 'overView.kWhPrice', { hint: 'overView.kWhPriceTips' }),
  { key: 'cover', title: 'overView.sitePicture', type: 'image' },
];

const SECTIONS: Record<string, Key[]> = {
  'station.info.install': ['email', 'orgId', 'orgCode', 'name', 'date', 'stationType', 'capacity', 'batteryCapacity'],
  'station.info.location': ['stationAddress', 'address', 'region', 'timeZone'],
  'overView.otherSetting': ['currency', 'eleValence', 'elePrice', 'cover', 'remark'],
};

export const REMARK_LENGTH = 500;

/** What differs between create and edit. */
export type Limits = { locked: Key[]; optional?: Key[] };

export type FormContext = Limits & { t: Translate; isOwner: boolean; stationTypes: OptionEntry[]; datePattern: string };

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

export const ALL_LOCKED: Limits = { locked: [...FIELDS.map(({ key }) => key), 'remark'] };

/** The fields that this user has, with what both kits call alike. */
function fieldsFor({ t, isOwner, stationTypes, datePattern, locked, optional }: FormContext) {
  const isShown = ({ key, of }: Field) => of !== (isOwner ? 'installer' : 'owner') && !(key === 'batteryCapacity' && hideBatCapcity());
  return FIELDS.filter(isShown).map((field) => ({
    field,
    verify: field.check && ((value: unknown) => messageOf(t, field.check?.(String(value ?? '')))),
    common: {
      key: field.key,
      title: t(field.title),
      isRequired: !!field.isRequired && !optional?.includes(field.key),
      readOnly: locked.includes(field.key),
      disabled: locked.includes(field.key),
      ...(field.type === 'date' && { valueFormat: datePattern, formatTime: datePattern, minDate: '2000-01-01' }),
      ...(field.type === 'pick' && { options: stationTypes }),
      ...(field.type === 'inputNumber' && { suffix: field.unit, keyboardType: 'numeric' }),
    },
  }));
}

const messageOf = (t: Translate, key: string | false | undefined) => (key ? t(key) : '');

export const classicRows = (context: FormContext): FormItemOption[] =>
  fieldsFor(context).map(({ field, verify, common }) => ({
    ...common,
    isShown: true,
    type: field.type === 'page' ? field.row : field.type,
    verify,
    ...(field.key === 'email' && { keyboardType: 'email-address' }),
    ...(field.key === 'elePrice' && { textAlign: 'center' }),
    // What is no number would erase the stored one.
    ...(field.type === 'inputNumber' && { verifyed: true, message: messageOf(context.t, field.hint) }),
  }));

export function newSections(context: FormContext): FormFieldOption[] {
  const { t } = context;
  const fields: FormFieldOption[] = fieldsFor(context).map(({ field, verify, common }) => {
    const required: FormRule = { required: true, message: field.key === 'name' ? t('station.siteNameEmpty') : undefined };
    return {
      ...common,
      // The rule below has the better message.
      isRequired: false,
      type: field.type,
      rules: [...(common.isRequired ? [required] : []), ...(verify ? [{ custom: verify }] : [])],
      ...(field.key === 'stationAddress' && { title: t('overView.siteAddress') }),
      ...(field.type === 'page' && { routeName: field.route }),
      ...(field.type === 'inputNumber' && field.hint && { tooltip: t(field.hint) }),
    };
  });
  fields.push({ key: 'remark', type: 'textarea', maxLength: REMARK_LENGTH });
  return Object.entries(SECTIONS).map(([title, keys]) => ({
    key: title,
    title: t(title),
    fields: keys.flatMap((key) => fields.filter((field) => field.key === key)),
  }));
}
