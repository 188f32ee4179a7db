/*
 * Draws a paged list on FlashList and adds pull to refresh, asking for the next page, and a single
 * jump to a preset row. `usePaging` turns drags, touches and wheel turns into calls on one gate;
 * FlashList's own end signal also goes to that gate, which is what calls the caller's
 * `onEndReached`. `useScrollToRow` waits for the height of the outer View before it scrolls. Both
 * reach the list through the same `list` ref, which is empty until FlashList is mounted.
 */
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { PullScrollView } from '../shared/lists/PullToRefresh';
import { createPagingGate } from '../shared/lists/paging';
import { RefreshControl } from '../shared/lists/RefreshControl';
import { CustomPullToRefresh } from './CustomPullToRefresh';
import { ListCell } from './ListCell';

type Props<T> = Omit<FlashListProps<T>, 'ListHeaderComponent' | 'refreshControl'> & {
  onRefresh?: () => void;
  /** Asks for the next page; comes at most once for each move of the user. */
  onEndReached?: () => void;
  /**
   * Chooses only what the footer shows; it does not hold back `onEndReached`.
   */
  isLastPage?: boolean;
  showLastUpdateTime?: boolean;
  /** The fixed height of every row; needed for `defaultIndex`. */
  itemHeight?: number;
  /** A row to bring into view once, when it lies below the first screen. */
  defaultIndex?: number;
  /** A new key builds a new list, back at its top. */
  listKey?: string;
  /** Drawn above the first row. */
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  status?: unknown;
  ListEmptyContent?: unknown;
  flatListRef?: unknown;
  ref?: React.Ref<FlashListRef<T>>;
};

/**
 * A share of the visible height, not pixels: a list 800 high counts as at its end 8 before it.
 * FlashList and `isAtEnd` use the same value, so that both mean the same end.
 */
const END_THRESHOLD = 0.01;
const SCROLL_DELAY_MS = 500;
const nothing = () => {};

/** A paged list of rows. Only what is visible is drawn. */
export function ListView<T>({
  onRefresh = nothing,
  onEndReached = nothing,
  refreshing,
  isLastPage = true,
  showLastUpdateTime = false,
  itemHeight,
  defaultIndex,
  listKey = 'scrollview',
  children,
  containerStyle,
  status: _status,
  ListEmptyContent: _content,
  flatListRef: _listRef,
  ref,
  ...rest
}: Props<T>) {
  const list = useRef<FlashListRef<T>>(null);
  // Paging and the jump need the ref themselves, so the caller's ref is filled from it.
  useImperativeHandle(ref, () => list.current as FlashListRef<T>, []);
  const rows = rest.data?.length ?? 0;
  const paging = usePaging(list, onEndReached);
  const onLayout = useScrollToRow(list, rows, itemHeight, defaultIndex);

  // Props above `{...rest}` are defaults that a caller may replace; those below it are fixed. The
  // two drag handlers stand below, so they must pass the event on to the caller's own handlers,
  // which would otherwise never run.
  const inner = (
    <FlashList
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      CellRendererComponent={ListCell}
      maintainVisibleContentPosition={{ disabled: true }}
      ListFooterComponent={rows > 0 ? <PagingFooter isLastPage={isLastPage} /> : null}
      {...rest}
      key={listKey}
      ref={list}
      onScrollBeginDrag={(event) => {
        paging.startDrag();
        rest.onScrollBeginDrag?.(event);
      }}
      onScrollEndDrag={(event) => {
        // Looks at where the drag ended, not at its direction: a pull at the top ends at 0 or less
        // and does not count as a move down.
        if (event.nativeEvent.contentOffset.y > 0) paging.movedDown();
        rest.onScrollEndDrag?.(event);
      }}
      onEndReached={paging.endReached}
      onEndReachedThreshold={END_THRESHOLD}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={children ? (children as ReactElement) : null}
      renderScrollComponent={PullScrollView as FlashListProps<T>['renderScrollComponent']}
      refreshControl={showLastUpdateTime ? undefined : <RefreshControl refreshing={!!refreshing} onRefresh={onRefresh} />}
    />
  );
  // The touch and wheel handlers sit on this outer box, so they also work for a list too short to
  // scroll. Its layout gives the height for the jump.
  return (
    <View style={[styles.list, containerStyle]} onLayout={onLayout} {...paging.moves}>
      {showLastUpdateTime ? (
        <CustomPullToRefresh refreshing={!!refreshing} onRefresh={onRefresh}>
          {inner}
        </CustomPullToRefresh>
      ) : (
        inner
      )}
    </View>
  );
}

/** The mouse wheel sends no end: turns with less time between them are one move. */
const WHEEL_PAUSE_MS = 200;
const MOVE_PX = 5;

type Touch = { nativeEvent: { touches: { pageY: number }[] } };
type Wheel = { nativeEvent: { deltaY: number } };

/**
 * Tells the gate what the user does to the list. Android reports a drag only for a list that can scroll, a browser none at
 * all, so touches and the mouse wheel count too.
 */
function usePaging<T>(list: React.RefObject<FlashListRef<T> | null>, onEndReached: () => void) {
  const latest = useRef(onEndReached);
  latest.current = onEndReached;
  // One gate serves the whole life of the list. Building it anew at a render would forget the move
  // in progress, together with the three variables below.
  return useMemo(() => {
    // With a window 800 high and rows plus the room above them 2000 high, this holds from an
    // offset of about 1192, since 1192 + 808 = 2000. Without a mounted list it is false.
    const isAtEnd = () => {
      if (!list.current) return false;
      const { height } = list.current.getWindowSize();
      const content = list.current.getChildContainerDimensions().height + list.current.getFirstItemOffset();
      return list.current.getAbsoluteLastScrollOffset() + height * (1 + END_THRESHOLD) >= content;
    };
    // The handler is looked up at the moment of the call, so the lasting gate still calls the one
    // from the latest render.
    const gate = createPagingGate(() => latest.current(), isAtEnd);
    let hasStarted = false;
    let finger = 0;
    let lastTurn = 0;
    // A touch and a drag can both report the same gesture. The flag lets only the first of them
    // open a move; the next touch clears it.
    const start = () => {
      if (!hasStarted) gate.start();
      hasStarted = true;
    };
    const moves = {
      onTouchStart: ({ nativeEvent }: Touch) => {
        hasStarted = false;
        finger = nativeEvent.touches[0]?.pageY ?? 0;
      },
      onTouchMove: ({ nativeEvent }: Touch) => {
        // A finger going up scrolls down. From 500 to 496 is 4 and is ignored, to 495 is 5 and
        // counts. An event without touches gives 0 and is ignored as well.
        if (finger - (nativeEvent.touches[0]?.pageY ?? finger) < MOVE_PX) return;
        start();
        gate.movedDown();
      },
      onWheel: ({ nativeEvent }: Wheel) => {
        // Measured from the previous turn, not from the start of the move: turns at 1000, 1150 and
        // 1300 are one move, and one at 1501 opens the next.
        if (Date.now() - lastTurn > WHEEL_PAUSE_MS) gate.start();
        lastTurn = Date.now();
        if (nativeEvent.deltaY > 0) gate.movedDown();
      },
    };
    return { endReached: gate.endReached, movedDown: gate.movedDown, startDrag: start, moves };
  }, [list]);
}

function useScrollToRow<T>(list: React.RefObject<FlashListRef<T> | null>, rows: number, itemHeight = 0, row = 0) {
  const [height, setHeight] = useState(0);
  const isDone = useRef(false);
  const latestRows = useRef(rows);
  latestRows.current = rows;
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => {
    // With a height of 600 and rows of 60, ten rows fit: row 10 stays where it is, row 11 is
    // scrolled to. The default row 0 never passes, and nothing happens until height, row height
    // and rows are all known.
    if (isDone.current || !height || !itemHeight || !rows || row <= height / itemHeight) return;
    isDone.current = true;
    // The effect returns no cleanup on purpose: a change of `rows` during the delay would cancel
    // the timer, and `isDone` would then prevent a second try. Only the unmount below clears it.
    timer.current = setTimeout(() => {
      // A search may have shortened the list meanwhile.
      if (row < latestRows.current) list.current?.scrollToIndex({ index: row, animated: true });
    }, SCROLL_DELAY_MS);
  }, [height, itemHeight, rows, row, list]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (event: { nativeEvent: { layout: { height: number } } }) => setHeight(event.nativeEvent.layout.height);
}

function PagingFooter({ isLastPage }: { isLastPage: boolean }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.footer}>
      {!isLastPage && <ActivityIndicator color={AppTheme.labelColor} />}
      <Text style={styles.footerText}>{t(isLastPage ? 'base.bottom' : 'base.loading')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 10 },
  footerText: { fontSize: AppTheme.sFontSize, color: AppTheme.labelColor },
});
