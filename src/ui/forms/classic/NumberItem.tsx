/*
 * Connects the text state of useDecimalText to a TextRow: the hook supplies focus, message and
 * input props, and the row draws them. The message starts as the owner's error or else the result
 * of verify, and is replaced when either input changes.
 */
import type { KeyboardTypeOptions } from 'react-native';
import { decimalFormatter } from '../../../base/numbers';
import { isGiven } from '../../../base/values';
import { useI18nFormat } from '../../../i18n';
import { cannotBeEmpty } from '../rules/fieldRules';
import { type DecimalTextProps, useDecimalText } from '../useDecimalText';
import { useOnChange } from '../useOnChange';
import { TextRow, type TextRowLook } from './TextRow';

export type NumberItemProps = TextRowLook & DecimalTextProps & { keyboardType?: KeyboardTypeOptions };

/** The decimal number row of classic forms. It hands on its text when it is left, or when the form checks itself. */
export function NumberItem(props: NumberItemProps) {
  const { value, verify, error, title, isRequired, keyboardType = 'default' } = props;
  const { t, i18n } = useI18nFormat();
  const emptyMessage = isRequired ? cannotBeEmpty(title, i18n.language, t('base.cannotEmpty')) : undefined;
  // Runs on each render, but for a given value only, so an empty row gets no message from verify.
  const preset = isGiven(value) ? verify?.(value) : undefined;
  const field = useDecimalText({ ...props, error: error || preset }, { emptyMessage });
  // A valid new value clears the old message, while a value that becomes empty leaves it standing.
  useOnChange(value, () => isGiven(value) && field.setMessage(preset));
  useOnChange(error, () => field.setMessage(error));
  return (
    <TextRow
      {...props}
      kind="number"
      plainText={decimalFormatter(value)}
      isGiven={isGiven(value)}
      isFocused={field.isFocused}
      isFloating={field.isShowing}
      own={field.message}
      focus={field.focus}
      inputProps={{ ...field.inputProps, keyboardType }}
    />
  );
}
