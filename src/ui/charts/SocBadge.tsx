import { Text, View } from 'react-native';
import { getSocBadgeStyle } from './socNames';

/** The letter of a master or follower device. */
export function SocBadge({ role }: { role: string }) {
  const { color, lineHeight, textAlign, ...box } = getSocBadgeStyle(role);
  return (
    <View style={box}>
      <Text style={{ color, lineHeight, textAlign, fontSize: 12 }}>{role}</Text>
    </View>
  );
}
