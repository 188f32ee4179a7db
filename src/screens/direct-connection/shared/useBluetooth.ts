import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { checkMultipleFn, handReslult } from '../../../core/phone/permissions';
import { type ScannedDevice, scanDevices, stopScan } from '../../../device/link/ble';
import { ble } from '../../../platform/ble';
import { openAppSettings } from '../../../platform/system';

/** Whether the phone's Bluetooth can be used, as far as the phone has told, and how to get there. */
export function useBluetooth() {
  const [isOn, setOn] = useState<boolean>();
  const [isGranted, setGranted] = useState<boolean>();

  const checkPermission = useCallback(async () => {
    const result = await handReslult(await checkMultipleFn('bluetooth'), 'bluetooth');
    if (result !== undefined) setGranted(result === 1);
  }, []);

  useEffect(() => {
    let isShown = true;
    const follow = (state: string) => isShown && setOn(state === 'on');
    ble.state().then(follow, (error) => console.log('Bluetooth does not tell its state:', error));
    const stop = ble.onState(follow);
    // The user may come back from the phone's settings.
    const foreground = AppState.addEventListener('change', (state) => state === 'active' && checkPermission());
    checkPermission();
    return () => {
      isShown = false;
      stop();
      foreground.remove();
    };
  }, [checkPermission]);

  return { isOn, isGranted, turnOn: () => (isGranted === false ? openAppSettings() : ble.enable()) };
}

/** Battery cabinets are reached through their inverter. */
const hasNoLogin = ({ deviceType }: ScannedDevice) => deviceType === 'Y4NK';

/** The phone may refuse or end a scan without a word. */
const SCAN_AGAIN = 15_000;
let scans = 0;

/** The devices in reach, in the order in which they were first seen. Each search starts with an empty list; a pause keeps it. */
export function useDevicesInReach(isSearching: boolean, isPaused = false): ScannedDevice[] {
  const [devices, setDevices] = useState<ScannedDevice[]>([]);
  useEffect(() => {
    if (isSearching) setDevices([]);
  }, [isSearching]);
  useEffect(() => {
    if (!isSearching || isPaused) return;
    scans += 1;
    const own = scans;
    scanDevices(setDevices);
    const timer = setInterval(() => own === scans && scanDevices(setDevices), SCAN_AGAIN);
    return () => {
      clearInterval(timer);
      // A page that goes must not stop the scan of the page below it.
      if (own === scans) stopScan();
    };
  }, [isSearching, isPaused]);
  return devices;
}

/** Those of them that one can sign in to. */
export const useBleScan = (isScanning: boolean) => useDevicesInReach(isScanning).filter((device) => !hasNoLogin(device));
