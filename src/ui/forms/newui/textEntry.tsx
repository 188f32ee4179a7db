/*
 * Supplies what a text input needs around its text. `useTextEntry` holds the state for revealing a
 * password and for sending a code, and returns settings to spread on the input.
 * `TextEntryControls` takes that whole result and draws the buttons that act on it, so a component
 * calls the hook once and hands the result on.
 */
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { type Insets, Text, type TextInput, type TextInputProps, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../shared/icons/icons';
import { PasswordEye } from '../../shared/icons/PasswordEye';
import { CountdownButton } from '../CountdownButton';

/**
 * The native `onChange` passes an event and the native `value` takes only text, so both are left
 * out and declared anew below.
 */
export type TextEntryProps = Omit<TextInputProps, 'value' | 'onChange' | 'style' | 'placeholder'> & {
  ref?: Ref<TextInput>;
  value?: string | number | null;
  onChange?: (text: string) => void;
  /** "text", "password", "email", "code", "number" or "search". */
  type?: string;
  /** A translation key. */
  placeholder?: string;
  allowClear?: boolean;
  suffix?: ReactNode;
  /** For "code": asks for a code to be sent; true starts the countdown. */
  onSendCode?: () => boolean | undefined | Promise<boolean | undefined>;
  error?: string;
  disabled?: boolean;
  /** False: a password stays hidden. */
  hasEye?: boolean;
};

type Keyboard = Pick<TextInputProps, 'keyboardType' | 'textContentType'>;

/**
 * Spread last in `inputProps`, so an entry here beats what the caller asked for. "password" names
 * no keyboard, so the caller's `keyboardType` survives; a type that is not listed, such as "text",
 * changes nothing.
 */
const KEYBOARDS: Record<string, Keyboard | undefined> = {
  email: { keyboardType: 'email-address', textContentType: 'emailAddress' },
  password: { textContentType: 'password' },
  code: { keyboardType: 'numeric', textContentType: 'none' },
  number: { keyboardType: 'numeric', textContentType: 'none' },
  search: { keyboardType: 'web-search', textContentType: 'none' },
};

/** The state and the settings that the text inputs of the dark screens share. */
export function useTextEntry({
  type = 'text',
  keyboardType = 'default',
  textContentType = 'none',
  onSendCode,
  disabled,
  hasEye = true,
  readOnly,
  editable,
}: TextEntryProps) {
  const [isRevealed, setRevealed] = useState(false);
  const [isCounting, setCounting] = useState(false);
  // A ref changes at once, whereas `isCounting` turns true only after the request has answered.
  // Without it a second tap during the wait would ask for another code.
  const isSending = useRef(false);

  const sendCode = async () => {
    if (isCounting || isSending.current) return;
    isSending.current = true;
    try {
      // Only a strict true starts the countdown. False, undefined or a missing `onSendCode` leaves
      // the button ready.
      if ((await onSendCode?.()) === true) setCounting(true);
    } catch {
      // The owner has reported the failure; the button stays ready for another try.
    } finally {
      // Runs after a failure too; otherwise one rejected request would block the button for good.
      isSending.current = false;
    }
  };

  // `editable` reflects `disabled` alone. A caller's `readOnly` or `editable` has to be put on the
  // input by the component itself, while `isLocked` below takes all three into account.
  const inputProps: TextInputProps = {
    autoCapitalize: 'none',
    autoCorrect: false,
    editable: !disabled,
    selectionColor: AppTheme.newButtonColor,
    placeholderTextColor: AppTheme.newPlaceholderColor,
    secureTextEntry: type === 'password' && !isRevealed,
    keyboardType,
    textContentType,
    ...KEYBOARDS[type],
  };
  return {
    inputProps,
    isLocked: !!disabled || !!readOnly || editable === false,
    hasEye: type === 'password' && hasEye,
    isRevealed,
    toggleRevealed: () => setRevealed(!isRevealed),
    isCounting,
    // Called when the countdown ends; until then `sendCode` returns without asking.
    stopCounting: () => setCounting(false),
    sendCode,
  };
}

type ControlsProps = {
  entry: ReturnType<typeof useTextEntry>;
  type?: string;
  /**
   * Necessary but not enough: a locked entry shows no clear button even when this is true.
   */
  canClear: boolean;
  onClear: () => void;
  /**
   * A plain string is wrapped in `Text`, since React Native does not allow bare text outside one;
   * other nodes are drawn as they are.
   */
  suffix?: ReactNode;
  clearSlop?: Insets;
  eyeSlop?: Insets;
};

/** What stands after the text: clear button, eye, suffix and send-code button. */
export function TextEntryControls({ entry, type, canClear, onClear, suffix, clearSlop, eyeSlop }: ControlsProps) {
  const { t } = useI18nFormat();
  return (
    <>
      {canClear && !entry.isLocked && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.clear')} hitSlop={clearSlop} onPress={onClear}>
          <CustomIcon name="icon_app_clear_18" size={24} color="#3F4144" />
        </TouchableOpacity>
      )}
      {entry.hasEye && <PasswordEye isRevealed={entry.isRevealed} onPress={entry.toggleRevealed} color="#7F8388" hitSlop={eyeSlop} />}
      {typeof suffix === 'string' ? <Text style={suffixText}>{suffix}</Text> : suffix}
      {type === 'code' && (
        <CountdownButton reset={entry.isCounting} onPress={entry.sendCode} onEnd={entry.stopCounting} textStyle={countdownText} />
      )}
    </>
  );
}

const suffixText = { fontSize: 14, color: AppTheme.newLabelColor };
const countdownText = { fontSize: 16, color: AppTheme.newButtonColor };
