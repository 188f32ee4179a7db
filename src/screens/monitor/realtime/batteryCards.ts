/*
 * Builds the full card of one battery from group 6, or a summary card for devices that may have
 * two. Both pass their items to batteryRow together with a Battery from batteryOf, which carries
 * the serial number and whether it may be corrected.
 */
import { BATTERY_ITEMS, type Battery, batteryList, batteryRow, batterySnOf } from '../shared/batteryLists';
import type { BatteryNumber, InfoCard, InfoRow } from '../shared/infoRows';
import type { Device } from './deviceFacts';

/**
 * Yields tuples shaped like BATTERY_ITEMS, from batteryHeating0 at order 600 to batteryHeating5 at
 * 650, so both lists can be joined.
 */
const HEATING = [600, 610, 620, 630, 640, 650].map((order, index) => [`batteryHeating${index}`, order, 0, 'number'] as const);
const ONLY_LABELLED = /^(softVersion|OnlineClusters|OfflineClusters|batteryHeating\d)$/;

function batteryOf(device: Device, number: BatteryNumber): Battery {
  const sn = batterySnOf(device, number);
  return { sn, number, isCorrectable: device.mayCorrect(sn) };
}

/**
 * Without a battery the slice keeps only the first entry, before the filter runs.
 */
export function batteryCard(device: Device): InfoCard {
  const { item, group, hasNoBattery, look } = device;
  const battery = batteryOf(device, 'First');
  const rows = [...BATTERY_ITEMS, ...HEATING]
    .slice(0, hasNoBattery ? 1 : undefined)
    // The battery's status stands in the first card.
    .filter(([key, order]) => key !== 'batteryStatus' && (item(6, order).label || !ONLY_LABELLED.test(key)))
    .map(([key, order, , shown]) => {
      const isNum = look === 'new' ? key === 'batterySOC' : shown === 'number';
      return batteryRow({ ...item(6, order), key, isNum, canCopy: key === 'masterControl' }, battery);
    });
  return { key: 'battery', title: group(6).groupName ?? '', rows };
}

/** The summary of two batteries; their whole lists have a page of their own. */
export function twoBatteriesCard(device: Device): InfoCard {
  const { group, look, t } = device;
  // An empty second list means one summary without a number; otherwise the subtitles end in #1 and
  // #2.
  const hasSecond = batteryList(device, 'Second').length > 0;
  const summary = (number: BatteryNumber, suffix: string): InfoRow[] => [
    { kind: 'subtitle', label: t('config.station.device.type.BATTERY') + suffix, hasLine: number === 'Second' && look === 'new' },
    ...batteryList(device, number)
      .filter(({ displayPage, hidden }) => displayPage === 1 && !hidden)
      .map((entry) => batteryRow(entry, batteryOf(device, number))),
  ];
  const rows = hasSecond ? [...summary('First', ' #1'), ...summary('Second', ' #2')] : summary('First', '');
  return { key: 'batteries', title: group(6).groupName ?? '', rows };
}
