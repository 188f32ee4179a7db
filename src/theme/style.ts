/*
 * Fits lengths drawn for a 375-point design to the window and offers helpers for sizes, colours
 * and common layouts. `myStyleSheet.create` sends its styles through `scaled`, which walks them
 * and hands the listed lengths to `pxToDp`. `CommonStyles` uses the plain `StyleSheet`, so its
 * margins keep the numbers written here.
 */
import { Dimensions, type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

// Read once: turning the phone or resizing the window changes nothing.
export const { width: screenWidth, height: screenHeight } = Dimensions.get('window');
/**
 * A window 750 wide gives 2, so a font size of 14 becomes 28.
 */
const scale = screenWidth / 375;

/** A length of the design, which is 375 points wide, on this screen. */
export const pxToDp = (value: number) => value * scale;

const scaledKeys = new Set(
  `fontSize lineHeight width height minWidth minHeight maxWidth maxHeight left right top bottom
  margin marginTop marginLeft marginRight marginBottom marginHorizontal marginVertical
  padding paddingTop paddingLeft paddingRight paddingBottom paddingHorizontal paddingVertical`.split(/\s+/),
);

/**
 * Each property's name travels down as `key`, so a nested `width`, as in `shadowOffset`, is scaled
 * too.
 */
function scaled(value: unknown, key?: string): unknown {
  // Items get no key: bare numbers in a list stay as they are, while objects in it are still
  // walked.
  if (Array.isArray(value)) return value.map((item) => scaled(item));
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, scaled(item, name)]));
  if (!key || !scaledKeys.has(key)) return value;
  if (typeof value === 'number') return pxToDp(value);
  // At a factor of 2 the string '12' becomes the number 24, while '100%' is not numeric and passes
  // unchanged. The trim test is needed because `Number` turns a blank string into 0.
  return typeof value === 'string' && value.trim() !== '' && Number.isFinite(Number(value)) ? pxToDp(Number(value)) : value;
}

type NamedStyles<T> = { [P in keyof T]: ViewStyle | TextStyle | ImageStyle };

export const myStyleSheet = {
  /** A style sheet whose sizes grow with the window's width. Radii, borders and gaps keep theirs. */
  create: <T extends NamedStyles<T> | NamedStyles<unknown>>(styles: T & NamedStyles<unknown>): T => StyleSheet.create(scaled(styles) as T),
  absoluteFillObject: { position: 'absolute', left: 0, top: 0, right: 0, bottom: 0 } as const,
  hairlineWidth: StyleSheet.hairlineWidth,
};

type Size = { width?: unknown; height?: unknown };
type SizeStyle = Size | null | undefined | false | '' | readonly SizeStyle[];

/** Width and height that a style, or a list of styles, ends up with. */
export function getSizeFromStyle(style: SizeStyle): Size {
  if (!style) return {};
  if (Array.isArray(style)) {
    // Undefined values are dropped before merging, so a later style without a height does not
    // erase an earlier one: `[{ width: 10, height: 5 }, { width: 20 }]` gives width 20 and height
    // 5.
    const defined = style.flatMap((one) => Object.entries(getSizeFromStyle(one)).filter(([, value]) => value !== undefined));
    return Object.fromEntries(defined);
  }
  const { width, height } = style as Size;
  return { width, height };
}

/** A six-digit hex colour with an opacity from 0 to 1. */
export function getColorWithOpacity(colour: string, alpha: number) {
  // Taking the last six characters drops a leading `#`; '#676CC4' splits into 67, 6C and C4, which
  // are 103, 108 and 196.
  const channels = [0, 2, 4].map((start) => Number.parseInt(colour.slice(-6).slice(start, start + 2), 16));
  return `rgba(${[...channels, alpha].join(', ')})`;
}

export const CommonStyles = StyleSheet.create({
  root: { margin: 16 },
  container: { marginHorizontal: 16, marginTop: 16 },
  content: { paddingHorizontal: 16, paddingVertical: 0 },
  flexCenter: { justifyContent: 'center', alignItems: 'center' },
  justifyCenter: { justifyContent: 'center' },
  flexRowCenter: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  flexRowCenterSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  flexColumnCenterSpaceBetween: { flexDirection: 'column', justifyContent: 'space-between', alignItems: 'center' },
  flexVerCenter: { flexDirection: 'row', alignItems: 'center' },
  flexStart: { flexDirection: 'row', alignItems: 'flex-start' },
  flexRowEnd: { flexDirection: 'row', justifyContent: 'flex-end' },
  flexHorCenter: { alignItems: 'center' },
  mt4: { marginTop: 4 },
  ml16: { marginLeft: 16 },
  mr4: { marginRight: 4 },
});
