import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { type Look, useLook } from './look';

const classic = {
  page: AppTheme.bgColor,
  card: AppTheme.whiteColor,
  /** A field or a chip on a card. */
  fill: AppTheme.bgSelectColor,
  line: AppTheme.lineColor,
  text: AppTheme.fontTitlePrimary,
  /** The name beside a value; descriptions. */
  label: AppTheme['color-646464'],
  /** Times, units, footnotes; what is switched off. */
  hint: AppTheme.fontCancel,
  placeholder: AppTheme.placeholderColor,
  /** Links and what is selected. */
  accent: AppTheme.buttonColor,
  success: AppTheme['color-61AC62'],
  warning: AppTheme.warningColor,
  danger: AppTheme.errorTextColor,
};

export type LookColors = Record<keyof typeof classic, string>;

export const lookColors: Record<Look, LookColors> = {
  classic,
  new: {
    page: AppTheme.newBgColor,
    card: AppTheme.newCardBackground,
    fill: AppTheme.newFillColor,
    line: AppTheme.newBorderColor,
    text: AppTheme.whiteColor,
    label: AppTheme.newDescColor,
    hint: AppTheme.newLabelColor,
    placeholder: AppTheme.newPlaceholderColor,
    accent: AppTheme.newButtonColor,
    success: AppTheme.newSuccessColor,
    warning: AppTheme.warningColor,
    danger: AppTheme.newErrorTextColor,
  },
};

export const useColors = () => lookColors[useLook()];

type Sheet = Record<string, ViewStyle | TextStyle | ImageStyle>;

/** One style sheet for both looks: `const useStyles = lookStyles((colors) => ({ … }))`. Each look's is built on first use. */
export function lookStyles<T extends Sheet>(build: (colors: LookColors, look: Look) => T): () => T {
  const sheets: Partial<Record<Look, T>> = {};
  // biome-ignore lint/correctness/noComponentHookFactories: called once, at the top level of a module
  return function useStyles() {
    const look = useLook();
    sheets[look] ??= StyleSheet.create(build(lookColors[look], look));
    return sheets[look];
  };
}
