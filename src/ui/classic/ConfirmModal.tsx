/*
 * Builds a question dialog out of the shared Dialog: an optional close cross, an optional title, a
 * scrolling content area and a footer. The footer is either a row of text buttons or a pair of kit
 * buttons, both fed from the same two action objects. The component holds no visibility state, so
 * the owner has to set visible to false after a confirm or a cancel.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CloseGlyph } from '../shared/icons/glyphs';
import { Dialog, type DialogProps } from './Dialog';
import { DIVIDER, DialogKitButtons, DialogTextButton } from './DialogButtons';

type Props = Omit<DialogProps, 'children'> & {
  title?: string;
  content?: ReactNode;
  contentStyle?: StyleProp<TextStyle>;
  cancelText?: string;
  confirmText?: string;
  /** False hides the cancel button. */
  cancelBtn?: boolean;
  confirm?: () => void;
  cancel?: () => void;
  showCloseSvg?: boolean;
  /** Puts a red confirm first, for what cannot be undone. */
  isSensitive?: boolean;
  confirmBtnDisabled?: boolean;
  isButtonStyle?: boolean;
};

/**
 * Colours confirm in the text footer only; with kit buttons a sensitive question changes just the
 * order.
 */
const SENSITIVE = '#DA4E51';

/** A question with a cancel and a confirm button. */
export function ConfirmModal({
  title,
  content,
  contentStyle,
  cancelText,
  confirmText,
  cancelBtn = true,
  confirm,
  cancel,
  showCloseSvg = false,
  isSensitive = false,
  confirmBtnDisabled = false,
  isButtonStyle = false,
  ...rest
}: Props) {
  const { t } = useI18nFormat();
  // An empty string falls back to the translated text too, which a default parameter would not do.
  const no = { text: cancelText || t('base.cancelTxt'), onPress: cancel };
  const yes = { text: confirmText || t('base.okTxt'), onPress: confirm, disabled: confirmBtnDisabled };
  // Built anew on each render, so the in-place reverse() below cannot flip the order back the next
  // time. Reversed, the row reads confirm, divider, cancel.
  const actions = [
    cancelBtn && <DialogTextButton key="cancel" {...no} height={44} color="#969696" />,
    <View key="divider" style={styles.divider} />,
    <DialogTextButton key="confirm" {...yes} height={44} color={isSensitive ? SENSITIVE : AppTheme.buttonColor} />,
  ];
  // The back key cancels only when there is a cancel button and no handler for a press beside the
  // box; otherwise Dialog treats the key as such a press. The rest is spread last, so an onBack
  // given by the caller wins.
  return (
    <Dialog onBack={cancelBtn && !rest.onBackdropPress ? cancel : undefined} {...rest}>
      {showCloseSvg && (
        <View style={styles.closeRow}>
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={t('message.close')}
            onPress={() => cancel?.()}
            style={styles.close}
          >
            <CloseGlyph size={16} color="#969696" />
          </TouchableOpacity>
        </View>
      )}
      {!!title && (
        <Text accessibilityRole="header" numberOfLines={4} style={styles.title}>
          {title}
        </Text>
      )}
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
        {typeof content === 'string' ? <Text style={[styles.text, contentStyle]}>{content}</Text> : content}
      </ScrollView>
      {isButtonStyle ? (
        <DialogKitButtons cancel={cancelBtn ? no : undefined} confirm={yes} isReversed={isSensitive} />
      ) : (
        <View style={styles.footer}>{isSensitive ? actions.reverse() : actions}</View>
      )}
    </Dialog>
  );
}

/**
 * The scroll area takes its content's height and shrinks once the box reaches its maximum, which
 * keeps title and buttons in view. The close button is 32 high in a row of 16, so it hangs over
 * what follows, and the zIndex keeps it on top there.
 */
const styles = StyleSheet.create({
  closeRow: { height: 16, alignItems: 'flex-end', zIndex: 1 },
  close: { width: 48, height: 32, alignItems: 'center', justifyContent: 'center' },
  title: { paddingTop: 20, paddingHorizontal: 16, textAlign: 'center', fontWeight: 'bold', fontSize: 16, color: '#111111' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { minHeight: 50, padding: 16, justifyContent: 'center' },
  text: { textAlign: 'center', fontSize: 14, color: '#111111' },
  footer: { flexDirection: 'row', minHeight: 44, borderTopWidth: 1, borderTopColor: DIVIDER },
  divider: { width: 1, backgroundColor: DIVIDER },
});
