import { listOf, type MaybeList } from '../../../base/lists';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { getDeviceTypeBySn, is257Battery } from '../../../device/identity/deviceTypes';
import { charsAt } from '../../../device/identity/snLayout';

export const isMeterSn = (sn: string | null | undefined) => charsAt(sn, 3, 13) === 'M1';

/** The entries so far, followed by what the cloud has discovered, numbered on from the station's devices. */
export const withDiscovered = (
  entries: AddDeviceEntry[],
  found: MaybeList<AddDeviceEntry>,
  stationId: string,
  deviceNum = 0,
): AddDeviceEntry[] => [
  ...entries,
  ...listOf(found)
    .filter(({ sn }) => !sn || !entries.some((entry) => entry.sn === sn))
    .map((device, index) => ({
      ...device,
      deviceSource: 'AUTO_DISCOVERY' as const,
      type: device.sn ? getDeviceTypeBySn(device.sn) : device.type,
      stationId,
      checked: true,
      deviceName: `#${deviceNum + entries.length + index + 1}`,
    })),
];

export const changeEntry = (entries: AddDeviceEntry[], sn: AddDeviceEntry['sn'], change: AddDeviceEntry) =>
  entries.map((entry) => (entry.sn === sn ? { ...entry, ...change } : entry));

export const meterWithoutType = (entries: AddDeviceEntry[]) => entries.find(({ sn, meterType }) => isMeterSn(sn) && !meterType);

/** The largest cabinet comes in one build only, and decides for the others. */
export const needsAppearance = (entries: AddDeviceEntry[]) =>
  entries.some(({ type }) => type === 'BATTERY') && !entries.some(({ sn }) => is257Battery(sn));
