/*
 * Renders a button in one of three looks: filled, outlined or with a gradient. The looks share one
 * press handler and one set of basic props, built before the look is chosen. The gradient is drawn
 * by an early return; the other two differ just in their face style and caption colour and share
 * the rest of the code.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import {
  StatusBar,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from 'react-native';
import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { touchArea } from '../shared/press/touchArea';
import { usePress } from '../shared/press/usePress';
import { Spinner } from '../shared/progress/Spinner';

export type TButtonProps = Omit<TouchableOpacityProps, 'onPress' | 'style' | 'disabled'> & {
  title?: string;
  onPress?: () => void;
  /** Drops a second press within a second. */
  preQuickClick?: boolean;
  disabled?: boolean;
  /** Shows a spinner in place of the caption and takes no presses. */
  loading?: boolean;
  /**
   * Without these, the spinner is 20 in size and takes the caption's colour for the current look.
   */
  loadingStyle?: { size?: number; color?: string };
  icon?: ReactNode;
  width?: ViewStyle['width'];
  height?: number;
  /**
   * Fills the outline look as well while disabled, not just the filled one.
   */
  disabledColor?: string;
  /** The caption's colour while disabled. */
  disabledTitleStyle?: string;
  fontWeight?: TextStyle['fontWeight'];
  textStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Outline look. */
  isBorder?: boolean;
  /**
   * Applies while the button is enabled; a disabled one falls through to the filled or outlined
   * look and its disabled colours.
   */
  isGradient?: boolean;
  gradientColor?: readonly [string, string, ...string[]];
  /** Leaves room below as high as the status bar. */
  hasBarHeight?: boolean;
};

/**
 * `as const` keeps this a tuple; a plain `string[]` would not fit `gradientColor`, which needs at
 * least two colours.
 */
const GRADIENT = ['#676CC4', '#8B507E'] as const;

/** The push button of the light screens. */
export function TButton({
  title,
  onPress,
  preQuickClick = true,
  disabled = false,
  loading = false,
  loadingStyle,
  icon,
  width,
  height = 44,
  disabledColor = getColorWithOpacity(AppTheme.buttonColor, 0.3),
  disabledTitleStyle = '#ffffff',
  fontWeight = 'normal',
  textStyle,
  buttonStyle,
  containerStyle,
  isBorder = false,
  isGradient = false,
  gradientColor = GRADIENT,
  hasBarHeight = false,
  ...rest
}: TButtonProps) {
  // `loading` counts as disabled here, so both return paths below use a handler that was told
  // about it.
  const press = usePress(onPress, { disabled: disabled || loading, guarded: preQuickClick });
  // In the plain looks `rest` is spread after these, so a caller's own label or `hitSlop` replaces
  // them. The touch area is worked out from the actual `height`, so a lower button needs no
  // setting of its own.
  const common = {
    accessibilityRole: 'button' as const,
    accessibilityLabel: title,
    hitSlop: touchArea(44, height),
    onPress: press,
  };
  if (isGradient && !disabled) {
    return (
      <TouchableOpacity {...common} activeOpacity={0.7} style={[styles.gradientBox, { width, height }, buttonStyle]}>
        <LinearGradient colors={gradientColor} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.gradient}>
          <Text style={[styles.gradientTitle, textStyle]}>{title}</Text>
        </LinearGradient>
      </TouchableOpacity>
    );
  }
  const face = isBorder ? styles.outline : styles.filled;
  const color = isBorder ? AppTheme.buttonColor : AppTheme.whiteColor;
  // Order matters in the style arrays: the disabled background follows `buttonStyle` and the
  // disabled caption colour follows `textStyle`, so custom colours do not hide the disabled state.
  // `StatusBar.currentHeight` exists on Android only, hence the fallback to 0. While loading, the
  // button is reported as busy rather than disabled.
  return (
    <View style={[hasBarHeight && { marginBottom: StatusBar.currentHeight ?? 0 }, containerStyle]}>
      <TouchableOpacity
        {...common}
        {...rest}
        disabled={disabled || loading}
        aria-disabled={disabled}
        aria-busy={loading}
        style={[styles.box, face, { width, height }, buttonStyle, disabled && { backgroundColor: disabledColor }]}
      >
        {loading ? (
          <Spinner aria-hidden size={loadingStyle?.size ?? 20} color={loadingStyle?.color ?? color} />
        ) : (
          <>
            {!!icon && <View style={styles.icon}>{icon}</View>}
            {!!title && (
              <Text style={[styles.title, { color, fontWeight }, textStyle, disabled && { color: disabledTitleStyle }]}>{title}</Text>
            )}
          </>
        )}
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: 8, padding: 0 },
  filled: { backgroundColor: AppTheme.buttonColor },
  outline: { backgroundColor: 'transparent', borderWidth: 1, borderColor: AppTheme.buttonColor },
  icon: { marginRight: 5 },
  title: { fontSize: 14, textAlign: 'center' },
  gradientBox: { borderRadius: 20 },
  gradient: { flex: 1, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  gradientTitle: { fontSize: 16, color: '#ffffff' },
});
