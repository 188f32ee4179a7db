/*
 * Draws a one-line or wrapping text input inside a field frame, with its clear, eye, code or
 * suffix controls beside it. The text belongs to the owner: typing goes straight to `onChange`,
 * and the input shows whatever comes back as `value`. The text-entry hook reads the full props and
 * supplies both the input's own settings and the state that the controls next to it work with.
 * Title, star, border and error text are left to the frame.
 */
import { type StyleProp, StyleSheet, Text, TextInput, type TextStyle, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { Popover } from '../../newui/Popover';
import { CustomIcon } from '../../shared/icons/icons';
import { hasRequiredRule } from '../rules/fieldRules';
import type { FormRule } from '../rules/types';
import { FieldFrame, type FieldLayout } from './FieldFrame';
import { FieldStyles } from './fieldStyles';
import { TextEntryControls, type TextEntryProps, useTextEntry } from './textEntry';

export type CustomInputProps = TextEntryProps & {
  title?: string;
  rules?: FormRule[];
  showRedStarForRequired?: boolean;
  layout?: FieldLayout;
  /** In the horizontal layout a long text may wrap. */
  allowMultiline?: boolean;
  /** "popover" shows the text of `suffix` behind a help icon. */
  suffixType?: string;
  style?: StyleProp<ViewStyle>;
};

/** Text, password, e-mail, code, number or search field of the dark screens. */
export function CustomInput(props: CustomInputProps) {
  // The names with an underscore are taken out only to keep them from `rest`. The hook still reads
  // them from `props`, and since `rest` is spread after the hook's `inputProps`, a raw
  // `keyboardType` left in it would override the one the hook chose.
  const {
    value,
    onChange,
    type = 'text',
    placeholder = '',
    allowClear = false,
    title,
    rules,
    showRedStarForRequired = true,
    layout,
    error,
    disabled,
    allowMultiline = true,
    suffix,
    suffixType,
    hasEye: _hasEye,
    onSendCode: _send,
    keyboardType: _keyboard,
    textContentType: _content,
    style,
    ...rest
  } = props;
  const { t } = useI18nFormat();
  const entry = useTextEntry(props);
  // A missing `layout` is treated as vertical for the styles here, but `marked` asks for a layout,
  // so a field without one shows its error text and no error border.
  const isHorizontal = layout === 'horizontal';
  // null and undefined become '', which keeps the input controlled, while the number 0 becomes '0'
  // and so can be cleared.
  const text = String(value ?? '');

  return (
    <FieldFrame
      layout={layout}
      title={title}
      required={showRedStarForRequired && hasRequiredRule(rules)}
      error={error && t(error)}
      marked={!!layout && !!error}
      style={style}
      boxStyle={[styles.box, !isHorizontal && disabled && FieldStyles.disabledFieldContent]}
    >
      <TextInput
        accessibilityLabel={title || t(placeholder)}
        placeholder={t(placeholder)}
        value={text}
        onChangeText={onChange}
        // A text that may wrap cannot be hidden.
        multiline={isHorizontal && allowMultiline && type !== 'password'}
        submitBehavior="blurAndSubmit"
        {...entry.inputProps}
        {...rest}
        style={[
          styles.input,
          styles.growing,
          isHorizontal && styles.right,
          layout === 'vertical' && !disabled && FieldStyles.verticalValue,
        ]}
      />
      <TextEntryControls
        entry={entry}
        type={type}
        canClear={allowClear && !!text}
        onClear={() => onChange?.('')}
        suffix={
          suffixType === 'popover' && typeof suffix === 'string' ? (
            <Popover
              from={<CustomIcon name="icon_app_help" size={20} color={AppTheme.newLabelColor} />}
              content={<Text style={styles.help}>{t(suffix)}</Text>}
            />
          ) : (
            suffix
          )
        }
      />
    </FieldFrame>
  );
}

/**
 * Two sheets made by different helpers are merged into one object. The later one wins for a name
 * that stands in both, so keep the names distinct.
 */
const styles = {
  ...StyleSheet.create({
    // A browser gives a text of several lines two at once; this lets it grow with what is typed.
    growing: { fieldSizing: 'content' } as TextStyle,
    box: { gap: 12 },
    right: { textAlign: 'right' },
    help: { color: '#fff' },
  }),
  ...myStyleSheet.create({
    input: {
      flex: 1,
      minWidth: 0,
      paddingVertical: 12,
      paddingHorizontal: 0,
      fontSize: 14,
      textAlign: 'left',
      color: AppTheme.newLabelColor,
    },
  }),
};
