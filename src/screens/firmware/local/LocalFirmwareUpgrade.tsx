import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { firmwareUpgrade, getUpgradeFiles, readVersionWords } from '../../../device/firmware/localUpgrade';
import { type LocalOffer, localOffer, localVersionText } from '../../../device/firmware/localVersions';
import { useI18nFormat } from '../../../i18n';
import { expose } from '../../../platform/development';
import { cacheDir } from '../../../platform/files';
import { Busy } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { UpgradePicture } from '../UpgradePicture';
import { useLocalUpload } from './useLocalUpload';

// No page fetches the files yet.
expose({ getUpgradeFiles });

const goOn = () => openRoute('directConnection/quickSetting/stepByStep');

/** Before the quick setting: offers the connected device a newer firmware, when the phone holds one. */
export default function LocalFirmwareUpgrade({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const { upload, isRunning, percent } = useLocalUpload();
  const [dialog, setDialog] = useState<'question' | 'failed'>();
  const check = useAnswer('connected device', {
    onFocus: true,
    async load() {
      const words = await readVersionWords();
      return words && { current: localVersionText(words), offer: localOffer(words, firmwareUpgrade) };
    },
  });
  if (check.isWaiting) {
    return (
      <Page contentStyle={styles.middle}>
        <Spinner size={28} />
        <Text kind="label">{t('directConnection.quickSetting.checkForUpdate')}</Text>
      </Page>
    );
  }

  const offer = check.value?.offer;
  const close = () => setDialog(undefined);
  const start = ({ fileName }: LocalOffer) => {
    close();
    upload(cacheDir + fileName, (isSent) => {
      if (!isSent) setDialog('failed');
      else if (navigation.isFocused()) navigation.popTo('login');
    });
  };
  const footer = offer ? (
    <View style={styles.buttons}>
      <Button kind="secondary" title={t('directConnection.quickSetting.notNow')} onPress={goOn} style={styles.button} />
      <Button title={t('directConnection.quickSetting.upgradeNow')} onPress={() => setDialog('question')} style={styles.button} />
      <Confirm
        visible={dialog === 'question'}
        title={t('base.tip')}
        confirmText={t('base.okTxt')}
        onConfirm={() => start(offer)}
        onCancel={close}
      >
        {t('directConnection.quickSetting.updateTip')}
      </Confirm>
    </View>
  ) : (
    <Button title={t('base.okTxt')} onPress={goOn} />
  );
  return (
    <>
      <Page source={check} footer={footer}>
        {({ current }) => (offer ? <Offer current={current} offer={offer} /> : <Latest current={current} />)}
      </Page>
      <Busy visible={isRunning} text={`${t('Upgrading')} ${percent}`} />
      <Confirm visible={dialog === 'failed'} kind="notice" title={t('base.tip')} onCancel={close}>
        {t('ErrorTips')}
      </Confirm>
    </>
  );
}

function Latest({ current }: { current: string }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.middle}>
      <UpgradePicture size={110} mark="latest" />
      <Text style={styles.centred}>{`${t('directConnection.quickSetting.alreadyTheLatestVersion')}\n${current}`}</Text>
    </View>
  );
}

function Offer({ current, offer }: { current: string; offer: LocalOffer }) {
  const { t } = useI18nFormat();
  return (
    <Card>
      <Text kind="title">{t('directConnection.quickSetting.currentVersion')}</Text>
      <Text kind="label">{current}</Text>
      <Text kind="title" style={styles.second}>
        {t('directConnection.quickSetting.latestVersion')}
      </Text>
      <Text kind="label">{`${offer.version}\n${offer.size}`}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  centred: { textAlign: 'center' },
  second: { marginTop: 20 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
