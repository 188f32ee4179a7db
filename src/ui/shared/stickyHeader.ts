import { Extrapolation, interpolate } from 'react-native-reanimated';

/** How far the overview's date bar has turned from a floating card into a pinned bar; `at` is where it reaches the top edge. */
export function stickyHeaderLook(scrolled: number, at: number) {
  'worklet';
  const follow = (first: number, from: number, to: number) => interpolate(scrolled, [first, at + 20], [from, to], Extrapolation.CLAMP);
  return { fade: follow(at - 1, 0, 1), margin: follow(at, 18, 0), corner: follow(at, 24, 0) };
}
