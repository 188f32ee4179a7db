/*
 * Draws a search field whose text belongs to the caller: each edit goes out through `onChange`,
 * and the field shows whatever comes back as `value`. A magnifier stands in front of the input and
 * an optional element follows it. Input props not named here are passed on to the inner
 * `TextInput`.
 */
import type { ReactNode } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { MagnifierGlyph } from '../shared/icons/glyphs';

type Props = Omit<TextInputProps, 'onChange' | 'onChangeText' | 'style'> & {
  value?: string;
  onChange?: (text: string) => void;
  backgroundColor?: string;
  height?: number;
  textColor?: string;
  leftIconColor?: string;
  rightIcon?: ReactNode;
};

/** A search field with a magnifier. */
export function Search({
  value = '',
  onChange,
  placeholder,
  placeholderTextColor = AppTheme.labelColor,
  backgroundColor = AppTheme.gapColor,
  height = 40,
  textColor = '#000',
  leftIconColor = AppTheme.labelColor,
  rightIcon,
  ...rest
}: Props) {
  const { t } = useI18nFormat();
  // `??` lets an empty placeholder stand; just null or undefined brings in the translation. The
  // hint is also the spoken label, which `rest` may replace because it is spread later.
  const hint = placeholder ?? t('base.search');
  return (
    <View style={[styles.box, { backgroundColor, minHeight: height, height }]}>
      <MagnifierGlyph size={22} color={leftIconColor} style={styles.icon} />
      <TextInput
        role="searchbox"
        accessibilityLabel={hint}
        {...rest}
        value={value}
        onChangeText={onChange}
        placeholder={hint}
        placeholderTextColor={placeholderTextColor}
        style={[styles.input, { color: textColor }]}
      />
      {rightIcon}
    </View>
  );
}

const styles = myStyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', width: '100%', flexShrink: 1, borderRadius: 8 },
  icon: { marginHorizontal: 10 },
  input: { flex: 1, height: '100%', padding: 0, fontSize: 16 },
});
