import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

const panel = (x: number, y: number) =>
  `M${x} ${y} l34 -6 l10 22 l-36 7 Z M${x + 11} ${y - 2} l10 23 M${x + 23} ${y - 4} l10 23 M${x + 3.5} ${y + 11} l36 -7`;

/**
 * The landscape behind the sign-in and start screens in the edition's colour: a sunrise over hills with a house. It fills its parent.
 */
export function Backdrop({ color, dark }: { color: string; dark?: boolean }) {
  // Several pages can lie on the stack, and a gradient of a hidden one draws nothing.
  const sky = `sky-${useId().replace(/\W/g, '')}`;
  const paper = dark ? '#16171B' : '#FFFFFF';
  return (
    <Svg style={StyleSheet.absoluteFill} width="100%" height="100%" viewBox="0 0 375 812" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Defs>
        <LinearGradient id={sky} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={color} stopOpacity={dark ? 0.55 : 0.42} />
          <Stop offset="0.5" stopColor={color} stopOpacity={dark ? 0.16 : 0.12} />
          <Stop offset="1" stopColor={color} stopOpacity={0.02} />
        </LinearGradient>
      </Defs>
      <Rect width={375} height={812} fill={paper} />
      <Rect width={375} height={812} fill={`url(#${sky})`} />
      <Circle cx={286} cy={168} r={92} fill={color} opacity={0.1} />
      <Circle cx={286} cy={168} r={58} fill={color} opacity={0.14} />
      <Circle cx={286} cy={168} r={30} fill={dark ? color : '#FFFFFF'} opacity={0.8} />
      <Path d="M0 694 C70 650 130 664 190 686 S320 716 375 668 V812 H0 Z" fill={color} opacity={0.12} />
      <Path d="M0 742 C80 706 170 724 240 738 S340 744 375 726 V812 H0 Z" fill={color} opacity={0.2} />
      <G stroke={color} strokeWidth={2} strokeLinejoin="round" opacity={0.55}>
        <Path d="M232 736 V700 L262 678 L292 700 V739" fill={paper} />
        <Path d="M225 705 L262 676 L299 705" fill="none" />
        <Path d="M256 738 V720 H268 V738" fill="none" />
        <Path d={`${panel(58, 716)} ${panel(108, 720)}`} fill="none" />
      </G>
    </Svg>
  );
}
