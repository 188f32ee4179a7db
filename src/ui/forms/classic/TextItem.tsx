/*
 * Provides two text rows for classic forms, both drawn by `TextRow` and both relying on
 * `useTextItem` for focus, password reveal and the current message. `TextItem` is controlled: its
 * text comes from `value`, and each keystroke goes to `onChange` together with the verdict of
 * `verify`. `UncontrolledTextItem` keeps a draft in its own state and hands it over on blur or
 * when the callback given to `usePendingText` runs. In both, a message can come from the row's own
 * checks or from the `error` property.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { isGiven } from '../../../base/values';
import { useI18nFormat } from '../../../i18n';
import { PasswordEye } from '../../shared/icons/PasswordEye';
import { usePendingText } from '../../shared/press/pendingTexts';
import { KEEPS_FOCUS, useBlurFlag } from '../inputFocus';
import { cannotBeEmpty } from '../rules/fieldRules';
import { useOnChange } from '../useOnChange';
import { TextRow, type TextRowLook } from './TextRow';

type Message = string | null | undefined;

/** What a password manager and the keyboard's "next" need. */
type Typing = Pick<
  TextInputProps,
  | 'keyboardType'
  | 'maxLength'
  | 'autoComplete'
  | 'textContentType'
  | 'returnKeyType'
  | 'submitBehavior'
  | 'onSubmitEditing'
  | 'autoCapitalize'
  | 'autoFocus'
>;

export type TextItemProps = TextRowLook &
  Typing & {
    /**
     * Callers get these two methods, not the input itself.
     */
    ref?: Ref<Pick<TextInput, 'focus' | 'blur'>>;
    /** "password" hides the text, "account" tells when it has the focus. */
    type?: string;
    /** False: a password stays hidden. */
    hasEye?: boolean;
    value?: string | number | null;
    /** Called with the text and what `verify` says of it. */
    onChange?: (text: string, message?: Message) => void;
    onBlur?: (value: string | number | null | undefined) => void;
    focusStateChange?: (isFocused: boolean) => void;
    // Each row knows what it holds.
    // biome-ignore lint/suspicious/noExplicitAny: see above
    verify?: (value: any) => Message | undefined;
    blurFlag?: boolean;
    fieldName?: string;
    config?: { alwaysShowText?: boolean };
  };

/**
 * Field names for which `TextItem` passes true as the last argument of `useBlurFlag`; the
 * uncontrolled row passes none.
 */
const EXEMPT = [...KEEPS_FOCUS, 'modbusAddress', 'baudRate'];

/** State and look that both text rows share. */
function useTextItem({ ref, type, hasEye = true, value, error, verify, title, isRequired, config, focusStateChange }: TextItemProps) {
  const { t, i18n } = useI18nFormat();
  const input = useRef<TextInput>(null);
  // The methods look up `input.current` when they are called, so they do nothing while no input is
  // mounted, as in a row shown as plain text.
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus(), blur: () => input.current?.blur() }));
  const [isFocused, setFocused] = useState(false);
  const [isRevealed, setRevealed] = useState(false);
  const [message, setMessage] = useState<Message>(error);
  // A value that isn't given leaves the message as it is, so emptying the field from outside
  // raises no complaint here. Without `verify`, a given value sets undefined and thereby clears an
  // earlier message.
  useOnChange(value, () => isGiven(value) && setMessage(verify?.(value)));
  // Placed after the check of `value`, so that the form's error has the last word when both change
  // together. An error that goes away takes the message with it.
  useOnChange(error, () => setMessage(error));
  const isPassword = type === 'password';
  const emptyMessage = isRequired ? cannotBeEmpty(title, i18n.language, t('base.cannotEmpty')) : undefined;
  return {
    input,
    isFocused,
    message,
    setMessage,
    /** What a text says of itself. */
    judge: (text: unknown) => {
      // `verify` has precedence, so a required row that has one depends on it to object to empty
      // text. Without it, this function can set the empty message but not clear it; that happens
      // once the typed text comes back as a new `value`.
      if (verify) setMessage(verify(text));
      else if (emptyMessage && !isGiven(text)) setMessage(emptyMessage);
    },
    setFocused: (isOn: boolean) => {
      setFocused(isOn);
      if (type === 'account') focusStateChange?.(isOn);
    },
    isFloating: isFocused || isGiven(value) || !!config?.alwaysShowText,
    isHidden: isPassword && !isRevealed,
    eye: isPassword && hasEye && <PasswordEye isRevealed={isRevealed} onPress={() => setRevealed(!isRevealed)} />,
  };
}

/**
 * Picks the keyboard properties by name so that the row's other properties don't reach the native
 * input. Both rows spread the result first, which lets the entries after it win.
 */
const typing = ({
  keyboardType = 'default',
  maxLength,
  autoComplete,
  textContentType,
  returnKeyType,
  submitBehavior,
  onSubmitEditing,
  autoCapitalize = 'none',
  autoFocus,
}: TextItemProps) => ({
  keyboardType,
  maxLength,
  autoComplete,
  textContentType,
  returnKeyType,
  submitBehavior,
  onSubmitEditing,
  autoCapitalize,
  autoFocus,
  autoCorrect: false,
});

/** The text row of classic forms: it reports every keystroke. */
export function TextItem(props: TextItemProps) {
  const { value, onChange, onBlur, verify } = props;
  const item = useTextItem(props);
  useBlurFlag(item.input, props.blurFlag, EXEMPT.includes(props.fieldName ?? ''));
  // Null and undefined become an empty text, while 0 becomes "0" and stays visible.
  const text = String(value ?? '');
  return (
    <TextRow
      {...props}
      kind="text"
      plainText={text}
      isGiven={isGiven(value)}
      isFocused={item.isFocused}
      isFloating={item.isFloating}
      own={item.message}
      focus={() => item.input.current?.focus()}
      button={item.eye}
      inputProps={{
        ...typing(props),
        ref: item.input,
        value: text,
        secureTextEntry: item.isHidden,
        // `value` still holds the old text at this point, so both checks take `next`. `verify`
        // runs twice per keystroke and should therefore be cheap and free of side effects.
        onChangeText: (next) => {
          onChange?.(next, verify?.(next));
          item.judge(next);
        },
        onFocus: () => item.setFocused(true),
        // Checking again on leaving gives a required field its message even when nothing was typed
        // into it.
        onBlur: () => {
          item.judge(value);
          item.setFocused(false);
          onBlur?.(value);
        },
      }}
    />
  );
}

/** A text row that keeps its text to itself until it is left, or until the form checks itself. */
export function UncontrolledTextItem(props: TextItemProps) {
  const { value, onChange, verify } = props;
  const item = useTextItem(props);
  // `value` supplies just the starting text. A later change of it can renew the message through
  // `useTextItem`, but doesn't replace the draft.
  const [text, setText] = useState(String(value ?? ''));
  // The text last handed over. It starts out equal to the draft, so an untouched row has nothing
  // pending.
  const [told, setTold] = useState(text);
  const report = () => {
    onChange?.(text, verify?.(text));
    setTold(text);
  };
  // Returns whether something was handed over. Starting from "ab" with "abc" typed, the first run
  // reports and returns true; after the next render both texts are "abc" and it returns false.
  usePendingText(() => {
    if (text === told) return false;
    report();
    return true;
  });
  useBlurFlag(item.input, props.blurFlag);
  // What follows the spreads is meant to override them: without `handleJump` a press leads into
  // the input, and the undefined `maxLength` lifts the limit that `typing` passes on. The draft
  // decides whether the title floats, since `value` lags behind it.
  return (
    <TextRow
      {...props}
      kind="text"
      plainText={text}
      isGiven={!!text}
      isFocused={item.isFocused}
      isFloating={item.isFloating || !!text}
      collapses={false}
      own={item.message}
      focus={() => item.input.current?.focus()}
      handleJump={undefined}
      button={item.eye}
      inputProps={{
        ...typing(props),
        maxLength: undefined,
        ref: item.input,
        value: text,
        secureTextEntry: item.isHidden,
        // The message follows each keystroke, but `onChange` isn't called until the draft is
        // reported.
        onChangeText: (next) => {
          setText(next);
          item.setMessage(verify?.(next));
        },
        onFocus: () => item.setFocused(true),
        onBlur: () => {
          report();
          item.setMessage(verify?.(text));
          item.setFocused(false);
        },
      }}
    />
  );
}
