/*
 * Builds a row of segments with a choice of corner shapes and passes it to `SlantedSegments`. The
 * lit length comes from `litBySegment`, which also gets the segment count and the divider width,
 * instead of from a plain share of the total width.
 */
import { litBySegment, segmentPath, segmentWidth, slant } from '../shared/progress/segments';
import { type SegmentedBarProps, SlantedSegments, withBarDefaults } from './SlantedSegments';

type Props = SegmentedBarProps & {
  /** 0 squares all corners but those at the two ends. */
  midBorderRadius?: number;
};

const SQUARE: [number, number] = [0, 0];
const END: [number, number] = [2, 2.5];

/** Slanted segments of which each stands for its share of the progress; used as a battery's level. */
export function SegmentedProgressBarBattery({ progress = 0.6, midBorderRadius = 2, ...props }: Props) {
  const bar = withBarDefaults(props);
  const { totalSegments, dividerWidth, totalWidth, height, segmentRadius } = bar;
  const width = segmentWidth(totalWidth, totalSegments, dividerWidth);
  const slope = slant(bar.skewDeg);
  // The lean turns about half the height, so the top moves right and the bottom left by height *
  // slope / 2 each. A margin on both sides keeps those ends inside the drawing.
  const margin = Math.ceil(height * slope);
  const round: [number, number] = [segmentRadius, segmentRadius];
  // Here `midBorderRadius` only selects: non-zero rounds all corners by `segmentRadius`, while 0
  // leaves `END` for the outer left and outer right.
  const corner = (isEnd: boolean) => (midBorderRadius ? round : isEnd ? END : SQUARE);
  const outline = Array.from({ length: totalSegments }, (_, place) =>
    segmentPath(place * (width + dividerWidth), width, height, { left: corner(place === 0), right: corner(place === totalSegments - 1) }),
  ).join(' ');
  return (
    <SlantedSegments
      outline={outline}
      width={totalWidth + 2 * margin}
      height={height}
      slope={slope}
      level={height / 2}
      left={margin}
      lit={litBySegment(progress, totalWidth, totalSegments, dividerWidth)}
      colors={[bar.completedColorStart, bar.completedColorEnd]}
      backgroundColor={bar.backgroundColor}
    />
  );
}
