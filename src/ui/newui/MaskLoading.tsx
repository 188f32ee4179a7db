import { StyleSheet } from 'react-native';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { SPINNER_WHITE } from '../shared/progress/Spinner';
import { type BoxSize, MaskLayer, type MaskProps, SpinnerBox } from './MaskBody';

const stay = () => {};

/**
 * A spinner in a black box. With a `maskStyle`, even an empty one, it covers its parent for as long as it is mounted;
 * without one it covers the screen while `visible`.
 */
export function MaskLoading({
  visible = true,
  maskStyle,
  showText = false,
  text,
  loadColor = SPINNER_WHITE,
  loadStyle,
  size,
}: MaskProps & { size?: BoxSize }) {
  const spinner = { size: 30, color: loadColor, style: loadStyle, boxSize: size };
  if (maskStyle) {
    return (
      <MaskLayer style={[styles.above, maskStyle]}>
        <SpinnerBox {...spinner} />
      </MaskLayer>
    );
  }
  return (
    <ModalWindow visible={visible} onRequestClose={stay}>
      <MaskLayer style={styles.above}>
        <SpinnerBox {...spinner} text={showText ? text : undefined} />
      </MaskLayer>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({ above: { zIndex: 999 } });
