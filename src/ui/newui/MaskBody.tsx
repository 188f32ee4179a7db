/*
 * Draws the body shared by the loading masks: a layer stretched over its parent, and a spinner
 * with an optional line of text, bare or in a black box. `MaskLoading` and `MaskLoadingVisible`
 * put a `SpinnerBox` inside a `MaskLayer` and decide themselves how long it stands; nothing here
 * reads `visible`. The pieces hold no state.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Spinner, type SpinnerColor } from '../shared/progress/Spinner';

export type MaskProps = {
  visible?: boolean;
  maskStyle?: StyleProp<ViewStyle>;
  isMaskPop?: boolean;
  showText?: boolean;
  text?: string;
  loadColor?: SpinnerColor | string;
  loadStyle?: StyleProp<ViewStyle>;
};
/**
 * `string & {}` accepts any string yet keeps the two names as editor suggestions. Everything but
 * 'medium', undefined included, gets the 80 by 80 box.
 */
export type BoxSize = 'small' | 'medium' | (string & {});

/** Covers its parent and centres what it holds. */
export const MaskLayer = ({ dimmed = false, style, children }: { dimmed?: boolean; style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View accessibilityLiveRegion="polite" style={[styles.layer, dimmed && styles.dimmed, style]}>
    {children}
  </View>
);

type SpinnerTextProps = { size: number; color: SpinnerColor | string; style?: StyleProp<ViewStyle>; text?: string };

/**
 * An empty text adds no line, and so no margin under the spinner.
 */
export const SpinnerWithText = ({ size, color, style, text }: SpinnerTextProps) => (
  <>
    <Spinner size={size} color={color} style={style} />
    {!!text && <Text style={styles.text}>{text}</Text>}
  </>
);

/** The black box of the dark masks. */
export const SpinnerBox = ({ boxSize, ...spinner }: SpinnerTextProps & { boxSize?: BoxSize }) => (
  <View style={[styles.box, boxSize === 'medium' ? styles.medium : styles.small]}>
    <SpinnerWithText {...spinner} />
  </View>
);

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, alignItems: 'center', justifyContent: 'center' },
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 12, backgroundColor: '#000' },
  small: { width: 80, height: 80 },
  medium: { width: 184, height: 108 },
  text: { marginTop: 10, color: '#fff', fontSize: 14, textAlign: 'center' },
});
