import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { getScanSnType, isBleRequiredScanType } from '../../../device/identity/deviceTypes';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { useI18nFormat } from '../../../i18n';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CodeScannerView } from '../../../ui/shared/media/CodeScannerView';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { useScannerHeader } from './useScannerHeader';

/** The code on a device's label picks the device among those in Bluetooth reach. */
export default function QrCode({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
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
      <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={() => openSearch()} style={styles.pill}>
        <Text style={styles.text}>{t('directConnection.EnterSN')}</Text>
        <ChevronRightGlyph size={14} />
      </TouchableOpacity>
    </CodeScannerView>
  );
}

const styles = StyleSheet.create({
  pill: {
    width: '100%',
    height: 38,
    marginBottom: 24,
    borderRadius: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  text: { fontSize: 14, color: '#fff' },
});
