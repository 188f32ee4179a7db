/*
 * Draws a search box whose text belongs to the owner: typing and the clear icon both report
 * through `onChange`, and the new text returns as `value`. Focus and blur are noted in a ref on
 * their way to the owner's handlers. The clear action reads that note to decide whether
 * `onCleared` must be called as well.
 */
import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { MagnifierGlyph } from '../../shared/icons/glyphs';
import { CustomIcon } from '../../shared/icons/icons';

export type SearchProps = Omit<TextInputProps, 'onChange' | 'style'> & {
  onChange?: (text: string) => void;
  backgroundColor?: string;
  /**
   * Given, `rightIcon` is ignored, and the clear icon appears once there is text.
   */
  clearable?: boolean;
  /** The clear icon was pressed while nobody was typing: no blur follows that could apply the empty search. */
  onCleared?: () => void;
  /** Stands at the end of a box without a clear icon. */
  rightIcon?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The search box of the dark screens. It reports every change at once. */
export function Search({
  value = '',
  onChange,
  placeholder,
  placeholderTextColor = AppTheme.newPlaceholderColor,
  backgroundColor = '#18191B',
  clearable = false,
  onCleared,
  rightIcon,
  style,
  onFocus,
  onBlur,
  ...input
}: SearchProps) {
  const { t } = useI18nFormat();
  const hint = placeholder ?? t('base.search');
  // A ref suffices because no drawing depends on it; a change of focus needs no new render.
  const isTyping = useRef(false);
  // The empty text is reported first, so `onCleared` runs after the owner has been told of it.
  const clear = () => {
    onChange?.('');
    if (!isTyping.current) onCleared?.();
  };
  const end = clearable
    ? !!value && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.clear')} hitSlop={10} onPress={clear}>
          <CustomIcon name="icon_app_clear_18" size={24} color="#3F4144" />
        </TouchableOpacity>
      )
    : rightIcon;
  // Without an end element the right padding grows from 12 to 20 and matches the left. The focus
  // handlers stand after the spread and call the owner's own, so the note is up to date before
  // those run.
  return (
    <View style={[styles.box, { backgroundColor }, !end && styles.noEnd, style]}>
      <MagnifierGlyph size={22} color={String(placeholderTextColor)} />
      <TextInput
        accessibilityLabel={hint}
        role="searchbox"
        value={value}
        onChangeText={onChange}
        placeholder={hint}
        placeholderTextColor={placeholderTextColor}
        selectionColor={AppTheme.newButtonColor}
        autoCorrect={false}
        {...input}
        onFocus={(event) => {
          isTyping.current = true;
          onFocus?.(event);
        }}
        onBlur={(event) => {
          isTyping.current = false;
          onBlur?.(event);
        }}
        style={[styles.input, scaled.input]}
      />
      {end}
    </View>
  );
}

/**
 * Placed after the plain input style, so its size would win over one set there.
 */
const scaled = myStyleSheet.create({ input: { fontSize: 16, height: 48 } });

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', borderRadius: 12, paddingLeft: 20, paddingRight: 12 },
  noEnd: { paddingRight: 20 },
  input: { flex: 1, minWidth: 0, marginLeft: 7, padding: 0, color: '#fff' },
});
