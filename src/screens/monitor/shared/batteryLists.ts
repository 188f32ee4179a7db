/*
 * Gathers the values of a battery under fixed names, whichever of two numbering schemes the reply
 * uses for it. `batteryList` looks the items up and fills in how they are shown, and `batteryRow`
 * turns an entry into a row with its copy button or aid. Changing the order of `BATTERY_ITEMS`
 * changes more than the page, because the first entry also tells whether there is a battery.
 */
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { asNumber, asText, type BatteryNumber, copyOf, hasValue, type ValueRow, valueRow } from './infoRows';
import { exists, type RealTimeReply } from './realTimeReply';

/** A value of a battery under the name of its row. */
export type BatteryEntry = RealTimeItem & { key: string; canCopy?: boolean };

/**
 * `first` and `second` are the orders of the same value in groups 6 and 6.5. The last two members
 * are defaults for when the reply doesn't say.
 */
type Source = [name: string, first: number, second: number, shown: 'text' | 'number', inSummary?: 'summary'];

/** The items of the first battery (group 6) and of the second (group 6.5), in the order of their rows. */
export const BATTERY_ITEMS: Source[] = [
  ['batterType', 420, 556.01, 'text', 'summary'],
  ['masterControl', 425, 556.02, 'text'],
  ['softVersion', 427, 556.03, 'text', 'summary'],
  ['batteryCapacity', 430, 556.04, 'number'],
  ['batteryTemperature', 440, 556.05, 'number'],
  ['batteryStatus', 455, 556.07, 'text'],
  ['bmsStatus', 460, 556.08, 'text', 'summary'],
  ['batteryPower', 470, 556.09, 'number', 'summary'],
  ['batteryCurrent', 480, 556.1, 'number'],
  ['batteryVoltage', 490, 556.11, 'number'],
  ['batterySOC', 500, 556.12, 'number', 'summary'],
  ['batterySoh', 510, 556.13, 'number'],
  ['batteryCellMinVol', 520, 556.14, 'number'],
  ['batteryCellMaxVol', 530, 556.15, 'number'],
  ['batteryChargeCurrent', 540, 556.16, 'number'],
  ['batteryDischargeCurrent', 550, 556.17, 'number'],
  ['OnlineClusters', 553, 556.18, 'number'],
  ['OfflineClusters', 556, 556.19, 'number'],
];

export const NO_BATTERY = 'No_Battery';

/** All values of one battery of an inverter that has two. Those with `displayPage` 1 make up its summary. */
export function batteryList(reply: RealTimeReply, number: BatteryNumber): BatteryEntry[] {
  const group = number === 'First' ? 6 : 6.5;
  if (!exists(reply.group(group))) return [];
  const entries = BATTERY_ITEMS.map(([key, first, second, shown, inSummary]): BatteryEntry => {
    const item = reply.item(group, number === 'First' ? first : second);
    // What the reply says wins, even a false `isNum` or a `displayPage` of 0, since `??` gives way
    // only to null and undefined.
    const defaults = { isNum: item.isNum ?? shown === 'number', displayPage: item.displayPage ?? (inSummary && 1) };
    return { ...item, ...defaults, key, canCopy: key === 'masterControl' };
  });
  // The first entry is `batterType`. If it reads `No_Battery`, only that row is kept; otherwise
  // `slice(0, undefined)` keeps all 18. The cut has to come before the filter, which drops entries
  // without a label and could move another one to the front.
  return entries.slice(0, entries[0].value === NO_BATTERY ? 1 : undefined).filter(({ label }) => label);
}

export type Battery = { sn: string; number: BatteryNumber /** Its capacity may be corrected by hand. */; isCorrectable: boolean };

export function batteryRow(entry: BatteryEntry, { sn, number, isCorrectable }: Battery): ValueRow {
  const row = valueRow(entry, entry.isNum ? asNumber : asText, { copy: entry.canCopy ? copyOf(entry) : undefined });
  if (entry.key === 'batteryCapacity' && isCorrectable) return { ...row, aid: { kind: 'capacity', sn, number } };
  // The calibration aid depends on the reply having put a tag on the SOC item.
  return entry.key === 'batterySOC' && entry.tag ? { ...row, aid: { kind: 'calibration' } } : row;
}

/**
 * Reads the same items as `masterControl` in the table above. An item without a value gives an
 * empty string, so callers needn't deal with undefined.
 */
export function batterySnOf(reply: RealTimeReply, number: BatteryNumber) {
  const item = number === 'First' ? reply.item(6, 425) : reply.item(6.5, 556.02);
  return hasValue(item) ? String(item.value) : '';
}
