/*
 * Guards the way to the settings page with a test read of the serial number through the relay. A
 * read that brings values navigates, an empty one raises a note, and a failed one ends without
 * either. `run` wraps the whole attempt.
 */
import { useRef, useState } from 'react';
import type { Navigation } from '../../../base/routes';
import { useBusy } from '../../../core/hooks/useBusy';
import { realSnOf } from '../../../device/identity/snLayout';
import { readRelayed } from '../../../device/link/relay/relay';
import { useLook } from '../../../ui/look/look';
import { useIsShared } from '../../device/shared/useIsShared';
import type { DeviceParams } from '../shared/usePageDevice';

/** The way to a device's settings. It opens once the cloud has shown that it can read the device. */
export function useParameterEntry(device: DeviceParams & { sn: string }, navigation: Navigation) {
  const isClassic = useLook() === 'classic';
  const [isUnread, setUnread] = useState(false);
  const [, run] = useBusy();
  // `open` waits for the relay, and the page may render anew meanwhile. The ref holds the newest
  // device and share state, while `device` inside `open` stays that of the press.
  const now = useRef({ device, isShare: false });
  now.current = { device, isShare: useIsShared(device.stationId, device.isShare) };

  const open = async () => {
    const sn = isClassic ? realSnOf(device) : device.sn;
    if (!sn) return;
    const { values, failure } = await readRelayed(sn, ['SN']);
    // An answer that comes late is dropped if the user has left the page or it now shows another
    // device.
    if (failure || !navigation.isFocused() || now.current.device.sn !== device.sn) return;
    if (Object.keys(values).length === 0) return setUnread(true);
    const { ratedPower, status, id: deviceId, name: deviceName, australiaDevice } = device;
    const params = { sn, ratedPower, status, deviceId, deviceName, isShare: now.current.isShare, ...(isClassic && { australiaDevice }) };
    navigation.navigate('/screens/paramsController/index', params);
  };
  return { open: () => run(open), isUnread, closeNote: () => setUnread(false) };
}
