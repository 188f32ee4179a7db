import { useIsFocused } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { TButton } from '../../../ui/classic/TButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { HeaderButton, HeaderTitle } from '../HeaderButton';
import { useBleScan, useBluetooth } from '../shared/useBluetooth';
import { DeviceCard } from './DeviceCard';
import { BluetoothGlyph, BluetoothPicture } from './pictures';
import { Searching } from './Searching';
import { useBleConnection } from './useBleConnection';

declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/bleConnection': Params | undefined;
  }
}

type Params = {
  /** Connects by itself to the device with this serial number. */
  sn?: string;
  autoConnect?: boolean;
  from?: string;
  /** What follows when that device does not turn up: the list of devices, or another way to connect. */
  secondGen?: boolean;
};

const SEARCH_PATIENCE = 10_000;

/** The devices in Bluetooth reach; a tap connects. */
export default function BleConnection(props: ScreenProps<'/directConnection/bleConnection'>) {
  const { navigation, route } = props;
  const { sn, autoConnect, from, secondGen } = route.params ?? {};
  const isFromBarcode = from === 'barcodeConnectWay';
  const { t } = useI18nFormat();
  const isFocused = useIsFocused();
  const [isListVisible, setListVisible] = useState(!isFromBarcode);
  const { isOn, isGranted, isHidden, turnOn } = useBluetooth();
  const devices = useBleScan(!!isOn && !!isGranted && isFocused);
  const { isConnecting, connect } = useBleConnection(props, {
    from: isFromBarcode ? 'barcode' : 'bluetooth',
    onFailed: () => autoConnect && navigation.popTo('directConnection/login'),
  });

  const fallback = useRef<ReturnType<typeof setTimeout>>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the search begins when the page comes to the front
  useEffect(() => {
    if (!sn || !isFocused) return;
    fallback.current = setTimeout(() => {
      if (secondGen) setListVisible(true);
      else navigation.navigate('/directConnection/BarcodeConnectWay');
    }, SEARCH_PATIENCE);
    return () => clearTimeout(fallback.current);
  }, [isFocused]);

  const choose = (device: (typeof devices)[number]) => {
    clearTimeout(fallback.current);
    connect(device);
  };

  const wasFound = useRef(false);
  useEffect(() => {
    const wanted = sn && !wasFound.current && devices.find(({ name }) => name === sn);
    if (!wanted) return;
    wasFound.current = true;
    choose(wanted);
  });

  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => <HeaderTitle icon={<BluetoothGlyph />} title={t('direct.connect.device')} />,
      headerRight: () =>
        isOn &&
        !isFromBarcode && (
          <HeaderButton label={t('base.scan')} onPress={() => navigation.navigate('/directConnection/scanDeviceForFilter')}>
            <CustomIcon name="icon_app_scan_24" size={24} color="#fff" />
          </HeaderButton>
        ),
    });
  }, [navigation, t, isOn, isFromBarcode]);

  const content = () => {
    // The phone takes a moment to tell.
    const isBlocked = isOn === false || isGranted === false;
    if (isBlocked || isHidden) {
      const reason = isBlocked ? 'captureRods.turnOnBluetooth' : 'permisson.android.location';
      return (
        <View style={styles.middle}>
          <BluetoothPicture isOn={false} />
          <Text style={styles.text}>{t(isGranted === false ? 'permisson.android.bluetooth' : reason)}</Text>
          {isBlocked && (
            <TButton title={t(isGranted === false ? 'ToSetting' : 'captureRods.enableBluetooth')} onPress={turnOn} width={200} />
          )}
        </View>
      );
    }
    return (
      <>
        <Text style={styles.label}>{t('captureRods.continuingSearch')}</Text>
        {devices.length === 0 || !isListVisible ? (
          <Searching picture={<BluetoothPicture />} />
        ) : (
          <ScrollView style={styles.fill} contentContainerStyle={styles.grid}>
            {devices.map((device) => (
              <DeviceCard key={device.name} device={device} onPress={() => choose(device)} />
            ))}
          </ScrollView>
        )}
      </>
    );
  };

  return (
    <View style={styles.page}>
      <Card containerStyle={styles.card} contentStyle={styles.fill}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('captureRods.scanDevice')}
        </Text>
        {content()}
      </Card>
      <LoadingMaskModal isMaskPop visible={isConnecting && !autoConnect} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { flex: 1, margin: 16 },
  fill: { flex: 1 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111111' },
  label: { marginTop: 8, marginBottom: 12, fontSize: 12, color: '#969696' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#646464' },
});
