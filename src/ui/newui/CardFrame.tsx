/*
 * Builds a card from stacked layers: a gradient whose 1 point padding shows as the frame, a
 * clipped body with a flat tint, a second gradient over that tint, then the header and the
 * children. The caller can replace the colours of each layer separately.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ColorList, type Colors, type Direction, DOWN, gradientColors, gradientStops } from './gradient';

const FRAME: Colors = ['rgba(255, 255, 255, 0.24)', 'rgba(255, 255, 255, 0.04)'];
/**
 * Three stops laid over `backgroundColor`, darkest at the start.
 */
const BODY: Colors = ['rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0.4)', 'rgba(0, 0, 0, 0.1)'];

export type CardFrameProps = {
  children?: ReactNode;
  radius?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  borderGradientColors?: ColorList | null;
  backgroundColor?: string;
  backgroundGradientColors?: ColorList | null;
  /**
   * `start` and `end` fall back to `DOWN` separately, so giving one is enough.
   */
  backgroundGradientStartAndEnd?: Partial<Direction>;
  locations?: readonly number[];
  /**
   * Stands inside the clipped body but outside `contentStyle`, so content padding does not move
   * it.
   */
  header?: ReactNode;
};

/** The body of a dark card inside its faint gradient frame. Popovers stand in one too. */
export function CardFrame({
  children,
  radius = 24,
  style,
  contentStyle,
  borderGradientColors,
  backgroundColor = 'rgba(255, 255, 255, 0.07)',
  backgroundGradientColors,
  backgroundGradientStartAndEnd,
  locations,
  header,
}: CardFrameProps) {
  // Resolved once because the stops must be worked out for the same colour list that is drawn.
  const body = gradientColors(backgroundGradientColors, BODY);
  return (
    <LinearGradient colors={gradientColors(borderGradientColors, FRAME)} {...DOWN} style={[styles.frame, { borderRadius: radius }, style]}>
      <View style={[styles.body, { borderRadius: radius - 1 }, !!backgroundColor && { backgroundColor }]}>
        <LinearGradient
          colors={body}
          locations={gradientStops(locations, body)}
          start={backgroundGradientStartAndEnd?.start ?? DOWN.start}
          end={backgroundGradientStartAndEnd?.end ?? DOWN.end}
          style={[styles.fill, { borderRadius: radius - 1 }]}
        />
        {header}
        <View style={contentStyle}>{children}</View>
      </View>
    </LinearGradient>
  );
}

/**
 * The fill is taken out of the layout and ignores touches, so it neither sizes the card nor blocks
 * its content.
 */
const styles = StyleSheet.create({
  frame: { padding: 1, flexShrink: 1 },
  body: { overflow: 'hidden', flexGrow: 1, flexShrink: 1 },
  fill: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
