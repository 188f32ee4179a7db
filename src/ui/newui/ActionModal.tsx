/*
 * Wraps `BottomModal` in a floating-card look and chooses a row of buttons from `type`. The
 * remaining props go both to the modal and to the default footer, so `onCancel` serves the back
 * key and backdrop as well as a cancel button. No state is kept here: a press just calls the
 * caller's callback, and the caller hides the card through `visible`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { ConfirmBtns, type ConfirmBtnsProps, footerStyles } from './ConfirmBtns';
import { ConfirmButton } from './ConfirmButton';
import { DefaultButton } from './DefaultButton';
import { DeleteButton } from './DeleteButton';

/**
 * `string & {}` keeps the four names as editor suggestions while admitting other strings, which
 * end in the footer's `default` branch without buttons.
 */
export type ActionType = 'confirm' | 'info' | 'force' | 'delete' | (string & {});
export type ActionModalProps = BottomModalProps & ConfirmBtnsProps & { type?: ActionType };

/** A floating card with the buttons of its type. */
export const ActionModal = memo(function ActionModal({
  withSafeArea = false,
  footerComponent,
  headerStyle,
  contentContainerStyle,
  contentWrapperStyle,
  ...props
}: ActionModalProps) {
  // The spread comes first so that the merged styles below win. Just `undefined` brings the
  // default footer; passing `null` leaves the card without one.
  return (
    <BottomModal
      {...props}
      withSafeArea={withSafeArea}
      contentContainerStyle={[styles.card, contentContainerStyle]}
      contentWrapperStyle={[styles.inner, contentWrapperStyle]}
      headerStyle={[styles.header, headerStyle]}
      footerComponent={footerComponent === undefined ? <Footer {...props} /> : footerComponent}
    />
  );
});

/** The single-button and delete footers show their texts as they come; `ConfirmBtns` translates them. */
function Footer({ type, ...props }: ActionModalProps) {
  const { t } = useI18nFormat();
  const { onConfirm, onCancel, confirmText, cancelText, confirmBtnDisabled, footerWrapperStyle } = props;
  switch (type) {
    case 'confirm':
      return <ConfirmBtns {...props} />;
    // With a single button, `onCancel` stands in when no `onConfirm` is given.
    case 'info':
      return (
        <View style={footerStyles.row}>
          <DefaultButton
            title={confirmText || t('message.close')}
            textStyle={footerStyles.boldText}
            buttonStyle={footerStyles.share}
            onPress={onConfirm ?? onCancel}
          />
        </View>
      );
    case 'force':
      return (
        <View style={footerStyles.row}>
          <ConfirmButton
            title={confirmText || t('confirm')}
            textStyle={footerStyles.boldText}
            buttonStyle={footerStyles.share}
            onPress={onConfirm}
          />
        </View>
      );
    case 'delete':
      return (
        <View style={[footerStyles.row, footerWrapperStyle]}>
          <DeleteButton
            title={confirmText || t('delete')}
            disabled={confirmBtnDisabled}
            buttonStyle={footerStyles.share}
            onPress={onConfirm}
          />
          <DefaultButton title={cancelText} buttonStyle={footerStyles.share} onPress={onCancel} />
        </View>
      );
    default:
      return null;
  }
}

/**
 * The outer radius of 24 less the 1 point frame gives the inner 23. `paddingBottom: 1` restores
 * the bottom frame line, which the sheet's own border style leaves out.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 20, marginBottom: 34, paddingBottom: 1, borderRadius: 24 },
  inner: { borderRadius: 23 },
  header: { fontSize: 18, lineHeight: 24, textAlign: 'left', marginHorizontal: 0 },
});
