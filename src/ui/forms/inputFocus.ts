import { type RefObject, useEffect, useRef } from 'react';
import { Keyboard, type TextInput, type ViewProps } from 'react-native';

type Input = RefObject<TextInput | null>;

/** A press in a field's list must not take the focus: a browser would close the list before the press lands. */
export const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } as ViewProps;

/** Hiding the keyboard leaves the field, so that its text counts. */
export function useBlurWithKeyboard(input: Input) {
  useEffect(() => {
    const hidden = Keyboard.addListener('keyboardDidHide', () => input.current?.blur());
    return () => hidden.remove();
  }, [input]);
}

/** Gives up the focus whenever the form flips its flag. */
export function useBlurFlag(input: Input, flag: boolean | undefined, isExempt = false) {
  const seen = useRef(flag);
  useEffect(() => {
    if (seen.current === flag) return;
    seen.current = flag;
    if (!isExempt) input.current?.blur();
  }, [input, flag, isExempt]);
}

/** These keep the focus while the quick setting checks itself at every change. */
export const KEEPS_FOCUS = ['ctRate', 'upPowerPct', 'powerFromGrid'];
