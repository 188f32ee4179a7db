/*
 * Shows a picture with animated rings around it and a hint below, so that a caller only has to
 * supply the picture for its kind of link.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { BleSearchingAnimation } from '../../../ui/shared/progress/BleSearchingAnimation';

/** What a page shows while devices are being looked for. */
export function Searching({ picture }: { picture: ReactNode }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.view}>
      <View style={styles.picture}>
        {picture}
        <View style={styles.rings}>
          <BleSearchingAnimation color={AppTheme.buttonColor} speed={1.5} />
        </View>
      </View>
      <Text style={styles.text}>{t('captureRods.scanTip')}</Text>
    </View>
  );
}

/**
 * The rings are positioned absolutely, so they take no space and the parent's centring puts them
 * over the picture. The box of 160 matches the default size of the link pictures.
 */
const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 160, height: 160, alignItems: 'center', justifyContent: 'center' },
  rings: { position: 'absolute' },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#646464' },
});
