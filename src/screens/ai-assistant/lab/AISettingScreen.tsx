import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Busy } from '../../../ui/look/Busy';
import { Card } from '../../../ui/look/Card';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { SwitchButton } from '../../../ui/newui/SwitchButton';
import { Emblem } from '../Emblem';
import { AiAgreementModal } from './AiAgreementModal';
import { useAssistantSwitch } from './useAssistantSwitch';

export default function AISettingScreen({ navigation }: ScreenProps<'/setting/lab'>) {
  const { t } = useI18nFormat();
  const { isOn, isBusy, showsAgreement, toggle, agree, reject } = useAssistantSwitch();
  const openStatement = () => navigation.navigate('/setting/lab/disclaimer');
  return (
    <PageFrame
      footer={
        <Pressable role="link" hitSlop={12} onPress={openStatement} style={styles.statement}>
          <Text color="hint">{t('Statement')}</Text>
        </Pressable>
      }
    >
      <Card contentStyle={styles.row}>
        <Emblem size={40} />
        <View style={styles.words}>
          <Text style={styles.title}>{t('Ai.Assistant')}</Text>
          <Text kind="hint">{t('aiBot.newRelease')}</Text>
        </View>
        <SwitchButton accessibilityLabel={t('Ai.Assistant')} value={isOn} onChange={toggle} />
      </Card>
      <AiAgreementModal
        visible={showsAgreement}
        loading={isBusy}
        handleConfirm={agree}
        handleClose={reject}
        handleDisclaimerPress={openStatement}
      />
      <Busy visible={isBusy && !showsAgreement} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1 },
  title: { fontWeight: '600' },
  statement: { alignSelf: 'center' },
});
