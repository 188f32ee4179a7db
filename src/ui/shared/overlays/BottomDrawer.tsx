import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from './Backdrop';
import { ModalWindow } from './ModalWindow';

export type BottomDrawerProps = {
  visible: boolean;
  children?: ReactNode;
  /** A side panel for the landscape pages, its content turned by 90 degrees. */
  fullScreen?: boolean;
  onBackdropPress?: () => void;
  /** The back key; without it the key acts as a touch beside the drawer. */
  onRequestClose?: () => void;
  /** The window is gone. */
  onExited?: () => void;
  /** The layout of the area of the whole window. */
  onLayout?: (event: LayoutChangeEvent) => void;
};

const MOVE = { duration: 200, easing: Easing.linear };

/** A white drawer that slides up over a dimmed page. The caller closes it through `visible`. */
export function BottomDrawer({
  visible,
  children,
  fullScreen = false,
  onBackdropPress,
  onRequestClose,
  onExited,
  onLayout,
}: BottomDrawerProps) {
  const window = useWindowDimensions();
  const bottomInset = useSafeAreaInsets().bottom;
  const [isUp, setUp] = useState(visible);
  if (visible && !isUp) setUp(true);

  // 0: out of sight, 1: in its place.
  const shown = useSharedValue(0);
  const size = useSharedValue(fullScreen ? window.width : window.height);
  const mask = useAnimatedStyle(() => ({ opacity: shown.get() * 0.5 }));
  const drawer = useAnimatedStyle(() => {
    const away = (1 - shown.get()) * size.get();
    return { transform: [fullScreen ? { translateX: -away } : { translateY: away }] };
  });

  const exited = useRef(onExited);
  exited.current = onExited;
  const isLaidOut = useRef(false);
  useEffect(() => {
    if (!isUp) return;
    if (visible) {
      // Opened again while it was closing; the first time its layout starts it.
      if (isLaidOut.current) shown.set(withTiming(1, MOVE));
      return;
    }
    shown.set(withTiming(0, MOVE));
    const timer = setTimeout(() => {
      isLaidOut.current = false;
      setUp(false);
      exited.current?.();
    }, MOVE.duration);
    return () => clearTimeout(timer);
  }, [visible, isUp, shown]);

  const open = ({ nativeEvent }: LayoutChangeEvent) => {
    isLaidOut.current = true;
    size.set(fullScreen ? nativeEvent.layout.width : nativeEvent.layout.height);
    if (visible) shown.set(withTiming(1, MOVE));
  };
  return (
    <ModalWindow visible={isUp} isClosing={!visible} onRequestClose={() => (onRequestClose ?? onBackdropPress)?.()}>
      <View style={styles.window}>
        <Animated.View onLayout={onLayout} style={[styles.mask, mask]}>
          <Backdrop onPress={onBackdropPress} />
        </Animated.View>
        <Animated.View
          onLayout={open}
          style={[styles.drawer, fullScreen ? [styles.side, { width: window.width * 0.75 }] : { paddingBottom: bottomInset }, drawer]}
        >
          {fullScreen ? (
            <View style={[styles.turned, { width: window.height - 88, marginTop: bottomInset, marginLeft: -20 }]}>{children}</View>
          ) : (
            children
          )}
        </Animated.View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  mask: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, backgroundColor: '#000' },
  drawer: { position: 'absolute', left: 0, bottom: 0, width: '100%', backgroundColor: '#fff' },
  side: { top: 0, alignItems: 'center', justifyContent: 'center' },
  turned: { transform: [{ rotate: '90deg' }] },
});
