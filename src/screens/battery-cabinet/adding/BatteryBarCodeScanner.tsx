import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import type { ScreenProps } from '../../../base/routes';
import { getDeviceTypeBySn } from '../../../device/identity/deviceTypes';
import { isValidSN } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { Text } from '../../../ui/look/Text';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { Viewfinder } from '../../device/shared/Viewfinder';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/batteryBarCodeScanner': {
      /** With it the camera takes only the serial number of a cabinet. */
      fieldName?: 'SN';
      callback?: (text: string) => void;
    };
  }
}

const ERROR_TIME = 2000;

export default function BatteryBarCodeScanner({ navigation, route }: ScreenProps<'/station/device/batteryBarCodeScanner'>) {
  const { fieldName, callback } = route.params ?? {};
  const { t } = useI18nFormat();
  const isDone = useRef(false);
  const [isWrong, setWrong] = useState(false);
  const [isHelping, setHelping] = useState(false);
  useEffect(() => {
    if (!isWrong) return;
    const timer = setTimeout(() => setWrong(false), ERROR_TIME);
    return () => clearTimeout(timer);
  }, [isWrong]);

  const handBack = (text: string) => {
    // The camera reports a code many times.
    if (isDone.current || !navigation.isFocused()) return;
    isDone.current = true;
    callback?.(text);
    navigation.goBack();
  };
  const fits = (text: string) => fieldName !== 'SN' || (isValidSN(text) && getDeviceTypeBySn(text) === 'BATTERY');
  const scanner = useCodeScanner({
    onCode: (text) => (fits(text) ? handBack(text) : setWrong(true)),
    onPicture: handBack,
    onRefused: () => navigation.goBack(),
  });
  return (
    <View style={styles.fill}>
      <Viewfinder scanner={scanner} tips={isWrong ? [t('BatteryCabinet.SN.Error')] : []} />
      <TouchableOpacity accessibilityRole="button" onPress={() => setHelping(true)} style={styles.help}>
        <Text style={styles.helpText}>{t('FindBarcodeTips')}</Text>
      </TouchableOpacity>
      <Confirm kind="notice" closesOutside visible={isHelping} title={t('BarcodePositions')} onCancel={() => setHelping(false)}>
        <LabelPlace />
      </Confirm>
    </View>
  );
}

/** A closed cabinet with the label on its side. */
const LabelPlace = () => (
  <Svg width={200} height={260} style={styles.picture}>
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
  help: { position: 'absolute', top: 110, alignSelf: 'center', padding: 10, borderRadius: 20, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  helpText: { color: '#FFFFFF', paddingHorizontal: 6 },
  picture: { alignSelf: 'center' },
});
