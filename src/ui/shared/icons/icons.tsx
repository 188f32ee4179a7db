import { useEffect, useState } from 'react';
import { type ColorValue, type StyleProp, Text, type TextStyle } from 'react-native';
import classicGlyphs from '../../../assets/icons/made/classic.json';
import customGlyphs from '../../../assets/icons/made/custom.json';
import newuiGlyphs from '../../../assets/icons/made/newui.json';
import weatherGlyphs from '../../../assets/icons/made/weather.json';
import { type FontFile, isLoaded, load } from '../../../platform/fonts';

export type IconProps = { name: string; size?: number; color?: ColorValue; style?: StyleProp<TextStyle> };
type Glyphs = Readonly<Record<string, number>>;

/** The app's own icons. The app root loads them before the first screen, so that no screen opens without its icons. */
export const ICON_FONT_MAP = { customIconfont: require('../../../assets/icons/made/icons.ttf') as FontFile };

function useFont(family: string, file: FontFile) {
  const [loaded, setLoaded] = useState(() => isLoaded(family));
  useEffect(() => {
    if (loaded) return;
    let shown = true;
    load({ [family]: file }).then(
      () => shown && setLoaded(true),
      () => {}, // an icon that cannot be drawn leaves its place empty
    );
    return () => {
      shown = false;
    };
  }, [family, file, loaded]);
  return loaded;
}

type Font = { glyphs: Glyphs; family: string; file: FontFile };

/** Draws one glyph of a font by its name. A name that the font lacks draws nothing. */
export function Glyph({ font, name, size = 12, color, style }: IconProps & { font: Font }) {
  const loaded = useFont(font.family, font.file);
  const code = Object.hasOwn(font.glyphs, name) ? font.glyphs[name] : undefined;
  if (__DEV__ && code === undefined) console.warn(`there is no icon "${name}"`);
  return (
    <Text
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      style={[{ fontSize: size, lineHeight: size, color }, style, { fontFamily: font.family, fontWeight: 'normal', fontStyle: 'normal' }]}
    >
      {loaded && code !== undefined ? String.fromCodePoint(code) : ''}
    </Text>
  );
}

const own = (glyphs: Glyphs): Font => ({ glyphs, family: 'customIconfont', file: ICON_FONT_MAP.customIconfont });
const custom = own(customGlyphs);
const classic = own(classicGlyphs);
const newui = own(newuiGlyphs);
const weather = own(weatherGlyphs);

/** The icons of both looks. */
export const CustomIcon = (props: IconProps) => <Glyph font={custom} {...props} />;
/** The names of the older classic set. */
export const Icon = (props: IconProps) => <Glyph font={classic} {...props} />;
/** The names of the smaller set of the new look. */
export const CustomIconNew = (props: IconProps) => <Glyph font={newui} {...props} />;
/** The sky: "qi-" and the cloud's number for the weather. */
export const WIcon = (props: IconProps) => <Glyph font={weather} {...props} />;
