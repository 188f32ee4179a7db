/*
 * Runs the transformer check and shows its countdown, then its verdict. `useMeterCheck` holds the
 * state, and the ring, the text, the dialog and the outcome are drawn from it. A time-out opens a
 * dialog: waiting on begins a new countdown, and ending the test shows the time-out verdict.
 */
import { useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { Crown } from '../Crown';
import { Ring } from '../pictures';
import { useMayTest } from '../shared/useMayTest';
import { Outcome, RingLabel } from './parts';
import { useMeterCheck } from './useMeterCheck';

/**
 * Keyed by the status of `useMeterCheck`, so a new status needs an entry here. 'testing' is blank
 * because the ring then shows the seconds.
 */
const labels = {
  idle: 'ctCheck.startTest',
  failed: 'ctCheck.againTest',
  timedOut: 'ctCheck.testTimeout',
  testing: '',
  shown: 'ctCheck.endDetection',
};

/** The manual check's last step. It starts by itself: whoever comes here has just pressed "Start CT check". */
export default function MeterCheckResultScreen({ route }: ScreenProps<'/screens/paramsController/meterDetecResult'>) {
  const { t } = useI18nFormat();
  const params: { sn?: string; isShare?: boolean } = route.params ?? {};
  const sn = checkedSn(params.sn);
  const mayTest = useMayTest(sn, params.isShare);
  const { state, start, keepWaiting, giveUp } = useMeterCheck(sn, 'transformers');
  // Shared by the effect and a press on the ring. If `mayTest` declines, the state stays idle and
  // the ring remains pressable for another attempt. The effect discards the result with `void`,
  // since React would take a returned value for a cleanup.
  const begin = () => mayTest() && start();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each device
  useEffect(() => void begin(), [sn]);
  const isTesting = state.status === 'testing';
  // Stays undefined after a failure, so the ring can be pressed to try again; once there is a
  // verdict the ring is disabled.
  const outcome = state.status === 'shown' ? state.outcome : undefined;
  return (
    <Page>
      <Crown height={270}>
        <Pressable accessibilityRole="button" disabled={isTesting || !!outcome} onPress={begin}>
          <Ring size={190} color="#fff" isTurning={isTesting}>
            <RingLabel seconds={isTesting ? state.secondsLeft : undefined} text={isTesting ? '' : t(labels[state.status])} />
          </Ring>
        </Pressable>
      </Crown>
      <Card style={styles.card}>
        {!outcome && <Text style={styles.waiting}>{t(isTesting ? 'ctCheck.tesingText' : 'ctCheck.startCTTest')}</Text>}
        {outcome && <Outcome outcome={outcome} />}
      </Card>
      <Confirm
        visible={state.status === 'timedOut'}
        title={t('ctCheck.testTimeout')}
        cancelText={t('ctCheck.keepWait')}
        confirmText={t('ctCheck.endTest')}
        onCancel={keepWaiting}
        onConfirm={giveUp}
      >
        {t('ctCheck.taskTimeout')}
      </Confirm>
    </Page>
  );
}

const styles = StyleSheet.create({ card: { marginTop: -40 }, waiting: { marginVertical: 40, textAlign: 'center' } });
