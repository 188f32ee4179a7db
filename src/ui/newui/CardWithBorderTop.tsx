/*
 * Layers a padded grey body over a gradient that runs from the top edge to 40% of the height, and
 * makes the card pressable when `onPress` is given.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ColorList, gradientColors } from './gradient';

type Props = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  colors?: ColorList | null;
  gradientStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
};

/** A flat grey card with a faint light along its top edge. */
export function CardWithBorderTop({ children, style, colors, gradientStyle, contentStyle, onPress }: Props) {
  // Built once and then wrapped, so the pressable and the plain card share the same inside and
  // outer style.
  const card = (
    <LinearGradient
      colors={gradientColors(colors, ['rgba(255,255,255,0.1)', 'rgba(0,0,0,0)'])}
      start={{ x: 0.5, y: 0 }}
      end={{ x: 0.5, y: 0.4 }}
      style={[styles.light, gradientStyle]}
    >
      <View style={[styles.body, contentStyle]}>{children}</View>
    </LinearGradient>
  );
  return onPress ? (
    <Pressable onPress={onPress} style={[styles.outer, style]}>
      {card}
    </Pressable>
  ) : (
    <View style={[styles.outer, style]}>{card}</View>
  );
}

/**
 * The body repeats the gradient's radius of 12; change both together, or their corners no longer
 * match.
 */
const styles = StyleSheet.create({
  outer: { marginBottom: 12 },
  light: { borderRadius: 12 },
  body: { borderRadius: 12, borderTopWidth: 0.5, borderTopColor: 'rgba(255,255,255,0.1)', backgroundColor: '#33373d', padding: 16 },
});
