/*
 * Gives browsers the same pull, built on DOM events. Wheel turns and finger moves feed one
 * distance, kept inside the effect; a copy in state draws the shift and the header. Letting go, or
 * a pause of the wheel, compares that distance with the threshold, calls for a refresh if it is
 * reached, and resets it. While `refreshing` is set, the content stays open whatever the distance.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { PULL_HEIGHT, type PullToRefreshProps, pullState } from './pull';

export const PullScrollView = Animated.ScrollView;

/** The mouse wheel sends no end: it counts as let go after this long. */
const RELEASE_MS = 200;

/**
 * Looks at each element from the one under the pointer up to the box: one that is scrolled down
 * still has its own way to go, so no pull may begin.
 */
function isAtTop(target: EventTarget | null, box: HTMLElement) {
  for (let node = target as HTMLElement | null; node && node !== box; node = node.parentElement) {
    if (node.scrollTop > 0) return false;
  }
  return true;
}

/** The pull of the phone, in a browser: a finger, or the mouse wheel turned further up at the top. */
export function PullToRefresh({ refreshing, onRefresh, header, style, children }: PullToRefreshProps) {
  const box = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const latest = useRef(onRefresh);
  latest.current = onRefresh;

  useEffect(() => {
    const element = box.current as unknown as HTMLElement;
    // The listeners are attached once and would see an old `pulled`, so they count in this
    // variable.
    let distance = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let finger = 0;
    const move = (by: number, target: EventTarget | null) => {
      // The conditions guard only the start; once a pull is under way, moving back up shrinks it.
      if (distance === 0 && (by <= 0 || !isAtTop(target, element))) return;
      // Half of each movement counts, up to 114: a wheel turn of 160 gives 80, which is past the
      // 76 needed.
      distance = Math.max(0, Math.min(distance + by / 2, PULL_HEIGHT * 1.5));
      setPulled(distance);
    };
    const release = () => {
      if (distance >= PULL_HEIGHT) latest.current();
      distance = 0;
      setPulled(0);
    };
    const turn = (event: WheelEvent) => {
      // Turning the wheel up gives a negative `deltaY`, while a pull down counts as positive.
      move(-event.deltaY, event.target);
      clearTimeout(timer);
      // Each turn restarts the wait, so a run of turns adds up to one pull.
      timer = setTimeout(release, RELEASE_MS);
    };
    const touch = (event: TouchEvent) => {
      const y = event.touches[0].clientY;
      if (event.type === 'touchmove') move(y - finger, event.target);
      // Each move is measured from the last one; the first touch only notes its place.
      finger = y;
    };
    element.addEventListener('wheel', turn, { passive: true });
    element.addEventListener('touchstart', touch, { passive: true });
    element.addEventListener('touchmove', touch, { passive: true });
    element.addEventListener('touchend', release);
    return () => {
      // Otherwise a pending release could still ask for a refresh after the component is gone.
      clearTimeout(timer);
      element.removeEventListener('wheel', turn);
      element.removeEventListener('touchstart', touch);
      element.removeEventListener('touchmove', touch);
      element.removeEventListener('touchend', release);
    };
  }, []);

  const shift = refreshing ? PULL_HEIGHT : pulled;
  return (
    <View ref={box} testID="pull-to-refresh" style={[style, styles.box]}>
      {shift > 0 && <View style={styles.header}>{header(pullState(refreshing, pulled >= PULL_HEIGHT))}</View>}
      <View style={[styles.content, shift > 0 && { transform: [{ translateY: shift }] }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A scroll view hands its own scrolling down with its style.
  box: { flex: 1, overflowX: 'hidden', overflowY: 'hidden' } as ViewStyle,
  header: { position: 'absolute', top: 0, left: 0, right: 0, height: PULL_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  content: { flex: 1 },
});
