import { listOf, type MaybeList } from '../../../base/lists';
import { DeviceApi } from '../../../core/cloud/deviceApi';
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

/** Gives the serial number of the first charger that needs newer firmware; only installers are told. */
export async function addDevices(entries: AddDeviceEntry[], isOwner: boolean): Promise<string | undefined> {
  if (isOwner) return void (await DeviceApi.OwnerAddDevice(entries));
  const reply = await DeviceApi.DistributorAddDevice(entries);
  return reply?.needBurnEntities?.[0]?.needBurnSNInfoList?.[0]?.sn ?? undefined;
}
