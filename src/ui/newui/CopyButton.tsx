/*
 * Gives the shared copy icon the size, colour and message style of the active UI. The icon gets
 * the value and calls back with the text to announce; failures go straight to the caller's
 * `onError`, past this component.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { toastHost } from '../../base/toast';
import { useUITheme } from '../../core/session/pageStyle';
import { AppTheme } from '../../theme';
import { showToast } from '../classic/Toast';
import { CopyIcon } from '../shared/icons/CopyIcon';

type Props = {
  value?: string | null;
  onSuccess?: () => void;
  onError?: (error: unknown) => void;
  toastDuration?: number;
  style?: StyleProp<ViewStyle>;
  activeOpacity?: number;
};

/** Copies the value that it stands beside, and says so. */
export const CopyButton = memo(function CopyButton({
  value,
  onSuccess,
  onError,
  toastDuration = 2000,
  style,
  activeOpacity = 0.85,
}: Props) {
  const { isNewUI } = useUITheme();

  const tell = (text: string) => {
    // Each UI has its own toast: the classic one takes an options object, the new one the text
    // first. `onSuccess` runs after either has been asked to show.
    if (!isNewUI) showToast({ title: text, type: 'success', duration: toastDuration });
    else toastHost.show(text, { duration: toastDuration });
    onSuccess?.();
  };
  return (
    <CopyIcon
      value={value}
      size={isNewUI ? 20 : 16}
      color={isNewUI ? AppTheme.newLabelColor : AppTheme.iconColor}
      activeOpacity={activeOpacity}
      onCopied={tell}
      onError={onError}
      style={[styles.button, style]}
    />
  );
});

const styles = StyleSheet.create({ button: { padding: 4 } });
