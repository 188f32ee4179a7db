/*
 * Puts a decimal text input into a field frame with a label, a help popover, an error, a copy icon
 * and a unit. `useDecimalText` receives the full props and owns the text being typed, the focus
 * and its own message; this component decides what of that is shown. The form's `error` has
 * precedence while nobody is typing, and the hook's message takes its place during typing. Changes
 * reach the owner through the hook, so no change handler is attached here.
 */
import type { ReactNode } from 'react';
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, Text, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { showToast } from '../../classic/Toast';
import { Popover } from '../../newui/Popover';
import { CopyIcon } from '../../shared/icons/CopyIcon';
import { CustomIcon } from '../../shared/icons/icons';
import { cannotBeEmpty, hasRequiredRule } from '../rules/fieldRules';
import type { FormRule } from '../rules/types';
import { type Suffix, suffixContent } from '../suffix';
import { type DecimalTextProps, useDecimalText } from '../useDecimalText';
import { FieldFrame, type FieldLayout } from './FieldFrame';

export type NumberInputProps = DecimalTextProps & {
  rules?: FormRule[];
  title?: string;
  label?: string;
  tooltip?: ReactNode;
  placeholder?: string;
  suffix?: Suffix;
  suffixStyle?: StyleProp<TextStyle>;
  keyboardType?: KeyboardTypeOptions;
  layout?: FieldLayout;
  /**
   * With "view" a press on the frame does not focus the input. Whether the text can be edited
   * depends on `readOnly` and `disabled` instead.
   */
  mode?: string;
  readOnly?: boolean;
  disabled?: boolean;
  canCopy?: boolean;
  showRedStarForRequired?: boolean;
  /** For use inside a card of the owner. */
  notForm?: boolean;
  /**
   * In the horizontal layout a divider also turns off the frame's error mark; the message itself
   * still appears.
   */
  showDivider?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The decimal number field of the dark screens. */
export function NumberInput(props: NumberInputProps) {
  const {
    value,
    rules,
    title,
    label,
    tooltip,
    error,
    placeholder = '',
    suffix,
    suffixStyle,
    keyboardType = 'default',
    layout = 'horizontal',
    mode = 'add',
    readOnly = false,
    disabled = false,
    canCopy = false,
    showRedStarForRequired = true,
    notForm = false,
    showDivider = false,
    containerStyle,
  } = props;
  const { t, i18n } = useI18nFormat();
  const isRequired = hasRequiredRule(rules);
  // Without a required rule the hook gets no message for an empty text.
  const emptyMessage = isRequired ? cannotBeEmpty(title, i18n.language, t('base.cannotEmpty')) : undefined;
  // `inputProps` is spread first on the input below, so the properties written after it win over
  // members of the same name.
  const field = useDecimalText(props, { emptyMessage, isSilentUntouched: true });
  const isHorizontal = layout === 'horizontal';
  // Both flags stop editing, but `disabled` alone also fades the field to 0.4 and mutes the text
  // colour.
  const isLocked = readOnly || disabled;
  // The form judges a text when the field is left: until then its last word is about another one.
  const message = (!field.isBeingTyped && error) || field.message || '';
  // The content may depend on the focus. A string is wrapped in `Text`, because React Native
  // cannot draw bare text inside a `View`; other content is drawn as it is.
  const unit = suffixContent(suffix, field.isFocused);

  // The placeholder has two places. While `isShowing` holds it stands inside the input; otherwise
  // the input's own is blank and the text moves to the end, where it takes the unit's place.
  return (
    <FieldFrame
      layout={layout}
      title={title || label}
      required={isRequired && showRedStarForRequired}
      labelEnd={
        !!tooltip && <Popover from={<CustomIcon name="icon_app_help" size={20} color={AppTheme.newLabelColor} />} content={tooltip} />
      }
      error={message}
      marked={!!error && !field.isBeingTyped && !(isHorizontal && showDivider)}
      onPress={() => mode !== 'view' && field.focus()}
      disabled={isLocked}
      style={[notForm && styles.plain, disabled && styles.disabled, containerStyle]}
      boxStyle={styles.box}
      below={showDivider && <View style={styles.divider} />}
    >
      <TextInput
        {...field.inputProps}
        accessibilityLabel={title || label || t(placeholder)}
        placeholder={field.isShowing ? t(placeholder) : ''}
        placeholderTextColor={AppTheme.newPlaceholderColor}
        selectionColor={AppTheme.newButtonColor}
        keyboardType={keyboardType}
        autoCapitalize="none"
        autoCorrect={false}
        editable={!isLocked}
        style={[styles.input, isHorizontal && styles.right, disabled && styles.muted]}
      />
      {canCopy && (
        <CopyIcon value={value} color={AppTheme.newLabelColor} onCopied={(text) => showToast({ title: text, type: 'success' })} />
      )}
      {!field.isShowing && placeholder ? (
        <Text style={styles.hint}>{t(placeholder)}</Text>
      ) : typeof unit === 'string' ? (
        <Text style={[styles.unit, suffixStyle]}>{unit}</Text>
      ) : (
        unit
      )}
    </FieldFrame>
  );
}

/**
 * Both sets are merged into one object, so a name used in both would keep the later style alone.
 */
const styles = {
  ...StyleSheet.create({
    plain: { backgroundColor: 'transparent', paddingHorizontal: 0 },
    disabled: { opacity: 0.4 },
    box: { gap: 8 },
    divider: { height: 1, backgroundColor: AppTheme.newLineColor },
    right: { textAlign: 'right' },
    muted: { color: AppTheme['--color-sm'] },
  }),
  ...myStyleSheet.create({
    input: { flex: 1, minWidth: 0, paddingVertical: 12, paddingHorizontal: 0, fontSize: 14, textAlign: 'left', color: '#fff' },
    hint: { fontSize: 14, color: AppTheme.newLabelColor, marginLeft: 8 },
    unit: { fontSize: 14, color: AppTheme.newLabelColor },
  }),
};
