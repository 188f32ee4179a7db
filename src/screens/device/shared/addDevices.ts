import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';

/** Gives the serial number of the first charger that needs newer firmware; only installers are told. */
export async function addDevices(entries: AddDeviceEntry[], isOwner: boolean): Promise<string | undefined> {
  if (isOwner) return void (await DeviceApi.OwnerAddDevice(entries));
  const reply = await DeviceApi.DistributorAddDevice(entries);
  return reply?.needBurnEntities?.[0]?.needBurnSNInfoList?.[0]?.sn ?? undefined;
}
