/*
 * Builds the cards of a meter or collector from its reply, one for each group of `body` apart from
 * the hidden one. Entries turn into rows by their shape: one with `contents` is laid side by side,
 * the one of order -10 brings the whole status list with it, and the rest are single values. The
 * status list and the links don't come from the group itself but from lookups on the device.
 */
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { wifiBars } from '../../../ui/shared/icons/WifiSignal';
import { asNumber, asText, copyOf, type InfoCard, type InfoRow, linkRow, statusRow, valueRow } from '../shared/infoRows';
import { contentsOf, HIDDEN_GROUP } from '../shared/realTimeReply';
import { across, heads } from './columns';
import type { Device } from './deviceFacts';

/**
 * Rows follow this order, whatever order the reply has: 62 comes after 70 and before 72.
 */
const STATUS_LIST = [10, 40, 70, 62, 72, 74];
const ZONE_LABELS = ['updateTimeUTC', 'connectedInDateUTC'];

function statusList({ item, status }: Device): InfoRow[] {
  const extras: Record<number, object> = {
    10: { label: 'SN', copy: copyOf(item(0, 10)) },
    62: { signal: wifiBars(item(0, 63).value, status || 'OFFLINE') },
  };
  return STATUS_LIST.filter((order) => item(0, order).label && !item(0, order).hidden).map((order) =>
    valueRow(item(0, order), asText, extras[order]),
  );
}

function rowsOf(entry: RealTimeItem, device: Device): InfoRow[] {
  // `contents` is tested first, so an entry of order -10 that has contents would become columns
  // and bring no status list.
  if (entry.contents) return [across(entry, contentsOf(entry).length)];
  if (entry.order === -10) return [statusRow(entry, device.t), ...statusList(device)];
  return [valueRow(entry, ZONE_LABELS.includes(entry.label ?? '') ? asText : asNumber)];
}

/** Meters and collectors: every group of the reply is a card. */
export function genericCards(device: Device): InfoCard[] {
  const links = device.base.filter(({ order }) => order === 75).map((one) => linkRow(one));
  const groups = device.body.filter(({ order }) => order !== HIDDEN_GROUP);
  return groups.map((group, place) => {
    const entries = contentsOf(group);
    const names = device.look === 'new' && entries[0]?.contents ? [heads(contentsOf(entries[0]).map(({ label }) => label ?? ''))] : [];
    // The test is by identity: the links join a card only if `group(2)` hands back the very object
    // that stands in `body`.
    const rows = [...names, ...entries.flatMap((entry) => rowsOf(entry, device)), ...(group === device.group(2) ? links : [])];
    return { key: `group ${place}`, title: group.groupName ?? '', rows };
  });
}
