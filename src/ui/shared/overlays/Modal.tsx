import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { type ModalProps, Modal as NativeModal, type NativeSyntheticEvent } from 'react-native';
import { pressBackKey } from '../../../platform/back';

/** The open windows, the one in front last. */
const open: { current: ModalProps['onRequestClose'] }[] = [];

/** Android gives the back key to the window in front alone. One that has no use for it hands it to the modal, or the page, beneath. */
export const passBackOn: NonNullable<ModalProps['onRequestClose']> = (event) => {
  const beneath = open.at(-1);
  if (beneath) beneath.current?.(event);
  else pressBackKey();
};

/** Closes what the back key would close, from the front: before a page opens that the user has not asked for in them. */
export const closeWindows = () => {
  for (const window of [...open].reverse()) window.current?.({} as NativeSyntheticEvent<unknown>);
};

/** What is rendered outside the pages is always in front. */
function useIsPageInFront() {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (tell: () => void) => {
      const ends = [page?.addListener('focus', tell), page?.addListener('blur', tell)];
      return () => {
        for (const end of ends) end?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}

/** In a browser a closed window takes a moment to fade: nothing in it is to be pressed any more. */
const closed = { inert: true };

/** React Native's modal, which also gets the back key while a toast stands above it. It never stands over another page than its own. */
export function Modal(props: ModalProps) {
  const isInFront = useIsPageInFront();
  const visible = isInFront && props.visible !== false;
  const onRequestClose = useRef(props.onRequestClose);
  onRequestClose.current = props.onRequestClose;
  useEffect(() => {
    if (!visible) return;
    open.push(onRequestClose);
    return () => {
      open.splice(open.indexOf(onRequestClose), 1);
    };
  }, [visible]);
  return <NativeModal {...props} {...(!visible && closed)} visible={visible} />;
}
