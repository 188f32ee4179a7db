import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

interface Props {
  /** Paths in a box of 1024 x 1024. */
  iconPaths: string[];
  gradientColors: [top: string, bottom: string];
  size?: number;
}

export function GradientIconSimple({ iconPaths, gradientColors, size = 24 }: Props) {
  const id = `gradient-${useId().replace(/\W/g, '')}`;
  return (
    <Svg width={size} height={size} viewBox="0 0 1024 1024">
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={gradientColors[0]} />
          <Stop offset="1" stopColor={gradientColors[1]} />
        </LinearGradient>
      </Defs>
      {iconPaths.map((path) => (
        <Path key={path} d={path} fill={`url(#${id})`} fillRule="evenodd" />
      ))}
    </Svg>
  );
}
