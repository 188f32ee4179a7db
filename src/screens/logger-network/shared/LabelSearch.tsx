import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useDevicesInReach } from '../../direct-connection/shared/useBluetooth';
import type { LoggerScanParams } from './params';
import { useLoggerLink } from './useLoggerLink';
import { Waiting } from './Waiting';

const SEARCH_LIMIT = 10_000;

type Props = {
  flow: LoggerScanParams;
  isBluetoothOn: boolean;
  /** The serial number on the scanned label. Until there is one, devices in reach are only collected. */
  sn?: string;
  onFailed: () => void;
};

/** Finds the device of a scanned label over Bluetooth, connects to it and leads on. Advertisements redraw only this, not the camera. */
export function LabelSearch({ flow, isBluetoothOn, sn, onFailed }: Props) {
  const isFocused = useIsFocused();
  const { isConnecting, connect } = useLoggerLink(flow, { onFailed, onSearchAgain: onFailed });
  const devices = useDevicesInReach(isBluetoothOn && isFocused, isConnecting);
  const found = devices.find(({ name }) => name === sn);

  const giveUp = useEffectEvent(onFailed);
  const reach = useEffectEvent(connect);
  useEffect(() => {
    if (!sn) return;
    if (found) return reach(found);
    const timer = setTimeout(() => giveUp(), SEARCH_LIMIT);
    return () => clearTimeout(timer);
  }, [sn, found]);

  return <Waiting visible={!!sn} />;
}
