import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { paramsApi } from '../../../core/cloud/paramsApi';
import type { KVRCheck } from '../../../core/cloud/stationRecords';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useNoBackArrow, useNoWayBack } from '../useNoWayBack';
import { notesIn, taskIdOf } from './rules';
import { ReleaseNotes, Section, Versions } from './sections';
import { UpgradeFooter } from './UpgradeFooter';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/firmwareUpdateForKVR_25_50k': { updateKVXInfo: KVRCheck | null; stationId?: string; routeName: string };
  }
}

/** The upgrade of all inverters of one series at a station. It cannot be declined. */
export default function FirmwareUpdateForKVR({ navigation, route }: ScreenProps<'/screens/paramsController/firmwareUpdateForKVR_25_50k'>) {
  const { updateKVXInfo, stationId, routeName } = route.params ?? {};
  const { t } = useI18nFormat();
  const locale = useAppSelector(({ app }) => app.locale) ?? 'en';
  const devices = listOf(updateKVXInfo?.deviceList);
  const [hasAsked, setAsked] = useState(false);
  // Whoever cannot start the upgrade, or has asked for it already, must not be locked in.
  const canStart = useMayControl() && !!stationId;
  useNoBackArrow(canStart);
  useNoWayBack(useLook() === 'new' && canStart && !hasAsked);

  async function submit(id: string) {
    const taskId = taskIdOf(await paramsApi.submitKVRFirmware(id).finally(() => setAsked(true)));
    if (navigation.isFocused()) navigation.navigate('/screens/paramsController/firmwareUpdating', { routeName, taskId });
  }

  return (
    <Page footer={!!stationId && <UpgradeFooter isForced submit={() => submit(stationId)} />}>
      <Section isFirst title={t('device.device')}>
        <View style={styles.devices}>
          {devices.map(({ deviceSn }) => (
            <Text key={deviceSn} kind="label" style={styles.device}>
              {deviceSn ?? '--'}
            </Text>
          ))}
        </View>
      </Section>
      <Versions current={devices[0]?.currentVersion} latest={devices[0]?.latestVersion} />
      <ReleaseNotes notes={[notesIn(locale, updateKVXInfo?.firmwareDesc)]} />
    </Page>
  );
}

const styles = StyleSheet.create({
  devices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, paddingTop: 12 },
  device: { width: '50%', fontSize: 13 },
});
