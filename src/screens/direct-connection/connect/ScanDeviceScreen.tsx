import { useLayoutEffect, useState } from 'react';
import { acceptTap } from '../../../core/base/records';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { useI18nFormat } from '../../../i18n';
import { NotAvailable } from '../../../navigation/NotAvailable';
import { showToast } from '../../../ui/classic/Toast';
import { MessageDialog } from '../../../ui/newui/MessageDialog';
import { CodeScannerView, ScannerButton } from '../../../ui/shared/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/useCodeScanner';
import { BackArrow, transparentHeader } from '../HeaderButton';
import type { ScreenProps } from '../types';
import { scanStep } from './scanRoute';
import { useBluetooth } from './useBluetooth';

type Props = ScreenProps<{ from?: string }>;

/** Adding a scanned device to a station is still to come. */
export default function ScanDeviceScreen(props: Props) {
  const { name, params } = props.route;
  return params?.from === 'directConnect' ? <DirectScanner {...props} /> : <NotAvailable screen="ScanDeviceScreen" route={name} />;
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
      const { next, isUnsupported, asksForSn } = scanStep(readScannedCode(text).sn, !!isOn);
      if (next) return navigation.replace(next.name, next.params);
      if (asksForSn) setAsking(true);
      if (isUnsupported) showToast({ title: t('iot.burn.NO_NEED_BURN_REASON.NOT_SUPPORT'), type: 'error' });
    },
    onRefused: () => navigation.goBack(),
  });

  useLayoutEffect(() => {
    navigation.setOptions({ ...transparentHeader, headerLeft: () => <BackArrow onPress={() => acceptTap() && navigation.goBack()} /> });
  }, [navigation]);

  return (
    <>
      <CodeScannerView scanner={scanner} tips={[t('addDevice.scanQrCode')]}>
        <ScannerButton icon="icon_app_album" label={t('picture.album')} onPress={scanner.openAlbum} />
        <ScannerButton
          icon={scanner.isLit ? 'icon_app_Android_lightson' : 'icon_app_Android_lightsoff'}
          label={t('addDevice.touchToLight')}
          onPress={scanner.toggleLight}
        />
      </CodeScannerView>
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
