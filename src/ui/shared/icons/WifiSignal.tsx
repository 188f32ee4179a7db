/*
 * Turns a signal strength into a number of bars and draws them, lit up to that number.
 */
import Svg, { Rect } from 'react-native-svg';

/** From 0 to 4 bars for a strength in dBm, given as a number or as "-62dBm". */
export function wifiBars(rssi: unknown, status?: string): number {
  // An absent reading, a strength of 0 or an offline device shows no bars.
  if (!rssi || rssi === '--' || status === 'OFFLINE') return 0;
  const strength = Number.parseFloat(String(rssi));
  // "-62dBm" parses to -62 and passes two limits, so it gets 3 bars.
  return 1 + [-75, -65, -55].filter((limit) => strength >= limit).length;
}

type Props = { bars: number; size?: number; color?: string; restColor?: string };

export const WifiSignal = ({ bars, size = 18, color = '#61AC62', restColor = '#D9D9D9' }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 18 18" accessibilityRole="image" aria-label={`${bars}/4`}>
    {[1, 2, 3, 4].map((bar) => (
      <Rect key={bar} x={bar * 4 - 2} y={15 - bar * 3} width={2.6} height={bar * 3} rx={1} fill={bar <= bars ? color : restColor} />
    ))}
  </Svg>
);
