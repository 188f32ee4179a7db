import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { onKeys } from '../press/keys';
import { clampRow, restingRow } from './wheelRows';

/** A browser reports neither drags nor the end of a scroll, so a wheel rests when no scroll event has come for this long. */
const REST_MS = 100;

/** What stops each wheel that still turns on the row it shows. */
const turning = new Set<{ current: () => void }>();

/** Wraps the confirm of a picker: wheels that still turn stop first, so the caller gets the rows that are seen. */
export function useWheelConfirm(confirm?: () => void) {
  const latest = useRef(confirm);
  latest.current = confirm;
  return () => {
    const wheels = [...turning];
    const next = () => {
      const wheel = wheels.shift();
      if (!wheel) return latest.current?.();
      wheel.current();
      // The picker must have taken in this row before the next wheel, or the confirm, builds on it.
      setTimeout(next, 0);
    };
    next();
  };
}

export type WheelProps = {
  items: readonly string[];
  /** The selected row; the wheel follows it when it changes. */
  index: number;
  /** Called with the row that has come to rest, when it is another one. */
  onChange: (index: number) => void;
  itemHeight: number;
  /** Height of the wheel; the selected row stands in its middle. */
  height: number;
  /** For screen readers. */
  label?: string;
  /** The look of a row by its distance from the selected one. */
  itemStyle?: (distance: number) => StyleProp<TextStyle>;
  /** Replaces the text of a row. */
  renderItem?: (index: number, isSelected: boolean) => ReactNode;
  rowStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** One scrolling wheel column, the base of every wheel picker. */
export function Wheel({ items, index, onChange, itemHeight, height, label, itemStyle, renderItem, rowStyle, style }: WheelProps) {
  const scroll = useRef<ScrollView>(null);
  const offset = useRef(0);
  const isDragging = useRef(false);
  /** The row that an animation is on its way to. */
  const aim = useRef<number | undefined>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const stop = useRef<() => void>(() => {});
  const count = items.length;
  const [selected, setSelected] = useState(clampRow(index, count));

  const scrollTo = useCallback(
    (row: number, animated: boolean) => {
      // Known before the scroll is reported: a wheel that was just coming to rest must not turn back.
      aim.current = animated ? row : undefined;
      offset.current = row * itemHeight;
      scroll.current?.scrollTo({ y: offset.current, animated });
    },
    [itemHeight],
  );
  // The place to keep is the caller's; a shorter list or a new row height moves the wheel without a change of the index.
  useEffect(() => {
    const row = clampRow(index, count);
    setSelected(row);
    scrollTo(row, false);
  }, [index, count, scrollTo]);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      turning.delete(stop);
    },
    [],
  );

  const select = (row: number) => {
    if (row === selected || row < 0 || row >= count) return;
    setSelected(row);
    onChange(row);
  };
  const turnTo = (row: number) => {
    const target = clampRow(row, count);
    scrollTo(target, true);
    select(target);
  };
  const rest = () => {
    if (isDragging.current) return;
    turning.delete(stop);
    aim.current = undefined;
    const row = restingRow(offset.current, itemHeight, count);
    if (Math.abs(offset.current - row * itemHeight) > 1) scrollTo(row, true);
    select(row);
  };
  const waitForRest = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latestRest.current(), REST_MS);
  };
  const latestRest = useRef(rest);
  latestRest.current = rest;
  stop.current = () => {
    clearTimeout(timer.current);
    turning.delete(stop);
    const row = aim.current ?? restingRow(offset.current, itemHeight, count);
    scrollTo(row, false);
    select(row);
  };

  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = event.nativeEvent.contentOffset.y;
    turning.add(stop);
    waitForRest();
  };
  const setDragging = (dragging: boolean) => () => {
    isDragging.current = dragging;
    if (dragging) aim.current = undefined;
    waitForRest();
  };

  const space = { height: (height - itemHeight) / 2 };
  return (
    <View
      style={[styles.column, { height }, style]}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={Math.max(0, count - 1)}
      aria-valuenow={selected}
      aria-valuetext={items[selected]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => turnTo(selected + (nativeEvent.actionName === 'increment' ? 1 : -1))}
      {...onKeys({ ArrowDown: () => turnTo(selected + 1), ArrowUp: () => turnTo(selected - 1) })}
    >
      <ScrollView
        ref={scroll}
        contentOffset={{ x: 0, y: selected * itemHeight }}
        // Before its first layout a wheel cannot scroll. This may be told after newer drawings: the offset is up to date, `selected` not.
        onLayout={() => scroll.current?.scrollTo({ y: offset.current, animated: false })}
        onScroll={onScroll}
        onScrollBeginDrag={setDragging(true)}
        onScrollEndDrag={setDragging(false)}
        scrollEventThrottle={16}
        snapToInterval={itemHeight}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        nestedScrollEnabled
        bounces={false}
      >
        <View style={space} />
        {items.map((item, row) => (
          <Pressable
            key={item}
            accessible={false}
            tabIndex={-1}
            onPress={() => turnTo(row)}
            style={[styles.row, { height: itemHeight }, rowStyle]}
          >
            {renderItem ? renderItem(row, row === selected) : <Text style={itemStyle?.(Math.abs(row - selected))}>{item}</Text>}
          </Pressable>
        ))}
        <View style={space} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, overflow: 'hidden' },
  row: { alignItems: 'center', justifyContent: 'center' },
});
