/*
 * Chooses between two looks of a push button: nested gradients drawn here, or the classic button
 * with a few props adapted. In the gradient look the outer gradient shows as a frame because its
 * padding keeps the face away from the edge. Presses pass through `usePress`, and the touchable
 * itself is switched off while disabled or loading.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StatusBar, type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton as PlainButton } from '../classic/TButton';
import { usePress } from '../shared/press/usePress';
import { Spinner } from '../shared/progress/Spinner';
import { type ColorList, type Direction, gradientColors, UP_RIGHT } from './gradient';

export type TButtonProps = {
  title?: string;
  /**
   * Replaces both icon and title in the gradient look, though the loading spinner still follows
   * it. The spoken label falls back to `title`, so a button with only children needs
   * `accessibilityLabel`.
   */
  children?: ReactNode;
  icon?: ReactNode;
  onPress?: () => void;
  /** Drops a second press within a second. */
  preQuickClick?: boolean;
  disabled?: boolean;
  loading?: boolean;
  size?: 'small' | 'medium' | 'large' | (string & {});
  /**
   * Counts only for the size `large`, which is the default.
   */
  width?: number;
  autoWidth?: boolean;
  height?: number;
  /**
   * The face gets this radius less the border width, but never below 0, so the frame stays even
   * around the corners: 12 and 1.5 give 10.5.
   */
  radius?: number;
  borderWidth?: number;
  borderGradientColor?: ColorList;
  /**
   * Start and end fall back to `UP_RIGHT` separately, so giving one of them is enough.
   */
  borderDirection?: Partial<Direction>;
  backgroundGradientColors?: ColorList;
  innerShadow?: boolean;
  enableShadow?: boolean;
  textStyle?: StyleProp<TextStyle>;
  textWrapperStyle?: StyleProp<ViewStyle>;
  /**
   * Applied before the disabled opacity and the bar margin, which therefore win over it;
   * `containerStyle` comes last and overrides them all.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Adds the status bar's height as a bottom margin. React Native gives that height only on
   * Android, so elsewhere the margin is 0.
   */
  hasBarHeight?: boolean;
  isGradient?: boolean;
  accessibilityLabel?: string;
  testID?: string;
  /** What only the plain look takes. */
  isBorder?: boolean;
  fontWeight?: TextStyle['fontWeight'];
  disabledColor?: string;
  disabledTitleStyle?: string;
  loadingStyle?: object;
};

const WIDTHS: Record<string, number> = { small: 125, medium: 255 };
/**
 * Three colours are placed at 0, 0.35 and 1. A list of another length gets no locations and is
 * spread evenly, since there must be as many locations as colours.
 */
const FACE = ['#674DA1', '#7F4DCC', '#BB80FF'] as const;
const FRAME = ['#8D6DD6', '#C695FF'] as const;

/** The push button of the dark screens: a purple face in a thin gradient frame. */
export function TButton(props: TButtonProps) {
  // These defaults serve the plain look; the gradient branch receives the untouched props and
  // applies its own, so a changed default has to be changed in both places.
  const { isGradient = true, enableShadow = true, height = 48, buttonStyle } = props;
  if (isGradient) return <GradientButton {...props} />;
  // Takes out what is not passed to the classic button. Its content therefore comes from `title`
  // and `icon`, not from `children`.
  const { size, autoWidth, radius, children, isGradient: _look, enableShadow: _shadow, icon, ...plain } = props;
  // `plain` still holds the caller's `height` and `buttonStyle`, so the explicit ones must follow
  // the spread to win. The caller's style comes after the shadow and can replace it.
  return <PlainButton {...plain} icon={icon} height={height} buttonStyle={[enableShadow && styles.shadow, buttonStyle]} />;
}

function GradientButton({
  title,
  children,
  icon,
  onPress,
  preQuickClick = true,
  disabled = false,
  loading = false,
  size = 'large',
  width,
  autoWidth = false,
  height = 48,
  radius = 12,
  borderWidth = 1.5,
  borderGradientColor,
  borderDirection,
  backgroundGradientColors,
  innerShadow = true,
  enableShadow = true,
  textStyle,
  textWrapperStyle,
  buttonStyle,
  containerStyle,
  hasBarHeight = false,
  accessibilityLabel,
  testID,
}: TButtonProps) {
  // Loading blocks presses just as `disabled` does, but only `disabled` dims the button; loading
  // adds the spinner.
  const press = usePress(onPress, { disabled: disabled || loading, guarded: preQuickClick });
  const face = gradientColors(backgroundGradientColors, FACE);
  // `small` gives 125, `medium` and unknown sizes 255, whatever `width` says. A `large` button
  // without a width leaves it to the layout, and `autoWidth` bypasses this value altogether.
  const boxWidth = size === 'large' ? width : (WIDTHS[size] ?? WIDTHS.medium);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel ?? title}
      aria-busy={loading}
      activeOpacity={0.7}
      disabled={disabled || loading}
      onPress={press}
      testID={testID}
      style={[
        { height, borderRadius: radius },
        autoWidth ? styles.ownWidth : { width: boxWidth },
        enableShadow && styles.shadow,
        buttonStyle,
        disabled && styles.disabled,
        hasBarHeight && { marginBottom: StatusBar.currentHeight ?? 0 },
        containerStyle,
      ]}
    >
      <LinearGradient
        colors={gradientColors(borderGradientColor, FRAME)}
        start={borderDirection?.start ?? UP_RIGHT.start}
        end={borderDirection?.end ?? UP_RIGHT.end}
        style={[styles.frame, { borderRadius: radius, padding: borderWidth }]}
      >
        <LinearGradient
          colors={face}
          locations={face.length === 3 ? [0, 0.35, 1] : undefined}
          start={UP_RIGHT.start}
          end={UP_RIGHT.end}
          style={[styles.face, { borderRadius: Math.max(0, radius - borderWidth) }]}
        >
          {innerShadow && (
            <LinearGradient
              colors={['rgba(0,0,0,0.25)', 'rgba(0,0,0,0.05)', 'rgba(0,0,0,0)']}
              locations={[0, 0.2, 1]}
              style={styles.innerShadow}
            />
          )}
          <View style={[styles.line, textWrapperStyle]}>
            {children ?? (
              <>
                {icon}
                {!!title && (
                  <Text allowFontScaling={false} numberOfLines={2} style={[styles.title, !!icon && styles.besideIcon, textStyle]}>
                    {title}
                  </Text>
                )}
              </>
            )}
            {loading && <Spinner aria-hidden size={16} color={AppTheme.whiteColor} style={styles.spinner} />}
          </View>
        </LinearGradient>
      </LinearGradient>
    </TouchableOpacity>
  );
}

/**
 * The shadow's offset passes through `myStyleSheet` as a number of its own, because within the
 * shadow string below it is only text. It is read while `styles` is being created, so this line
 * has to come first.
 */
const scaled = myStyleSheet.create({ drop: { top: 4 } });

/**
 * Frame and face grow to fill the height set on the touchable. `ownWidth` stops the parent from
 * stretching the button, so its content decides the width.
 */
const styles = StyleSheet.create({
  ownWidth: { alignSelf: 'flex-start' },
  shadow: { boxShadow: `0px ${scaled.drop.top}px 6px rgba(0, 0, 0, 0.25)` },
  disabled: { opacity: 0.2 },
  frame: { flexGrow: 1, flexShrink: 1 },
  face: { flexGrow: 1, flexShrink: 1, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  innerShadow: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, borderRadius: 10, pointerEvents: 'none' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  title: { color: '#fff', fontSize: 16, fontWeight: 'normal', textAlign: 'center' },
  besideIcon: { marginLeft: 5 },
  spinner: { marginLeft: 10 },
});
