/*
 * Draws the check boxes and radio marks of selection lists as small vector pictures. Each exported
 * mark passes its shapes to `Mark`, which sets the size and draws them on a grid of 58 by 58 with
 * its centre at 29. The marks are hidden from screen readers and take no presses, so the row
 * around them has to do both: tell the state and handle the touch.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { AppTheme } from '../../theme';

/**
 * A `source` replaces the drawn shapes altogether, and then `field` has no effect either.
 */
type Props = { style?: StyleProp<ViewStyle>; source?: ImageSourcePropType };
/** On a light card the mark has a light field. */
type SingleProps = Props & { field?: string };

const PURPLE = AppTheme.newButtonColor;
const GREY = '#5A5E66';
const FIELD = '#202126';

/** The marks of lists to choose from. Each stands in the middle of 58 points, the room of a finger. */
const Mark = ({ style, source, children }: Props & { children: ReactNode }) => (
  <View style={[styles.mark, style]} aria-hidden>
    {source ? (
      <Image source={source} resizeMode="contain" style={styles.fill} />
    ) : (
      <Svg width="100%" height="100%" viewBox="0 0 58 58" fill="none">
        {children}
      </Svg>
    )}
  </View>
);

/**
 * These elements never change, so the marks can share them.
 */
const box = <Rect x={19} y={19} width={20} height={20} rx={5} fill={FIELD} stroke={GREY} strokeWidth={1.5} />;
/**
 * Covers the empty box to the outer edge of its line: half of 1.5 lies outside, so 19 - 0.75 =
 * 18.25 and 20 + 1.5 = 21.5. The box thus keeps its size when it is ticked.
 */
const fullBox = <Rect x={18.25} y={18.25} width={21.5} height={21.5} rx={5.5} fill={PURPLE} />;
const tick = <Path d="M23.5 29.3 L27.4 33.2 L34.8 25.2" stroke="#fff" strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" />;

export const MultipleUncheckedImage = (props: Props) => <Mark {...props}>{box}</Mark>;
export const MultipleCheckedImage = (props: Props) => (
  <Mark {...props}>
    {fullBox}
    {tick}
  </Mark>
);
export const MultiplePartiallySelectedImage = (props: Props) => (
  <Mark {...props}>
    {fullBox}
    <Path d="M24 29 H34" stroke="#fff" strokeWidth={2.6} strokeLinecap="round" />
  </Mark>
);
/**
 * `field` is taken out here because `Mark` does not know it; the other props go through.
 */
export const SingleUncheckedImage = ({ field = FIELD, ...props }: SingleProps) => (
  <Mark {...props}>
    <Circle cx={29} cy={29} r={10} fill={field} stroke={GREY} strokeWidth={1.5} />
  </Mark>
);
export const SingleCheckedImage = ({ field = FIELD, ...props }: SingleProps) => (
  <Mark {...props}>
    <Circle cx={29} cy={29} r={10} fill={field} stroke={PURPLE} strokeWidth={1.8} />
    <Circle cx={29} cy={29} r={5.4} fill={PURPLE} />
  </Mark>
);
/**
 * Without an outline, the disc needs a radius of 11 to look as large as the ring of
 * `SingleCheckedImage`, which reaches 10 + 0.9 = 10.9.
 */
export const SingleChoiceImage = (props: Props) => (
  <Mark {...props}>
    <Circle cx={29} cy={29} r={11} fill={PURPLE} />
    {tick}
  </Mark>
);

const styles = StyleSheet.create({
  mark: { width: 58, height: 58 },
  fill: { width: '100%', height: '100%' },
});
