/*
 * Receives the app's toasts and draws them. A call to `show` comes in through `registerToastHost`,
 * gets defaults and an id, and goes into the list of `useToasts`, from which the layers of the
 * three placements are drawn. An item leaves through `hide`, when its time is up or after a swipe.
 * Several hosts can be mounted at once, as `ModalWindow` brings its own, and they share one
 * counter for ids.
 */
import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { PanResponder, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { registerToastHost, type ToastRecord } from '../../../base/toast';
import { afterTimeInFront } from '../../../core/phone/inFront';
import { useUITheme } from '../../../core/session/pageStyle';
import { useToasts } from './useToasts';
import { Warn } from './Warn';

const PLACEMENTS = ['top', 'center', 'bottom'] as const;
const SWIPED = 60;
/**
 * Shared by the hosts, so ids made by two of them do not clash when toasts are handed over. It
 * also rises for a toast that brings its own id.
 */
let count = 0;

/** Shows the app's toasts over whatever stands beside it, for as long as no newer host does. Touches outside a toast reach what lies beneath. */
export function ToastHost({ style }: { style?: StyleProp<ViewStyle> }) {
  const { toasts, add, hide, hideAll, handOver } = useToasts();
  const insets = useSafeAreaInsets();

  // A layout effect is undone first: the host is off the list by the time it hands its toasts over.
  useLayoutEffect(
    () =>
      registerToastHost({
        show: (message, options) => {
          count += 1;
          const id = options?.id ?? `toast-${count}`;
          // The order matters: options override the defaults, and the final id and message
          // override the options. A `duration` of 0 gets through and means no timer.
          add({ placement: 'center', duration: 2000, ...options, id, message });
          return id;
        },
        hide,
        hideAll,
        handOver,
      }),
    [add, hide, hideAll, handOver],
  );

  const draw = (toast: ToastRecord) => {
    if (toast.renderToast) return toast.renderToast(toast);
    return toast.type === 'warn_can_close' ? <Warn toast={toast} /> : <PlainToast toast={toast} />;
  };

  // The hooks above have already run, so an empty host stays registered.
  if (!toasts.length) return null;
  return (
    <View style={[styles.layer, style]}>
      {PLACEMENTS.map((place) => (
        <View key={place} style={[styles.layer, styles[place], { paddingTop: insets.top + 10, paddingBottom: 50 }]}>
          {toasts
            .filter((toast) => toast.placement === place)
            .map((toast) => (
              <ToastItem key={toast.id} toast={toast} onHide={hide}>
                {draw(toast)}
              </ToastItem>
            ))}
        </View>
      ))}
    </View>
  );
}

function ToastItem({ toast, onHide, children }: { toast: ToastRecord; onHide: (id: string) => void; children: ReactNode }) {
  const { id, swipeEnabled = true } = toast;
  useEffect(() => {
    if (!toast.duration) return;
    // What this returns is the effect's cleanup. A new record under the same id starts its time
    // afresh.
    return afterTimeInFront(() => onHide(toast.id), toast.duration);
  }, [toast, onHide]);

  // The ref keeps the responder of the first render; its `id` stays right because the items are
  // keyed by it.
  const swipe = useRef(
    PanResponder.create({
      // Claimed on a move and not at the start of a touch, so a tap still reaches the toast. With
      // dx 12 and dy 5 the swipe begins; with dy 20 it does not.
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => swipeEnabled && Math.abs(dx) > 10 && Math.abs(dx) > Math.abs(dy),
      onPanResponderRelease: (_event, { dx }) => Math.abs(dx) > SWIPED && onHide(id),
    }),
  );
  return (
    <Animated.View
      entering={toast.isStanding ? undefined : FadeIn.duration(150)}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[styles.item, { marginTop: toast.marginTop }]}
    >
      <View {...swipe.current.panHandlers}>{children}</View>
    </Animated.View>
  );
}

function PlainToast({ toast }: { toast: ToastRecord }) {
  const { isNewUI } = useUITheme();
  return (
    <Pressable
      disabled={!toast.onPress}
      onPress={() => toast.onPress?.(toast.id)}
      style={[isNewUI ? styles.dark : styles.plain, !!toast.normalColor && { backgroundColor: toast.normalColor }]}
    >
      <Text style={styles.text}>{toast.message}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, zIndex: 9999, pointerEvents: 'box-none', alignItems: 'center' },
  top: { justifyContent: 'flex-start' },
  center: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  item: { maxWidth: '80%', marginVertical: 4 },
  plain: { borderRadius: 5, paddingHorizontal: 16, paddingVertical: 12, backgroundColor: 'rgba(15, 15, 16, 0.95)' },
  dark: {
    borderRadius: 12,
    paddingHorizontal: 20,
    paddingVertical: 14,
    backgroundColor: 'rgba(50, 50, 54, 0.95)',
    boxShadow: '0px 0px 4px rgba(0, 0, 0, 0.2)',
  },
  text: { color: '#fff', fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
