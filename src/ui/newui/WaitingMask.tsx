import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { SPINNER_WHITE, type SpinnerColor } from '../shared/progress/Spinner';
import { MaskLayer, SpinnerWithText } from './MaskBody';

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
    <MaskLayer dimmed={isMaskPop} style={[styles.layer, maskStyle]}>
      <View style={styles.box}>
        <SpinnerWithText size={loadStyle?.width ?? loadStyle?.height ?? 40} color={loadColor} text={showText ? t(text) : ''} />
      </View>
    </MaskLayer>
  );
  if (maskStyle !== undefined && maskStyle !== null) return layer;
  return (
    <ModalWindow animationType="fade" visible={visible} onRequestClose={() => {}}>
      {layer}
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 999 },
  box: {
    minWidth: 184,
    maxWidth: '80%',
    maxHeight: '80%',
    padding: 20,
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: 'rgba(15, 15, 16, 0.95)',
  },
});
