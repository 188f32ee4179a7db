/*
 * Draws a pill as two nested gradients: the outer one shows as a thin frame through its one point
 * of padding, the inner one is the face behind the prefix and the title. The pill keeps no state.
 * A press only calls `onPress`, and the look changes once the caller passes a new `active`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { AppTheme } from '../../theme';
import { type Colors, DOWN } from './gradient';

type Props = { active?: boolean; title: string; onPress?: () => void; prefix?: ReactNode };

const FRAME: Record<'on' | 'off', Colors> = {
  on: ['rgba(255,255,255,0.45)', 'rgba(255,255,255,0.1)'],
  off: ['rgba(0, 0, 0, 0.45)', 'rgba(255, 255, 255, 0.05)'],
};
/**
 * The off face names one colour twice because `Colors` asks for at least two; the result is a flat
 * area.
 */
const FACE: Record<'on' | 'off', Colors> = { on: ['#58595E', '#28292E'], off: ['#282B2F', '#282B2F'] };

/** A pill that is on or off, such as the entry of a chart's legend. */
export function TabButton({ active = false, title, onPress, prefix }: Props) {
  const state = active ? 'on' : 'off';
  // Frame and face share this radius. When off it equals the touchable's own 20, so the shadow,
  // which is drawn only then, follows the visible corners.
  const radius = active ? 16 : 20;
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={active}
      activeOpacity={0.85}
      hitSlop={8}
      onPress={onPress}
      style={[styles.pill, !active && styles.raised]}
    >
      <LinearGradient colors={FRAME[state]} {...DOWN} style={[styles.frame, { borderRadius: radius }]}>
        <LinearGradient colors={FACE[state]} {...DOWN} style={[styles.face, { borderRadius: radius }]}>
          {prefix}
          <Text style={[styles.title, active && styles.active]}>{title}</Text>
        </LinearGradient>
      </LinearGradient>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', borderRadius: 20 },
  raised: { boxShadow: '0px 2px 12px rgba(0, 0, 0, 0.2)' },
  frame: { padding: 1 },
  face: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, paddingVertical: 6 },
  title: { marginLeft: 4, color: AppTheme.newLabelColor, fontSize: 12 },
  active: { color: '#fff', fontWeight: 'bold' },
});
