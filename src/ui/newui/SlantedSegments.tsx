import { useId } from 'react';
import Svg, { ClipPath, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

export type SegmentedBarProps = {
  /** From 0 to 1. */
  progress?: number;
  totalSegments?: number;
  dividerWidth?: number;
  completedColorStart?: string;
  completedColorEnd?: string;
  backgroundColor?: string;
  totalWidth?: number;
  height?: number;
  segmentRadius?: number;
  skewDeg?: number;
};

/** The measures and colours that both segmented bars start from. */
export const withBarDefaults = (props: SegmentedBarProps) => ({
  totalSegments: 10,
  dividerWidth: 4,
  completedColorStart: '#07D1D2',
  completedColorEnd: '#11A8FD',
  backgroundColor: '#484B4F',
  totalWidth: 126,
  height: 18,
  segmentRadius: 2,
  skewDeg: 20,
  ...props,
});

type Props = {
  /** Outline of all segments, upright. */
  outline: string;
  width: number;
  height: number;
  /** How far a point moves to the right for each point that it stands above `level`. */
  slope: number;
  level: number;
  left?: number;
  /** Lit length from the left. */
  lit: number;
  colors: readonly [string, string];
  backgroundColor: string;
};

/** Segments leaning to the right, lit by a gradient up to a length. */
export function SlantedSegments({ outline, width, height, slope, level, left = 0, lit, colors, backgroundColor }: Props) {
  const id = useId().replace(/\W/g, '');
  return (
    <Svg width={width} height={height} aria-hidden>
      <Defs>
        <LinearGradient id={`lit${id}`} x1={0} y1={0} x2={lit} y2={0} gradientUnits="userSpaceOnUse">
          <Stop offset="0" stopColor={colors[0]} />
          <Stop offset="1" stopColor={colors[1]} />
        </LinearGradient>
        <ClipPath id={`length${id}`}>
          <Rect width={lit} height={height} />
        </ClipPath>
      </Defs>
      <G transform={`matrix(1 0 ${-slope} 1 ${left + level * slope} 0)`}>
        <Path d={outline} fill={backgroundColor} />
        {lit > 0 && <Path d={outline} fill={`url(#lit${id})`} clipPath={`url(#length${id})`} />}
      </G>
    </Svg>
  );
}
