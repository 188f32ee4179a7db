/*
 * Draws the charger as a vector picture in the colours of the given look, with an optional glow
 * and pulsing rings behind it. The caller chooses the light's colour and the two effects, and the
 * picture itself knows nothing of charger states. The rings animate on their own while the screen
 * has focus, and the memo skips a redraw when the props are unchanged. Touches pass through the
 * whole frame.
 */
import { useIsFocused } from '@react-navigation/native';
import { memo, useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

/**
 * Both heights show the same 160 by 196 drawing. At 170 it is scaled by 170 / 196, about 0.87,
 * which makes it some 139 wide and centred in its 160.
 */
const SKINS = {
  classic: { top: '#FFFFFF', bottom: '#D9DFEC', edge: '#C3CADB', face: '#2B2F3A', cable: '#4A5060', height: 196 },
  new: { top: '#5A6068', bottom: '#2C2F35', edge: '#6B717A', face: '#111215', cable: '#7F8489', height: 170 },
};

type Props = { look: keyof typeof SKINS /** Of the ring on its face. */; light: string; isPulsing?: boolean; isGlowing?: boolean };

/** A wall box with its cable and plug. */
export const ChargerPicture = memo(function ChargerPicture({ look, light, isPulsing, isGlowing }: Props) {
  const { top, bottom, edge, face, cable, height } = SKINS[look];
  return (
    <View style={styles.frame}>
      {isGlowing && <View style={styles.glow} />}
      {isPulsing && <Pulse />}
      <View>
        <Svg width={160} height={height} viewBox="0 0 160 196">
          <Defs>
            <LinearGradient id="chargerCase" x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor={top} />
              <Stop offset="1" stopColor={bottom} />
            </LinearGradient>
          </Defs>
          <Ellipse cx={84} cy={190} rx={48} ry={4} fill="#000" opacity={0.08} />
          <Path d="M80 138 V152 C80 190 141 190 141 150 V112" fill="none" stroke={cable} strokeWidth={5} strokeLinecap="round" />
          <Rect x={72} y={134} width={16} height={14} rx={3} fill={cable} />
          <Path d="M135 116 V96 L124 88 V72 L141 76 Q148 79 148 88 V116 Z" fill={cable} />
          <Rect x={34} y={8} width={92} height={130} rx={26} fill="url(#chargerCase)" stroke={edge} />
          <Rect x={45} y={19} width={70} height={96} rx={18} fill={face} />
          <Circle cx={80} cy={58} r={21} fill="none" stroke={light} strokeWidth={4} />
          <Path d="M83 45 L72 60 H79 L77 71 L88 55 H81 Z" fill={light} />
          <Rect x={68} y={96} width={24} height={3} rx={1.5} fill={light} opacity={0.6} />
        </Svg>
      </View>
    </View>
  );
});

/**
 * Diameter and opacity of each ring. They are centred on one another, so the tints add up inwards:
 * 0.03 at the rim, about 0.41 in the middle.
 */
const RINGS = [
  [128, 0.22],
  [160, 0.14],
  [192, 0.09],
  [224, 0.03],
];

function Pulse() {
  // The initializer function creates the animated value once; it has to outlast renders, or the
  // running loop would drive a value that is no longer shown.
  const [phase] = useState(() => new Animated.Value(0));
  const isFocused = useIsFocused();
  useEffect(() => {
    // Losing focus runs the cleanup below, which stops the loop, and this return keeps it from
    // starting again until the screen is back.
    if (!isFocused) return;
    // The native driver can animate opacity and transform, which is all that Pulse uses. Animating
    // a size or position here would need the driver off.
    const loop = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: 1600, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' }),
    );
    loop.start();
    return () => loop.stop();
  }, [phase, isFocused]);
  // Halfway through a round, opacity is 0.4 and scale 1.25. At the end the rings have faded to 0,
  // so the jump back to the start isn't seen.
  const along = (from: number, to: number) => phase.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View style={[styles.rings, { opacity: along(0.8, 0), transform: [{ scale: along(1, 1.5) }] }]}>
      {RINGS.map(([size, alpha]) => (
        <View key={size} style={[styles.ring, { width: size, height: size, backgroundColor: `rgba(54, 171, 255, ${alpha})` }]} />
      ))}
    </Animated.View>
  );
}

/**
 * The rings' centre lies at -48 + 224 / 2 = 64. That matches the middle of the case in the new
 * look: 73 in the drawing, times 170 / 196, is about 63. Change the height or the offset together.
 */
const styles = StyleSheet.create({
  frame: { width: 160, alignItems: 'center', pointerEvents: 'none' },
  glow: { position: 'absolute', top: 14, width: 70, height: 100, borderRadius: 24, boxShadow: '0 0 30px 8px #FE5000' },
  rings: { position: 'absolute', top: -48, width: 224, height: 224, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', borderRadius: 112 },
});
