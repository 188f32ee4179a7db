/*
 * Builds one path of upright segments, each a segment width plus a divider after the last, and
 * lets `SlantedSegments` lean and light it. The default progress lights 126 * 0.65 = 81.9 from the
 * left.
 */
import { clampFraction, segmentPath, segmentWidth, slant } from '../shared/progress/segments';
import { type SegmentedBarProps, SlantedSegments, withBarDefaults } from './SlantedSegments';

/** Ten slanted segments. The lit length counts the gaps, so a segment can be lit in part. */
export function SegmentedProgressBar({ progress = 0.65, ...props }: SegmentedBarProps) {
  const bar = withBarDefaults(props);
  const { totalSegments, dividerWidth, totalWidth, height, segmentRadius } = bar;
  const width = segmentWidth(totalWidth, totalSegments, dividerWidth);
  // With `level` at the full height the bottom edge stays in place and the top moves right by
  // height * slope, which is why the drawing is that much wider.
  const slope = slant(bar.skewDeg);
  const corners = [segmentRadius, segmentRadius] as [number, number];
  const outline = Array.from({ length: totalSegments }, (_, place) =>
    segmentPath(place * (width + dividerWidth), width, height, { left: corners, right: corners }),
  ).join(' ');
  return (
    <SlantedSegments
      outline={outline}
      width={totalWidth + height * slope}
      height={height}
      slope={slope}
      level={height}
      lit={totalWidth * clampFraction(progress)}
      colors={[bar.completedColorStart, bar.completedColorEnd]}
      backgroundColor={bar.backgroundColor}
    />
  );
}
