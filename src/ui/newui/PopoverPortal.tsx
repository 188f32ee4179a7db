/*
 * Makes a given element open a bubble placed next to it. The element is cloned with a ref and a
 * new `onPress`; a press shows the modal and measures the element in window coordinates. That
 * frame and the bubble's own size, reported by `onLayout`, both feed `placeBubble`, so the
 * position is worked out again when either changes. Until the first frame is known the bubble lies
 * in the top left corner.
 */
import { cloneElement, isValidElement, type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppTheme } from '../../theme';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { type Frame, type Placement, placeBubble, resolvePlacement } from '../shared/overlays/popoverPlacement';
import { CardFrame } from './CardFrame';

export type PopoverPortalProps = {
  /** The element that opens the popover; it must take `ref` and `onPress`, as touchables do. `Popover` also takes a bare icon. */
  from?: ReactNode;
  content?: ReactNode;
  placement?: Placement;
  offset?: unknown;
  arrowSize?: number;
  arrowColor?: string;
  animationDuration?: number;
  backdropColor?: string;
  onOpen?: () => void;
  onClose?: () => void;
  isClassic?: boolean;
};

type Anchor = ReactElement<{ onPress?: (...event: unknown[]) => void; ref?: unknown }>;

const CLASSIC_COLOR = 'rgba(22, 23, 27, 0.75)';

/** A short explanation in a bubble that points at the element that opened it. */
export function PopoverPortal({
  from,
  content,
  placement = 'auto',
  offset = 0,
  arrowSize = 8,
  arrowColor = '#353A41',
  animationDuration = 180,
  backdropColor = 'rgba(0,0,0,0.15)',
  onOpen,
  onClose,
  isClassic = false,
}: PopoverPortalProps) {
  const window = useWindowDimensions();
  const topInset = useSafeAreaInsets().top;
  const anchorRef = useRef<View>(null);
  const [visible, setVisible] = useState(false);
  const [anchor, setAnchor] = useState<Frame | null>(null);
  const [bubble, setBubble] = useState({ width: 0, height: 0 });

  const shown = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }));
  // Holds the newest `onClose` without making it a dependency of the effect below; otherwise a
  // caller's inline function would restart the fade and the timer on each render.
  const closed = useRef(onClose);
  closed.current = onClose;
  useEffect(() => {
    shown.set(withTiming(visible ? 1 : 0, { duration: animationDuration }));
    if (visible) return;
    // Waits as long as the fade takes. An opening in the meantime clears the timer, and `onClose`
    // is not called.
    const timer = setTimeout(() => closed.current?.(), animationDuration);
    return () => clearTimeout(timer);
  }, [visible, animationDuration, shown]);

  // Stands after the hooks, since React needs them in the same order on each render. A text or an
  // empty `from` is returned as it is, and no popover can open.
  if (!isValidElement(from)) return from;
  const anchorElement = from as Anchor;
  // Takes the place of the element's own `onPress`, which therefore has to be called here. If it
  // throws, the error is logged and the bubble opens all the same.
  const open = (...event: unknown[]) => {
    try {
      anchorElement.props.onPress?.(...event);
    } catch (error) {
      console.warn('the press of a popover anchor failed', error);
    }
    setVisible(true);
    onOpen?.();
    // Measured at each opening, because the element may have moved by scrolling since the last
    // one; the result comes through the callback.
    anchorRef.current?.measureInWindow((x, y, width, height) => setAnchor({ x, y, width, height }));
  };

  // 'bottom' puts the bubble under the element with its arrow pointing up; another side turns the
  // arrow down.
  const side = anchor ? resolvePlacement(placement, anchor, window.height) : 'bottom';
  const place = anchor && placeBubble({ anchor, bubble, placement: side, windowWidth: window.width, topInset, offset, arrowSize });
  const arrow = side === 'bottom' ? styles.arrowUp : styles.arrowDown;
  const arrowFill = side === 'bottom' && isClassic ? CLASSIC_COLOR : arrowColor;
  const text = <Text style={styles.text}>{content}</Text>;
  return (
    <>
      {cloneElement(anchorElement, { ref: anchorRef, onPress: open })}
      <ModalWindow visible={visible} onRequestClose={() => setVisible(false)}>
        <Animated.View style={[styles.layer, fade]}>
          <Backdrop color={backdropColor} onPress={() => setVisible(false)} />
          <View
            onLayout={({ nativeEvent }) => setBubble(nativeEvent.layout)}
            style={[
              styles.bubble,
              { borderRadius: isClassic ? 4 : 12, backgroundColor: isClassic ? CLASSIC_COLOR : AppTheme.newBgColor },
              place && { left: place.left, top: place.top },
            ]}
          >
            {isClassic ? (
              text
            ) : (
              <CardFrame radius={12} backgroundGradientColors={['#353A41', '#202227']} style={styles.card}>
                {text}
              </CardFrame>
            )}
            <View
              style={[
                styles.arrow,
                arrow,
                side === 'bottom' ? { top: -arrowSize } : { bottom: -arrowSize },
                { left: place?.arrowLeft ?? 0, borderLeftWidth: arrowSize, borderRightWidth: arrowSize },
                side === 'bottom'
                  ? { borderBottomWidth: arrowSize, borderBottomColor: arrowFill }
                  : { borderTopWidth: arrowSize, borderTopColor: arrowColor },
              ]}
            />
          </View>
        </Animated.View>
      </ModalWindow>
    </>
  );
}

/**
 * The arrow is a box without width or height, drawn by its borders. With transparent sides of 8
 * and one coloured border of 8 it is a triangle 16 wide and 8 high; `arrowUp` and `arrowDown` set
 * the opposite border to 0.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
  bubble: { position: 'absolute', left: 0, top: 0, maxWidth: 320 },
  card: { boxShadow: '0px 6px 12px rgba(0, 0, 0, 0.32)' },
  text: { padding: 16, color: '#fff', fontSize: 14, lineHeight: 20, fontWeight: 'normal' },
  arrow: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    pointerEvents: 'none',
  },
  arrowUp: { borderTopWidth: 0 },
  arrowDown: { borderBottomWidth: 0 },
});
