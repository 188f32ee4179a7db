import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { decimalFormatter } from '../../base/numbers';
import { isGiven } from '../../base/values';
import { usePendingText } from '../shared/press/pendingTexts';
import { KEEPS_FOCUS, useBlurFlag, useBlurWithKeyboard } from './inputFocus';
import { cutDecimals, withPoint } from './rules/decimals';
import { useOnChange } from './useOnChange';

type Message = string | null | undefined;

export type DecimalTextProps = {
  value?: string | number | null;
  /** Called with the text, written with a point, and what `verify` says of it. */
  onChange?: (text: string, message?: Message) => void;
  // Owners verify the text or the number that they hold.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  verify?: (value: any) => Message | undefined;
  maxDecimalLength?: number;
  blurFlag?: boolean;
  fieldName?: string;
  error?: Message;
  /** Hears what stands under the field, also while it is being typed in. Keep it the same function. */
  onMessage?: (message: Message) => void;
  config?: { alwaysShowText?: boolean };
};

type Rules = {
  /** What an emptied field says; nothing when it may be empty. */
  emptyMessage?: string;
  /** A field without a value that was never typed in reports nothing. */
  isSilentUntouched?: boolean;
};

/** A decimal number typed as text: what both looks of the numeric field do. */
export function useDecimalText(props: DecimalTextProps, { emptyMessage, isSilentUntouched = false }: Rules) {
  const { value, onChange, verify, onMessage, maxDecimalLength, config } = props;
  const input = useRef<TextInput>(null);
  const [text, setText] = useState(() => decimalFormatter(value));
  const [isFocused, setFocused] = useState(false);
  const [message, setMessage] = useState<Message>(props.error);
  useEffect(() => {
    onMessage?.(message);
    return () => onMessage?.(undefined);
  }, [message, onMessage]);
  const wasTyped = useRef(false);
  const isUnreported = useRef(false);
  /** The text was taken over while the field kept the focus: leaving it says nothing new. */
  const isTaken = useRef(false);

  useOnChange(value, () => setText(decimalFormatter(value)));

  const report = () => {
    isUnreported.current = false;
    onChange?.(withPoint(text), verify?.(withPoint(text)));
  };

  usePendingText(() => {
    if (!isUnreported.current || text === decimalFormatter(value)) return false;
    isTaken.current = true;
    report();
    return true;
  });
  useBlurWithKeyboard(input);
  useBlurFlag(input, props.blurFlag, KEEPS_FOCUS.includes(props.fieldName ?? ''));

  const onChangeText = (typed: string) => {
    const next = cutDecimals(typed.trim(), maxDecimalLength);
    wasTyped.current = true;
    isUnreported.current = true;
    isTaken.current = false;
    setText(next);
    if (verify) setMessage(verify(withPoint(next)));
    else if (emptyMessage) setMessage(next ? undefined : emptyMessage);
  };

  const onBlur = () => {
    setFocused(false);
    const isSilent = isSilentUntouched && value === undefined && !wasTyped.current;
    if (!isTaken.current && !isSilent) report();
    isTaken.current = false;
    setText((last) => decimalFormatter(last));
  };

  return {
    input,
    focus: () => input.current?.focus(),
    isFocused,
    /** There is something to show, or about to be. */
    isShowing: !!config?.alwaysShowText || isFocused || isGiven(value),
    /** The owner does not know the text yet. */
    isBeingTyped: isFocused && text !== decimalFormatter(value),
    message,
    setMessage,
    inputProps: { ref: input, value: text, onChangeText, onBlur, onFocus: () => setFocused(true) },
  };
}
