/*
 * Shows a dialog with an optional title, a scrolling text or custom content, and a single button.
 * It holds no state: the button and the dialog's own closing both end in `onBackdropPress`, and
 * the caller hides it there.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { Dialog, type DialogProps } from './Dialog';
import { DIVIDER, DialogTextButton } from './DialogButtons';

type Props = Omit<DialogProps, 'children'> & {
  title?: string;
  content?: string;
  /** Draws the content in place of the text. */
  getContent?: () => ReactNode;
  buttonText?: string;
  /**
   * Applies to the plain text only and is ignored with `getContent`; `contentViewStyle` applies to
   * both.
   */
  contentStyle?: StyleProp<TextStyle>;
  contentViewStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<TextStyle>;
};

/** A notice with one button, which calls `onBackdropPress`. */
export function RemindModal({
  title,
  content,
  getContent,
  buttonText,
  onBackdropPress,
  contentStyle,
  contentViewStyle,
  buttonStyle,
  ...rest
}: Props) {
  const { t } = useI18nFormat();
  // The dialog gets a wrapper, so the handler receives no arguments from it and may be left out.
  return (
    <Dialog {...rest} onBackdropPress={() => onBackdropPress?.()}>
      {!!title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      <ScrollView style={styles.scroll} contentContainerStyle={[styles.content, contentViewStyle]}>
        {getContent ? getContent() : <Text style={[styles.text, contentStyle]}>{content}</Text>}
      </ScrollView>
      <View style={styles.footer}>
        <DialogTextButton height={44} text={buttonText || t('message.close')} onPress={onBackdropPress} style={buttonStyle} />
      </View>
    </Dialog>
  );
}

/**
 * Without `flexGrow: 0` the scroll area would stretch instead of taking the height of a short
 * text.
 */
const styles = StyleSheet.create({
  title: { paddingTop: 20, paddingHorizontal: 16, textAlign: 'center', fontWeight: 'bold', fontSize: 16, color: '#323232' },
  scroll: { flexGrow: 0 },
  content: { padding: 16 },
  text: { fontSize: 14, lineHeight: 22, color: '#111111' },
  footer: { flexDirection: 'row', minHeight: 44, borderTopWidth: 0.5, borderTopColor: DIVIDER },
});
