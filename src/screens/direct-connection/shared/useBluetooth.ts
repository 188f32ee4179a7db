import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { checkMultipleFn, handReslult } from '../../../core/phone/permissions';
import { type ScannedDevice, scanDevices, stopScan } from '../../../device/link/ble';
import { ble } from '../../../platform/ble';
import { isSwitchedOn } from '../../../platform/location';
import { apiLevel } from '../../../platform/permissions';
import { openAppSettings } from '../../../platform/system';

/** Android 12. Before, the phone keeps back what it finds while its location is switched off. */
const SHOWS_ALWAYS = 31;
const LOOK_AGAIN = 2000;

/** Whether the phone's Bluetooth can be used, as far as the phone has told, and how to get there. */
export function useBluetooth() {
  const [isOn, setOn] = useState<boolean>();
  const [isGranted, setGranted] = useState<boolean>();
  const [isHidden, setHidden] = useState(false);

  const checkPermission = useCallback(async () => {
    const result = await handReslult(await checkMultipleFn('bluetooth'), 'bluetooth');
    if (result !== undefined) setGranted(result === 1);
    setHidden((await apiLevel()) < SHOWS_ALWAYS && !(await isSwitchedOn().catch(() => true)));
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

  // The location can be switched on without leaving the app.
  useEffect(() => {
    if (!isHidden) return;
    const timer = setInterval(checkPermission, LOOK_AGAIN);
    return () => clearInterval(timer);
  }, [isHidden, checkPermission]);

  return { isOn, isGranted, isHidden, turnOn: () => (isGranted === false ? openAppSettings() : ble.enable()) };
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
