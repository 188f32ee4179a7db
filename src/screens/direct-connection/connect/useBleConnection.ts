import { useEffect, useRef, useState } from 'react';
import { directConnect } from '../../../base/records';
import { StorageUtils } from '../../../base/storage';
import { useLatest } from '../../../core/hooks/useLatest';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { connectAndBound, type ScannedDevice } from '../../../device/link/ble';
import { isFailure } from '../../../device/link/line';
import { read } from '../../../device/link/protocol';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { getDirectLoginShowPWD } from '../login/loginRegisters';
import { bleLinkIsDown, endBleLink } from '../session';
import type { ScreenProps } from '../types';

const PATIENCE = 10_000;

/**
 * Opens the link and asks for the firmware that tells how to log in. Rejects when either does not work, with the link closed; also when the
 * page has gone meanwhile.
 */
async function reach(device: ScannedDevice, isWanted: () => boolean) {
  let isOver = false;
  await bleLinkIsDown();
  const connected = new Promise<ScannedDevice>((resolve, reject) => {
    const open = (opened: ScannedDevice) => (isOver || !isWanted() ? endBleLink(opened.id) : resolve(opened));
    connectAndBound(device, open, (reason, error) => reject(error ?? new Error(reason)), true);
  });
  const greet = async () => {
    const { id, name } = await connected;
    Object.assign(directConnect, { isTcp: false, httpLogin: false });
    StorageUtils.add('bleConnectDeviceId', id);
    const { values, failure } = await read(['ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner']);
    // Old modules refuse to tell their version.
    if (isFailure(failure) && failure !== 'refused') throw new Error(`The device is ${failure}.`);
    const version = values.ModuleFirmwareVersionMain;
    return { device: { id, name }, showPWD: getDirectLoginShowPWD(version, name), isTBQ: isTBQDirectDevice(name) };
  };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The device does not answer.')), PATIENCE);
  });
  try {
    return await Promise.race([greet(), late]);
  } catch (error) {
    isOver = true;
    await endBleLink(device.id);
    throw error;
  } finally {
    clearTimeout(timer);
  }
}

interface Options {
  /** What the login is told about the way here. */
  from: 'bluetooth' | 'barcode';
  onFailed?: () => void;
}

/** Connects to a device and opens its login. */
export function useBleConnection({ navigation }: ScreenProps, { from, onFailed }: Options) {
  const [isConnecting, setConnecting] = useState(false);
  const latest = useLatest();
  /** The device that is being connected; afterwards the link belongs to the login. */
  const reached = useRef<string>(undefined);

  useEffect(() => {
    // A device that an earlier visit left connected hears nobody else.
    endBleLink();
    return () => {
      if (reached.current) endBleLink(reached.current);
      reached.current = undefined;
    };
  }, []);

  const connect = async (device: ScannedDevice) => {
    if (reached.current) return;
    reached.current = device.id;
    setConnecting(true);
    try {
      const login = await latest(reach(device, () => reached.current === device.id));
      navigation.navigate('/directConnection/userLogin', { ...login, from });
    } catch (error) {
      console.log('No connection:', error);
      showToast({ title: i18nFormat('login.connectFail'), type: 'error' });
      onFailed?.();
    }
    reached.current = undefined;
    setConnecting(false);
  };

  return { isConnecting, connect };
}
