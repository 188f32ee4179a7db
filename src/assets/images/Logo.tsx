import { Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

/** The mark that all editions share: a house under the sun. */
function LogoMark({ size = 48, color = '#fff' }: { size?: number; color?: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" fill="none" aria-hidden>
      <Circle cx={34} cy={12} r={5} fill={color} />
      <Path
        d="M34 2 V4 M44 12 H42 M41.1 4.9 L39.7 6.3 M26.9 4.9 L28.3 6.3 M41.1 19.1 L39.7 17.7"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
      />
      <Path d="M5 26 L20 13 L35 26" stroke={color} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
      <Path d="M10 27.5 V42 H30 V27.5 L20 19 Z" fill={color} />
      <Path d="M21.5 25 L15.5 33 H19.6 L18.4 39 L24.6 30.6 H20.6 Z" fill="#00000055" />
    </Svg>
  );
}

/** The edition's name as a word mark. */
export function Logo({ name, color = '#fff', size = 28, mark = true }: { name: string; color?: string; size?: number; mark?: boolean }) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: size * 0.35 }} role="img" aria-label={name}>
      {mark && <LogoMark size={size * 1.5} color={color} />}
      <Text
        allowFontScaling={false}
        style={{ color, fontSize: size, lineHeight: size * 1.25, fontWeight: '600', letterSpacing: size * 0.06 }}
      >
        {name}
      </Text>
    </View>
  );
}
