import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useI18nFormat } from '../../../i18n';
import { CustomIcon } from '../../../ui/shared/icons/icons';

const GROW_MS = 300;

type Props = {
  /** Where its part stands, from the middle of the diagram. */
  x: number;
  y: number;
  onClosed: () => void;
  children: ReactNode;
};

/** Grows out of a part until it covers the diagram, and shrinks back at a tap or when the page is left. */
export function NodeBubble({ x, y, onClosed, children }: Props) {
  const { t } = useI18nFormat();
  const [isClosing, setClosing] = useState(false);
  const isOpen = useIsFocused() && !isClosing;
  const { closed } = useHandlers({ closed: onClosed });
  const size = useSharedValue(0);
  useEffect(() => {
    size.value = withTiming(isOpen ? 1 : 0, { duration: GROW_MS });
    if (isOpen) return;
    const timer = setTimeout(closed, GROW_MS);
    return () => clearTimeout(timer);
  }, [isOpen, size, closed]);
  const growing = useAnimatedStyle(() => ({
    transform: [{ translateX: x * (1 - size.value) }, { translateY: y * (1 - size.value) }, { scale: size.value }],
  }));
  return (
    <Animated.View style={[styles.bubble, growing]}>
      <Pressable accessibilityRole="button" accessibilityHint={t('message.close')} onPress={() => setClosing(true)} style={styles.body}>
        {children}
        <CustomIcon name="icon_app_close_16" size={18} color="#969696" style={styles.close} />
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, zIndex: 2, borderRadius: 8, backgroundColor: '#ffffff' },
  body: { flex: 1 },
  close: { position: 'absolute', top: 16, right: 16 },
});
