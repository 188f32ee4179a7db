/*
 * Scans a label and passes its serial number to the Bluetooth search page. A code whose type does
 * not require Bluetooth is ignored, and scanning goes on. The pill opens the same page without a
 * number, for typing it there.
 */
import type { ScreenProps } from '../../../base/routes';
import { getScanSnType, isBleRequiredScanType } from '../../../device/identity/deviceTypes';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { useI18nFormat } from '../../../i18n';
import { CodeScannerView, ScannerPill } from '../../../ui/shared/media/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { useScannerHeader } from './useScannerHeader';

/** The code on a device's label picks the device among those in Bluetooth reach. */
export default function QrCode({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  // Replacing takes the scanner off the stack, so going back from the search doesn't reopen the
  // camera. It also takes away the focus, which stops repeated codes from navigating again.
  const openSearch = (snForSearch?: string) => {
    // The camera reports a code many times.
    if (navigation.isFocused()) navigation.replace('/directConnection/bleConnectionSearch', { snForSearch });
  };
  const scanner = useCodeScanner({
    onCode: (text) => {
      const { sn } = readScannedCode(text);
      if (isBleRequiredScanType(getScanSnType(sn))) openSearch(sn);
    },
    onRefused: () => navigation.goBack(),
  });

  useScannerHeader(navigation);

  return (
    <CodeScannerView scanner={scanner} tips={[t('addDevice.scanQrCode')]}>
      <ScannerPill title={t('directConnection.EnterSN')} onPress={() => openSearch()} />
    </CodeScannerView>
  );
}
