/*
 * Finds one device in Bluetooth reach by its exact name and shows it as a card whose press starts
 * the connection. The text in the field and the number being looked for are separate states, so
 * typing alone does not change the result until a search is submitted. The device shown is derived
 * from the scan list on each render, and effects tie the loading state to it: a scanned number
 * starts it, a match ends it.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Empty } from '../../../ui/classic/Empty';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { BackArrow, HeaderButton } from '../HeaderButton';
import { useBleScan } from '../shared/useBluetooth';
import { useLoading } from '../useLoading';
import { DeviceCard } from './DeviceCard';
import { useBleConnection } from './useBleConnection';

/**
 * The whole params object may be missing, because the page can also be opened with nothing to
 * search for yet.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/bleConnectionSearch': { snForSearch?: string } | undefined;
  }
}

const SEARCH_PATIENCE = 5000;

/** One device by its serial number, scanned or typed. */
export default function BleConnectionSearch(props: ScreenProps<'/directConnection/bleConnectionSearch'>) {
  const { navigation, route } = props;
  const scanned = route.params?.snForSearch ?? '';
  const { t } = useI18nFormat();
  const [text, setText] = useState(scanned);
  /** A typed number is looked up once, a scanned one until it turns up. */
  const [wanted, setWanted] = useState(scanned);
  const devices = useBleScan(useIsFocused());
  const { isConnecting, connect } = useBleConnection(props, { from: 'bluetooth' });
  const { isLoading: isSearching, start, end } = useLoading(SEARCH_PATIENCE);
  // An empty wanted number skips the lookup, so a device with an empty name can't match. The
  // comparison is exact, including case.
  const found = wanted ? devices.find(({ name }) => name === wanted) : undefined;

  useEffect(() => {
    if (scanned) start();
  }, [scanned, start]);
  useEffect(() => {
    if (found) end();
  }, [found, end]);

  useLayoutEffect(() => {
    navigation.setOptions({
      title: t('login.searchDevice'),
      // A plain step back would depend on the page from which this one was opened; popTo names the
      // Bluetooth list as the target.
      headerLeft: () => <BackArrow onPress={() => navigation.popTo('/directConnection/bleConnection')} />,
    });
  }, [navigation, t]);

  const search = () => {
    Keyboard.dismiss();
    const isThere = devices.some(({ name }) => name === text);
    // Opened with scanned "A1", submitting "A1" keeps it wanted even while it is out of reach, so
    // it appears once the scan reports it. Submitting "B2" while absent clears the wanted number.
    setWanted(isThere || text === scanned ? text : '');
    if (text && !isThere) start();
    else end();
  };

  const content = () => {
    // The match is checked before the loading state, because the effect that ends loading runs
    // only after the render in which the device was found.
    if (found) return <DeviceCard device={found} onPress={() => connect(found)} />;
    return isSearching ? <LoadingMaskModal maskStyle={styles.mask} /> : <Empty />;
  };

  return (
    <View style={styles.page}>
      <View style={styles.row}>
        <ScanSearchInput
          noIcon
          showClear
          placeholder={t('directConnection.EnterSN')}
          autoCapitalize="characters"
          value={text}
          onChangeText={setText}
          onSubmitEditing={search}
          style={styles.input}
        />
        <HeaderButton label={t('base.search')} onPress={search}>
          <CustomIcon name="icon_app_search_20" size={24} color={AppTheme.buttonColor} />
        </HeaderButton>
      </View>
      <View style={styles.result}>{content()}</View>
      <LoadingMaskModal isMaskPop visible={isConnecting} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 16, marginLeft: 16 },
  input: { flex: 1 },
  result: { flex: 1, alignItems: 'center', paddingTop: 24 },
  mask: { top: 24 },
});
