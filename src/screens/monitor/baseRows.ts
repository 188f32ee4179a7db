/*
 * Turns cloud replies into rows for the information cards, without loading or drawing anything.
 * Inverters, meters and collectors are told apart by `order` numbers, data loggers by field names.
 * In both cases most entries take a default form, a few get their own, and some entries serve only
 * to work out another row.
 */
import type { LoggerInfoEntry, RealTimeGroup, RealTimeItem } from '../../core/cloud/deviceRecords';
import { sortByFieldOrder } from '../../device/identity/deviceTree';
import { InverterTypeEnum, SNParseUtil } from '../../device/identity/snParse';
import { wifiBars } from '../../ui/shared/icons/WifiSignal';
import {
  asNumber,
  asText,
  copyOf,
  type InfoCard,
  linkRow,
  MISSING,
  statusRow,
  type Translate,
  timeText,
  type ValueRow,
  valueRow,
} from './shared/infoRows';
import { readReply } from './shared/realTimeReply';

type View = { t: Translate; datePattern: string };

const METER_TYPES = ['onlineMeter', 'tripartiteMeter'];

/** The base information of an inverter, a meter or a collector: the first group of its real-time reply. */
export function deviceBaseRows(sn: string, groups: readonly (RealTimeGroup | null)[], { t, datePattern }: View): ValueRow[] {
  const { base, status, flag } = readReply(groups);
  const isMeter = SNParseUtil.parse(sn).productType === InverterTypeEnum.SMART_DEVICE_METER;
  // A known type is translated, so 'onlineMeter' becomes the text of `device.onlineMeter`; other
  // values are shown as they came.
  const meterType = (item: RealTimeItem) => (METER_TYPES.includes(String(item.value)) ? t(`device.${item.value}`) : asText(item));
  // Keyed by an item's `order`. An order not listed here, or a missing one looked up as -1, gives
  // `undefined` and leaves the form to `valueRow`.
  const shows: Record<number, typeof asText> = {
    50: isMeter ? meterType : asNumber,
    63: status === 'OFFLINE' ? () => MISSING : asText,
    80: ({ value }) => timeText(value, datePattern, flag('connectedInDateUTC')),
  };
  // `map` keeps the length, so `place` in the filter still points at the same item of `base`. Rows
  // without a label go, and so does order 65 when its value is empty. The copy button belongs to
  // the first two places of the reply, counted before anything is filtered out.
  return base
    .map((item, place) => valueRow(item, shows[item.order ?? -1], { copy: place < 2 ? copyOf(item) : undefined }))
    .filter(({ label }, place) => label && (base[place].order !== 65 || base[place].value));
}

const STATUS_FIELDS = ['deviceStatus', 'commMode', 'routerName', 'addressIP'];
const UNSHOWN_FIELDS = ['rssi', 'STATION_UTC', 'lastUpdateTime'];
const FIRST_FIELDS = ['deviceName', 'SN', 'checkCode', 'deviceType', 'deviceModel'];

/** The two cards of a data logger. */
export function loggerCards(
  entries: LoggerInfoEntry[],
  { t, datePattern, hidesCheckCode }: View & { hidesCheckCode: boolean },
): InfoCard[] {
  // Reads one entry's value for use in another's row: the router row needs `rssi` and the status,
  // the connection date needs `STATION_UTC`. It searches all entries, so fields that are not shown
  // can still be read.
  const told = (name: string) => entries.find(({ field }) => field === name)?.value;
  const rowOf = (entry: LoggerInfoEntry): ValueRow => {
    switch (entry.field) {
      case 'deviceStatus':
        return statusRow(entry, t);
      case 'routerName':
        return valueRow(entry, asText, { signal: wifiBars(told('rssi'), String(told('deviceStatus'))) });
      case 'connectionDate':
        return valueRow(entry, ({ value }) => timeText(value, datePattern, told('STATION_UTC')));
      case 'deviceName':
      case 'SN':
        return valueRow(entry, asText, { copy: copyOf(entry) });
      case 'inverterSN':
      case 'masterControlSN':
        return linkRow(entry);
      default:
        return valueRow(entry);
    }
  };
  // Keeps the reply's order, not that of `fields`, which is why the status fields are sorted
  // afterwards.
  const among = (fields: string[]) => entries.filter(({ field }) => fields.includes(field ?? ''));
  // Fields listed here stay out of the general rows of the base card. `connectionDate` is among
  // them because it is added again at the end, which makes it the last row.
  const apart = [...STATUS_FIELDS, ...UNSHOWN_FIELDS, 'connectionDate', ...(hidesCheckCode ? ['checkCode'] : [])];
  // An entry without a field name counts as '' and is kept as long as it has a label.
  const others = entries.filter(({ field, label }) => label && !apart.includes(field ?? ''));
  return [
    { key: 'status', title: t('device.realInfo'), rows: sortByFieldOrder(among(STATUS_FIELDS), STATUS_FIELDS).map(rowOf) },
    { key: 'base', title: t('warn.basicInfo'), rows: [...sortByFieldOrder(others, FIRST_FIELDS), ...among(['connectionDate'])].map(rowOf) },
  ];
}
