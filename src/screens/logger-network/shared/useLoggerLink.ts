import { StackActions, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { navigate } from '../../../base/navigationRef';
import { finishAdding } from '../../device/shared/backToDeviceList';
import { leaveLoggerLink, openLoggerLink, type Reached, type ReachFailure } from './loggerLink';
import type { LoggerDevice, LoggerScanParams } from './params';

/** Ends the set-up that began at an offline inverter, on the device list, which loads anew. */
export function finishWifiQuickAccess(page: Parameters<typeof finishAdding>[0], stationId = '') {
  leaveLoggerLink();
  finishAdding(page, stationId);
}

interface Options {
  onFailed(failure: ReachFailure): void;
  /** The link was lost, and the user has been brought back to this page. */
  onSearchAgain?(): void;
}

/**
 * For the page that connects to a logger and leads on. It stays below the pages that use the link, and owns it: the link is closed when the
 * user comes back to this page, and when the page leaves the stack.
 */
export function useLoggerLink(flow: LoggerScanParams, { onFailed, onSearchAgain }: Options) {
  const navigation = useNavigation();
  const route = useRoute();
  const [isConnecting, setConnecting] = useState(false);
  const link = useRef<{ close(): void; isReached: boolean }>(undefined);

  const close = useCallback(() => {
    link.current?.close();
    link.current = undefined;
    setConnecting(false);
  }, []);

  useFocusEffect(
    useCallback(() => {
      close();
      // A device that an earlier visit left connected does not advertise.
      leaveLoggerLink();
      return () => {
        if (!link.current?.isReached) close();
      };
    }, [close]),
  );
  useEffect(() => {
    // A page is unmounted only after its transition; the next one may need the cloud at once.
    const stop = navigation.addListener('beforeRemove', close);
    return () => {
      stop();
      close();
    };
  }, [navigation, close]);

  function leadOn(device: LoggerDevice, reached: Reached) {
    const params = { ...flow, device };
    if (reached.next === 'upgrade') {
      const { upgrade, info } = reached;
      navigate('/directConnection/bleForceUpgrade', {
        ...upgrade,
        deviceInfo: { ...info, ...device },
        upgradeFrom: 'scanCaptureRods',
        from: flow.from,
      });
    } else if (reached.next === 'network') navigate('/station/device/communicationMethod', params);
    else if (flow.wifiQuickAccess) finishWifiQuickAccess(navigation, flow.stationId);
    else navigate('/station/device/addCaptureRods', params);
  }

  function connect({ id, name, deviceType }: LoggerDevice) {
    if (link.current || !navigation.isFocused()) return;
    const device = { id, name, deviceType };
    setConnecting(true);
    const closeLink = openLoggerLink(device, {
      onReached(reached) {
        link.current = { close: closeLink, isReached: true };
        setConnecting(false);
        leadOn(device, reached);
      },
      onFailed(failure) {
        close();
        onFailed(failure);
      },
      onSearchAgain() {
        navigation.dispatch(StackActions.popTo(route.name, route.params));
        onSearchAgain?.();
      },
    });
    link.current = { close: closeLink, isReached: false };
  }

  return { isConnecting, connect };
}
