/*
 * Shows the app's QR code and version on a card that fills the page. The look decides the picture
 * behind them: a frosted backdrop in the new one, a landscape in the classic one. The picture
 * comes before the ScrollView, so the code and the version are painted over it and can still
 * scroll on a low screen.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Circle, Path } from 'react-native-svg';
import { Backdrop } from '../../../assets/images/Backdrop';
import { versionText } from '../../../base/config';
import { AppTheme } from '../../../theme';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Frosted } from '../../../ui/newui/Frosted';
import { QrCode } from './QrCode';

/** Hills with a house under the sun, along the foot of the card. */
function Landscape({ color }: { color: string }) {
  // With "slice" the drawing covers its box even if the proportions differ, and xMidYMax keeps the
  // ground at the foot while the excess is cut from the top.
  return (
    <View style={plain.landscape}>
      <Svg width="100%" height="100%" viewBox="0 0 340 150" preserveAspectRatio="xMidYMax slice" fill={color} aria-hidden>
        <Circle cx={270} cy={44} r={20} opacity={0.16} />
        <Path d="M0 96 C70 66 130 84 190 96 S300 84 340 72 V150 H0 Z" opacity={0.1} />
        <Path d="M62 116 V86 H52 L90 56 L128 86 H118 V116 Z" opacity={0.28} />
        <Path d="M0 118 C80 106 150 116 220 124 S310 118 340 112 V150 H0 Z" opacity={0.2} />
      </Svg>
    </View>
  );
}

/** The code that another phone scans to get the app. */
export default function ShareAppScreen() {
  const isNew = useLook() === 'new';
  const { accent } = useColors();
  const styles = useStyles();
  // The inset keeps the card clear of the system's bar. The paddingBottom made from it takes
  // precedence over the page's general padding of 16.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: bottom + 20 }]}>
      <View style={styles.card}>
        {isNew ? (
          <Frosted intensity={30}>
            <Backdrop dark color={accent} />
          </Frosted>
        ) : (
          <Landscape color={accent} />
        )}
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.frame}>
            <QrCode text={AppTheme.about.qrImage} size={isNew ? 240 : 190} />
          </View>
          <Text kind="label">{versionText}</Text>
        </ScrollView>
      </View>
    </View>
  );
}

/**
 * The ratio is that of the viewBox, 340 by 150, so the height follows from the card's width and
 * the hills are not cropped. Change both together.
 */
const plain = StyleSheet.create({ landscape: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 340 / 150 } });

/**
 * The classic look leaves 150 below the content for the landscape, which is that high on a card
 * 340 wide; the new look has no hills there and needs 24. The card's hidden overflow clips the
 * picture to the rounded corners.
 */
const useStyles = lookStyles((colors, look) => ({
  page: { flex: 1, padding: 16, ...(look === 'classic' && { backgroundColor: colors.accent }) },
  card: { flex: 1, overflow: 'hidden', borderRadius: look === 'new' ? 24 : 12, backgroundColor: colors.card },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    paddingTop: 24,
    paddingBottom: look === 'new' ? 24 : 150,
  },
  frame: look === 'classic' ? { padding: 12, borderRadius: 20, backgroundColor: colors.accent } : {},
}));
