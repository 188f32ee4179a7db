import { memo } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import { toastHost } from '../../core/base/toast';
import { useUITheme } from '../../core/pageStyle';
import { useI18nFormat } from '../../i18n';
import { copy } from '../../platform/clipboard';
import { AppTheme } from '../../theme';
import { showToast } from '../classic/Toast';
import { CustomIcon } from '../shared/icons';
import { useModalToast } from './modalToast';

type Props = {
  value?: string | null;
  onSuccess?: () => void;
  onError?: (error: unknown) => void;
  toastDuration?: number;
  style?: StyleProp<ViewStyle>;
  activeOpacity?: number;
};

/** Copies the value that it stands beside, and says so where the user sees it: in a bottom modal, in that modal. */
export const CopyButton = memo(function CopyButton({
  value,
  onSuccess,
  onError,
  toastDuration = 2000,
  style,
  activeOpacity = 0.85,
}: Props) {
  const { t } = useI18nFormat();
  const { isNewUI } = useUITheme();
  const modalToast = useModalToast();

  const press = async () => {
    if (!value) return;
    try {
      if (!(await copy(value))) throw new Error('the clipboard did not take the text');
    } catch (error) {
      console.log('Not copied:', error);
      onError?.(error);
      return;
    }
    const text = t('base.copySuccess');
    if (!isNewUI) showToast({ title: text, type: 'success', duration: toastDuration });
    else if (modalToast) modalToast(text, { duration: toastDuration });
    else toastHost.show(text);
    onSuccess?.();
  };
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('base.copy')}
      activeOpacity={activeOpacity}
      hitSlop={10}
      onPress={press}
      style={[styles.button, style]}
    >
      <CustomIcon name="icon_app_copy" size={isNewUI ? 20 : 16} color={isNewUI ? AppTheme.newLabelColor : AppTheme.iconColor} />
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({ button: { padding: 4 } });
