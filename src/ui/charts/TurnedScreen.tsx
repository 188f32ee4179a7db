/*
 * Shows wide content on an upright phone by rotating it a quarter turn. TurnedScreen lays the
 * content, a close button and an optional export link into one rotated box; TurnedModal puts that
 * box into a modal window and gives the same onClose to the button and to the window's close
 * request. Whether the view is open is stored by the caller, not here.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CustomIcon } from '../shared/icons/icons';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { turned } from '../shared/overlays/turned';

export type TurnedProps = {
  look: 'classic' | 'new';
  onClose: () => void;
  /** Adds a link that leads to the export. */
  onExport?: () => void;
  /** Distance of the buttons from the right edge. */
  edge?: number;
  children?: ReactNode;
};

/** Fills the window with content turned by 90 degrees: a wide chart on an upright phone. */
export function TurnedScreen({ look, onClose, onExport, edge = 34, children }: TurnedProps) {
  const { t } = useI18nFormat();
  const { width, height } = useWindowDimensions();
  const isDark = look === 'new';
  // The box takes the window's sides swapped and is centred, because it rotates about its middle.
  // In a window of 400 by 800 it is laid out as 800 by 400 and after the turn covers the window
  // exactly. Its right edge ends up at the bottom of the phone, and the buttons with it. The
  // gradient comes first to lie behind the children, the buttons last to lie above them.
  return (
    <View style={[styles.window, { width, height }]}>
      <View style={[styles.turned, { width: height, height: width }, !isDark && styles.white]}>
        {isDark && <LinearGradient colors={['#30353B', '#16171B']} style={StyleSheet.absoluteFill} />}
        {children}
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('message.close')}
          onPress={onClose}
          style={[styles.close, { right: edge }]}
        >
          <CustomIcon name="icon_app_close_16" size={20} color={isDark ? '#fff' : '#111'} />
        </TouchableOpacity>
        {onExport && (
          <TouchableOpacity accessibilityRole="link" onPress={onExport} style={[styles.export, { right: edge }]}>
            <Text style={[styles.exportText, isDark && styles.darkExport]}>{`${t('export.exportTitle')} >`}</Text>
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
}

type ModalProps = TurnedProps & { visible: boolean; isFading?: boolean; isTranslucent?: boolean };

/**
 * Toasts get a turned style too, made from the current window size, so that they can match the
 * rotated content.
 */
export const TurnedModal = ({ visible, isFading = false, isTranslucent = false, ...screen }: ModalProps) => (
  <ModalWindow
    visible={visible}
    transparent={false}
    animationType={isFading ? 'fade' : 'none'}
    statusBarTranslucent={isTranslucent}
    toastStyle={turned(useWindowDimensions())}
    onRequestClose={screen.onClose}
  >
    <View style={[styles.body, screen.look === 'new' && styles.dark]}>
      <TurnedScreen {...screen} />
    </View>
  </ModalWindow>
);

type ButtonProps = { onPress: () => void; color: string; disabled?: boolean; style?: StyleProp<ViewStyle> };

/** Opens a chart's full-screen view. */
export function FullScreenButton({ color, ...touch }: ButtonProps) {
  const { t } = useI18nFormat();
  // hitSlop widens the icon of 24 points by 10 on each side, which gives a press area of about 44.
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('chart.fullScreen')} hitSlop={10} {...touch}>
      <CustomIcon name="icon_app_fullscreen" size={24} color={color} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  window: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  turned: { transform: [{ rotate: '90deg' }] },
  white: { backgroundColor: '#fff' },
  body: { flex: 1, backgroundColor: '#fff' },
  dark: { backgroundColor: AppTheme.newBgColor },
  close: { position: 'absolute', top: 10, width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  export: { position: 'absolute', top: 70 },
  darkExport: { color: AppTheme.newButtonColor },
  exportText: { fontSize: 12, color: AppTheme.buttonColor },
});
