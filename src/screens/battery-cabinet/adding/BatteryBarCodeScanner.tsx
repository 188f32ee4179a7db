/*
 * Scans a barcode with the camera or from an album picture and hands the text to the callback of
 * the page that opened it. Camera codes first pass a check that depends on `fieldName`; one that
 * fails shows an error for a short time and scanning goes on. The first accepted code locks the
 * page against later ones, runs the callback and goes back. A separate popup shows where on a
 * cabinet the label is found.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import type { ScreenProps } from '../../../base/routes';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { getDeviceTypeBySn } from '../../../device/identity/deviceTypes';
import { isValidSN } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { Viewfinder } from '../../device/shared/Viewfinder';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/batteryBarCodeScanner': {
      /** With it the camera takes only the serial number of a cabinet. */
      fieldName?: 'SN';
      /**
       * Runs at most once while the page is mounted, just before the page goes back.
       */
      callback?: (text: string) => void;
    };
  }
}

/**
 * Milliseconds for which the message about a wrong code stays up.
 */
const ERROR_TIME = 2000;

export default function BatteryBarCodeScanner({ navigation, route }: ScreenProps<'/station/device/batteryBarCodeScanner'>) {
  const { fieldName, callback } = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // A ref changes at once, whereas state would change only with the next render, and a second
  // report of the same code could slip in before that.
  const isDone = useRef(false);
  const [isWrong, setWrong] = useState(false);
  const [isHelping, setHelping] = useState(false);
  // More wrong codes during these two seconds leave `isWrong` true, so the effect does not run
  // again and the timer is not prolonged. After it ends, the next wrong code shows the message
  // anew. The cleanup stops the timer when the page unmounts.
  useEffect(() => {
    if (!isWrong) return;
    const timer = setTimeout(() => setWrong(false), ERROR_TIME);
    return () => clearTimeout(timer);
  }, [isWrong]);

  // Both the camera and the album end here. A code that arrives while another screen has the focus
  // is ignored without setting the lock, so scanning still works on return.
  const handBack = (text: string) => {
    // The camera reports a code many times.
    if (isDone.current || !navigation.isFocused()) return;
    // Set before the callback runs, so a report that comes in meanwhile is already turned away.
    isDone.current = true;
    if (!callback) return;
    callback(text);
    navigation.goBack();
  };
  // With 'SN' the text must be a valid serial number and also belong to a device of type BATTERY;
  // without a field name any text fits. The type is looked up only once the number has proved
  // valid.
  const fits = (text: string) => fieldName !== 'SN' || (isValidSN(text) && getDeviceTypeBySn(text) === 'BATTERY');
  const scanner = useCodeScanner({
    // A code that does not fit leaves `isDone` false, so the camera can still deliver the right
    // one afterwards.
    onCode: (text) => (fits(text) ? handBack(text) : setWrong(true)),
    // Text from a picture goes to `handBack` without the `fits` check, which covers camera codes
    // only.
    onPicture: (text) => (callback ? handBack(text) : showToast({ title: t('device.scanFailed'), type: 'error' })),
    onRefused: () => navigation.goBack(),
    albumRefusal: 'camera',
    isAlbumEarly: true,
  });
  const { openAlbum } = useHandlers({ openAlbum: scanner.openAlbum });
  // A layout effect runs before the screen is painted, so the header does not first appear without
  // its button. `headerRight` closes over `openAlbum` and `t`, and has to be set again when either
  // changes, or the button would keep the old handler or the old language.
  useLayoutEffect(() => {
    const headerRight = () => (
      <TouchableOpacity accessibilityRole="button" hitSlop={8} onPress={openAlbum} style={styles.album}>
        <Text kind="hint" numberOfLines={2} style={[styles.white, styles.right]}>
          {t('picture.album')}
        </Text>
      </TouchableOpacity>
    );
    navigation.setOptions({ headerRight });
  }, [navigation, openAlbum, t]);

  // The new look pins the light button and the error to the bottom of the page. The classic one
  // leaves them in the flow of the viewfinder, drawn 60 points upwards by a negative margin.
  const controls = (
    <View style={isNew ? styles.atBottom : styles.atFrame}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={t('addDevice.touchToLight')}
        hitSlop={12}
        onPress={scanner.toggleLight}
      >
        <CustomIcon name={scanner.isLit ? 'icon_app_ios_lightson' : 'icon_app_ios_lightsoff'} size={isNew ? 44 : 30} color="#FFFFFF" />
      </TouchableOpacity>
      {isWrong && <Text style={[styles.white, styles.error, isNew && styles.box]}>{t('BatteryCabinet.SN.Error')}</Text>}
    </View>
  );
  // Only one of the two popups below is mounted, and both take these same props, so their state
  // and picture are written once. The drawing goes in as `children` through the spread.
  const help = { visible: isHelping, onCancel: () => setHelping(false), children: <LabelPlace /> };
  return (
    <View style={styles.fill}>
      <Viewfinder scanner={scanner} tips={[]} controls={controls} />
      <TouchableOpacity accessibilityRole="button" onPress={() => setHelping(true)} style={[styles.box, styles.help]}>
        <Text style={styles.white}>{t('FindBarcodeTips')}</Text>
        <CustomIcon name="icon_app_help" size={16} color="#FFFFFF" />
      </TouchableOpacity>
      {isNew ? (
        <BottomModal {...help} closable header={t('BarcodePositions')} />
      ) : (
        <Confirm {...help} kind="notice" closesOutside title={t('BarcodePositions')} confirmText={t('confirm')} />
      )}
    </View>
  );
}

/** A closed cabinet with the label on its side. */
const LabelPlace = () => (
  <Svg width={200} height={348} viewBox="10 0 180 266" style={styles.picture}>
    <Path d="M20 30L110 40V250L20 232Z" fill="#EEF1F3" stroke="#9AA2AA" />
    <Path d="M110 40L180 24V226L110 250Z" fill="#D5DADF" stroke="#9AA2AA" />
    <Path d="M20 30L92 16L180 24L110 40Z" fill="#FFFFFF" stroke="#9AA2AA" />
    <Path d="M98 125V160M36 196L84 204M36 206L84 214" stroke="#59626B" strokeWidth={3} strokeLinecap="round" />
    <Rect x={122} y={62} width={46} height={32} rx={3} fill="#FFFFFF" stroke="#ED6C00" strokeWidth={3} />
    <Path d="M130 69v18m3 0V69m5 0v18m2 0V69m5 0v18m4 0V69m2 0v18m5 0V69m4 0v18" stroke="#111111" strokeWidth={1.5} />
  </Svg>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  white: { color: '#FFFFFF' },
  right: { textAlign: 'right' },
  album: { maxWidth: 90, marginRight: 16 },
  box: { paddingHorizontal: 16, paddingVertical: 10, borderRadius: 20, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  help: { position: 'absolute', top: 116, alignSelf: 'center', flexDirection: 'row', alignItems: 'center', gap: 6 },
  atFrame: { marginTop: -60, alignItems: 'center' },
  atBottom: { position: 'absolute', bottom: 70, height: 150, alignItems: 'center' },
  error: { maxWidth: 300, marginTop: 30, textAlign: 'center' },
  picture: { alignSelf: 'center' },
});
