/*
 * Shows an owner either the partner topic, with the password if there is one, or the devices and a
 * button that requests the topic. The answer of the activation check drives the whole page, and
 * the device list is loaded as a second answer of its own. Pressing the button writes the new
 * topic into the first answer, so the page changes over without another check.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EmptyDevice } from '../../../assets/images/EmptyPictures';
import { buildSettings } from '../../../base/config';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { PartnerApi } from '../../../core/cloud/accountApi';
import { tellEmptyReply } from '../../../core/cloud/http';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { BackButton } from '../../../navigation/BackButton';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Fact } from '../../../ui/look/Fact';
import { Loaded } from '../../../ui/look/Loaded';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CopyIcon } from '../../../ui/shared/icons/CopyIcon';
import { PartnerPicture } from './PartnerPicture';

/**
 * A labelled value with a copy icon, which reports its result as a success message. The value may
 * shrink, so a long one wraps instead of pushing the icon off the row.
 */
function Copyable({ label, value, color }: { label: string; value: string; color?: 'accent' }) {
  const toast = useToast();
  return (
    <View>
      <Text kind="label">{label}</Text>
      <View style={styles.copyable}>
        <Text kind="title" color={color} style={styles.value}>
          {value}
        </Text>
        <CopyIcon value={value} onCopied={(text) => toast(text, 'success')} style={styles.copy} />
      </View>
    </View>
  );
}

/** An owner gets the topic and the password to enter in the partner's energy manager. */
export default function PartnerActivationScreen({ navigation }: ScreenProps<'partnerActivation'>) {
  const { t } = useI18nFormat();
  const { top, bottom } = useSafeAreaInsets();
  const state = useAnswer('activation', { load: PartnerApi.droskActiveCheck });
  const devices = useAnswer('devices', { load: async () => listOf(await PartnerApi.getDroskOwnerDevices()) });
  const [isActivating, run] = useBusy();
  // Comes from the build settings rather than the cloud; where it is empty, the password is left
  // out of the card.
  const { partnerPassword } = buildSettings;

  const activate = () =>
    run(async () => {
      // The topic is put into the loaded answer, which replaces the devices with the topic card
      // and removes the button. Without a topic the answer stays unchanged, so the user can try
      // again.
      const topic = await PartnerApi.getDroskTopic();
      if (topic) state.set({ needActive: false, topic });
      else tellEmptyReply();
    });

  // The picture reaches up behind the status bar, hence the height of 200 plus the inset. The back
  // button lies over it and starts below the bar.
  const header = (
    <View style={{ height: top + 200 }}>
      <PartnerPicture color={AppTheme.buttonColor} />
      <View style={[styles.back, { top }]}>
        <BackButton navigation={navigation} isNew={false} />
      </View>
    </View>
  );
  const noDevices = (
    <Card contentStyle={styles.none}>
      <EmptyDevice size={140} />
      <Text kind="label" style={styles.centred}>
        {t('partner.tip')}
      </Text>
    </Card>
  );
  const topicView = (topic: string) => (
    <Card contentStyle={styles.topic}>
      <Copyable label={t('partner.topicTit')} value={topic} color="accent" />
      {!!partnerPassword && <Copyable label={t('login.password')} value={partnerPassword} />}
    </Card>
  );
  // Devices are keyed by serial number; one whose number is missing or empty falls back to its
  // place in the list.
  const deviceView = (
    <Loaded source={devices} empty={noDevices}>
      {(list) =>
        list.map(({ deviceName, deviceSN }, place) => (
          <Card key={deviceSN || place}>
            <Fact label={t('device.deviceName')} value={deviceName} />
            <Fact label="SN" value={deviceSN} />
          </Card>
        ))
      }
    </Loaded>
  );
  // With a topic there is no button. Before the answer arrives, `needActive` is undefined and the
  // button is shown but disabled, as it is when the answer has neither a topic nor a need to
  // activate. Only a true `needActive` enables it.
  const footer = !state.value?.topic && (
    <Button title={t('partner.topic')} disabled={!state.value?.needActive} loading={isActivating} onPress={activate} />
  );

  return (
    <Page source={state} header={header} footer={footer} contentStyle={{ paddingBottom: bottom + 16 }}>
      {({ topic }) => (topic ? topicView(topic) : deviceView)}
    </Page>
  );
}

/**
 * `back` is absolute so that it takes no room in the header and can overlap the picture.
 */
const styles = StyleSheet.create({
  back: { position: 'absolute', left: 0, height: 52, flexDirection: 'row' },
  topic: { gap: 16 },
  copyable: { flexDirection: 'row', alignItems: 'center' },
  value: { flexShrink: 1 },
  copy: { padding: 10 },
  none: { alignItems: 'center', gap: 12 },
  centred: { textAlign: 'center' },
});
