import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as NativeModal } from 'react-native';
import { pressBackKey } from '../../../platform/back';

/** The open windows, the one in front last. */
const open: { current: ModalProps['onRequestClose'] }[] = [];

/** Android gives the back key to the window in front alone. One that has no use for it hands it to the modal, or the page, beneath. */
export const passBackOn: NonNullable<ModalProps['onRequestClose']> = (event) => {
  const beneath = open.at(-1);
  if (beneath) beneath.current?.(event);
  else pressBackKey();
};

/** React Native's modal, which also gets the back key while a toast stands above it. */
export function Modal(props: ModalProps) {
  const { visible = true } = props;
  const onRequestClose = useRef(props.onRequestClose);
  onRequestClose.current = props.onRequestClose;
  useEffect(() => {
    if (!visible) return;
    open.push(onRequestClose);
    return () => {
      open.splice(open.indexOf(onRequestClose), 1);
    };
  }, [visible]);
  return <NativeModal {...props} />;
}
