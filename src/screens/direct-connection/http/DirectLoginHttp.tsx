import { useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { isWexMor } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { store } from '../../../core/store';
import { simpleActions } from '../../../core/store/paramsController';
import { normalizeRegisterSn } from '../../../device/identity/communicationModule';
import { changeConnection, directConnect } from '../../../device/link/connection';
import { hasCommunicationFunc } from '../../../device/settings/features';
import type { DeviceValues } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { openDeviceSession } from '../session';
import { useDeviceRead } from '../useDeviceRead';

const TEST_DEVICE = 'A112407001241037';
const firmwareVersion = 0x09050000;
/** Stands in for the test device where the communication settings are decided. */
const gridInverter = { sn: 'A102407001202017', values: { firmwareVersion } };

function openSession(sn: string, read: DeviceValues) {
  openDeviceSession(sn, { ...read, firmwareVersion, internalFirmwareVersion: 0 }, 'DISTRIBUTOR');
  changeConnection({ httpLogin: true });
  store.dispatch(simpleActions.setShowCustomSwitch(true));
  store.dispatch(simpleActions.setShowCommunication(hasCommunicationFunc(gridInverter) || { APNRule: false, U7PKPlus: false }));
}

/** For developers: the pages of a direct connection for a test device, through the cloud. */
export default function DirectLoginHttp({ navigation }: ScreenProps<'directConnection/login_http'>) {
  const { t } = useI18nFormat();
  const { readDevice } = useDeviceRead({ needsNoAnswer: true });
  useEffect(() => openSession(TEST_DEVICE, {}), []);

  const enter = async () => {
    changeConnection({ httpLogin: true });
    const values = await readDevice(['SN', ...(isWexMor ? ['ODM_SN'] : []), 'antiRefluxState', 'deviceRole']);
    if (!values) return;
    openSession(normalizeRegisterSn(values.SN) || directConnect.sn, values);
    navigation.navigate('directConnection', { screen: 'directConnection/home' });
  };

  return (
    <Pressable accessibilityRole="button" onPress={enter} style={styles.page}>
      <Text>{t('login.login')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 20, alignItems: 'center', justifyContent: 'center', backgroundColor: AppTheme.bgColor },
});
