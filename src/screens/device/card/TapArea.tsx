import { useRef } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { usePress } from '../../../ui/shared/press/usePress';

const SLOP = 10;

/** A part of a card that can be swiped. A browser ends a swipe with a click, which is no tap; a double tap counts once. */
export function TapArea({ onPress, ...props }: Omit<PressableProps, 'onPress'> & { onPress: () => void }) {
  const press = usePress(onPress);
  const startX = useRef<number>(undefined);
  return (
    <Pressable
      {...props}
      onPointerDown={({ nativeEvent }) => {
        startX.current = nativeEvent.pageX;
      }}
      onPress={(event) => {
        const isSwipe = startX.current !== undefined && Math.abs(event.nativeEvent.pageX - startX.current) > SLOP;
        startX.current = undefined;
        if (!isSwipe) press();
      }}
    />
  );
}
