/*
 * Shows one text inside a box; `textStyle` comes last in the list, so it overrides both `color`
 * and `size`.
 */
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';

type Props = { text?: string; color?: string; size?: number; textStyle?: StyleProp<TextStyle>; style?: StyleProp<ViewStyle> };

/** A text in a box. */
export function BlockText({ text, color, size, textStyle, style }: Props) {
  return (
    <View style={style}>
      <Text style={[{ color, fontSize: size }, textStyle]}>{text}</Text>
    </View>
  );
}
