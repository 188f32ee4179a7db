/*
 * Lays a sheet over the bottom of its parent, with a head that stays put and a list that scrolls.
 * `useTwoHeights` supplies the gestures, the animated size and the expanded flag, while the list
 * reports its offset back through `scrolled`. The head, the list area and the scroll view each
 * have a detector of their own. A tap on the handle toggles the height without a drag.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';
import { useTwoHeights } from '../../../ui/shared/overlays/useTwoHeights';

/** Of the window's height. */
export const RESTING = 0.36;
/**
 * On a window 800 high the drawer goes from 288 up to 704.
 */
const EXPANDED = 0.88;
/** The drawer reaches this far below the screen, so that its spring opens no gap. */
const SUNK = 20;

/** A sheet with two heights. While it is low every drag moves it; once it is up its list scrolls, and pulls it down from the top. */
export function PackDrawer({ head, children }: { head: ReactNode; children: ReactNode }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // The bottom inset pushes the drawer further down and is added to the list's padding again. An
  // inset of 34 sinks it by 54 and pads the list by 214, so the last row can still be scrolled
  // into view.
  const { bottom } = useSafeAreaInsets();
  const { gestures, sized, scrolled, isExpanded, toggle } = useTwoHeights({ resting: RESTING, expanded: EXPANDED, slop: 10 });
  // Matters on the web: 'none' keeps the browser from taking over a drag on the low drawer, and
  // 'pan-y' lets the raised list scroll.
  const touchAction = isExpanded ? 'pan-y' : 'none';
  // `collapsable={false}` keeps Android from flattening away the views that the detectors attach
  // to.
  return (
    <Animated.View testID="drawer" style={[styles.drawer, { bottom: -SUNK - bottom }, sized]}>
      <GestureDetector gesture={gestures.head}>
        <View collapsable={false}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('device.realInfo')}
            aria-expanded={isExpanded}
            onPress={toggle}
            style={styles.handle}
          >
            <View style={styles.bar} />
          </Pressable>
          {head}
        </View>
      </GestureDetector>
      <GestureDetector gesture={gestures.list} touchAction={touchAction}>
        <View collapsable={false} style={styles.fill}>
          <GestureDetector gesture={gestures.scroll} touchAction={touchAction}>
            <ScrollView
              scrollEnabled={isExpanded}
              showsVerticalScrollIndicator={false}
              overScrollMode="never"
              scrollEventThrottle={16}
              onScroll={({ nativeEvent }) => scrolled.set(nativeEvent.contentOffset.y)}
              contentContainerStyle={[styles.list, { paddingBottom: bottom + 180 }]}
            >
              {children}
            </ScrollView>
          </GestureDetector>
        </View>
      </GestureDetector>
    </Animated.View>
  );
}

const useStyles = lookStyles((colors, look) => ({
  drawer: {
    position: 'absolute',
    left: 0,
    right: 0,
    borderTopLeftRadius: look === 'new' ? 24 : 16,
    borderTopRightRadius: look === 'new' ? 24 : 16,
    backgroundColor: look === 'new' ? '#202227' : colors.card,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.08)',
  },
  handle: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 48, height: 5, borderRadius: 3, backgroundColor: colors.placeholder },
  fill: { flex: 1 },
  list: { paddingHorizontal: 20 },
}));
