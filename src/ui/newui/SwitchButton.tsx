/*
 * Shows the on or off state given by the caller and animates the knob between two positions. A
 * press only reports the opposite state; colours and knob change once the caller passes it back.
 * The colours switch at once, while the knob takes 300 ms.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { type Colors, direction } from './gradient';

type Props = {
  toggled?: boolean;
  value?: boolean;
  /**
   * Preferred over `onChange`: when both are given, only this one is called.
   */
  onToggle?: (on: boolean) => void;
  onChange?: (on: boolean) => void;
  disabled?: boolean;
  size?: 'medium' | 'small' | (string & {});
  accessibilityLabel?: string;
};

const SIZES = {
  medium: { box: { width: 50, height: 30, borderRadius: 43 }, knob: { width: 24, height: 23, borderRadius: 12 }, on: 20 },
  small: { box: { width: 31, height: 18, borderRadius: 31 }, knob: { width: 14, height: 14, borderRadius: 7 }, on: 10 },
};
/**
 * The knob's offset when off, in both sizes; the `on` values above are its offset when on.
 */
const OFF_X = 3;

const RING: Record<'on' | 'off', Colors> = { off: ['#00000073', 'rgba(255, 255, 255, .3)'], on: ['#BB80FFFF', '#674DA1'] };
/**
 * The off track repeats one colour, which makes its gradient a flat surface.
 */
const TRACK: Record<'on' | 'off', Colors> = { off: ['#282B2F', '#282B2F'], on: ['#604697', '#BB80FF'] };
const RING_DIRECTION = { off: direction(63), on: direction(39) };
const TRACK_DIRECTION = direction(60);

/** The on/off switch of the dark screens. It shows what the caller says and reports the flipped state. */
export function SwitchButton({ toggled, value, onToggle, onChange, disabled = false, size = 'medium', accessibilityLabel }: Props) {
  // `toggled` wins over `value` even when it is false; `value` counts only when `toggled` is null
  // or undefined. With neither, the switch is off.
  const isOn = !!(toggled ?? value);
  const state = isOn ? 'on' : 'off';
  // Any size other than `medium` gets the small measures, even an unknown text; leaving it out
  // gives medium.
  const { box, knob, on } = size === 'medium' ? SIZES.medium : SIZES.small;
  const position = useSharedValue(isOn ? 1 : 0);
  useEffect(() => {
    position.set(withTiming(isOn ? 1 : 0, { duration: 300 }));
  }, [isOn, position]);
  // Maps 0 to 1 onto the knob's path: medium runs from 3 to 20 and stands at 11.5 halfway, small
  // runs from 3 to 10.
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: OFF_X + position.get() * (on - OFF_X) }] }));

  return (
    <TouchableOpacity
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={isOn}
      activeOpacity={disabled ? 1 : 0.7}
      disabled={disabled}
      hitSlop={{ top: 13, bottom: 13, left: 8, right: 8 }}
      onPress={() => (onToggle ?? onChange)?.(!isOn)}
      style={[box, styles.shadow]}
    >
      <LinearGradient
        colors={RING[state]}
        {...RING_DIRECTION[state]}
        style={[styles.ring, { borderRadius: box.borderRadius }, disabled && styles.disabled]}
      >
        <LinearGradient
          colors={TRACK[state]}
          {...TRACK_DIRECTION}
          style={[styles.track, { borderRadius: box.borderRadius }, isOn && styles.trackOn]}
        >
          <Animated.View style={slide}>
            <View style={[styles.knob, knob]} />
          </Animated.View>
        </LinearGradient>
      </LinearGradient>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  shadow: { boxShadow: '2px 6px 10px rgba(0, 0, 0, 0.35)' },
  ring: { flex: 1, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.1)', padding: 1 },
  disabled: { opacity: 0.6 },
  track: { flex: 1, justifyContent: 'center', overflow: 'hidden' },
  trackOn: { borderWidth: 0.5, borderColor: '#8D6DD6FF' },
  knob: { backgroundColor: '#fff', boxShadow: '0px 2px 3px rgba(0, 0, 0, 0.3)' },
});
