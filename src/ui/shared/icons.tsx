import * as Font from 'expo-font';
import { useEffect, useState } from 'react';
import { type ColorValue, type StyleProp, Text, type TextStyle } from 'react-native';
import classicGlyphs from '../../assets/icons/made/classic.json';
import customGlyphs from '../../assets/icons/made/custom.json';
import newuiGlyphs from '../../assets/icons/made/newui.json';

export type IconProps = { name: string; size?: number; color?: ColorValue; style?: StyleProp<TextStyle> };
type Glyphs = Readonly<Record<string, number>>;
type FontFile = Parameters<typeof Font.loadAsync>[1];

/** The app's own icons. The app root loads them before the first screen, so that no screen opens without its icons. */
export const ICON_FONT_MAP = { customIconfont: require('../../assets/icons/made/icons.ttf') as FontFile };

function useFont(family: string, file: FontFile) {
  const [loaded, setLoaded] = useState(() => Font.isLoaded(family));
  useEffect(() => {
    if (loaded) return;
    let shown = true;
    Font.loadAsync(family, file).then(
      () => shown && setLoaded(true),
      () => {}, // an icon that cannot be drawn leaves its place empty
    );
    return () => {
      shown = false;
    };
  }, [family, file, loaded]);
  return loaded;
}

/** A component that draws one glyph of a font by its name. A name that the font lacks draws nothing. */
export function iconSet(glyphs: Glyphs, family: string, file: FontFile) {
  return function IconGlyph({ name, size = 12, color, style }: IconProps) {
    const loaded = useFont(family, file);
    const code = Object.hasOwn(glyphs, name) ? glyphs[name] : undefined;
    if (__DEV__ && code === undefined) console.warn(`there is no icon "${name}"`);
    return (
      <Text
        aria-hidden
        allowFontScaling={false}
        selectable={false}
        style={[{ fontSize: size, lineHeight: size, color }, style, { fontFamily: family, fontWeight: 'normal', fontStyle: 'normal' }]}
      >
        {loaded && code !== undefined ? String.fromCodePoint(code) : ''}
      </Text>
    );
  };
}

const own = (glyphs: Glyphs) => iconSet(glyphs, 'customIconfont', ICON_FONT_MAP.customIconfont);

/** The icons of both looks. */
export const CustomIcon = own(customGlyphs);
/** The names of the older classic set. */
export const Icon = own(classicGlyphs);
/** The names of the smaller set of the new look. */
export const CustomIconNew = own(newuiGlyphs);
