import { useCallback, useEffect, useMemo, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const SPRING_CONFIG = { stiffness: 300, damping: 30, mass: 0.8, overshootClamping: false };

type Options = {
  /** Of the window's height. */
  resting: number;
  expanded: number;
  /** The points that a finger moves before it drags. */
  slop: number;
  /** It rises from the bottom edge when the page opens. */
  slidesIn?: boolean;
};

/** A drawer at the bottom of a page. It follows a drag, and settles at the nearer of its two heights. */
export function useTwoHeights({ resting, expanded, slop, slidesIn = false }: Options) {
  const window = useWindowDimensions().height;
  const [low, high] = [window * resting, window * expanded];
  const height = useSharedValue(slidesIn ? 0 : low);
  /** The offset of its list. While that is scrolled, a drag on it leaves the expanded drawer where it is. */
  const scrolled = useSharedValue(0);
  /** In a browser a drag that began on a button ends in a click on it. */
  const wasDragged = useSharedValue(false);
  const [isExpanded, setExpanded] = useState(false);
  useEffect(() => {
    height.set(withSpring(low, SPRING_CONFIG));
    setExpanded(false);
  }, [height, low]);

  const settle = useCallback(
    (isUp: boolean) => {
      'worklet';
      height.set(withSpring(isUp ? high : low, SPRING_CONFIG));
      scheduleOnRN(setExpanded, isUp);
    },
    [height, low, high],
  );
  const gestures = useMemo(() => {
    const drag = (yieldsToList: boolean) =>
      Gesture.Pan()
        .activeOffsetY([-slop, slop])
        .onBegin(() => wasDragged.set(false))
        .onStart(() => wasDragged.set(true))
        .onChange(({ changeY }) => {
          if (yieldsToList && scrolled.get() > 0 && height.get() > high - 1) return;
          height.set(Math.min(high, Math.max(low, height.get() - changeY)));
        })
        .onEnd(() => settle(height.get() > (low + high) / 2));
    const scroll = Gesture.Native();
    return { head: drag(false), list: drag(true).simultaneousWithExternalGesture(scroll), scroll };
  }, [height, scrolled, wasDragged, low, high, slop, settle]);
  const sized = useAnimatedStyle(() => ({ height: height.get() }));
  const toggle = () => (wasDragged.get() ? wasDragged.set(false) : settle(!isExpanded));
  return { gestures, sized, scrolled, isExpanded, toggle };
}
