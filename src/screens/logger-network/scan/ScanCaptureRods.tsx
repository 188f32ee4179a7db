/*
 * Lets the user pick a device found over Bluetooth or, outside quick access, a kind of device to
 * add by hand. `useLoggerScan` holds the search and connection state for the whole page, so the
 * list, the waiting overlay and the failure notice agree. A tap on a found device connects to it,
 * while a tap on a kind opens the add form.
 */
import { type ReactNode, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { InverterTypeEnum } from '../../../device/identity/snParse';
import type { ScannedDevice } from '../../../device/link/ble';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { BleSearchingAnimation } from '../../../ui/shared/progress/BleSearchingAnimation';
import { NoBluetoothPicture, SvgScanBleBg } from '../pictures';
import { Waiting } from '../shared/Waiting';
import { manualAddMenu } from './manualAdd';
import { Tile, Tiles } from './Tile';
import { useLoggerScan } from './useLoggerScan';

const WITH_PICTURE = ['STORAGE_INVERTER', 'GRID_INVERTER', 'BATTERY', 'CAPTURE_RODS', 'SMART_DEVICE_METER'];
/**
 * Looks the type's name up in the enum and passes it on if it is in the list above. Other types
 * give undefined, and so does a device without a type unless UNKNOWN is listed.
 */
const kindOf = ({ productType = InverterTypeEnum.UNKNOWN }: ScannedDevice) =>
  WITH_PICTURE.find((kind) => kind === InverterTypeEnum[productType]);

/** The devices in reach over Bluetooth, and below them the kinds that can be added by hand. */
export default function ScanCaptureRods({ navigation, route }: ScreenProps<'/station/device/scanCaptureRods'>) {
  const params = route.params ?? { stationId: '' };
  // `wifiQuickAccess` defaults to false, so a page opened without it gets the manual menu.
  const { stationId, from, deviceNum, wifiQuickAccess = false } = params;
  const { t } = useI18nFormat();
  const look = useLook();
  const scan = useLoggerScan(params);
  // Replaces the header title before the first paint. Outside quick access the title from the
  // navigator stays.
  useLayoutEffect(() => {
    if (wifiQuickAccess) navigation.setOptions({ headerTitle: t('direct.connect.device') });
  }, [navigation, wifiQuickAccess, t]);

  return (
    <>
      <Page contentStyle={styles.page}>
        <Section title={t('captureRods.scanDevice')}>
          <View style={wifiQuickAccess ? styles.wholePage : styles.scanArea}>
            <InReach scan={scan} isQuick={wifiQuickAccess} />
          </View>
        </Section>
        {!wifiQuickAccess && (
          <Section title={t('captureRods.addDevicesManually')}>
            <Tiles>
              {manualAddMenu(AppTheme.headerKey, look).map(({ text, type, kind }) => (
                <Tile
                  key={type}
                  kind={kind}
                  title={t(text)}
                  onPress={() => navigation.navigate('/station/device/add', { type, stationId, from, deviceNum })}
                />
              ))}
            </Tiles>
          </Section>
        )}
      </Page>
      <Waiting visible={scan.isConnecting} />
      <Confirm visible={scan.hasCheckFailed} kind="notice" title={t('base.tip')} onCancel={scan.dismissFailure}>
        {t('NetworkError')}
      </Confirm>
    </>
  );
}

/**
 * The classic look frames a section in a card; the new one sets a heading above bare content.
 */
function Section({ title, children }: { title: string; children: ReactNode }) {
  if (useLook() === 'classic') return <Card title={title}>{children}</Card>;
  return (
    <View style={styles.section}>
      <Text kind="title" accessibilityRole="header">
        {title}
      </Text>
      {children}
    </View>
  );
}

/**
 * Shows one of three states, tested in this order: Bluetooth cannot be used, nothing found yet,
 * devices found. The order matters, since an unusable Bluetooth would otherwise look like a search
 * without results.
 */
function InReach({ scan, isQuick }: { scan: ReturnType<typeof useLoggerScan>; isQuick: boolean }) {
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const isNew = useLook() === 'new';
  const { bluetooth, devices } = scan;
  // This is `false` in quick access, which React renders as nothing.
  const noDeviceTip = !isQuick && (
    <Text kind="hint" color="warning" style={styles.tip}>
      {t('captureRods.noDeviceTip')}
    </Text>
  );

  if (scan.isBlocked || bluetooth.isHidden) {
    // Compared with `false` because undefined means that the phone has not told yet. A refused
    // permission comes before Bluetooth being off: if both hold, the text and button are those for
    // the permission.
    const isForbidden = bluetooth.isGranted === false;
    // Without a block, it is `isHidden` that led here. The location text then shows with no
    // button, as there is nothing for `turnOn` to do about it.
    const reason = scan.isBlocked ? 'captureRods.turnOnBluetooth' : 'permisson.android.location';
    return (
      <View style={styles.middle}>
        <NoBluetoothPicture />
        <Text kind="label" style={styles.tip}>
          {t(isForbidden ? 'directConnection.OpenBluetoothTips' : reason)}
        </Text>
        {scan.isBlocked && (
          <Button title={t(isForbidden ? 'ToSetting' : 'captureRods.enableBluetooth')} onPress={bluetooth.turnOn} style={styles.button} />
        )}
        {!isNew && noDeviceTip}
      </View>
    );
  }
  // Also reached in quick access while other devices are in reach but the wanted one is not, since
  // `useLoggerScan` filters the list.
  if (devices.length === 0) {
    return (
      <View style={styles.middle}>
        <View style={styles.centre}>
          <BleSearchingAnimation size={isQuick ? 260 : 180} color={accent} speed={1.5} />
          <View style={styles.over}>
            <SvgScanBleBg />
          </View>
        </View>
        <Text kind="label" style={styles.tip}>
          {t('captureRods.scanTip')}
        </Text>
        {noDeviceTip}
      </View>
    );
  }
  // The search goes on while the list shows, so tiles may still turn up. They are disabled during
  // a connection, so that a second one cannot be started by a tap. Names serve as keys and must be
  // distinct.
  return (
    <>
      <Text kind="hint" style={styles.searching}>
        {t('captureRods.continuingSearch')}
      </Text>
      <ScrollView nestedScrollEnabled>
        <Tiles>
          {devices.map((device) => (
            <Tile
              key={device.name}
              kind={kindOf(device)}
              title={device.name}
              subtitle={device.deviceType}
              disabled={scan.isConnecting}
              onPress={() => scan.connect(device)}
            />
          ))}
        </Tiles>
      </ScrollView>
    </>
  );
}

/**
 * `middle` fills the fixed height of the scan area to centre its content, and `over` lays the
 * logger drawing on top of the search animation.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 32 },
  section: { gap: 8, margin: 16, marginBottom: 0 },
  // Of one height, so that the menu below does not move under the finger as devices turn up.
  scanArea: { height: 360 },
  wholePage: { height: 560 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  over: { position: 'absolute' },
  tip: { maxWidth: 285, textAlign: 'center' },
  searching: { marginBottom: 12 },
  button: { minWidth: 220 },
});
