/*
 * Mirrors the keyboard's show and hide events into state, so that the calling component renders
 * again with the current height; the listeners exist only while isWatched is true.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** 0 while the keyboard is hidden. */
export function useKeyboardHeight(isWatched = true) {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (!isWatched) return;
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setHeight(endCoordinates.height));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [isWatched]);
  return height;
}
