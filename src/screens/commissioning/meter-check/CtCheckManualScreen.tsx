/*
 * Takes the installer through the same pre-checks by hand, one for each step, and then to the
 * wiring reminder. `index` picks the step and the check state belongs to that step alone, so
 * moving on clears it. A pass unlocks the next step; a refusal opens a notice, and closing it
 * leaves the step ready for another try. The last button hands the route's parameters to the
 * result screen, which runs the test itself.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Step } from '../../../ui/classic/Step';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { Crown } from '../Crown';
import { Ring, Skyline, ThingDrawing } from '../pictures';
import { useMayTest } from '../shared/useMayTest';
import { useRun } from '../useRun';
import { preChecks } from './meterCheck';
import { WiringReminder } from './parts';
import { preCheck } from './useMeterCheck';

/**
 * Empty means not yet asked, or asked and the notice closed. A new check replaces the whole
 * object, so an earlier pass does not survive a repeat.
 */
type Check = { isBusy?: boolean; hasPassed?: boolean; refusal?: string };

export default function CtCheckManualScreen({ navigation, route }: ScreenProps<'/screens/paramsController/ctCheck'>) {
  const { t } = useI18nFormat();
  const params: { sn?: string; isShare?: boolean } = route.params ?? {};
  const sn = checkedSn(params.sn);
  const mayTest = useMayTest(sn, params.isShare);
  const run = useRun(sn);
  const [index, setIndex] = useState(0);
  const [{ isBusy, hasPassed, refusal }, setCheck] = useState<Check>({});
  // `index` starts at 0 and only grows. At 3 it is past the last pre-check, `step` is undefined,
  // and the page shows the wiring reminder.
  const step = preChecks.at(index);

  // The check button is not disabled while busy; the `isRunning` guard makes a second press do
  // nothing. `index` cannot move under a running check, because setting `isBusy` drops `hasPassed`
  // and so locks the next step.
  const check = () => {
    if (run.isRunning() || !mayTest()) return;
    setCheck({ isBusy: true });
    run.start(
      (clock) => preCheck(sn, index, clock).then((reason) => setCheck({ hasPassed: !reason, refusal: reason })),
      () => setCheck({}),
    );
  };
  // Without the reset the new step would inherit `hasPassed` and could be skipped unchecked.
  const next = () => {
    setCheck({});
    setIndex(index + 1);
  };

  // The wiring reminder counts as a step too, hence four in all: at `index` 2 the bar stands at 3
  // of 4.
  const footer = (
    <>
      <Step stepNum={preChecks.length + 1} current={index + 1} />
      {step ? (
        <Button title={t('nextStep')} disabled={!hasPassed} onPress={next} />
      ) : (
        <Button
          title={t('ctCheck.startCTTest')}
          onPress={() => navigation.navigate('/screens/paramsController/meterDetecResult', route.params)}
        />
      )}
    </>
  );
  // The notice is open as long as `refusal` is a non-empty text; the "" of a pass keeps it shut.
  return (
    <Page footer={footer}>
      <Crown height={step ? 290 : 56}>
        {step && (
          <>
            <Ring size={180} color="#fff" isTurning={isBusy}>
              <ThingDrawing thing={step.thing} size={76} />
            </Ring>
            <Text kind="title" color="card">
              {t(step.name)}
            </Text>
          </>
        )}
      </Crown>
      <Card style={styles.card} contentStyle={styles.content}>
        <Skyline height={70} />
        {step ? (
          <>
            {hasPassed && (
              <View style={styles.passed}>
                <CustomIcon name="chenggong" size={18} color="#61AC62" />
                <Text style={styles.shrinking}>{t(step.texts.success)}</Text>
              </View>
            )}
            <Button kind="secondary" title={t('ctCheck.checkText')} onPress={check} />
            <Text kind="label">{t(step.texts.normal)}</Text>
          </>
        ) : (
          <WiringReminder />
        )}
      </Card>
      <Confirm visible={!!refusal} kind="notice" closesOutside title={t('remind')} onCancel={() => setCheck({})}>
        {refusal}
      </Confirm>
    </Page>
  );
}

/**
 * The negative margin draws the card over the foot of the crown, and the hidden overflow clips the
 * skyline to the card.
 */
const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  card: { marginTop: -40, overflow: 'hidden' },
  content: { minHeight: 240, gap: 16, paddingTop: 24, paddingBottom: 56 },
  passed: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
