/*
 * Wraps page content in a scroll view and picks one of two ways to refresh. With
 * `showLastUpdateTime` a `CustomPullToRefresh` surrounds the scroll view; otherwise the scroll
 * view gets a `RefreshControl`, or none. Both ways share the props in `common` and the room below
 * the content.
 */
import { memo, type ReactNode } from 'react';
import { type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type Animated from 'react-native-reanimated';
import { FormScroll } from '../../platform/keyboard';
import { useLook } from '../look/look';
import { PullScrollView } from '../shared/lists/PullToRefresh';
import { RefreshControl } from '../shared/lists/RefreshControl';
import { CustomPullToRefresh } from './CustomPullToRefresh';

type Props = Omit<ScrollViewProps, 'style' | 'onScroll'> & {
  isLoading?: boolean;
  onRefresh?: () => void;
  /**
   * Has no effect together with `showLastUpdateTime`, which brings its own pull.
   */
  hasPullRefresh?: boolean;
  /** Shows the time of the last update while the page is pulled. */
  showLastUpdateTime?: boolean;
  /** Keeps the focused field above the keyboard. */
  useKeyboardScroll?: boolean;
  /**
   * Travels in `rest` to the scroll view.
   */
  bottomOffset?: number;
  /** Leaves room below the content. */
  hasPlaceholder?: boolean;
  enabledLoadingRefresh?: unknown;
  /** A function, or that of `useScrollTracker`. */
  onScroll?: ScrollViewProps['onScroll'];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: React.Ref<Animated.ScrollView>;
};

const NEW_TINT = 'rgba(255, 255, 255, 0.8)';
const nothing = () => {};

/** The scrolling page: pull to refresh, sticky headers, and forms when asked for. */
export const RefreshView = memo(function RefreshView({
  isLoading = false,
  onRefresh = nothing,
  hasPullRefresh = true,
  showLastUpdateTime = false,
  useKeyboardScroll = false,
  hasPlaceholder = true,
  enabledLoadingRefresh: _unused,
  stickyHeaderIndices = [],
  style,
  children,
  ref,
  ...rest
}: Props) {
  // Undefined spreads to nothing, so outside the new look `RefreshControl` keeps its own colours.
  const tint = useLook() === 'new' ? { tintColor: NEW_TINT, colors: [NEW_TINT], progressBackgroundColor: '#232429' } : undefined;
  // The order matters: a caller may replace anything above `...rest`, while the content style
  // comes after it and is merged, so that `minHeight` is not lost when the caller adds a style.
  const common = {
    keyboardShouldPersistTaps: 'handled' as const,
    nestedScrollEnabled: true,
    showsVerticalScrollIndicator: false,
    overScrollMode: 'never' as const,
    stickyHeaderIndices,
    ...rest,
    contentContainerStyle: [styles.content, rest.contentContainerStyle],
  };
  const placeholder = hasPlaceholder && <View style={styles.placeholder} />;
  // This way is taken first and does not look at `useKeyboardScroll`.
  if (showLastUpdateTime) {
    return (
      <View style={[styles.page, style]}>
        <CustomPullToRefresh refreshing={isLoading} onRefresh={onRefresh}>
          <PullScrollView ref={ref} {...common}>
            {children}
            {placeholder}
          </PullScrollView>
        </CustomPullToRefresh>
      </View>
    );
  }
  const Scroll = (useKeyboardScroll ? FormScroll : PullScrollView) as typeof PullScrollView;
  const refreshControl = hasPullRefresh ? <RefreshControl refreshing={isLoading} onRefresh={onRefresh} {...tint} /> : undefined;
  return (
    <View style={[styles.page, style]}>
      <Scroll ref={ref} refreshControl={refreshControl} {...common}>
        {children}
        {placeholder}
      </Scroll>
    </View>
  );
});

/**
 * The minimum height lets short content still fill the page.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { minHeight: '100%' },
  placeholder: { height: 20 },
});
