import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { TButton } from '../../../ui/classic/TButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { BackArrow } from '../HeaderButton';
import { useBackKey } from '../useBackKey';
import { BluetoothGlyph, StickPicture } from './pictures';

/** Where a scanned device was not found: its communication stick tells which way is left. */
export default function BarcodeConnectWay({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  useBackKey();
  useLayoutEffect(() => {
    navigation.setOptions({
      gestureEnabled: false,
      headerLeft: () => <BackArrow onPress={() => navigation.popTo('directConnection/login')} />,
    });
  }, [navigation]);

  const color = AppTheme.buttonColor;
  return (
    <ScrollView style={styles.page}>
      <Card containerStyle={styles.card} contentStyle={styles.content}>
        <Text style={styles.text}>{t('directConnection.NoBarcodeTips')}</Text>
        <StickPicture hasBarcode={false} />
        <TButton
          isBorder
          icon={<CustomIcon name="icon_app_WiFi_24" size={20} color={color} />}
          title={t('direct.WLAN.connection')}
          onPress={() => navigation.navigate('/directConnection/wifiConnection')}
          containerStyle={styles.button}
        />
      </Card>
      <Card containerStyle={styles.card} contentStyle={styles.content}>
        <Text style={styles.text}>{t('directConnection.HasBarcodeTips')}</Text>
        <StickPicture hasBarcode />
        <TButton
          isBorder
          icon={<BluetoothGlyph size={20} color={color} />}
          title={t('direct.bluetooth.connection')}
          onPress={() => navigation.navigate('/directConnection/bleConnection')}
          containerStyle={styles.button}
        />
      </Card>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16, marginBottom: 4 },
  content: { alignItems: 'center', gap: 16 },
  text: { alignSelf: 'stretch', fontSize: 14, lineHeight: 20, color: '#111111' },
  button: { alignSelf: 'stretch' },
});
