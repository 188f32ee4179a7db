/*
 * Draws a controlled text field: the text lives with the caller, and both typing and the clear
 * icon only report through `onChange`, so the caller must pass the new `value` back. Remaining
 * props are spread last onto the native field and can replace the defaults set before them, such
 * as the colours or the accessibility label.
 */
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CustomIcon } from '../shared/icons/icons';

/**
 * The native `onChange` delivers an event; here it is replaced by one that delivers the text.
 */
type Props = Omit<TextInputProps, 'onChange' | 'style'> & {
  onChange: (text: string) => void;
  /** Judges the present text on every drawing. */
  validate?: (value: string | undefined) => string | undefined | null;
  errorMsg?: string;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** The dark text field, with an icon that clears it and room for an error. */
export function Input({ value, onChange, validate, errorMsg, style, inputStyle, ...field }: Props) {
  const { t } = useI18nFormat();
  // The message from `validate` comes first; `errorMsg` shows when it returns nothing or an empty
  // string.
  const error = validate?.(value) || errorMsg;
  return (
    <View style={[styles.block, style]}>
      <View>
        <TextInput
          accessibilityLabel={field.placeholder}
          aria-invalid={!!error}
          value={value}
          onChangeText={onChange}
          placeholderTextColor={AppTheme.newPlaceholderColor}
          cursorColor={AppTheme.newButtonColor}
          selectionColor={AppTheme.newButtonColor}
          style={[styles.field, inputStyle]}
          {...field}
        />
        {!!value && (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={t('base.clear')}
            hitSlop={10}
            onPress={() => onChange('')}
            style={styles.clear}
          >
            <CustomIcon name="icon_app_clear_18" size={24} color="#3F4144" />
          </TouchableOpacity>
        )}
      </View>
      {!!error && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

/**
 * The right padding of 60 keeps the text clear of the icon, which takes 20 + 24 = 44 from that
 * edge. The error is positioned absolutely, so its coming and going doesn't move the layout.
 */
const styles = StyleSheet.create({
  block: { padding: 5 },
  field: {
    marginBottom: 8,
    paddingVertical: 17,
    paddingLeft: 12,
    paddingRight: 60,
    borderRadius: 12,
    backgroundColor: 'rgba(15, 15, 16, 0.65)',
    color: '#fff',
    fontSize: 14,
  },
  clear: { position: 'absolute', right: 20, top: 13 },
  error: { position: 'absolute', left: 12, bottom: -8, color: AppTheme.newErrorTextColor, fontSize: 12 },
});
