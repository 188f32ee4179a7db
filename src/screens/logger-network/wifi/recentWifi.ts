import { asList } from '../../../base/lists';
import { userRecord } from '../../../base/perUser';
import { StorageUtils } from '../../../base/storage';
import type { NetworkName } from '../../../device/link/networkName';
import type { LoggerDevice } from '../shared/params';

export type WifiNetwork = NetworkName & { password: string };

/** Earlier versions kept the password in the entry. */
type RecentWifiEntry = Partial<NetworkName> & { password?: string; deviceName?: string; id?: string; device?: LoggerDevice };

async function save({ password = '', ...entry }: RecentWifiEntry) {
  await StorageUtils.add('CaptureRodsWifiPassword', password);
  await StorageUtils.add('CaptureRodsWifi', [entry]);
}

const saveNetwork = ({ id, name, deviceType }: LoggerDevice, network: WifiNetwork) =>
  save({ ...network, deviceName: name, id, device: { id, name, deviceType } });

async function storedEntry(): Promise<RecentWifiEntry | undefined> {
  const [entry] = asList<RecentWifiEntry | null>(await StorageUtils.get('CaptureRodsWifi'));
  if (entry?.password !== undefined) await save(entry);
  return entry ?? undefined;
}

/** The network that this logger was given last. Only one is kept, of whichever logger. */
export async function getRecentWIFI(device: LoggerDevice): Promise<WifiNetwork | undefined> {
  const entry = await storedEntry();
  if (!entry?.name || (entry.deviceName !== device.name && entry.id !== device.id)) return undefined;
  return { name: entry.name, bytes: entry.bytes, password: String((await StorageUtils.get('CaptureRodsWifiPassword')) ?? '') };
}

/** While nothing is stored, the network that the logger holds counts as the recent one. */
export async function seedRecentWifi(device: LoggerDevice, network: WifiNetwork) {
  if (network.name && !(await storedEntry())) await saveNetwork(device, network);
}

/** What the logger has taken and not yet joined. It waits here, since a route is no place for a password. */
const written = userRecord<{ network?: WifiNetwork }>(() => ({ network: undefined }));

export function noteWritten(network: WifiNetwork | undefined) {
  written.network = network;
}

/** The logger is online: the network that it was given becomes the recent one. */
export async function keepWritten(device: LoggerDevice, name: string | undefined) {
  const { network } = written;
  written.network = undefined;
  if (network && network.name === name) await saveNetwork(device, network);
}
