import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ToastHostHandle, ToastRecord } from '../../../base/toast';
import { useToasts } from './useToasts';

type ToastRenderer = (toast: ToastRecord) => ReactNode;

type Props = {
  ref?: Ref<ToastHostHandle>;
  placement?: ToastRecord['placement'];
  duration?: number;
  offsetBottom?: number;
  normalColor?: string;
  /** Renderers by a toast's type. */
  renderType?: Record<string, ToastRenderer>;
  /** Draws every toast that brings no renderer of its own. */
  renderToast?: ToastRenderer;
};

const PLACEMENTS = ['top', 'center', 'bottom'] as const;
const SWIPED = 60;
let count = 0;

/** Shows toasts over whatever stands beside it. Touches outside a toast reach what lies beneath. */
export function ToastHost({
  ref,
  placement = 'center',
  duration = 2000,
  offsetBottom = 50,
  normalColor = 'rgba(15, 15, 16, 0.95)',
  renderType,
  renderToast,
}: Props) {
  const { toasts, add, hide, hideAll } = useToasts();
  const insets = useSafeAreaInsets();

  useImperativeHandle(
    ref,
    () => ({
      show: (message, options) => {
        count += 1;
        const id = options?.id ?? `toast-${count}`;
        add({ placement, duration, ...options, id, message });
        return id;
      },
      hide,
      hideAll,
    }),
    [placement, duration, add, hide, hideAll],
  );

  const draw = (toast: ToastRecord) => {
    const own = toast.renderToast ?? renderToast ?? renderType?.[toast.type ?? ''];
    return own ? own(toast) : <PlainToast toast={toast} color={toast.normalColor ?? normalColor} />;
  };

  if (!toasts.length) return null;
  return (
    <View style={styles.layer}>
      {PLACEMENTS.map((place) => (
        <View key={place} style={[styles.layer, styles[place], { paddingTop: insets.top + 10, paddingBottom: offsetBottom }]}>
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
    const timer = setTimeout(() => onHide(toast.id), toast.duration);
    return () => clearTimeout(timer);
  }, [toast, onHide]);

  const swipe = useRef(
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => swipeEnabled && Math.abs(dx) > 10 && Math.abs(dx) > Math.abs(dy),
      onPanResponderRelease: (_event, { dx }) => Math.abs(dx) > SWIPED && onHide(id),
    }),
  );
  return (
    <Animated.View
      entering={FadeIn.duration(150)}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[styles.item, { marginTop: toast.marginTop }]}
    >
      <View {...swipe.current.panHandlers}>{children}</View>
    </Animated.View>
  );
}

function PlainToast({ toast, color }: { toast: ToastRecord; color: string }) {
  return (
    <Pressable disabled={!toast.onPress} onPress={() => toast.onPress?.(toast.id)} style={[styles.plain, { backgroundColor: color }]}>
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
  plain: { borderRadius: 5, paddingHorizontal: 16, paddingVertical: 12 },
  text: { color: '#fff', fontSize: 14 },
});
