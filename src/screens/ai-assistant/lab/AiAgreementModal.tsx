import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cutAtPhrases } from '../../../base/phrases';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Text } from '../../../ui/look/Text';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { AgreementBox } from '../../../ui/shared/AgreementBox';

type Props = { visible: boolean; loading: boolean; handleConfirm: () => void; handleClose: () => void; handleDisclaimerPress: () => void };

/** Only its buttons and its link close it. The tick stays while it is hidden. */
export function AiAgreementModal({ visible, loading, handleConfirm, handleClose, handleDisclaimerPress }: Props) {
  const { t } = useI18nFormat();
  const [isChecked, setChecked] = useState(false);
  const statement = t('AIForecasting.Statement');
  const sentence = i18nFormat('AIForecasting.agreeText', { statement });
  return (
    <BottomModal visible={visible} enableScroll>
      <Text color="label" style={styles.declaration}>
        {t('AiBot.declare')}
      </Text>
      <View style={styles.agreement}>
        <AgreementBox isNew isChecked={isChecked} label={sentence} onPress={() => setChecked(!isChecked)} />
        <Text kind="hint" color="label" style={styles.sentence}>
          {cutAtPhrases(sentence, { statement }).map(({ text, page }) =>
            page ? (
              <Text key={page} role="link" kind="hint" color="accent" onPress={() => !loading && handleDisclaimerPress()}>
                {text}
              </Text>
            ) : (
              text
            ),
          )}
        </Text>
      </View>
      <View style={styles.buttons}>
        <Button title={t('agree.and.continue')} disabled={!isChecked} loading={loading} onPress={handleConfirm} />
        <Button kind="secondary" title={t('base.reject')} disabled={loading} onPress={handleClose} />
      </View>
    </BottomModal>
  );
}

const styles = StyleSheet.create({
  declaration: { marginTop: 16, marginBottom: 24 },
  agreement: { flexDirection: 'row', gap: 12, paddingRight: 20 },
  sentence: { flex: 1, lineHeight: 20 },
  buttons: { gap: 16, marginTop: 24, marginBottom: 8, paddingHorizontal: 20 },
});
