/*
 * Looks up a pair of colours for a status and paints them as a radial gradient dot on a round
 * gradient disc. Only the disc follows `size`; the dot stays 10 wide.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import { DOWN } from './gradient';

const LIGHTS = {
  NORMAL: ['#53F7D9', '#0AB697'],
  FAULT: ['#FD7275', '#E42E31'],
  STANDBY: ['#FFCF8B', '#FF9500'],
  OFFLINE: ['#A8ADB2', '#7F8489'],
};

/** A device's status light; a status that the app does not know looks offline. */
export function StatusItem({ status, size = 16 }: { status?: string | null; size?: number }) {
  // React's ids can hold characters that do not suit a `url(#...)` reference, so they are
  // stripped. Each light still gets its own gradient id.
  const id = useId().replace(/\W/g, '');
  // `Object.hasOwn` keeps inherited names such as `toString` from matching. Null, an empty text
  // and a different case, such as `normal`, give `OFFLINE`.
  const known = status && Object.hasOwn(LIGHTS, status) ? (status as keyof typeof LIGHTS) : 'OFFLINE';
  const [start, end] = LIGHTS[known];
  return (
    <LinearGradient
      colors={['#303133', '#3f4144']}
      {...DOWN}
      style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}
      aria-hidden
    >
      <Svg width={10} height={10} viewBox="0 0 10 10">
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" r="50%" fx="50%" fy="50%">
            <Stop offset="8%" stopColor={start} />
            <Stop offset="80%" stopColor={end} />
            <Stop offset="100%" stopColor={end} />
          </RadialGradient>
        </Defs>
        <Circle cx={5} cy={5} r={5} fill={`url(#${id})`} />
      </Svg>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } });
