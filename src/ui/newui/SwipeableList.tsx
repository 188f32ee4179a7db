/*
 * Renders cards that follow a horizontal drag and uncover action buttons at their right edge. The
 * list owns one shared `activeId`; a card claims it when its drag starts, and the other cards
 * watch it and spring shut. Setting it to null, by a tap, the handle or a chosen action, closes
 * whichever card is open. The reaction only closes, so the code that opens a card has to start
 * that spring itself.
 */
import { type ReactNode, type Ref, useCallback, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import { type AccessibilityActionEvent, Platform, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { AppTheme } from '../../theme';
import { CardActions } from '../shared/lists/cardActions';
import { BUTTON_WIDTH, draggedOffset, openOffset, opensOnRelease } from '../shared/lists/swipe';
import { CircleButton } from './CircleButton';

type Id = string | number;

export type SwipeAction<Item> = {
  icon?: ReactNode;
  /** The label, written when there is no icon; with one it is read to screen readers. */
  text?: string;
  isDanger?: boolean;
  hidden?: boolean;
  id?: Id;
  onPress: (item: Item) => void;
};

export type SwipeableListHandle = { closeAllCards: () => void };

/**
 * Keys have to differ between items, because they also decide which card is open: two cards with
 * one key would not close each other. The default reads `id` from the item.
 */
type Props<Item> = {
  ref?: Ref<SwipeableListHandle>;
  data?: readonly Item[] | null;
  renderItem: (item: Item) => ReactNode;
  actionButtons: (item: Item) => SwipeAction<Item>[];
  keyExtractor?: (item: Item) => Id;
};

/**
 * Closing uses the stiffer spring, so a card shuts faster than it opens.
 */
const OPENING = { mass: 1, damping: 20, stiffness: 100 };
const CLOSING = { mass: 1, damping: 20, stiffness: 150 };

/** A spring started over a running one stops short of its end. */
function spring(value: SharedValue<number>, to: number) {
  'worklet';
  cancelAnimation(value);
  value.set(withSpring(to, to === 0 ? CLOSING : OPENING));
}

/** Cards that show round buttons behind them when they are swiped left; at most one is open. */
export function SwipeableList<Item>({
  ref,
  data,
  renderItem,
  actionButtons,
  keyExtractor = (item) => (item as { id: Id }).id,
}: Props<Item>) {
  const activeId = useSharedValue<Id | null>(null);
  // Null equals no card's id, so the reaction of an open card sees a foreign value and springs it
  // back to 0.
  const closeAllCards = useCallback(() => activeId.set(null), [activeId]);
  useImperativeHandle(ref, () => ({ closeAllCards }), [closeAllCards]);
  const tap = useMemo(() => Gesture.Tap().onEnd(() => activeId.set(null)), [activeId]);
  return (
    <GestureDetector gesture={tap}>
      <View style={styles.list}>
        {data?.map((item) => {
          const id = keyExtractor(item);
          return (
            <SwipeableCard key={id} id={id} item={item} buttons={actionButtons(item)} activeId={activeId}>
              {renderItem(item)}
            </SwipeableCard>
          );
        })}
      </View>
    </GestureDetector>
  );
}

type CardProps<Item> = { id: Id; item: Item; buttons: SwipeAction<Item>[]; activeId: SharedValue<Id | null>; children: ReactNode };

/** A browser ends a drag with the mouse in a click, which would open the card that was only swiped. */
function useNoClickAfter(wasDragged: SharedValue<boolean>) {
  const view = useRef<View>(null);
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = view.current as unknown as EventTarget | null;
    // Listening in the capture phase stops the click before it reaches the card's content. The
    // flag is cleared after each click, so one drag swallows one click at most.
    const swallow = (event: Event) => {
      if (wasDragged.get()) event.stopPropagation();
      wasDragged.set(false);
    };
    element?.addEventListener('click', swallow, true);
    return () => element?.removeEventListener('click', swallow, true);
  }, [wasDragged]);
  return view;
}

/** One such card, for a list that renders its rows itself. */
export function SwipeableCard<Item>({ id, item, buttons, activeId, children }: CardProps<Item>) {
  // Hidden buttons are dropped before counting, so the card opens just as far as the remaining
  // ones need.
  const shown = buttons.filter((button) => !button.hidden);
  const open = openOffset(shown.length);
  const translateX = useSharedValue(0);
  const start = useSharedValue(0);
  const wasDragged = useSharedValue(false);
  const content = useNoClickAfter(wasDragged);

  useAnimatedReaction(
    () => activeId.get(),
    (active) => {
      // Cards already at 0 are skipped, so no needless springs start when another card becomes
      // active.
      if (active !== id && translateX.get() !== 0) spring(translateX, 0);
    },
  );

  // The pan starts after 5 points sideways and fails after 5 points up or down, which leaves
  // vertical scrolling to the list around it. The flag is reset on every touch, so a drag that
  // ended without a click does not cost the next press its click.
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetX([-5, 5])
        .failOffsetY([-5, 5])
        .hitSlop({ top: 10 })
        .shouldCancelWhenOutside(true)
        .onBegin(() => wasDragged.set(false))
        .onStart(() => {
          wasDragged.set(true);
          // Drags are measured from where the card stands: one open at -120 and pulled 30 to the
          // right is asked to go to -90.
          start.set(translateX.get());
          activeId.set(id);
        })
        .onUpdate(({ translationX }) => translateX.set(draggedOffset(translationX + start.get(), open)))
        .onEnd(({ velocityX }) => {
          // The id is set again on opening because it may have been cleared or taken during the
          // drag.
          if (opensOnRelease(translateX.get(), velocityX, open)) {
            spring(translateX, open);
            activeId.set(id);
          } else if (activeId.get() === id) activeId.set(null);
          else spring(translateX, 0);
        }),
    [activeId, id, open, start, translateX, wasDragged],
  );

  const face = useAnimatedStyle(() => ({ transform: [{ translateX: translateX.get() }] }));
  // `open` is negative. With -120, a closed card puts the buttons 120 to the right, out of sight;
  // at -60 they stand at 60, and at -120 or beyond they rest at 0.
  const behind = useAnimatedStyle(() => ({ transform: [{ translateX: Math.min(-open, Math.max(0, translateX.get() - open)) }] }));

  // The keyboard reaches the buttons without a swipe.
  const show = () => {
    // A card that is already active is left alone, so moving the focus between its buttons does
    // not restart the spring.
    if (activeId.get() === id) return;
    activeId.set(id);
    spring(translateX, open);
  };
  // Shared by presses and accessibility actions; the card starts closing before the handler runs.
  const act = (button: SwipeAction<Item>) => {
    activeId.set(null);
    button.onPress(item);
  };
  // The name must lead back to one button, as the first match wins. Ids must therefore not repeat,
  // nor equal as text the place of a button without an id.
  const name = (button: SwipeAction<Item>, place: number) => `${button.id ?? place}`;
  const actions = {
    accessibilityActions: shown.map((button, place) => ({ name: name(button, place), label: button.text })),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
      const button = shown.find((one, place) => name(one, place) === nativeEvent.actionName);
      if (button) act(button);
    },
  };
  return (
    <View style={styles.card}>
      <GestureDetector gesture={pan}>
        <Animated.View style={face}>
          <View ref={content}>
            <CardActions value={actions}>{children}</CardActions>
          </View>
        </Animated.View>
      </GestureDetector>
      <Animated.View style={[styles.buttons, behind]}>
        {shown.map((button, place) => (
          <View key={button.id ?? place} style={styles.button}>
            <CircleButton isDanger={button.isDanger} style={styles.circle}>
              <TouchableOpacity
                accessibilityRole="button"
                accessibilityLabel={button.text}
                hitSlop={6}
                onFocus={show}
                onPress={() => act(button)}
                style={styles.icon}
              >
                {button.icon ?? <Text style={styles.text}>{button.text}</Text>}
              </TouchableOpacity>
            </CircleButton>
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { minHeight: 100 },
  // A browser scrolls a hidden overflow to the button that gets the focus, and the card would stay out of its place.
  card: { marginBottom: 16, overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden' },
  buttons: { position: 'absolute', top: 0, bottom: 0, right: 0, flexDirection: 'row', alignItems: 'center' },
  button: { width: BUTTON_WIDTH, alignItems: 'center' },
  // The disc of the picture stands a little above and left of its middle.
  circle: { marginLeft: 7, marginTop: 7 },
  icon: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  text: { color: AppTheme.newLabelColor, fontSize: 12 },
});
