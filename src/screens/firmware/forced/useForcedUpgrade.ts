import { useEffect, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import type { FirmwareOffer } from '../../../core/cloud/firmwareApi';
import { blePorts } from '../../../device/firmware/blePorts';
import { startForcedUpgrade, type UpgradeState } from '../../../device/firmware/forcedUpgrade';
import type { Upgrade } from '../../../device/firmware/installed';
import { isDeviceConnected, showBleToast, stopConnect } from '../../../device/link/ble';
import { directConnect } from '../../../device/link/connection';
import type { ReSend } from '../../../device/link/firmware';
import { useNoWayBack } from '../useNoWayBack';

declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/bleForceUpgrade': {
      /** The device over Bluetooth, and what was read from it. */
      deviceInfo?: { id?: string; name?: string; sn?: unknown; [field: string]: unknown };
      firmwareType?: string;
      firmwareInfo?: FirmwareOffer;
      /** In place of the offer's file. */
      fileUrl?: string;
      fileName?: string;
      reSend?: ReSend;
      /** "directConnection": the page below is the device's login, which keeps the link. Any other opener is left too. */
      upgradeFrom?: string;
      from?: string;
    };
  }
}

export type ForcedUpgradeProps = ScreenProps<'/directConnection/bleForceUpgrade'>;

function readParams(params: ForcedUpgradeProps['route']['params'] = {}) {
  const { deviceInfo = {}, firmwareType = '', firmwareInfo, fileUrl, fileName, reSend, upgradeFrom } = params;
  const upgrade: Upgrade = { firmwareType, fileType: firmwareInfo?.firmwareType, fileName, before: deviceInfo };
  const id = deviceInfo.id ?? directConnect.device?.id ?? '';
  const device = { id, name: deviceInfo.name ?? String(deviceInfo.sn ?? '') };
  return { upgrade, device, url: fileUrl ?? firmwareInfo?.firmwareUrl, reSend, isFromLogin: upgradeFrom === 'directConnection' };
}

/** Runs the upgrade for as long as the page is there. */
export function useForcedUpgrade({ navigation, route }: ForcedUpgradeProps) {
  const [given] = useState(() => readParams(route.params));
  const [state, setState] = useState<UpgradeState>({ step: 'download', progress: 0 });
  const [failure, setFailure] = useState<Extract<UpgradeState, { step: 'failed' }>>();
  useNoWayBack(true);

  useEffect(() => {
    const ports = blePorts(given.upgrade, { ...given, isInFront: () => navigation.isFocused() });
    const cancel = startForcedUpgrade(given.upgrade, ports, (next) => (next.step === 'failed' ? setFailure(next) : setState(next)));
    return () => {
      cancel();
      if (!given.isFromLogin) stopConnect(given.device.id);
    };
  }, [given, navigation]);

  return {
    upgrade: given.upgrade,
    /** After a failure, the step at which it came. */
    state,
    failure: failure?.reason,
    leave() {
      if (!navigation.isFocused()) return;
      // The login cannot connect by itself.
      if (given.isFromLogin && !isDeviceConnected(given.device.id)) showBleToast();
      navigation.pop(given.isFromLogin ? 1 : 2);
    },
  };
}
