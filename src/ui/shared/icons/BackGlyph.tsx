import Svg, { Path } from 'react-native-svg';

/** The way back in a classic header. */
export const BackGlyph = ({ color = '#fff' }: { color?: string }) => (
  <Svg width={22} height={22} viewBox="0 0 22 22" fill="none">
    <Path d="M13.5 4 L6.5 11 L13.5 18" stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);
