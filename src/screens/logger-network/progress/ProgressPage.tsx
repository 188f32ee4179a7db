/*
 * Shows the state that `useProgress` reports and holds none of its own. Until the logger is online
 * it lists the steps under a picture of the current link; then a success picture and a button with
 * the countdown take their place. The caller decides how many steps are listed, whether the user
 * may go back and what else is offered after a failure. Both looks share this content and differ
 * in the step row, the joints between rows and the frame.
 */
import { useNavigation } from '@react-navigation/native';
import { Fragment, type ReactNode, useLayoutEffect } from 'react';
import { View } from 'react-native';
import { SNParseUtil } from '../../../device/identity/snParse';
import { useI18nFormat } from '../../../i18n';
import { BackButton } from '../../../navigation/BackButton';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { NetConfigStep } from '../../../ui/newui/NetConfigStep';
import { OnlinePicture, StepPicture } from '../pictures';
import { ConfigStepRow } from './ConfigStepRow';
import type { Progress } from './progress';
import type { useProgress } from './useProgress';

type Props = ReturnType<typeof useProgress> & {
  sn?: string;
  /** How many steps are listed. */
  rows: 2 | 3;
  /**
   * Governs the header button and the swipe back, not the retry button in the footer.
   */
  canGoBack: boolean;
  /** What is offered after a failure, besides another try. */
  wayOut?: ReactNode;
};

/**
 * Indexed by step minus one. The first loading key also serves as the React key of its row, so the
 * keys must stay distinct.
 */
const TEXTS = [
  { loading: 'captureRods.step1loading', success: 'captureRods.step1success' },
  { loading: 'captureRods.step2loading', success: 'captureRods.step2success' },
  { loading: 'captureRods.step3loading', success: 'captureRods.step3success' },
];

const DOTS = [1, 2, 3];

/**
 * A row after the current step gets no status, which marks it as waiting. With step 2 failed, rows
 * 1 to 3 give 'success', 'fail' and undefined.
 */
function statusOf(row: number, { step, failure }: Progress) {
  if (step === 'online' || row < step) return 'success';
  if (row === step) return failure ? 'fail' : 'loading';
}

/** How far a logger is on its way into the internet. */
export function ProgressPage({ progress, countdown, confirm, sn, rows, canGoBack, wayOut }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const navigation = useNavigation();
  const isNew = useLook() === 'new';
  // A layout effect sets the header before the screen is painted, so a back button that is not
  // allowed does not flash up.
  useLayoutEffect(() => {
    navigation.setOptions({
      gestureEnabled: canGoBack,
      headerLeft: () => canGoBack && <BackButton navigation={navigation} isNew={isNew} />,
    });
  }, [navigation, canGoBack, isNew]);

  // `step` can reach 3 while two rows are listed. The picture is then held at step 2 by
  // `Math.min`, and both rows read as done.
  const { step, failure } = progress;
  const StepRow = isNew ? NetConfigStep : ConfigStepRow;
  const content = (
    <>
      <Text kind="title" style={styles.name}>
        {sn}
      </Text>
      <Text kind="hint" style={styles.centred}>
        {SNParseUtil.parse(sn).parentBrand}
      </Text>
      {step === 'online' ? (
        <View style={styles.online}>
          <OnlinePicture />
          <Text kind="title" style={styles.centred}>
            {t('captureRods.deviceConnectedSuccess')}
          </Text>
        </View>
      ) : (
        <>
          <View style={styles.picture}>
            <StepPicture step={Math.min(step, rows)} hasFailed={!!failure} />
          </View>
          <Text kind="label" style={[styles.centred, styles.hint]}>
            {t('captureRods.bringPhoneCloseToDevice')}
          </Text>
          {TEXTS.slice(0, rows).map(({ loading, success }, index) => (
            <Fragment key={loading}>
              {index > 0 && <View style={styles.joint}>{isNew && DOTS.map((dot) => <View key={dot} style={styles.dot} />)}</View>}
              <StepRow
                text={index + 1}
                status={statusOf(index + 1, progress)}
                loadingText={t(loading)}
                successText={t(success)}
                failText={t(failure === 'timeout' ? 'RequestTimeout.Retry' : 'captureRods.step2fail')}
              />
            </Fragment>
          ))}
        </>
      )}
    </>
  );
  // While a step is under way, `failure` is undefined and the footer stays empty. The focus check
  // on the retry button keeps a second tap, made while the page is leaving, from going back twice.
  const footer =
    step === 'online' ? (
      <Button title={countdown > 0 ? `${t('base.okTxt')}(${countdown}s)` : t('base.okTxt')} onPress={confirm} />
    ) : (
      failure && (
        <>
          <Button title={t('captureRods.backToRetry')} onPress={() => navigation.isFocused() && navigation.goBack()} />
          {wayOut}
        </>
      )
    );
  return <Page footer={footer}>{isNew ? <View style={styles.bare}>{content}</View> : <Card>{content}</Card>}</Page>;
}

/**
 * The joint lines up with the middle of the marker in `ConfigStepRow`: 15 padding plus half of 42
 * is 36, less half the joint's own width gives 35.5. Change these together.
 */
const useStyles = lookStyles((colors, look) => ({
  bare: { padding: 24 },
  name: { textAlign: 'center', fontSize: look === 'new' ? 20 : 16, lineHeight: 28 },
  centred: { textAlign: 'center' },
  picture: { alignItems: 'center', marginVertical: 20 },
  hint: { marginBottom: 20 },
  online: { alignItems: 'center', gap: 24, marginVertical: 72 },
  joint: {
    alignItems: 'center',
    justifyContent: 'space-between',
    width: 1,
    height: 16,
    marginLeft: 35.5,
    marginVertical: 4,
    ...(look === 'classic' && { backgroundColor: colors.line }),
  },
  dot: { width: 3, height: 3, borderRadius: 1.5, backgroundColor: colors.hint },
}));
