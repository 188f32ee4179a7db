/*
 * Leads the installer through the automatic CT check in three stages held in one `progress` state.
 * A single press asks the pre-checks one after another and stops at the first refusal. Once they
 * have passed, the screen shows the wiring reminder, and from there the countdown and verdict of
 * the meter check. The pre-checks run on this screen's own `run`, while `useMeterCheck` has
 * another for the test itself. A new test from the verdict goes back through the pre-checks and
 * the wiring stage.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusMark } from '../../../assets/images/StatusMark';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Text } from '../../../ui/look/Text';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { Ring, ThingDrawing } from '../pictures';
import { SkyPage } from '../SkyPage';
import { useMayTest } from '../shared/useMayTest';
import { useRun } from '../useRun';
import { preChecks, TIMED_OUT } from './meterCheck';
import { Outcome, RingLabel, WiringReminder } from './parts';
import { preCheck, useMeterCheck } from './useMeterCheck';

/** `passed` counts the pre-checks behind; the next one is being asked, has been refused, or waits. */
type Progress = { stage: 'checks' | 'wiring' | 'run'; passed: number; isBusy?: boolean; refusal?: string };

/**
 * Spent before the second and third pre-check, so a full pass takes at least 400 ms besides the
 * cloud's answers.
 */
const BETWEEN_CHECKS_MS = 200;
/**
 * Base for the updates made while checking: spreading it returns the stage to 'checks' and drops
 * an earlier `refusal` or `isBusy` that the update does not set itself.
 */
const START: Progress = { stage: 'checks', passed: 0 };

export default function CtCheckAutoScreen({ route }: ScreenProps<'/screens/paramsController/ctCheckAuto'>) {
  const { t } = useI18nFormat();
  const params: { sn?: string; isShare?: boolean } = route.params ?? {};
  const sn = checkedSn(params.sn);
  const mayTest = useMayTest(sn, params.isShare);
  const run = useRun(sn);
  // 'meter' has the verdict compare the phases of voltage and current with the inverter's. These
  // are the same rows that the `byColumn` table shows below, so the two must change together.
  const meter = useMeterCheck(sn, 'meter');
  const [progress, setProgress] = useState(START);

  // Serves the first attempt, the retry after a refusal and the new test from the result panel. If
  // `mayTest` declines, nothing is touched and the present stage stays on screen.
  const check = () => {
    if (run.isRunning() || !mayTest()) return;
    run.start(
      async (clock) => {
        // The keys are 0, 1 and 2: each is both the pre-check to ask and the number already
        // passed.
        for (const passed of preChecks.keys()) {
          setProgress({ ...START, passed, isBusy: true });
          // The progress is set before the pause, so the entry shows its spinner during the wait
          // too. Index 0 is falsy and starts without one.
          if (passed) await clock.sleep(BETWEEN_CHECKS_MS);
          const refusal = await preCheck(sn, passed, clock);
          // `preCheck` gives "" for a pass, so a non-empty text ends the loop here and later
          // pre-checks are not asked. A refusal at index 1 leaves `passed` at 1: one success, one
          // error, one still waiting.
          if (refusal) return setProgress({ ...START, passed, refusal });
        }
        // With `passed` at 3 no entry is current any more, and the button changes to the next
        // step.
        setProgress({ ...START, passed: preChecks.length });
      },
      () => setProgress(START),
    );
  };
  // Permission is asked again, since time may have gone by since the pre-checks. The stage changes
  // together with the start, because the countdown is shown by the result panel alone.
  const startRun = () => {
    if (!mayTest()) return;
    setProgress({ ...progress, stage: 'run' });
    meter.start();
  };

  // `check` serves as the retry: its first update sets the stage back to 'checks', which takes
  // this panel off the screen.
  if (progress.stage === 'run') return <MeterCheckResultPanel state={meter.state} reTest={check} />;
  if (progress.stage === 'wiring') {
    return (
      <SkyPage>
        <Card contentStyle={styles.content}>
          <WiringReminder />
          <Button title={t('ctCheck.startCTTest')} onPress={startRun} />
        </Card>
      </SkyPage>
    );
  }
  const { passed, isBusy, refusal } = progress;
  return (
    <SkyPage>
      <View style={styles.things}>
        {preChecks.map(({ thing }) => (
          <ThingDrawing key={thing} thing={thing} size={72} />
        ))}
      </View>
      <Text style={styles.intro}>{t('ctCheck.testBeforeDesc')}</Text>
      <Card contentStyle={styles.content}>
        <View>
          {preChecks.map(({ thing, texts }, index) => {
            const isCurrent = index === passed;
            // Example with `passed` 1: index 0 is a success, index 1 is an error, loading or
            // normal depending on `refusal` and `isBusy`, and index 2 is normal.
            const type = index < passed ? 'success' : isCurrent && refusal ? 'error' : isCurrent && isBusy ? 'loading' : 'normal';
            return (
              <View key={thing} style={styles.entry}>
                <View style={styles.rail}>
                  <StatusCircleStep type={type} value={index + 1} />
                  {index < preChecks.length - 1 && <View style={styles.connector} />}
                </View>
                <Text color={type === 'error' ? 'danger' : 'text'} style={styles.entryText}>
                  {type === 'error' ? refusal : t(type === 'success' ? texts.success : texts.normal)}
                </Text>
              </View>
            );
          })}
        </View>
        {passed === preChecks.length ? (
          <Button key="next" title={t('nextStep')} onPress={() => setProgress({ ...progress, stage: 'wiring' })} />
        ) : (
          <Button
            title={t(isBusy ? 'ctCheck.tesingText' : refusal ? 'ctCheck.againTest' : 'ctCheck.checkText')}
            disabled={isBusy}
            onPress={check}
          />
        )}
      </Card>
    </SkyPage>
  );
}

/**
 * The two finished types replace the number with a mark. The outline is left out while loading, as
 * the 40-point spinner takes its place around the number.
 */
function StatusCircleStep({ type, value }: { type: 'normal' | 'loading' | 'success' | 'error'; value: number }) {
  if (type === 'success' || type === 'error') return <StatusMark kind={type === 'error' ? 'failure' : type} size={40} />;
  return (
    <View style={[styles.circle, type === 'normal' && styles.outlined]}>
      {type === 'loading' && <Spinner size={40} color={AppTheme.buttonColor} style={StyleSheet.absoluteFill} />}
      <Text kind="label">{value}</Text>
    </View>
  );
}

function MeterCheckResultPanel({ state, reTest }: { state: ReturnType<typeof useMeterCheck>['state']; reTest: () => void }) {
  const { t } = useI18nFormat();
  const isTesting = state.status === 'testing';
  // This panel has no dialog for waiting on, so a test that ended without a verdict of its own is
  // shown with the time-out outcome.
  const outcome = state.status === 'shown' ? state.outcome : TIMED_OUT;
  return (
    <SkyPage>
      <Ring size={180} color={AppTheme.buttonColor} isTurning={isTesting}>
        <RingLabel seconds={isTesting ? state.secondsLeft : undefined} text={t('ctCheck.endDetection')} />
      </Ring>
      <Card contentStyle={styles.content}>
        {isTesting ? (
          <Text color="accent" style={styles.intro}>
            {t('ctCheck.tesingText')}
          </Text>
        ) : (
          <>
            <Outcome outcome={outcome} byColumn />
            <Button title={t('ctCheck.againTest')} onPress={reTest} />
          </>
        )}
      </Card>
    </SkyPage>
  );
}

/**
 * `rail` stretches to the height of its entry and `connector` fills what the 40-point circle
 * leaves: at the minimum of 72 that is 32, or 24 after its margins. Longer text lengthens the line
 * with it.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingVertical: 24 },
  things: { flexDirection: 'row', justifyContent: 'center', gap: 20, marginVertical: 24 },
  intro: { marginHorizontal: 24, textAlign: 'center' },
  entry: { minHeight: 72, flexDirection: 'row', gap: 12 },
  entryText: { flex: 1, paddingVertical: 10 },
  rail: { alignItems: 'center' },
  connector: { flex: 1, width: 1, marginVertical: 4, backgroundColor: AppTheme.disabledBgColor },
  circle: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  outlined: { borderRadius: 20, borderWidth: 1, borderColor: AppTheme.disabledBgColor },
});
