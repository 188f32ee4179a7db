/*
 * Draws a one-line text field with an optional list of earlier accounts laid over what follows it.
 * The caller owns the text: typing, clearing and choosing are reported, and the field shows what
 * comes back in `value`. `useTextEntry` turns the props into input settings, and
 * `TextEntryControls` draws the buttons from that same object. The only state held here is whether
 * the list may be open, which follows focus and typing.
 */
import { type ReactNode, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { CustomIcon } from '../../shared/icons/icons';
import { keepsFocus } from '../inputFocus';
import { FieldStyles } from './fieldStyles';
import { TextEntryControls, type TextEntryProps, useTextEntry } from './textEntry';

/**
 * `account` is also the React key of its row, so it has to be unique within a history list.
 */
export type AccountEntry = { account: string; [member: string]: unknown };

export type SignInInputProps<Entry extends AccountEntry> = TextEntryProps & {
  preIcon?: ReactNode;
  preIconName?: string;
  showHistoryList?: boolean;
  historyList?: Entry[];
  /** Without it the account of the chosen entry goes to `onChange`. */
  onSelectHistory?: (entry: Entry) => void;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** The tall one-row field of the sign-in screen, with the accounts that were used before. */
export function SignInInput<Entry extends AccountEntry>(props: SignInInputProps<Entry>) {
  // The names with an underscore are pulled out to keep them from `rest`, which is spread after
  // `entry.inputProps`: a `keyboardType` left in it would undo the one chosen by `type`.
  // `useTextEntry` still reads them from `props`.
  const {
    value,
    onChange,
    type = 'text',
    placeholder = '',
    allowClear = true,
    error,
    disabled: _disabled,
    hasEye: _hasEye,
    suffix,
    onSendCode: _send,
    keyboardType: _keyboard,
    textContentType: _content,
    preIcon,
    preIconName,
    showHistoryList = false,
    historyList = [],
    onSelectHistory,
    style,
    containerStyle,
    inputStyle,
    onFocus,
    onBlur,
    ...rest
  } = props;
  const { t } = useI18nFormat();
  const entry = useTextEntry(props);
  const [isListOpen, setListOpen] = useState(false);
  // Null and undefined become an empty text, while the number 0 stays visible as "0".
  const text = String(value ?? '');

  const choose = (chosen: Entry) => {
    setListOpen(false);
    if (onSelectHistory) onSelectHistory(chosen);
    else onChange?.(chosen.account);
  };

  return (
    <View style={[isListOpen && styles.above, containerStyle]}>
      <View style={[styles.row, !!error && FieldStyles.errorBorder, style]}>
        {preIcon}
        {!!preIconName && <CustomIcon name={preIconName} size={24} color="#7F8388" />}
        <TextInput
          accessibilityLabel={t(placeholder)}
          placeholder={t(placeholder)}
          value={text}
          onChangeText={(next) => {
            // Typing "a" hides the list and deleting back to "" shows it again.
            setListOpen(!next);
            onChange?.(next);
          }}
          onFocus={(event) => {
            // Focus opens the list even when the field already has text.
            setListOpen(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setListOpen(false);
            onBlur?.(event);
          }}
          {...entry.inputProps}
          {...rest}
          style={[styles.input, inputStyle]}
        />
        <TextEntryControls
          entry={entry}
          type={type}
          canClear={allowClear && !!text}
          onClear={() => onChange?.('')}
          suffix={suffix}
          clearSlop={{ top: 20, bottom: 20, left: 10, right: 6 }}
          eyeSlop={{ top: 20, bottom: 20, left: 6, right: 20 }}
        />
      </View>
      {!!error && (
        <Text accessibilityLiveRegion="polite" style={FieldStyles.errorText}>
          {t(error)}
        </Text>
      )}
      {isListOpen && showHistoryList && historyList.length > 0 && (
        <View style={styles.list} {...keepsFocus}>
          <ScrollView keyboardShouldPersistTaps="always" nestedScrollEnabled>
            {historyList.map((item) => (
              <TouchableOpacity key={item.account} accessibilityRole="button" onPress={() => choose(item)} style={styles.item}>
                <Text numberOfLines={1} style={styles.account}>
                  {item.account}
                </Text>
              </TouchableOpacity>
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

/**
 * The list hangs at 76, the row height of 70 plus a gap of 6, so change the two together. Of its
 * 150 at most, 16 is padding, which leaves 134, or about four and a half items of 30, before it
 * scrolls. `above` is needed besides the list's own `zIndex`, which ranks it only inside this
 * field and not against the fields that follow.
 */
const styles = {
  ...StyleSheet.create({ above: { zIndex: 10 } }),
  ...myStyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      height: 70,
      borderRadius: 24,
      paddingHorizontal: 20,
      backgroundColor: 'rgba(15, 15, 16, 0.65)',
    },
    input: { flex: 1, minWidth: 0, height: '100%', padding: 0, fontSize: 16, color: '#fff' },
    list: {
      position: 'absolute',
      top: 76,
      left: 0,
      right: 0,
      maxHeight: 150,
      zIndex: 100,
      elevation: 10,
      borderRadius: 12,
      paddingVertical: 8,
      paddingHorizontal: 20,
      backgroundColor: '#202226',
    },
    item: { height: 30, justifyContent: 'center' },
    account: { color: '#fff', fontSize: 14 },
  }),
};
