/*
 * Shows the agreement text in a dialog with one button to agree and one to decline. It keeps no
 * state: the parent controls visible and has to hide the dialog in its own handlers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { screenWidth } from '../../theme/style';
import { Dialog } from '../../ui/classic/Dialog';
import { TButton } from '../../ui/classic/TButton';
import { AgreementText } from './AgreementText';

interface Props {
  visible: boolean;
  title: string;
  onAgree: () => void;
  /**
   * Called by the decline button and by a press on the backdrop, so leaving the dialog that way
   * counts as a refusal.
   */
  onDecline: () => void;
  onOpenDocument: () => void;
}

/** Asks for consent to the terms and the privacy policy before somebody signs in. */
export function PrivacyConsentModal({ visible, title, onAgree, onDecline, onOpenDocument }: Props) {
  const { t } = useI18nFormat();
  return (
    <Dialog visible={visible} onBackdropPress={onDecline} overlayStyle={styles.box}>
      <View style={styles.content}>
        <Text style={styles.title}>{title}</Text>
        <AgreementText onOpen={onOpenDocument} />
        <View style={styles.buttons}>
          <TButton title={t('agree.and.login')} onPress={onAgree} />
          <TButton isBorder title={t('login.decline')} onPress={onDecline} />
        </View>
      </View>
    </Dialog>
  );
}

/**
 * The width is worked out once, when the module loads: a screen 360 wide gives a box of 296.
 */
const styles = StyleSheet.create({
  box: { width: screenWidth - 64 },
  content: { padding: 20 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111', textAlign: 'center', marginBottom: 16 },
  buttons: { marginTop: 24, gap: 16 },
});
