/*
 * Draws the page of a code scanner and holds no state itself: `scanner` decides whether the camera
 * runs and the light is on, and takes the codes and the presses. The camera lies absolutely
 * beneath everything and is mounted only while `isRunning`, so the black page shows until then.
 * Over it a strip, a row with the clear window and the rest of the page dim the picture without
 * overlapping. The window's place and size are not passed to the camera.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useI18nFormat } from '../../../i18n';
import { CodeCamera, type CodeCameraProps } from '../../../platform/camera';
import { ChevronRightGlyph } from '../icons/glyphs';
import { CustomIcon } from '../icons/icons';
import type { useCodeScanner } from './useCodeScanner';

/**
 * Outside the component, so the camera gets the same array on each render. Pictures from the album
 * go by the separate, shorter `albumTypes` in `useCodeScanner`; a type added here is not added
 * there.
 */
const codeTypes: CodeCameraProps['codeTypes'] = [
  ...(['aztec', 'ean13', 'ean8', 'qr', 'pdf417', 'upc_e', 'datamatrix'] as const),
  ...(['code39', 'code93', 'itf14', 'codabar', 'code128', 'upc_a'] as const),
];

/**
 * Both the height of the row and the width of the square. The fall of the moving line is not
 * derived from it: padding 18, travel 190 and thickness 3 end at 211 of 230, so a smaller window
 * needs a shorter travel in `falling`.
 */
const WINDOW = 230;
/**
 * Each entry pins a small box to one corner and draws just the two borders that meet there, which
 * leaves an L with a rounded bend.
 */
const corners: ViewStyle[] = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4, borderTopLeftRadius: 8 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4, borderTopRightRadius: 8 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4, borderBottomLeftRadius: 8 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4, borderBottomRightRadius: 8 },
];

interface Props {
  scanner: ReturnType<typeof useCodeScanner>;
  /**
   * Each tip is also its React key, so the texts must differ from one another.
   */
  tips: string[];
  /** Of the corner marks and the moving line. */
  color?: string;
  /** A band across the page in place of the square. */
  isBand?: boolean;
  /** Stands above the buttons for the album and the light. */
  children?: ReactNode;
  /** In place of these buttons. */
  controls?: ReactNode;
}

/** The camera's picture over the whole page, dimmed around the square in which a code is aimed at. */
export function CodeScannerView({ scanner, tips, color = '#fff', isBand = false, children, controls }: Props) {
  // `controls` replaces the buttons and `children` together. Because of the `??`, null still gives
  // the default buttons, while `false` draws none.
  const { t } = useI18nFormat();
  return (
    <View style={styles.page}>
      {scanner.isRunning && <CodeCamera codeTypes={codeTypes} torch={scanner.isLit} onCode={scanner.onCode} style={styles.camera} />}
      <View style={styles.above} />
      <View style={styles.band}>
        {!isBand && <View style={styles.side} />}
        <View style={[styles.window, isBand && styles.wide]}>
          {!isBand &&
            corners.map((corner, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the corners never change places
              <View key={index} style={[styles.corner, corner, { borderColor: color }]} />
            ))}
          <Animated.View style={falling}>
            <LinearGradient
              colors={['transparent', color, 'transparent']}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={styles.line}
            />
          </Animated.View>
        </View>
        {!isBand && <View style={styles.side} />}
      </View>
      <View style={styles.below}>
        {tips.map((tip) => (
          <View key={tip} style={styles.point}>
            <Text style={styles.tip}>·</Text>
            <Text style={[styles.tip, styles.words]}>{tip}</Text>
          </View>
        ))}
        {controls ?? (
          <View style={styles.buttons}>
            {children}
            <RoundButton icon="icon_app_album" label={t('picture.album')} onPress={scanner.openAlbum} />
            <RoundButton
              icon={scanner.isLit ? 'icon_app_Android_lightson' : 'icon_app_Android_lightsoff'}
              label={t('addDevice.touchToLight')}
              onPress={scanner.toggleLight}
            />
          </View>
        )}
      </View>
    </View>
  );
}

/** The way on for a label that cannot be scanned. */
export const ScannerPill = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={onPress} style={styles.pill}>
    <Text style={styles.pillText}>{title}</Text>
    <ChevronRightGlyph size={14} />
  </TouchableOpacity>
);

/** A round button with its caption below. */
const RoundButton = ({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} activeOpacity={0.85} onPress={onPress} style={styles.button}>
    <View style={styles.disc}>
      <CustomIcon name={icon} size={26} color="#fff" />
    </View>
    <Text style={styles.label}>{label}</Text>
  </TouchableOpacity>
);

/**
 * Must stand before `styles`, which reads it when the module loads. Two dimmed views on top of
 * each other would let through a quarter of the light instead of half.
 */
const MASK = 'rgba(0, 0, 0, 0.5)';

// Not in a style sheet: the browser's refuses animations written this way.
const falling = {
  animationName: { from: { transform: [{ translateY: 0 }] }, to: { transform: [{ translateY: 190 }] } },
  animationDuration: '3s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;

/**
 * The heights fill the page: 800 points split into 192 for `above`, 230 for `band` and 378 for
 * `below`. `wide` follows `window` in the style list, so its width wins. `buttons` wraps, so a
 * `ScannerPill` among the children, at full width, takes a row of its own above the two round
 * buttons.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  camera: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  above: { height: '24%', backgroundColor: MASK },
  band: { height: WINDOW, flexDirection: 'row' },
  side: { flex: 1, backgroundColor: MASK },
  window: { width: WINDOW, paddingTop: 18 },
  corner: { position: 'absolute', width: 30, height: 30 },
  wide: { width: '100%' },
  line: { height: 3, marginHorizontal: 12 },
  below: { flex: 1, alignItems: 'center', paddingTop: 16, backgroundColor: MASK },
  point: { width: 260, flexDirection: 'row', gap: 4 },
  words: { flexShrink: 1 },
  tip: { fontSize: 14, lineHeight: 22, color: '#fff' },
  buttons: {
    position: 'absolute',
    right: 48,
    bottom: 56,
    left: 48,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  pill: {
    width: '100%',
    height: 38,
    marginBottom: 24,
    borderRadius: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  pillText: { fontSize: 14, color: '#fff' },
  button: { alignItems: 'center', width: 110 },
  disc: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
  },
  label: { marginTop: 8, fontSize: 12, textAlign: 'center', color: '#fff' },
});
