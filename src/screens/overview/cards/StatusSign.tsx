/*
 * Draws a filled disc with a white stroke on it that tells the status by its shape.
 */
import Svg, { Circle, Path } from 'react-native-svg';

/**
 * Coordinates belong to the 16 by 16 viewBox. The fault's dot is a line only 0.1 long, visible
 * because its round caps are 1.7 wide.
 */
const SIGNS = {
  online: 'M4.6 8.2 L7 10.6 L11.4 5.8',
  offline: 'M5.2 5.2 L10.8 10.8 M10.8 5.2 L5.2 10.8',
  partly: 'M5 8 H11',
  fault: 'M8 4.4 V8.8 M8 11.3 V11.4',
  standby: 'M6.4 5.4 V10.6 M9.6 5.4 V10.6',
};

/** The sign before a station's status. */
export const StatusSign = ({ sign, color, size = 14 }: { sign: keyof typeof SIGNS; color: string; size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 16 16" aria-hidden>
    <Circle cx={8} cy={8} r={7} fill={color} />
    <Path d={SIGNS[sign]} stroke="#ffffff" strokeWidth={1.7} strokeLinecap="round" strokeLinejoin="round" fill="none" />
  </Svg>
);
