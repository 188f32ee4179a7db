/*
 * Shows its children in a panel over a backdrop, taking 80 percent of the window's width. The
 * visible prop starts the slide at once, while the modal window stays mounted until the slide out
 * has ended.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Backdrop } from '../../../ui/shared/overlays/Backdrop';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';

const SLIDE_IN = 100;
/**
 * Serves as both the length of the slide and the delay before unmounting; the two must agree, or
 * the panel would vanish too early or linger.
 */
const SLIDE_OUT = 90;

/** Slides in from the right. */
export function SidePanel({ visible, onClose, children }: { visible: boolean; onClose: () => void; children: ReactNode }) {
  const width = useWindowDimensions().width * 0.8;
  const [isMounted, setMounted] = useState(visible);
  // The share of the width by which the panel is pushed out: in a window of 400 the width is 320,
  // and the shift runs from 320 at 1 to 0 at 0.
  const hidden = useSharedValue(1);
  useEffect(() => {
    hidden.set(withTiming(visible ? 0 : 1, { duration: visible ? SLIDE_IN : SLIDE_OUT }));
    if (visible) return setMounted(true);
    const timer = setTimeout(setMounted, SLIDE_OUT, false);
    // Reopening within the 90 ms clears the timer, which would otherwise unmount a panel that is
    // visible again.
    return () => clearTimeout(timer);
  }, [visible, hidden]);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: hidden.get() * width }] }));

  return (
    <ModalWindow visible={isMounted} isClosing={!visible} onRequestClose={onClose}>
      <Backdrop color="rgba(15, 15, 16, 0.9)" onPress={onClose} />
      <Animated.View style={[styles.panel, { width }, slide]}>
        <LinearGradient colors={['#2C3035', '#1C1D21']} style={styles.fill}>
          {children}
        </LinearGradient>
      </Animated.View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignSelf: 'flex-end', overflow: 'hidden', borderTopLeftRadius: 28, borderBottomLeftRadius: 28 },
  fill: { flex: 1 },
});
