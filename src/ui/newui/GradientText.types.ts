/*
 * Resolves the props that both `GradientText` components share into gradient colours and a
 * direction. Colours fall back to a pair picked by `Config.HEADER_KEY`, the direction to `DOWN`.
 */
import type { TextProps } from 'react-native';
import { Config } from '../../base/config';
import { type ColorList, type Colors, DOWN, gradientColors, type Point } from './gradient';

export type GradientTextProps = TextProps & { colors?: ColorList; start?: Point; end?: Point };

const brandColors = (): Colors => (Config.HEADER_KEY === 'CRV' ? ['#674DA1', '#D2625F'] : ['#AB70F5', '#35A4FF']);

export const gradientOf = ({ colors, start = DOWN.start, end = DOWN.end }: GradientTextProps) => ({
  colors: gradientColors(colors, brandColors()),
  start,
  end,
});
