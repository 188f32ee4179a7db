import { memo } from 'react';
import { useWheelConfirm } from '../shared/dates/Wheel';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { ConfirmBtns, type ConfirmBtnsProps } from './ConfirmBtns';

export type ConfirmModalBottomProps = BottomModalProps & ConfirmBtnsProps;

/** A full-width sheet with cancel and confirm under its content; a `footerComponent` of null takes the buttons away. */
export const ConfirmModalBottom = memo(function ConfirmModalBottom({ footerComponent, ...props }: ConfirmModalBottomProps) {
  const onConfirm = useWheelConfirm(props.onConfirm);
  return (
    <BottomModal
      {...props}
      footerComponent={footerComponent === undefined ? <ConfirmBtns {...props} onConfirm={onConfirm} /> : footerComponent}
    />
  );
});
