import type { ReactNode } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';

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
  const hint = placeholder ?? t('base.search');
  return (
    <View style={[styles.box, { backgroundColor, minHeight: height, height }]}>
      <Svg width={22} height={22} viewBox="0 0 24 24" fill="none" style={styles.icon}>
        <Circle cx={10.5} cy={10.5} r={6.5} stroke={leftIconColor} strokeWidth={2} />
        <Path d="M15.5 15.5 L21 21" stroke={leftIconColor} strokeWidth={2} strokeLinecap="round" />
      </Svg>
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
