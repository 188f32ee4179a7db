/*
 * Builds the card of an inverter's basic parameters. Items are found by group and order number
 * through device.item; the ROWS table says which to take, how to format them and when they apply.
 * A row that does not apply becomes a falsy entry, and present reduces the list to real rows.
 */
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { asNumber, asText, copyOf, hasValue, type InfoCard, linkRow, present, statusRow, valueRow } from '../shared/infoRows';
import { exists } from '../shared/realTimeReply';
import type { Device } from './deviceFacts';

/**
 * Only the truth of the result counts, so labelled can return the label itself: an empty one hides
 * the row.
 */
type Condition = (item: RealTimeItem, device: Device) => unknown;
/**
 * One order number can mean different things: in group 3, 150 is exportLimit on a grid device but
 * workMode on a storage one. Hence the pairs of orders and the conditions. The name is not read
 * when rows are built.
 */
type Source = [name: string, group: number, order: number | { grid: number; other: number }, shown: 'text' | 'number', when: Condition];

const always: Condition = () => true;
const labelled: Condition = ({ label }) => label;
const withPv: Condition = (_, { hasPv }) => hasPv;

/** The plain rows of the card, in their order. */
// biome-ignore format: one row a line
const ROWS: Source[] = [
  ['gridType', 3, 140, 'text', (_, { isGrid, phases }) => isGrid && phases === 3],
  ['workMode', 3, 150, 'text', (_, { isStorage }) => isStorage],
  ['toUWorkModeSub', 3, 155, 'text', (item, { isStorage }) => isStorage && exists(item)],
  ['meterStatus', 3, 160, 'text', (item, device) => device.isStorage && !device.isFollower && !device.isSecondMaker && hasValue(item)],
  ['exportLimit', 3, { grid: 150, other: 170 }, 'text', labelled],
  ['upstreamPower', 3, { grid: 160, other: 180 }, 'number', labelled],
  ['timeOfGenerateElc', 3, { grid: 170, other: 190 }, 'text', always],
  ['realTimeTemperature', 3, { grid: 180, other: 200 }, 'number', always],
  ['IsolationResistance', 3, 202, 'number', labelled],
  ['realTimeGridPV', 3, 190, 'number', (_, { isGrid }) => isGrid],
  ['realTimeBaseInfoPV', 2, 100, 'number', withPv],
  ['realTimeDailyPV', 2, 110, 'number', withPv],
  ['realTimeTotalPV', 2, 120, 'number', withPv],
];

const BASE_ORDERS = [10, 40, 70, 72, 74];
/** To the meter, the data logger and the battery cabinet. */
const LINK_ORDERS = [195, 207, 208];
/** This code has no explanation in the classic look. */
const UNEXPLAINED = 'S32';

/**
 * The row needs the item to exist, the explanation also needs a value. With tag S32 the classic
 * look shows the row without an aid.
 */
function subStatusRow({ item, isGrid, look }: Device) {
  const subStatus = item(3, 145);
  const isExplained = hasValue(subStatus) && (look === 'new' || subStatus.tag !== UNEXPLAINED);
  const aid = isExplained ? ({ kind: 'subStatus', item: subStatus } as const) : undefined;
  return !isGrid && exists(subStatus) && valueRow(subStatus, asText, { tag: subStatus.tag ?? '', aid });
}

export function basicCard(device: Device): InfoCard {
  const { item, base, isGrid, look, t } = device;
  const isNew = look === 'new';
  // Base rows keep the order of the reply, not that of BASE_ORDERS; an item without an order
  // counts as -1 and is left out.
  const baseRows = base
    .filter(({ order }) => BASE_ORDERS.includes(order ?? -1))
    .map((one) => {
      // Item 10 is labelled "SN" whatever the reply calls it, and can be copied in both looks.
      const label = one.order === 10 ? 'SN' : (one.label ?? '');
      return valueRow(one, asText, { label, copy: one.order === 10 || (isNew && /sn/i.test(label)) ? copyOf(one) : undefined });
    });
  const plainRows = ROWS.map(([, group, order, shown, when]) => {
    const one = item(group, typeof order === 'number' ? order : order[isGrid ? 'grid' : 'other']);
    return !!when(one, device) && valueRow(one, shown === 'number' && !isNew ? asNumber : asText);
  });
  // Hidden links appear in the new look only. Item 75 comes from group 0 and gets a plain row.
  const linkRows = [...LINK_ORDERS.map((order) => item(3, order)), item(0, 75)]
    .filter(({ label, hidden }) => label && (isNew || !hidden))
    .map((one) => (one.order === 75 ? valueRow : linkRow)(one, one.isNum && !isNew ? asNumber : asText));
  const rcrRow = item(3, 205).label && valueRow(item(3, 205));
  return {
    key: 'basic',
    title: t('inverter.inverterBasicParameter'),
    rows: present([
      statusRow(item(3, isGrid ? 130 : 140), t),
      subStatusRow(device),
      ...baseRows,
      ...plainRows,
      ...(isNew ? [rcrRow, ...linkRows] : [...linkRows, rcrRow]),
    ]),
  };
}
