import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../newui/selectionMarks';

type Props = {
  checked?: boolean;
  onChange?: (checked: boolean) => unknown;
  /** Called after `onChange`, unless that gave a true result. */
  onPress?: () => void;
  text?: string;
  renderText?: ReactNode;
  checkBoxTextStyle?: StyleProp<TextStyle>;
  props?: TouchableOpacityProps;
};

/** One check box with its text. The owner keeps whether it is checked. */
export function CheckBoxSingleButton({ checked = false, onChange, onPress, text = '', renderText, checkBoxTextStyle, props }: Props) {
  const { t } = useI18nFormat();
  const Mark = checked ? MultipleCheckedImage : MultipleUncheckedImage;
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={checked}
      accessibilityLabel={text ? t(text) : undefined}
      onPress={() => {
        if (!onChange?.(!checked)) onPress?.();
      }}
      style={styles.row}
      {...props}
    >
      <Mark style={styles.mark} />
      {renderText ?? <Text style={[styles.text, checkBoxTextStyle]}>{t(text)}</Text>}
    </TouchableOpacity>
  );
}

const styles = myStyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // The drawing fills a third of its box: the rest is room for a finger.
  mark: { width: 48, height: 48, marginLeft: -14, marginRight: -10 },
  text: { color: AppTheme.newDescColor, fontSize: 12, fontWeight: '500', flexShrink: 1 },
});
