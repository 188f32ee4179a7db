/*
 * Renders text as a button, with a touch area larger than the text itself.
 */
import { type StyleProp, Text, type TextStyle, TouchableOpacity, type ViewStyle } from 'react-native';
import { touchArea } from '../shared/press/touchArea';
import { usePress } from '../shared/press/usePress';

type Props = {
  text?: string;
  color?: string;
  size?: number;
  textStyle?: StyleProp<TextStyle>;
  activeOpacity?: number;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A pressable line of text; acts on every press. */
export function TouchText({ text, color, size, textStyle, activeOpacity = 0.85, onPress }: Props) {
  // Unguarded, so quick repeated presses are not held back; a handler that must not run twice in a
  // row has to see to that itself.
  const press = usePress(onPress, { guarded: false });
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={activeOpacity} hitSlop={touchArea(44, 20)} onPress={press}>
      <Text style={[{ color, fontSize: size }, textStyle]}>{text}</Text>
    </TouchableOpacity>
  );
}
