import { SPINNER_GREY } from '../shared/progress/Spinner';
import { LateModal } from './LateModal';
import { MaskLayer, type MaskProps, SpinnerWithText } from './MaskBody';

/** The classic spinner mask, in a window that stays up a moment longer than asked. */
export function DelayedLoadingMask({
  visible = true,
  maskStyle,
  isMaskPop,
  showText = false,
  text,
  loadColor = SPINNER_GREY,
  loadStyle,
}: MaskProps) {
  return (
    <LateModal visible={visible}>
      <MaskLayer dimmed={isMaskPop} style={maskStyle}>
        <SpinnerWithText size={40} color={loadColor} style={loadStyle} text={showText ? text : undefined} />
      </MaskLayer>
    </LateModal>
  );
}
