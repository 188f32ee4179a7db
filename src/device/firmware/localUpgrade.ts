import { listOf } from '../../base/lists';

import { FirmwareApi } from '../../core/cloud/firmwareApi';
import { cacheDir, download, readBytes, remove } from '../../platform/files';
import { clearBleTimer, startBleTimer } from '../link/ble';
import { directConnect } from '../link/connection';
import { directLink, watchDirectDevice } from '../link/direct';
import { prepareFileCmds } from '../link/firmware';
import { read } from '../link/protocol';
import { checkDeviceInfo } from './deviceInfo';
import { isErrorPage, safeFileName } from './download';
import { dataPackage, LOCAL_PACKING } from './frames';
import { CHIPS, isNewer, type VersionWords } from './localVersions';

const noFirmware = () => ({ createTime: '', fileName: '', mainVersion: '', subVersion: '', firmwareFileSize: '' });
/** The newest file of each chip that lies on the phone, whole. None comes with the app. */
export const firmwareUpgrade = { ARM: noFirmware(), DSP: noFirmware() };

/** Nothing when the device does not tell them. */
export async function readVersionWords(): Promise<(VersionWords & { sn: string }) | undefined> {
  const info = await checkDeviceInfo(read, ['firmwareVersion', 'internalFirmwareVersion', 'SN']).catch(() => undefined);
  const { firmwareVersion: main, internalFirmwareVersion: sub, sn } = info ?? {};
  return typeof main === 'number' && typeof sub === 'number' ? { main, sub, sn: String(sn ?? '') } : undefined;
}

/** Sends a file that lies on the phone to the connected device. True when the device has taken all of it. */
export async function sendLocalFirmware(path: string, onProgress: (part: number) => void, signal: AbortSignal): Promise<boolean> {
  const isStillThere = watchDirectDevice();
  const { line } = directLink();
  const isOverBle = !directConnect.isTcp;
  const file = await readBytes(path).catch(() => undefined);
  const frames = file && !isErrorPage(file) && dataPackage(file, LOCAL_PACKING);
  // The cloud's relay carries no frames.
  if (!frames || directConnect.httpLogin || !isStillThere()) return false;
  clearBleTimer();
  const outcome = await prepareFileCmds(line, frames, onProgress, { signal });
  if (isOverBle && isStillThere()) startBleTimer();
  return outcome === 'done';
}

/** Downloads the cloud's files that are newer than those held. A file is held only once it is whole. */
export async function getUpgradeFiles(): Promise<void> {
  for (const { firmwareType, ossUrl, fileName, ...file } of listOf(await FirmwareApi.getAllFirmware())) {
    const chip = CHIPS.find((name) => name === firmwareType);
    if (!chip || !ossUrl || !fileName || fileName !== safeFileName(fileName)) continue;
    const held = firmwareUpgrade[chip];
    const versions = { mainVersion: String(file.mainVersion ?? ''), subVersion: String(file.subVersion ?? '') };
    if (!isNewer(versions, Number(held.mainVersion), Number(held.subVersion))) continue;
    await download(ossUrl, cacheDir + fileName);
    firmwareUpgrade[chip] = { ...versions, fileName, createTime: file.createTime ?? '', firmwareFileSize: file.firmwareFileSize ?? '' };
    if (held.fileName && held.fileName !== fileName) await remove(cacheDir + held.fileName);
  }
}
