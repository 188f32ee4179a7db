/*
 * Passes `visible` through `LateModal`, so the spinner stays for 300 ms after it turns false.
 * Unlike in `MaskLoading`, a `maskStyle` just styles the layer here, and `isMaskPop` dims it; the
 * window is used either way.
 */
import { SPINNER_WHITE } from '../shared/progress/Spinner';
import { LateModal } from './LateModal';
import { type BoxSize, MaskLayer, type MaskProps, SpinnerBox } from './MaskBody';

/** `MaskLoading` in a window that stays up a moment longer than asked. */
export function MaskLoadingVisible({
  visible = true,
  maskStyle,
  isMaskPop,
  showText = false,
  text,
  loadColor = SPINNER_WHITE,
  loadStyle,
  size,
}: MaskProps & { size?: BoxSize }) {
  return (
    <LateModal visible={visible}>
      <MaskLayer dimmed={isMaskPop} style={maskStyle}>
        <SpinnerBox size={30} color={loadColor} style={loadStyle} boxSize={size} text={showText ? text : undefined} />
      </MaskLayer>
    </LateModal>
  );
}
