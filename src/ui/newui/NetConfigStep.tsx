/*
 * Draws one row for a step: a round marker on the left and a line of text beside it. `status`
 * picks both. Success and failure replace the number by a mark, loading puts a moving ring around
 * it, and another status, or none, leaves it in a plain grey circle. The movement runs on a
 * Reanimated shared value, so the row need not render again for each frame.
 */
import { memo, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { Easing, useAnimatedProps, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { StatusMark } from '../../assets/images/StatusMark';
import { AppTheme } from '../../theme';

type Props = {
  status?: 'loading' | 'success' | 'fail' | (string & {});
  /** The step's number. */
  text: string | number;
  loadingText?: string;
  successText?: string;
  failText?: string;
};

/** One numbered step of a job and how it stands; a step that waits shows the text of its success. */
export const NetConfigStep = memo(function NetConfigStep({ status, text, loadingText, successText, failText }: Props) {
  const label = status === 'loading' ? loadingText : status === 'fail' ? failText : successText;
  return (
    <View style={styles.row} accessibilityLiveRegion="polite">
      <Marker status={status} text={text} />
      <Text style={[styles.label, status === 'loading' && styles.running, status === 'fail' && styles.failed]}>{label}</Text>
    </View>
  );
});

function Marker({ status, text }: Pick<Props, 'status' | 'text'>) {
  if (status === 'success') return <StatusMark kind="success" size={40} />;
  if (status === 'fail') return <StatusMark kind="failure" size={40} />;
  // Just the waiting marker has a border, because while loading `GrowingRing` draws the circle in
  // the same 40 by 40 square.
  return (
    <View style={[styles.marker, status !== 'loading' && styles.waiting]}>
      {status === 'loading' && <GrowingRing />}
      <Text style={styles.number}>{text}</Text>
    </View>
  );
}

const AnimatedCircle = Animated.createAnimatedComponent(Circle);
/**
 * Length of the circle, about 125.7 units. The dashes of the arc are cut from it, so its radius
 * must match `r` in `ring`.
 */
const ROUND = 2 * Math.PI * 20;
const TURN_MS = 2667;
const ring = { cx: 22, cy: 22, r: 20, fill: 'none', strokeWidth: 2 } as const;

/** An arc that grows to a full ring while its start goes round once, again and again. */
function GrowingRing() {
  const turn = useSharedValue(0);
  useEffect(() => {
    turn.set(withRepeat(withTiming(1, { duration: TURN_MS, easing: Easing.inOut(Easing.ease) }), -1));
  }, [turn]);
  const arc = useAnimatedProps(() => {
    // The arc covers 5% of the circle at 0 and all of it at 1. Halfway, at 0.5, it is 66.0 units
    // long with a gap of 59.7, and the offset of -62.8 moves its start half a circle on.
    const drawn = ROUND * (0.05 + 0.95 * turn.get());
    return { strokeDasharray: [drawn, ROUND - drawn], strokeDashoffset: -ROUND * turn.get() };
  });
  return (
    <Svg width={40} height={40} viewBox="0 0 44 44" style={styles.ring}>
      <Circle {...ring} stroke="#D9D9D9" strokeOpacity={0.15} />
      <AnimatedCircle {...ring} stroke="#BB80FF" strokeLinecap="round" animatedProps={arc} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 16 },
  marker: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  waiting: { borderWidth: 2, borderColor: '#D9D9D9', borderRadius: 20 },
  ring: { position: 'absolute', top: 0, left: 0 },
  number: { color: AppTheme.newLabelColor, fontSize: 16 },
  label: { flex: 1, color: AppTheme.newLabelColor, fontSize: 14, lineHeight: 20 },
  running: { color: '#fff' },
  failed: { color: AppTheme.newErrorTextColor, fontSize: 16 },
});
