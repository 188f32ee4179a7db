/*
 * Scans a label and moves on to the matching way of adding: the form, the logger search, a
 * Bluetooth search on this page, or a notice asking for another label. routeScannedCode decides,
 * and this component only carries the step out. Pages are replaced, not pushed, so going back does
 * not return to the camera. A failed Bluetooth search ends in the logger search too.
 */
import { StackActions, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import type { RouteName } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { ScannerPill } from '../../../ui/shared/media/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { useBluetooth } from '../../direct-connection/shared/useBluetooth';
import { LabelSearch } from '../../logger-network/shared/LabelSearch';
import { routeScannedCode } from '../scan/labelRules';
import type { AddFlowParams } from './backToDeviceList';
import { Viewfinder } from './Viewfinder';

/** The label of a device leads to the way in which it is added to a station. */
export function AddScanner({ flow }: { flow: AddFlowParams }) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const [isAsking, setAsking] = useState(false);
  // Until the state of Bluetooth is known it counts as off, and labels take the ways without it.
  const { isOn = false } = useBluetooth();
  /** The device that is looked for over Bluetooth; further codes are ignored meanwhile. */
  const [wantedSn, setWantedSn] = useState<string>();
  // The cleanup runs when the page loses focus, so the scanner accepts codes again on return.
  // Without the stable callback it would run after every render and clear the number at once.
  useFocusEffect(useCallback(() => () => setWantedSn(undefined), []));
  // The camera reports a code many times.
  const replace = (route: RouteName, params: object) => navigation.isFocused() && navigation.dispatch(StackActions.replace(route, params));
  const searchLoggers = () => replace('/station/device/scanCaptureRods', flow);

  const scanner = useCodeScanner({
    onCode(text) {
      if (wantedSn || !navigation.isFocused()) return;
      const step = routeScannedCode(text, isOn);
      // For the form, what remains beside `to` is type, sn and code, which go on as route params
      // together with the flow.
      const { to, ...label } = step;
      if (to === 'notice') setAsking(true);
      else if (to === 'bluetooth') setWantedSn(step.sn);
      else if (to === 'loggerSearch') searchLoggers();
      else replace('/station/device/add', { ...flow, ...label });
    },
    onRefused: () => navigation.goBack(),
  });

  return (
    <>
      <Viewfinder scanner={scanner} tips={[t('addDevice.scanQrCode'), t('addDevice.manually')]}>
        <ScannerPill title={t('captureRods.manuallyAdd')} onPress={searchLoggers} />
      </Viewfinder>
      <LabelSearch flow={flow} isBluetoothOn={isOn} sn={wantedSn} onFailed={searchLoggers} />
      <Confirm visible={isAsking} kind="notice" title={t('base.tip')} onCancel={() => setAsking(false)}>
        {t('addDevice.pleaseScanSn')}
      </Confirm>
    </>
  );
}
