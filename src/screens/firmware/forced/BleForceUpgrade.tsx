import { StyleSheet, View } from 'react-native';
import type { UpgradeState } from '../../../device/firmware/forcedUpgrade';
import { budgetMinutes, isForModule, previousVersion, type Upgrade } from '../../../device/firmware/installed';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { NewUIStepProgress, StepProgress } from '../../../ui/newui/StepProgress';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { UpgradeProgressBar } from '../UpgradeProgressBar';
import { type ForcedUpgradeProps, useForcedUpgrade } from './useForcedUpgrade';

const titles = { download: 'DownloadingFirmware', upload: 'UploadingFirmware', install: 'InstallingFirmware' };
const steps = Object.keys(titles);

/** The upgrade that a device must get before it is used. It ends in its success or in a dialog, and cannot be left before. */
export default function BleForceUpgrade(props: ForcedUpgradeProps) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { upgrade, state, failure, leave } = useForcedUpgrade(props);
  if (state.step === 'done') return <Completed before={previousVersion(upgrade)} after={state.version} onLeave={leave} />;
  return (
    <PageFrame>
      {state.step !== 'failed' && <Running upgrade={upgrade} state={state} />}
      <Confirm visible={!!failure} kind="notice" title={isNew ? undefined : t('base.tip')} confirmText={t('base.affirm')} onCancel={leave}>
        {t(failure === 'disconnected' ? 'direct.bluetooth.disconnected' : 'ErrorTips')}
      </Confirm>
    </PageFrame>
  );
}

function Running({ upgrade, state }: { upgrade: Upgrade; state: Exclude<UpgradeState, { step: 'done' | 'failed' }> }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const isInstalling = state.step === 'install';
  const position = { steps, activeStep: steps.indexOf(state.step), style: styles.steps };
  return (
    <View style={styles.middle}>
      <Text kind="title" accessibilityRole="header" style={styles.title}>
        {t(titles[state.step])}
      </Text>
      <Text kind="label" style={styles.centred}>
        {`${t('firwareType')}: ${t(isForModule(upgrade) ? 'realtime.rmd.RMD' : 'device.inverter')} ${upgrade.fileType ?? ''}`.trim()}
      </Text>
      <Text color={isNew && !isInstalling ? 'text' : 'accent'} style={styles.figure}>
        {isInstalling ? `${t('Upgrading')}...` : `${Math.floor(state.progress * 100)}%`}
      </Text>
      <UpgradeProgressBar progress={isInstalling ? undefined : state.progress} />
      <Text kind="label" style={styles.centred}>
        {isInstalling ? `${t('EstimatedTimeLeft')} ${state.minutesLeft} min` : t('PleaseWait')}
      </Text>
      {!isInstalling && (
        <Text kind="label" style={styles.centred}>
          {i18nFormat('ForcedUpgradeTip', { minutes: budgetMinutes(upgrade) })}
        </Text>
      )}
      {isNew ? <NewUIStepProgress {...position} /> : <StepProgress {...position} activeColor="#4C6EF5" inactiveColor="#DADFE9" />}
    </View>
  );
}

function Completed({ before, after, onLeave }: { before: string; after: string; onLeave: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  return (
    <PageFrame footer={<Button title={t('base.loginAgain')} onPress={onLeave} />}>
      <View style={styles.middle}>
        <CustomIcon name="icon_correct" size={isNew ? 46 : 48} color={isNew ? colors.accent : colors.success} />
        <Text kind="title" accessibilityRole="header" style={styles.title}>
          {t('UpgradeCompleted')}
        </Text>
        <Text kind="label" style={styles.centred}>
          {t('FirmwareUpgradedAndActivated')}
        </Text>
        <Card style={styles.versions}>
          <Fact label={t('pre.upgrade.version')} value={before} />
          <Fact label={t('updated.version')} value={after} color="accent" />
        </Card>
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingHorizontal: 32 },
  title: { fontSize: 20, lineHeight: 28, textAlign: 'center' },
  centred: { textAlign: 'center' },
  figure: { marginTop: 40, fontSize: 24, lineHeight: 32, fontWeight: 'bold', textAlign: 'center' },
  steps: { marginTop: 48 },
  versions: { alignSelf: 'stretch', margin: 0, marginTop: 24 },
});
