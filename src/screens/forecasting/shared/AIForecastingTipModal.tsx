/*
 * Explains the forecast in a bubble with an arrow, over a dimmed window, with a copy of the
 * forecast's card right below it. The caller measures the card and passes its place in; the height
 * of the upper block then puts the copy at the same height as the original.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';

type Props = {
  /** Where the card lies in the window. */
  position: { y: number; height: number };
  /**
   * Runs for the button and also for the window's own close request, such as the Android back key.
   */
  onOK: () => void;
  /** The copy of the card. */
  children: ReactNode;
};

/**
 * Chosen once when the module loads. The styles below use the second colour too, so this must
 * stand before them.
 */
const COLORS = AppTheme.headerKey === 'CRV' ? (['#674DA1', '#D2625F'] as const) : (['#AB70F5', '#35A4FF'] as const);
/** What the bubble needs above the card. */
const ROOM = 240;

/** Points at the forecast's card. Where the card is out of sight or too high for the bubble, both stand at the top. */
export function AIForecastingTipModal({ position: { y, height }, onOK, children }: Props) {
  const { t } = useI18nFormat();
  const window = useWindowDimensions();
  // In a window 800 high, a card at y 300 with height 200 keeps 300. At y 100 there is no room
  // above it, and at y 700 it would end at 900, so both give 240.
  const cardTop = y >= ROOM && y + height <= window.height ? y : ROOM;
  return (
    <ModalWindow animationType="fade" onRequestClose={onOK}>
      <View style={styles.backdrop}>
        <View style={[styles.above, { height: cardTop }]}>
          <LinearGradient colors={COLORS} style={styles.bubble}>
            <Text style={[styles.text, styles.title]}>{t('AIForecasting.tip.title')}</Text>
            <Text style={styles.text}>{t('AIForecasting.tip')}</Text>
            <Pressable role="button" hitSlop={12} onPress={onOK} style={styles.button}>
              <Text style={styles.text}>{t('base.gotIt')}</Text>
            </Pressable>
          </LinearGradient>
          <View style={styles.arrow} />
        </View>
        <LinearGradient colors={COLORS} style={styles.copy}>
          {children}
        </LinearGradient>
      </View>
    </ModalWindow>
  );
}

/**
 * The upper block aligns its content to its end, so the bubble grows upwards from the card. The
 * arrow is a box without width whose coloured top border makes a triangle, in the gradient's lower
 * colour.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, paddingHorizontal: 16, backgroundColor: 'rgba(0, 0, 0, 0.60)' },
  above: { justifyContent: 'flex-end', paddingLeft: 16, paddingBottom: 11 },
  bubble: { width: 280, gap: 8, padding: 16, borderRadius: 8 },
  text: { fontSize: 12, color: '#fff' },
  title: { fontSize: 16, fontWeight: 'bold' },
  button: {
    alignSelf: 'flex-end',
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: '#fff',
  },
  arrow: {
    width: 0,
    marginLeft: 56,
    borderTopWidth: 12,
    borderLeftWidth: 9,
    borderRightWidth: 9,
    borderColor: 'transparent',
    borderTopColor: COLORS[1],
  },
  copy: { borderRadius: 8, borderWidth: 2, borderStyle: 'dashed', borderColor: 'rgb(210, 98, 95)', overflow: 'hidden' },
});
