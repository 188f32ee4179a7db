import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { Spinner, type SpinnerColor } from '../shared/progress/Spinner';
import { spinnerSize } from './LoadingIndicator';

type Props = {
  visible?: boolean;
  /** Given, even empty, the mask covers its parent in place of the window, for as long as it is mounted. */
  maskStyle?: StyleProp<ViewStyle>;
  /** Dims what lies below. */
  isMaskPop?: boolean;
  showText?: boolean;
  text?: string;
  loadColor?: SpinnerColor;
  loadStyle?: StyleProp<ViewStyle>;
};

const WHITE: SpinnerColor = [1, 1, 1, 1];

/** Blocks a screen while it loads or writes. The back key does not open a way around it. */
export function LoadingMaskModal({ visible = true, maskStyle, isMaskPop = false, showText = false, text, loadColor, loadStyle }: Props) {
  const hasBox = showText && !!text;
  const spinner = <Spinner size={spinnerSize(loadStyle, 40)} color={loadColor ?? (hasBox ? WHITE : undefined)} />;
  const mask = [styles.mask, isMaskPop && styles.dim];
  if (maskStyle) return <View style={[mask, maskStyle]}>{spinner}</View>;
  return (
    <ModalWindow visible={visible} onRequestClose={() => {}}>
      <View style={mask}>
        {hasBox ? (
          <View style={styles.box}>
            {spinner}
            <Text style={styles.text}>{text}</Text>
          </View>
        ) : (
          spinner
        )}
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  mask: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center' },
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  // Whatever text lies below shines through the mask.
  box: { maxWidth: 280, alignItems: 'center', gap: 8, padding: 20, borderRadius: 8, backgroundColor: 'rgba(0, 0, 0, 0.85)' },
  text: { color: '#ffffff', textAlign: 'center' },
});
