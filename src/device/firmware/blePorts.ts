import { bleLink, clearBleTimer, connectAndBound, isDeviceConnected, type ScannedDevice, stopConnect } from '../link/ble';
import { changeConnection } from '../link/connection';
import { prepare67Cmds, prepareFileCmds, type ReSend } from '../link/firmware';
import { InfoForEveryCmdSend } from '../link/state';
import { deleteOldFirmware, downloadFirmware } from './download';
import type { UpgradePorts } from './forcedUpgrade';
import { activationFrame } from './frames';
import type { Upgrade } from './installed';
import { versionFields } from './versionText';

type Setting = { url?: string | null; device: ScannedDevice; reSend?: ReSend; isInFront(): boolean };

/** The forced upgrade's way to the cloud's file and, over Bluetooth, to the device. */
export function blePorts(upgrade: Upgrade, { url, device, reSend, isInFront }: Setting): UpgradePorts {
  const isConnected = () => isDeviceConnected(device.id);
  return {
    isInFront,
    isConnected,
    async download(onProgress, signal) {
      if (!url) throw new Error('The offer names no file.');
      return downloadFirmware(url, { fileName: upgrade.fileName, onProgress, signal });
    },
    async upload(frames, onProgress, signal) {
      const outcome = await prepareFileCmds(bleLink.line, frames, onProgress, { ...reSend, signal });
      if (outcome === 'done') deleteOldFirmware();
      return outcome;
    },
    activate: async (end, signal) => (isConnected() ? prepare67Cmds(bleLink.line, activationFrame(), end, signal) : 'closed'),
    reconnect() {
      const nothing = () => {};
      return connectAndBound(device, nothing, nothing, true, true);
    },
    async readVersions() {
      const { values, failure } = await bleLink.read([...versionFields(upgrade.firmwareType)]);
      return failure === 'closed' ? undefined : values;
    },
    hold(onLost) {
      clearBleTimer();
      changeConnection({ needDisconnectToast: false });
      InfoForEveryCmdSend.errorHandler = onLost;
      return () => {
        changeConnection({ needDisconnectToast: true });
        if (InfoForEveryCmdSend.errorHandler === onLost) InfoForEveryCmdSend.errorHandler = null;
        // A reconnect may still be under way.
        if (!isConnected()) stopConnect(device.id);
      };
    },
  };
}
