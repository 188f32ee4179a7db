import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import type { ScannedDevice } from '../../../device/link/ble';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { endConnection } from '../session';
import { reach } from './reach';

interface Options {
  /** What the login is told about the way here. */
  from: 'bluetooth' | 'barcode';
  onFailed?: () => void;
}

/** Connects to a device and opens its login. */
export function useBleConnection({ navigation }: ScreenProps, { from, onFailed }: Options) {
  const [isConnecting, setConnecting] = useState(false);
  /** Cancels the attempt that is under way; afterwards the link belongs to the login. */
  const cancel = useRef<() => void>(undefined);
  const endAttempt = useCallback(() => {
    cancel.current?.();
    cancel.current = undefined;
    setConnecting(false);
  }, []);

  useEffect(() => {
    // A device that an earlier visit left connected hears nobody else; pages of its session may still lie below.
    endConnection();
  }, []);
  useFocusEffect(useCallback(() => endAttempt, [endAttempt]));

  const connect = (device: ScannedDevice) => {
    if (cancel.current) return;
    setConnecting(true);
    cancel.current = reach(
      device,
      (login) => {
        endAttempt();
        navigation.navigate('/directConnection/userLogin', { ...login, from });
      },
      (error) => {
        endAttempt();
        console.log('No connection:', error);
        showToast({ title: i18nFormat('login.connectFail'), type: 'error' });
        onFailed?.();
      },
    );
  };

  return { isConnecting, connect };
}
