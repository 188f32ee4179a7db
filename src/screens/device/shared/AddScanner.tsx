import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { ScannerPill } from '../../../ui/shared/media/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { routeScannedCode } from '../scan/labelRules';
import { Viewfinder } from '../scan/Viewfinder';
import type { AddFlowParams } from './backToDeviceList';

/** The label of a device leads to the way in which it is added to a station. */
export function AddScanner({ flow }: { flow: AddFlowParams }) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const [isAsking, setAsking] = useState(false);
  // The camera reports a code many times.
  const replace = (route: string, params: object) => navigation.isFocused() && navigation.dispatch(StackActions.replace(route, params));
  const searchLoggers = () => replace('/station/device/scanCaptureRods', flow);

  const scanner = useCodeScanner({
    onCode(text) {
      const { to, ...label } = routeScannedCode(text);
      if (to === 'notice') setAsking(true);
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
      <Confirm visible={isAsking} kind="notice" title={t('base.tip')} onCancel={() => setAsking(false)}>
        {t('addDevice.pleaseScanSn')}
      </Confirm>
    </>
  );
}
