import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

/** An arrow on its way up, at the head of the update dialog. */
export const UpdatePicture = ({ color }: { color: string }) => (
  <View style={{ height: 120, backgroundColor: `${color}1f`, alignItems: 'center', justifyContent: 'flex-end' }}>
    <Svg width={200} height={110} viewBox="0 0 200 110" fill="none" aria-hidden>
      <Circle cx={100} cy={62} r={40} fill={color} opacity={0.16} />
      <Path d="M100 18 L126 50 H111 V86 H89 V50 H74 Z" fill={color} />
      <Path d="M38 92 H60 M140 92 H162 M50 74 H62 M138 74 H150" stroke={color} strokeWidth={4} strokeLinecap="round" opacity={0.5} />
    </Svg>
  </View>
);
