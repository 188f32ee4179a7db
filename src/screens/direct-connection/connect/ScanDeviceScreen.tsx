/*
 * Serves two flows with one scanner route: adding a device to a station, and connecting directly
 * to a device on site. In the direct flow, scanStep turns the serial number and the Bluetooth
 * state into either a next page or a message. The screen then replaces itself, shows a toast or
 * opens a dialog asking for the serial number.
 */
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { useI18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { MessageDialog } from '../../../ui/newui/MessageDialog';
import { CodeScannerView } from '../../../ui/shared/media/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { AddScanner } from '../../device/shared/AddScanner';
import type { AddFlowParams } from '../../device/shared/backToDeviceList';
import { useBluetooth } from '../shared/useBluetooth';
import { scanStep } from './scanRoute';
import { useScannerHeader } from './useScannerHeader';

/**
 * The two shapes are told apart by the presence of stationId, not by the value of from.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/scanDevice': AddFlowParams | { from: 'directConnect' };
  }
}

type Props = ScreenProps<'/station/device/scanDevice'>;

/** A device's label, scanned to connect to the device or to add it to a station. */
export default function ScanDeviceScreen(props: Props) {
  const { params } = props.route;
  // Choosing between two components, and not inside one, keeps the direct flow's Bluetooth and
  // camera hooks from running in the add flow.
  return params && 'stationId' in params ? <AddScanner flow={params} /> : <DirectScanner {...props} />;
}

/** The label of a device on site leads to the way in which it is connected. */
function DirectScanner({ navigation }: Props) {
  const { t } = useI18nFormat();
  const { isOn } = useBluetooth();
  const [isAsking, setAsking] = useState(false);
  const scanner = useCodeScanner({
    onCode: (text) => {
      // The camera reports a code many times.
      if (!navigation.isFocused()) return;
      // Until the Bluetooth state is known, isOn may be undefined, which counts as off here. The
      // step is worked out anew for each code, so a later scan uses the current state.
      const { next, isUnsupported, asksForSn } = scanStep(readScannedCode(text).sn, !!isOn);
      // A next page ends the handling at once; the two messages below apply only when there is
      // none.
      if (next) return navigation.dispatch(StackActions.replace(next.name, next.params));
      if (asksForSn) setAsking(true);
      if (isUnsupported) showToast({ title: t('iot.burn.NO_NEED_BURN_REASON.NOT_SUPPORT'), type: 'error' });
    },
    onRefused: () => navigation.goBack(),
  });

  useScannerHeader(navigation);

  return (
    <>
      <CodeScannerView scanner={scanner} tips={[t('addDevice.scanQrCode')]}></CodeScannerView>
      <MessageDialog
        visible={isAsking}
        message={t('addDevice.pleaseScanSn')}
        hideConfirm
        cancelText={t('message.close')}
        onExited={() => setAsking(false)}
      />
    </>
  );
}
