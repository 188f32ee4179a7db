/*
 * Draws each share as a dashed circle over a full track, turned so that the first starts at the
 * top.
 */
import Svg, { Circle } from 'react-native-svg';
import { arcsOf, type EnergyRingItem } from './energyRings';

type Props = {
  options: readonly EnergyRingItem[];
  size: number;
  /** Width of the ring. */
  thickness: number;
  /** The ring where nothing is known. */
  trackColor: string;
};

const GAP = 2;

/** A ring of the shares of an energy. */
export function EnergyRingChart({ options, size, thickness, trackColor }: Props) {
  // A stroke lies half on each side of its radius: size 120 and thickness 9.6 give 55.2, which
  // just fits.
  const radius = (size - thickness) / 2;
  const around = 2 * Math.PI * radius;
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth: thickness };
  const arcs = arcsOf(options);
  // Cut from the end of each arc; a single share keeps none, so that its ring closes.
  const gap = arcs.length > 1 ? GAP : 0;
  return (
    <Svg width={size} height={size} aria-hidden>
      <Circle {...ring} stroke={trackColor} />
      {arcs.map(({ color, start, length }) => (
        <Circle
          key={color}
          {...ring}
          stroke={color}
          strokeDasharray={[Math.max(0.5, length * around - gap), around]}
          strokeDashoffset={-start * around}
          transform={`rotate(-90 ${size / 2} ${size / 2})`}
        />
      ))}
    </Svg>
  );
}
