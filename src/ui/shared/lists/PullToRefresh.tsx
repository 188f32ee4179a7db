/*
 * Lets a finger pull content down over a header and asks for a refresh when it is let go far
 * enough. The container shares a native scroll gesture and a scroll offset through a context; the
 * scroll view inside attaches to both, so pulling can run beside scrolling and begin at the top.
 * The position lives in shared values, and React hears only of crossing the threshold and of the
 * refresh. The owner answers through `refreshing`, which holds the content open.
 */
import { createContext, useContext, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type ScrollViewProps, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type AnimatedRef,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PULL_HEIGHT, type PullToRefreshProps, pullState } from './pull';

type Link = { scrolling: ReturnType<typeof Gesture.Native>; offset: SharedValue<number> };
const PullLink = createContext<Link | null>(null);

/** A container whose content can be pulled down to refresh it. The content scrolls in a `PullScrollView`. */
export function PullToRefresh({ refreshing, onRefresh, header, style, children }: PullToRefreshProps) {
  const offset = useSharedValue(0);
  const pulled = useSharedValue(0);
  const start = useSharedValue(0);
  const isRefreshing = useSharedValue(refreshing);
  const [isFarEnough, setFarEnough] = useState(false);
  // Both gesture detectors must refer to the same gesture object, so it is kept between renders.
  const link = useMemo(() => ({ scrolling: Gesture.Native(), offset }), [offset]);
  const latest = useRef(onRefresh);
  // The gesture is built once and reads the callback from here, so it calls the newest one without
  // being rebuilt.
  latest.current = onRefresh;
  const pull = useMemo(() => {
    const refresh = () => latest.current();
    return Gesture.Pan()
      .activeOffsetY(8)
      .failOffsetX([-20, 20])
      .simultaneousWithExternalGesture(link.scrolling)
      .onStart(() => {
        start.value = 0;
      })
      .onUpdate(({ translationY }) => {
        if (isRefreshing.value) return;
        // The pull counts from the place of the finger at which the content has reached its top.
        if (offset.value > 0) start.value = translationY;
        // The content follows at half the finger's way: if the top was reached at 48, a finger at
        // 200 gives (200 - 48) / 2 = 76, just enough to refresh.
        pulled.value = Math.max(0, translationY - start.value) / 2;
      })
      .onEnd((_event, isReleased) => {
        if (isRefreshing.value) return;
        // A cancelled gesture ends here too, but with `isReleased` false, and then only springs
        // back.
        if (isReleased && pulled.value >= PULL_HEIGHT) scheduleOnRN(refresh);
        pulled.value = withTiming(0);
      });
  }, [link, offset, pulled, start, isRefreshing]);

  useEffect(() => {
    isRefreshing.value = refreshing;
    // Opens the header for a refresh that began without a pull as well, and closes it when the
    // refresh ends.
    pulled.value = withTiming(refreshing ? PULL_HEIGHT : 0);
  }, [refreshing, isRefreshing, pulled]);
  useAnimatedReaction(
    () => pulled.value >= PULL_HEIGHT,
    (now, before) => {
      // Crossing the threshold is reported, not every frame, which spares React a render per
      // movement.
      if (now !== before) scheduleOnRN(setFarEnough, now);
    },
  );
  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: pulled.value }] }));
  // The content may be transparent, so it does not cover the header at rest.
  const revealed = useAnimatedStyle(() => ({ opacity: Math.min(1, pulled.value / PULL_HEIGHT) }));

  return (
    <PullLink.Provider value={link}>
      <View style={[styles.box, style]}>
        <Animated.View style={[styles.header, revealed]}>{header(pullState(refreshing, isFarEnough))}</Animated.View>
        <GestureDetector gesture={pull}>
          <Animated.View style={[styles.content, moved]}>{children}</Animated.View>
        </GestureDetector>
      </View>
    </PullLink.Provider>
  );
}

type ScrollProps = ScrollViewProps & { ref?: React.Ref<Animated.ScrollView> };

/** A scroll view that can stand in a `PullToRefresh`. */
export function PullScrollView(props: ScrollProps) {
  const link = useContext(PullLink);
  return link ? <LinkedScrollView {...props} link={link} /> : <Animated.ScrollView {...props} />;
}

/**
 * A component of its own, because its hooks need a link and hooks cannot be called conditionally.
 */
function LinkedScrollView({ link, ref, ...props }: ScrollProps & { link: Link }) {
  const scroll: AnimatedRef<Animated.ScrollView> = useAnimatedRef();
  useScrollOffset(scroll, link.offset);
  // The scroll offset needs the animated ref, so the caller's ref is pointed at the same view.
  useImperativeHandle(ref, () => scroll.current as Animated.ScrollView, [scroll]);
  return (
    <GestureDetector gesture={link.scrolling}>
      <Animated.ScrollView {...props} ref={scroll} overScrollMode="never" bounces={false} />
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, overflow: 'hidden' },
  header: { position: 'absolute', top: 0, left: 0, right: 0, height: PULL_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  content: { flex: 1 },
});
