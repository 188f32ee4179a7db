import { Text, type TextStyle } from 'react-native';
import { type GradientTextProps, gradientOf } from './GradientText.types';

/** The browser's masked view shows only its mask, but CSS can fill a text by itself. */
export function GradientText({ colors, start, end, ...text }: GradientTextProps) {
  const gradient = gradientOf({ colors, start, end });
  const angle = 90 + (Math.atan2(gradient.end.y - gradient.start.y, gradient.end.x - gradient.start.x) * 180) / Math.PI;
  const fill = {
    backgroundImage: `linear-gradient(${angle}deg, ${gradient.colors.map(String).join(', ')})`,
    backgroundClip: 'text',
    color: 'transparent',
  } as unknown as TextStyle;
  return <Text {...text} style={[text.style, fill]} />;
}
