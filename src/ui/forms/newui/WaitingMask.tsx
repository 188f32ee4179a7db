import { Modal, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { SPINNER_WHITE, Spinner, type SpinnerColor } from '../../shared/Spinner';

type Props = {
  /** For the modal form, which is drawn when there is no `maskStyle`. */
  visible?: boolean;
  /** Any style, even an empty one, draws the mask in place over its parent. */
  maskStyle?: StyleProp<ViewStyle>;
  isMaskPop?: boolean;
  showText?: boolean;
  text?: string;
  loadColor?: SpinnerColor;
  loadStyle?: { width?: number; height?: number };
};

/** Covers a screen or a sheet, and takes its touches, while something runs. */
export function WaitingMask({
  visible = true,
  maskStyle,
  isMaskPop = false,
  showText = true,
  text = 'base.loadingText',
  loadColor = SPINNER_WHITE,
  loadStyle,
}: Props) {
  const { t } = useI18nFormat();
  const layer = (
    <View style={[styles.layer, isMaskPop && styles.dimmed, maskStyle]}>
      <View style={styles.box} accessibilityRole="alert" accessibilityLiveRegion="polite">
        <Spinner size={loadStyle?.width ?? loadStyle?.height ?? 40} color={loadColor} />
        {showText && !!text && <Text style={styles.text}>{t(text)}</Text>}
      </View>
    </View>
  );
  if (maskStyle !== undefined && maskStyle !== null) return layer;
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={visible}>
      {layer}
    </Modal>
  );
}

const styles = {
  ...StyleSheet.create({
    layer: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, zIndex: 999, alignItems: 'center', justifyContent: 'center' },
    dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  }),
  ...myStyleSheet.create({
    box: {
      minWidth: 184,
      maxWidth: '80%',
      maxHeight: '80%',
      padding: 20,
      gap: 12,
      alignItems: 'center',
      borderRadius: 12,
      backgroundColor: 'rgba(15, 15, 16, 0.95)',
    },
    text: { color: '#fff', fontSize: 14, textAlign: 'center' },
  }),
};
