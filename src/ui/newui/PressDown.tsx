import { useRef } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

type Props = Omit<PressableProps, 'onPress' | 'onPressIn' | 'onPressOut' | 'style'> & { onDown: () => void; style?: StyleProp<ViewStyle> };

/** A touch area that acts as soon as the finger is down. A screen reader, which sends no touch, presses it as any other. */
export function PressDown({ onDown, style, ...props }: Props) {
  const isTouched = useRef(false);
  return (
    <Pressable
      {...props}
      onPressIn={() => {
        isTouched.current = true;
        onDown();
      }}
      onPress={() => isTouched.current || onDown()}
      // The press itself is reported right after the finger has left.
      onPressOut={() => setTimeout(() => (isTouched.current = false))}
      style={({ pressed }) => [style, pressed && { opacity: 0.85 }]}
    />
  );
}
