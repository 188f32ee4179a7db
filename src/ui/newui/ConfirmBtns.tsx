/*
 * Lays out a cancel and a confirm button that share the row equally by default, and exports the
 * row styles that `ActionModal` reuses for its other footers.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { ConfirmButton } from './ConfirmButton';
import { DefaultButton } from './DefaultButton';

export type ConfirmBtnsProps = {
  onConfirm?: () => void;
  onCancel?: () => void;
  confirmText?: string;
  cancelText?: string;
  showCancel?: boolean;
  /** Puts the confirm button first. */
  isSensitive?: boolean;
  confirmBtnDisabled?: boolean;
  confirmLoading?: boolean;
  /**
   * Replaces the default equal share instead of adding to it, so include `flex: 1` to keep the
   * buttons the same width.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  footerWrapperStyle?: StyleProp<ViewStyle>;
};

/** Cancel and confirm side by side; the texts are translation keys or finished texts. */
export const ConfirmBtns = memo(function ConfirmBtns({
  onConfirm,
  onCancel,
  confirmText,
  cancelText,
  showCancel = true,
  isSensitive = false,
  confirmBtnDisabled = false,
  confirmLoading = false,
  buttonStyle = footerStyles.share,
  footerWrapperStyle,
}: ConfirmBtnsProps) {
  const { t } = useI18nFormat();
  // Missing or empty texts become `undefined` without a lookup.
  const translated = (text: string | undefined) => (text ? t(text) : undefined);
  return (
    <View style={[footerStyles.row, isSensitive && footerStyles.reversed, footerWrapperStyle]}>
      {showCancel && <DefaultButton title={translated(cancelText)} buttonStyle={buttonStyle} onPress={onCancel} />}
      <ConfirmButton
        title={translated(confirmText)}
        buttonStyle={buttonStyle}
        disabled={confirmBtnDisabled}
        loading={confirmLoading}
        onPress={onConfirm}
      />
    </View>
  );
});

/**
 * Declared after `ConfirmBtns`, whose default parameter reads it; that works because defaults are
 * evaluated at render, when the module has finished loading.
 */
export const footerStyles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, marginTop: 24 },
  reversed: { flexDirection: 'row-reverse' },
  share: { flex: 1 },
  boldText: { fontSize: 16, fontWeight: 'bold' },
});
