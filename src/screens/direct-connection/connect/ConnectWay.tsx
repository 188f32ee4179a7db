/*
 * Offers the ways to connect to a device on site and sends each press to its own page: the label
 * scanner, the Wi-Fi page or the Bluetooth list. The page keeps no state; the brand flag, the
 * theme and the route's origin decide what is shown and where the back arrow leads. With isWexMor
 * set, the Wi-Fi row, its divider and the help button are left out, while scanning and Bluetooth
 * remain.
 */
import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isWexMor } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity, myStyleSheet, screenWidth } from '../../../theme/style';
import { Card } from '../../../ui/classic/Card';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { BackArrow, HelpButton } from '../HeaderButton';
import { useBackKey } from '../useBackKey';
import { BluetoothGlyph, GuidePicture } from './pictures';

/**
 * This route name has no leading slash, unlike the other direct connection routes. Navigation has
 * to use exactly this spelling.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/login': { from?: string } | undefined;
  }
}

/** The entry to a device on site: by its label, its Wi-Fi or its Bluetooth. */
export default function ConnectWay({ navigation, route }: ScreenProps<'directConnection/login'>) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  // A missing origin becomes an empty string, which is not in the list, so it counts as an
  // ordinary page with something to go back to.
  const isFirstPage = ['loadingPage', 'loginPage'].includes(route.params?.from ?? '');
  useBackKey();

  // A layout effect sets the header before the page is painted. It runs again when isFirstPage
  // changes, since the arrow's handler holds that value.
  useLayoutEffect(() => {
    navigation.setOptions({
      gestureEnabled: false,
      // When opened from the loading or login page, the arrow goes to the login route by name
      // instead of one step back. The swipe gesture is off, as it would bypass this choice.
      headerLeft: () => <BackArrow onPress={() => (isFirstPage ? navigation.popTo('login') : navigation.goBack())} />,
      headerRight: () => !isWexMor && <HelpButton onPress={() => navigation.navigate('/directConnection/ConnectionWayTips')} />,
    });
  }, [navigation, isFirstPage]);

  // The guide picture lies outside the flow at the bottom and appears under the CRV theme only. It
  // sits 24 from the left and is 48 narrower than the screen, which leaves 24 on the right too: a
  // screen width of 375 gives a picture of 327 by 126.
  return (
    <View style={styles.page}>
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={0.85}
        onPress={() => navigation.navigate('/station/device/scanDevice', { from: 'directConnect' })}
        style={styles.scan}
      >
        <View style={styles.disc}>
          <CustomIcon name="icon_app_scan_direct_24" size={48} color="#fff" />
          <Text style={styles.scanText}>{t('Scan')}</Text>
        </View>
      </TouchableOpacity>
      <Card containerStyle={styles.card} contentStyle={styles.rows}>
        {!isWexMor && (
          <WayRow
            icon={<CustomIcon name="icon_app_WiFi_24" size={24} color={AppTheme.buttonColor} />}
            title={t('direct.WLAN.connection')}
            onPress={() => navigation.navigate('/directConnection/wifiConnection')}
          />
        )}
        {!isWexMor && <View style={styles.divider} />}
        <WayRow
          icon={<BluetoothGlyph color={AppTheme.buttonColor} />}
          title={t('direct.bluetooth.connection')}
          onPress={() => navigation.navigate('/directConnection/bleConnection')}
        />
      </Card>
      {AppTheme.headerKey === 'CRV' && (
        <View style={[styles.guide, { bottom }]}>
          <GuidePicture width={screenWidth - 48} />
        </View>
      )}
    </View>
  );
}

/**
 * The title takes the free width and so pushes the chevron to the right edge, however long the
 * text is.
 */
const WayRow = ({ icon, title, onPress }: { icon: ReactNode; title: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={onPress} style={styles.row}>
    {icon}
    <Text style={styles.title}>{title}</Text>
    <ChevronRightGlyph size={16} color="#969696" />
  </TouchableOpacity>
);

/**
 * Two sheets are merged into one object; on a shared name the later one would win, so names must
 * stay distinct. The scan ring is 152 plus twice 16, or 184 across, as written here. Its radius of
 * 100 is more than half of that, which keeps it round.
 */
const styles = {
  ...StyleSheet.create({ guide: { position: 'absolute', left: 24 }, divider: { height: 1, backgroundColor: '#EFEFEF' } }),
  ...myStyleSheet.create({
    page: { flex: 1, backgroundColor: AppTheme.bgColor },
    scan: {
      alignSelf: 'center',
      marginTop: 48,
      marginBottom: 40,
      padding: 16,
      borderRadius: 100,
      backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.15),
    },
    disc: {
      width: 152,
      height: 152,
      borderRadius: 76,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: AppTheme.buttonColor,
    },
    scanText: { marginTop: 8, fontSize: 18, fontWeight: 'bold', color: '#fff' },
    card: { marginHorizontal: 16 },
    rows: { paddingVertical: 0 },
    row: { height: 64, flexDirection: 'row', alignItems: 'center' },
    title: { flex: 1, marginHorizontal: 12, fontSize: 16, color: '#111111' },
  }),
};
