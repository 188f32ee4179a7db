import { StyleSheet, View } from 'react-native';
import { dieselGenerator_ODM } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { DevicePicture } from '../card/DevicePicture';
import type { AddFlowParams } from '../shared/backToDeviceList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/selectDeviceType': AddFlowParams;
  }
}

const KINDS = [
  { deviceType: 'DIESEL_GENERATOR', label: 'device.dieselGenerator' },
  { deviceType: 'SMART_LOAD', label: 'device.smartLoad' },
] as const;

/** Which kind of device is put on an inverter's port. */
export default function SelectDeviceType({ navigation, route }: ScreenProps<'/station/device/selectDeviceType'>) {
  const { stationId, from } = route.params ?? {};
  const { t } = useI18nFormat();
  return (
    <Page>
      <View style={styles.page}>
        {dieselGenerator_ODM.includes(AppTheme.headerKey) &&
          KINDS.map(({ deviceType, label }) => (
            <View key={deviceType} style={styles.half}>
              <Card
                onPress={() => navigation.navigate('/station/device/addDg', { stationId, from, deviceType, type: 'add' })}
                style={styles.card}
                contentStyle={styles.content}
              >
                <DevicePicture device={{ deviceType }} size={74} />
                <Text style={styles.label}>{t(label)}</Text>
              </Card>
            </View>
          ))}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  half: { flex: 1 },
  card: { marginHorizontal: 0 },
  content: { minHeight: 160, alignItems: 'center', justifyContent: 'center', gap: 12 },
  label: { textAlign: 'center' },
});
