import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

type Props = {
  size?: number;
  color: string;
  /** 1 lets a ring grow in three seconds. */
  speed?: number;
};

const RINGS = 3;
const SECONDS = 3;

/** Rings that spread from the middle for as long as something is searched. They move on the drawing side. */
export function BleSearchingAnimation({ size = 104, color, speed = 1 }: Props) {
  const seconds = SECONDS / speed;
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      {Array.from({ length: RINGS }, (_, ring) => (
        <Animated.View
          // biome-ignore lint/suspicious/noArrayIndexKey: the rings are all alike
          key={ring}
          style={[
            styles.ring,
            { borderRadius: size / 2, backgroundColor: color },
            { ...spreading, animationDuration: `${seconds}s`, animationDelay: `${(ring * seconds) / RINGS}s` },
          ]}
        />
      ))}
    </View>
  );
}

// Not in a style sheet: the browser's refuses animations written this way.
const spreading = {
  animationName: { from: { opacity: 0.35, transform: [{ scale: 0.2 }] }, to: { opacity: 0, transform: [{ scale: 1 }] } },
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-out',
} as const;

const styles = StyleSheet.create({ ring: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, opacity: 0 } });
