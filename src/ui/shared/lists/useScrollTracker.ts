import type { ScrollViewProps } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';

/** Follows a `PullScrollView` through its `onScroll`, with the offset as a value for animations. */
export function useScrollTracker() {
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.value = contentOffset.y;
  }) as ScrollViewProps['onScroll'];
  return { offset, onScroll };
}
