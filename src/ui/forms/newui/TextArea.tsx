/*
 * Draws a labelled box for longer text with a count of the characters used. The text lives with
 * the caller: each edit goes out through `onChange`, and the input and the counter both read the
 * `value` that comes back.
 */
import { Text, TextInput, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { useCursorAtEnd } from '../useCursorAtEnd';
import { FieldStyles } from './fieldStyles';

type Props = {
  title?: string;
  /** A translation key. */
  placeholder?: string;
  value?: string | null;
  onChange?: (text: string) => void;
  maxLength?: number;
  disabled?: boolean;
};

/** Notes of several lines with a counter. */
export function TextArea({ title, placeholder = 'base.pleaseEnter', value, onChange, maxLength = 500, disabled = false }: Props) {
  const { t } = useI18nFormat();
  const label = title || t('device.notes');
  // Null would not do for the input or for `text.length`. The length counts UTF-16 units, so many
  // emoji add 2 to the counter.
  const text = value ?? '';
  // Spread after the other input props but before `style`, so it can replace those above it and
  // not the look.
  const cursor = useCursorAtEnd(text);
  return (
    <View>
      <View style={FieldStyles.verticalLabel}>
        <Text style={FieldStyles.verticalLabelText}>{label}</Text>
      </View>
      <View style={styles.box}>
        <TextInput
          accessibilityLabel={label}
          multiline
          editable={!disabled}
          value={text}
          onChangeText={onChange}
          maxLength={maxLength}
          placeholder={t(placeholder)}
          placeholderTextColor="#969696"
          selectionColor={AppTheme.newButtonColor}
          {...cursor}
          style={styles.input}
        />
        <Text style={styles.counter}>{`${text.length}/${maxLength}`}</Text>
      </View>
    </View>
  );
}

/**
 * The heights belong together: 110 for the input, 14 for the counter line and 4 of padding make
 * 128 of the box's 130.
 */
const styles = myStyleSheet.create({
  box: { height: 130, borderRadius: 12, paddingHorizontal: 16, paddingBottom: 4, backgroundColor: 'rgba(15, 15, 16, 0.65)' },
  input: { height: 110, paddingTop: 12, paddingBottom: 0, paddingHorizontal: 0, fontSize: 14, textAlignVertical: 'top', color: '#fff' },
  counter: { fontSize: 10, lineHeight: 14, textAlign: 'right', color: AppTheme.newLabelColor },
});
