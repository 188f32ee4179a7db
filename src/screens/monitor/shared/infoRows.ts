import { cloudTime } from '../../../base/cloudTime';
import { decimalFormatter, numberFormatter } from '../../../base/numbers';
import { isGiven } from '../../../base/values';
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';

export type Translate = (key: string, values?: Record<string, string | number>) => string;

export type BatteryNumber = 'First' | 'Second';

export type ValueRow = {
  kind: 'value';
  label: string;
  /** As it is shown, with its unit. */
  text: string;
  /** The status code that gives the text its colour. */
  status?: string;
  /** What the copy button copies. */
  copy?: string;
  /** Names the device that a tap on the value opens. */
  link?: RealTimeItem;
  /** A chip before the value, which then keeps to one line. */
  tag?: string;
  /** Bars of the signal icon after the value. */
  signal?: number;
  /** What follows the label, and can be tapped. */
  aid?: Aid;
};

export type Aid =
  { kind: 'subStatus'; item: RealTimeItem } | { kind: 'capacity'; sn: string; number: BatteryNumber } | { kind: 'calibration' };

export type InfoRow =
  | ValueRow
  // With `isNarrow` the labels are short, and leave their room to the columns.
  | { kind: 'heads'; cells: string[]; isNarrow?: boolean }
  | { kind: 'columns'; label: string; cells: string[]; isNarrow?: boolean }
  | { kind: 'subtitle'; label: string; hasLine?: boolean };

export type InfoCard = { key: string; title?: string; rows: InfoRow[] };

export const MISSING = '--';

export const hasValue = ({ value }: RealTimeItem) => isGiven(value);
const isMeasure = ({ value, unit }: RealTimeItem) => !!unit && /^-?\d+\.\d+$/.test(String(value));
/** As the cloud wrote it. Only a measure takes the language's decimal marker: in German, "3.196 V" would be thousands. */
export function asText(item: RealTimeItem) {
  if (!hasValue(item)) return MISSING;
  return isMeasure(item) ? decimalFormatter(item.value) : String(item.value);
}
export const asNumber = ({ value }: RealTimeItem): string => numberFormatter({ value });
export const copyOf = (item: RealTimeItem) => (hasValue(item) ? String(item.value) : undefined);

export const valueRow = (item: RealTimeItem, show = asText, more?: Partial<ValueRow>): ValueRow => ({
  kind: 'value',
  label: item.label ?? '',
  text: `${show(item)} ${item.unit ?? ''}`.trimEnd(),
  ...more,
});

/** A serial number that leads to its device. */
export const linkRow = (item: RealTimeItem, show = asText) =>
  valueRow(item, show, { copy: copyOf(item), link: hasValue(item) ? item : undefined });

const STATUS_TEXTS = new Map(['OFFLINE', 'NORMAL', 'STANDBY', 'FAULT'].map((code) => [code, `device.${code.toLowerCase()}`]));

export function statusRow(item: RealTimeItem, t: Translate): ValueRow {
  const status = String(item.value);
  const text = STATUS_TEXTS.get(status);
  return { kind: 'value', label: item.label ?? '', ...(text ? { text: t(text), status } : { text: MISSING }) };
}

/** A time of the cloud as it is written there, in the user's order, with its zone. */
export const timeText = (value: RealTimeItem['value'], datePattern: string, zone?: RealTimeItem['value']) =>
  cloudTime(value, String(zone ?? ''), datePattern) || MISSING;

/** The entries whose condition held. */
export const present = <T>(list: (T | false | '' | null | undefined)[]) => list.filter((one): one is T => !!one);
