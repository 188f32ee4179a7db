import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { copy } from '../../../platform/clipboard';
import { CustomIcon } from './icons';

type Props = {
  value: unknown;
  /** The value is on the clipboard: says so, with this text, where the user sees it. */
  onCopied: (text: string) => void;
  onError?: (error: unknown) => void;
  size?: number;
  color?: string;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
};

/** Copies the value that it stands beside, as it is stored. Nothing is copied while there is none. */
export function CopyIcon({ value, onCopied, onError, size = 20, color = '#969696', activeOpacity = 0.85, style }: Props) {
  const { t } = useI18nFormat();
  const press = async () => {
    const text = String(value ?? '');
    if (!text) return;
    try {
      if (!(await copy(text))) throw new Error('the clipboard did not take the text');
    } catch (error) {
      console.log('Not copied:', error);
      onError?.(error);
      return;
    }
    onCopied(t('base.copySuccess'));
  };
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('base.copy')}
      activeOpacity={activeOpacity}
      hitSlop={12}
      onPress={press}
      style={style}
    >
      <CustomIcon name="icon_app_copy" size={size} color={color} />
    </TouchableOpacity>
  );
}
