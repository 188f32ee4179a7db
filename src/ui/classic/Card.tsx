/*
 * Draws a white rounded box with an optional shadow, gradient frame and press handling. The outer
 * view carries the shadow and `containerStyle`, while an inner area carries the padding and
 * `contentStyle`. That inner area is a `Pressable` when `onPress` is given and a plain view
 * otherwise, so a card without a handler is not announced as a button.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Config } from '../../base/config';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';

type Props = {
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  noShadow?: boolean;
  shadowProps?: { distance?: number; startColor?: string; style?: StyleProp<ViewStyle> };
  /** Called on every press, without dimming. */
  onPress?: () => void;
  /**
   * This, `role` and `isChecked` take effect only together with `onPress`.
   */
  disabled?: boolean;
  /** Of a card that is one of several choices. */
  role?: 'radio';
  isChecked?: boolean;
  /** Frames the content in the brand's gradient. */
  isGradient?: boolean;
};

/** The white card that holds nearly every block of a light screen. */
export function Card({
  children,
  containerStyle,
  contentStyle,
  noShadow = false,
  shadowProps,
  onPress,
  disabled,
  role,
  isChecked,
  isGradient = false,
}: Props) {
  // `noShadow` merely changes the default, so a `distance` in `shadowProps` wins over it.
  const { distance = noShadow ? 0 : 6, startColor = 'rgba(0, 0, 0, 0.02)', style: shadowStyle } = shadowProps ?? {};
  // The default distance of 6 gives a blur of 6px and a spread of 3px. At 0 the result is false,
  // which React Native skips in a style list.
  const shadow = distance > 0 && { boxShadow: `0px 0px ${distance}px ${distance / 2}px ${startColor}` };
  const content = isGradient ? <GradientFrame>{children}</GradientFrame> : children;
  // A card without children gets no padding, so it takes up no height of its own unless a style
  // adds some.
  const area = [!!children && styles.content, contentStyle];
  return (
    <View style={[styles.box, shadow, shadowStyle, containerStyle]}>
      {onPress ? (
        <Pressable
          accessibilityRole={role ?? 'button'}
          aria-checked={isChecked}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={onPress}
          style={area}
        >
          {content}
        </Pressable>
      ) : (
        <View style={area}>{content}</View>
      )}
    </View>
  );
}

function GradientFrame({ children }: { children?: ReactNode }) {
  // `as const` keeps each pair a tuple, as `LinearGradient` wants at least two colours by type.
  const colors = Config.HEADER_KEY === 'CRV' ? (['#674DA1', '#D2625F'] as const) : (['#AB70F5', '#35A4FF'] as const);
  return (
    <LinearGradient colors={colors} style={frame.line}>
      <View style={frame.body}>{children}</View>
    </LinearGradient>
  );
}

/**
 * The frame is the gradient showing through: one point of padding around the white body leaves a
 * line of that width.
 */
const frame = StyleSheet.create({
  line: { borderRadius: 8, padding: 1 },
  body: { borderRadius: 8, backgroundColor: '#ffffff' },
});

const styles = myStyleSheet.create({
  box: { backgroundColor: AppTheme.whiteColor, borderRadius: 8 },
  content: { padding: AppTheme.contentPadding, borderRadius: 8 },
});
