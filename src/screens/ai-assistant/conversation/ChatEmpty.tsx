/*
 * Draws what an empty chat shows: a glow over the page, an emblem with a moving shine, and a
 * greeting that slides in line by line. The movements are declared as style animations, so no code
 * runs per frame. The greeting needs two passes, since its lines are known only after a first
 * layout.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useId, useState } from 'react';
import { Keyboard, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RIGHT } from '../../../ui/newui/gradient';
import { Backdrop } from '../../../ui/shared/overlays/Backdrop';
import { Emblem } from '../Emblem';

/**
 * Has to hold the larger halo: a radius of 76 makes 152 across, which leaves 9 on each side.
 */
const FRAME = 170;
const ORB = 92;
/** A browser never tells how a text breaks into lines. */
const MEASURE_PATIENCE = 100;

/** A glow behind the emblem. */
export function EmptyBackground() {
  // The rectangle finds its gradient by id, and in a browser ids are shared by the whole document,
  // so each instance needs its own.
  const id = useId();
  return (
    <Svg style={styles.background} width="100%" height="100%" aria-hidden>
      <Defs>
        <RadialGradient id={id} cx="50%" cy="32%" rx="90%" ry="42%" fx="50%" fy="32%">
          <Stop offset="0" stopColor="#8F5BE8" stopOpacity={0.3} />
          <Stop offset="1" stopColor="#8F5BE8" stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}

/**
 * With the keyboard open the top padding of 76 goes, to save height, and a backdrop lets a tap
 * beside the input close the keyboard.
 */
export function ChatEmpty({ hasKeyboard }: { hasKeyboard: boolean }) {
  return (
    <View style={[styles.column, hasKeyboard && styles.raised]}>
      <Animated.View style={[styles.frame, arriving({ translateY: 50 }, { translateY: 0 }, 600)]}>
        <Svg style={styles.background} width={FRAME} height={FRAME} aria-hidden>
          <Circle cx={FRAME / 2} cy={FRAME / 2} r={60} fill={AppTheme.newButtonColor} fillOpacity={0.1} />
          <Circle cx={FRAME / 2} cy={FRAME / 2} r={76} fill={AppTheme.newButtonColor} fillOpacity={0.06} />
        </Svg>
        <View style={styles.orb}>
          <Emblem size={ORB} />
          <Animated.View style={[styles.background, sweeping]}>
            <LinearGradient colors={['#FFFFFF00', '#FFFFFF55', '#FFFFFF00']} {...RIGHT} style={styles.shine} />
          </Animated.View>
        </View>
      </Animated.View>
      <Greeting />
      {hasKeyboard && <Backdrop onPress={Keyboard.dismiss} />}
    </View>
  );
}

/** Laid out invisibly first, to learn its lines; these then slide in one after another. */
function Greeting() {
  const { t } = useI18nFormat();
  const greeting = t('AiBot.newConversationMessage');
  const [lines, setLines] = useState<string[]>();
  useEffect(() => {
    // Lines that were measured in time are kept; otherwise the whole greeting becomes a single
    // entry, which still wraps but slides in as one.
    const timer = setTimeout(() => setLines((measured) => measured ?? [greeting]), MEASURE_PATIENCE);
    return () => clearTimeout(timer);
  }, [greeting]);

  // The unseen text shares the style and the parent of the visible lines, so it breaks where they
  // will.
  if (!lines) {
    return (
      <Text
        onTextLayout={({ nativeEvent }) => setLines(nativeEvent.lines.map(({ text }) => text.trim()))}
        style={[styles.line, styles.unseen]}
      >
        {greeting}
      </Text>
    );
  }
  // The delays are 300, 450, 600 and so on, so the first line starts while the emblem is still
  // arriving.
  return lines.map((line, index) => (
    <Animated.View key={line} style={arriving({ translateX: 100 }, { translateX: 0 }, 400, 300 + 150 * index)}>
      <Text style={styles.line}>{line}</Text>
    </Animated.View>
  ));
}

type Shift = { translateX: number } | { translateY: number };

/**
 * The backwards fill applies the starting frame during the delay. Without it a waiting line would
 * stand in place, then vanish and slide in.
 */
const arriving = (from: Shift, to: Shift, animationDuration: number, animationDelay = 0) =>
  ({
    animationName: { from: { opacity: 0, transform: [from] }, to: { opacity: 1, transform: [to] } },
    animationDuration,
    animationDelay,
    animationFillMode: 'backwards',
    animationTimingFunction: 'ease-out',
  }) as ViewStyle;

/**
 * The shine is 54 wide and starts just outside the left edge of the orb. It covers 200 in 5
 * seconds, leaves the 92 wide orb after about 3.7 and stays hidden for the rest, which makes a
 * pause between two sweeps.
 */
const sweeping = {
  animationName: { from: { transform: [{ translateX: -54 }] }, to: { transform: [{ translateX: 146 }] } },
  animationDuration: '5s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as ViewStyle;

/**
 * The hidden overflow matters twice: the orb cuts the shine to its circle, and the column cuts off
 * lines that are still to the right.
 */
const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, left: 0 },
  column: { flex: 1, alignItems: 'center', overflow: 'hidden', paddingTop: 76, paddingHorizontal: 36 },
  raised: { paddingTop: 0 },
  frame: { width: FRAME, height: FRAME, alignItems: 'center', justifyContent: 'center', marginBottom: 16 },
  orb: { width: ORB, height: ORB, borderRadius: ORB / 2, overflow: 'hidden' },
  shine: { width: 54, height: ORB },
  line: { color: '#fff', fontSize: 16, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
  unseen: { opacity: 0 },
});
