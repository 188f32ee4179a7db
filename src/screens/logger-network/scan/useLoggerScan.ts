import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { useBluetooth, useDevicesInReach } from '../../direct-connection/shared/useBluetooth';
import type { LoggerScanParams } from '../shared/params';
import { useLoggerLink } from '../shared/useLoggerLink';

/** The devices in reach, and the way to one of them. In quick access only the inverter shows, and is connected to by itself, once. */
export function useLoggerScan(params: LoggerScanParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isFocused = useIsFocused();
  const bluetooth = useBluetooth();
  const [hasCheckFailed, setCheckFailed] = useState(false);
  const { isConnecting, connect } = useLoggerLink(params, {
    onFailed: (failure) => (failure === 'cloud' ? setCheckFailed(true) : toast(t('login.connectFail'), 'error')),
  });

  const isReady = !!bluetooth.isOn && !!bluetooth.isGranted;
  const inReach = useDevicesInReach(isReady && isFocused, isConnecting);
  const wanted = params.wifiQuickAccess ? params.inverterSn : undefined;
  const devices = wanted ? inReach.filter(({ name }) => name === wanted) : inReach;

  const hit = wanted ? devices[0] : undefined;
  const hasAutoSelected = useRef(false);
  const pick = useEffectEvent(connect);
  useEffect(() => {
    if (!hit || hasAutoSelected.current) return;
    hasAutoSelected.current = true;
    pick(hit);
  }, [hit]);

  return {
    bluetooth,
    /** Not while the phone has yet to tell. */
    isBlocked: bluetooth.isOn === false || bluetooth.isGranted === false,
    devices,
    isConnecting,
    connect,
    hasCheckFailed,
    dismissFailure: () => setCheckFailed(false),
  };
}
