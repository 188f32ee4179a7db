/*
 * Builds the cards of an inverter by running down one table that pairs a builder with the
 * condition under which its card shows. The builders take the same device object and look values
 * up by group and order, then turn them into single-value rows or into columns for phases and PV
 * routes. Conditions that concern a whole card stand in the table, while those for single rows
 * stand inside the builders. The order of the table is the order on the page.
 */
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { asNumber, asText, type InfoCard, type InfoRow, present, valueRow } from '../shared/infoRows';
import { contentsOf, entryOf, exists } from '../shared/realTimeReply';
import { basicCard } from './basicCard';
import { batteryCard, twoBatteriesCard } from './batteryCards';
import { across, byRoute, counted, heads, nameWithUnit, valueAt } from './columns';
import type { Device } from './deviceFacts';

function summaryCard({ item, body, isGrid, isStorage, hasPv, hasTwoBatteries, look, t }: Device): InfoCard {
  // With two batteries the figures come from group 0, with one from group 6. For SOC that means
  // order 10.01 or 500. Without storage the empty item leaves the row without a value.
  const ofBattery = (total: number, single: number): RealTimeItem => {
    if (!isStorage) return {};
    return hasTwoBatteries ? item(0, total) : item(6, single);
  };
  const rows = present([
    hasPv && valueRow(entryOf(body[0], 100), asNumber, { label: t('inverter.pvPower') }),
    !isGrid && valueRow({ label: 'SOC', value: ofBattery(10.01, 500).value, unit: '%' }, look === 'new' ? asText : asNumber),
    !isGrid && valueRow(ofBattery(10.02, 470), asNumber, { label: t('inverter.batteryPower') }),
    !hasTwoBatteries && item(6, 455).label && valueRow(item(6, 455)),
  ]);
  return { key: 'summary', rows };
}

/**
 * Line voltages show only for a grid inverter with exactly three phases. Their cells are looked up
 * by order (260, 270, 280) inside item 5 of group 4, not by place as `across` does.
 */
function acCard({ item, phases, isGrid, isStorage, t }: Device): InfoCard {
  const lineVoltages: InfoRow[] = [
    heads(['L12', 'L23', 'L31']),
    {
      kind: 'columns',
      label: `${t('inverter.lineVoltage')} (V)`,
      cells: [260, 270, 280].map((order) => asNumber(entryOf(item(4, 5), order))),
    },
  ];
  const rows = present([
    heads(counted(phases, 'L')),
    item(4, 0).groupName && across(item(4, 0), phases),
    across(item(4, 1), phases),
    isStorage && across(item(4, 2), phases, t('inverter.alternatingP')),
    ...(isGrid && phases === 3 ? lineVoltages : []),
  ]);
  return { key: 'ac', title: t('inverter.inverterAlternatingCurrentParam'), rows };
}

const extraCard = ({ group }: Device): InfoCard => ({
  key: 'extra',
  title: group(4.5).groupName ?? '',
  rows: contentsOf(group(4.5)).map((one) => valueRow(one, one.isNum ? asNumber : asText)),
});

function pvCard({ item, routes, t }: Device): InfoCard {
  const columns = [0, 1, 2].map((order) => item(5, order));
  const names = columns.map((one) => nameWithUnit(one));
  return { key: 'pv', title: t('inverter.pvSide'), rows: byRoute(columns, names, routes) };
}

function stringsCard({ item, routes }: Device): InfoCard {
  // The third string is optional: if the reply lacks item 8 there are two columns, #1 and #2,
  // otherwise #3 joins them. Columns and names must keep the same length and order, as `byRoute`
  // pairs them by place.
  const columns = [item(5, 6), item(5, 7), ...[item(5, 8)].filter(exists)];
  const names = columns.map((one, index) => nameWithUnit(one, `#${index + 1}`));
  return {
    key: 'strings',
    title: item(5, 6).groupName?.replace(/\d/g, '').trim(),
    rows: byRoute(columns, names, routes),
  };
}

/**
 * The numbers are orders within group 7, and the order of the keys is the order of the rows.
 */
const BACKUP = { 'inverter.backupV': 0, 'inverter.backupC': 1, 'inverter.backupP': 2, 'inverter.backupF': 4 };

function loadCard({ item, group, phases, isGrid, isFollower, isMaster, t }: Device): InfoCard {
  // Grid power needs one or three phases, and a device that is neither follower nor master in a
  // parallel set.
  const hasGridPower = (phases === 1 || phases === 3) && !isFollower && !isMaster;
  const rows = isGrid
    ? [valueRow(item(7, 630), asNumber, { label: t('device.loadPower') })]
    : present([
        heads(counted(phases, 'L')),
        ...Object.entries(BACKUP).map(([name, order]) => across(item(7, order), phases, t(name))),
        hasGridPower && across(item(8, 2), phases, t('inverter.gridP')),
      ]);
  return { key: 'load', title: group(7).groupName ?? '', rows };
}

function meterCard({ item, group, phases, isGrid, look, t }: Device): InfoCard {
  const meter = isGrid ? 6 : 9;
  const show = look === 'new' ? asText : asNumber;
  // Each phase gets a row of its own. With three phases the second has the label index L2 and
  // reads `contents[1]`. For a grid inverter with any other phase count the count becomes 0, so no
  // such rows are made and only the total below remains.
  const byPhase = (name: string, order: number) =>
    counted(isGrid && phases !== 3 ? 0 : phases, 'L').map((index, phase) =>
      valueRow(valueAt(item(meter, order), phase), show, { label: t(name, { index }) }),
    );
  const rows = present([
    ...byPhase('device.meterPower', 2),
    (isGrid || phases === 3) && valueRow(item(meter, isGrid ? 590 : 750), show),
    ...byPhase('device.meterCurrent', 1),
    ...byPhase('device.meterVoltage', 0),
  ]);
  return { key: 'meter', title: group(meter).groupName ?? '', rows };
}

const always = () => true;
/**
 * A storage inverter passes regardless of its export limit, a grid inverter only while the ANTI
 * flag of the reply is 1.
 */
const measuresLoad = ({ isStorage, limitsExport }: Device) => isStorage || limitsExport;

/** The cards of an inverter in their order, and when each shows. */
const CARDS: [card: (device: Device) => InfoCard, when: (device: Device) => unknown][] = [
  [summaryCard, always],
  [basicCard, always],
  [acCard, always],
  [extraCard, ({ look, group }) => look === 'classic' && group(4.5).groupName],
  [pvCard, ({ hasPv }) => hasPv],
  [stringsCard, ({ hasThreeStrings }) => hasThreeStrings],
  [batteryCard, ({ isStorage, hasTwoBatteries }) => isStorage && !hasTwoBatteries],
  [twoBatteriesCard, ({ hasTwoBatteries }) => hasTwoBatteries],
  [loadCard, measuresLoad],
  [meterCard, (device) => measuresLoad(device) && !device.isFollower && !device.isOffGrid],
];

/**
 * Filtering comes first, so a builder doesn't run for a device that fails its condition.
 */
export const inverterCards = (device: Device) => CARDS.filter(([, when]) => when(device)).map(([card]) => card(device));
