import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusMark } from '../../../assets/images/StatusMark';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { Ring, ThingDrawing } from '../pictures';
import { SkyPage } from '../SkyPage';
import type { PlaybackLine } from './playback';
import { useCtAdaptiveFlow } from './useCtAdaptiveFlow';

const preChecks = ['ctAdaptive.preCheckItem1', 'ctAdaptive.preCheckItem2', 'ctAdaptive.preCheckItem3', 'ctAdaptive.preCheckItem4'];

export default function CtAdaptive({ navigation, route }: ScreenProps<'/screens/paramsController/ctAdaptive'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const { flow, disabled, isReading, startAdaptation } = useCtAdaptiveFlow(route.params ?? {});
  const [isPreCheckOpen, setPreCheckOpen] = useState(true);

  const dial = (size: number) => (
    <Ring size={size} color={colors.accent} disc={colors.card} isTurning={flow.step === 'running'}>
      <ThingDrawing thing="transformer" size={size * 0.42} color={colors.accent} />
    </Ring>
  );
  const start = (title: string) => (
    <Button title={t(title)} disabled={disabled} loading={isReading} onPress={startAdaptation} style={styles.button} />
  );
  return (
    <SkyPage>
      {flow.step === 'idle' && (
        <>
          <View style={styles.stage}>{dial(230)}</View>
          {start('start')}
        </>
      )}
      {flow.step === 'running' && (
        <>
          <View style={styles.running}>
            {dial(160)}
            <Text>{t('ctAdaptive.inProgress')}</Text>
            <Text style={styles.percent}>
              {flow.progress}
              <Text>%</Text>
            </Text>
          </View>
          <PlaybackSteps items={flow.items} />
        </>
      )}
      {flow.step === 'success' && (
        <>
          <Outcome kind="success" title={t('ctAdaptive.successTitle')} text={t('ctAdaptive.successDesc')} />
          <Button kind="secondary" title={t('base.finish')} onPress={navigation.goBack} style={styles.button} />
        </>
      )}
      {flow.step === 'failed' && (
        <>
          <Outcome kind="failure" title={t('ctAdaptive.failedTitle')} text={flow.text} />
          {start('retry')}
        </>
      )}
      <Confirm
        visible={isPreCheckOpen}
        kind="notice"
        closesOutside={false}
        title={t('base.tip')}
        confirmText={t('base.affirm')}
        onConfirm={() => setPreCheckOpen(false)}
        onCancel={navigation.goBack}
      >
        <View style={styles.preChecks}>
          <Text>{t('ctAdaptive.preCheckModalTitle')}</Text>
          {preChecks.map((key) => (
            <View key={key} style={styles.point}>
              <Text kind="label">•</Text>
              <Text kind="label" style={styles.shrinking}>
                {t(key)}
              </Text>
            </View>
          ))}
        </View>
      </Confirm>
    </SkyPage>
  );
}

const Outcome = ({ kind, title, text }: { kind: 'success' | 'failure'; title: string; text: string }) => (
  <View style={styles.stage}>
    <StatusMark kind={kind} size={110} />
    <Text kind="title" style={styles.centred}>
      {title}
    </Text>
    <Text kind="label" style={styles.centred}>
      {text}
    </Text>
  </View>
);

function PlaybackSteps({ items }: { items: PlaybackLine[] }) {
  const { t } = useI18nFormat();
  const { accent, hint } = useColors();
  return (
    <Card contentStyle={styles.steps}>
      {items.map(({ type, phaseIndex, textKey, isSuccess }, index) => {
        const isMain = type === 'phaseLoading' || type === 'phaseSuccess';
        return (
          <View key={`${phaseIndex} ${type}`}>
            <View style={styles.line}>
              <View style={[styles.dot, { borderColor: accent }, isMain && { backgroundColor: accent }]} />
              <Text kind={isMain ? 'body' : 'hint'} color={isMain ? 'text' : 'label'} style={styles.shrinking}>
                {t(textKey)}
                {isSuccess !== undefined && (
                  <Text kind="hint" color={isSuccess ? 'label' : 'danger'}>{` ${t(isSuccess ? 'msg.correct' : 'msg.error')}`}</Text>
                )}
              </Text>
              {type === 'allLoading' && <Spinner size={14} color={accent} />}
              {type === 'phaseSuccess' && <StatusMark kind="success" size={18} />}
            </View>
            {(index < items.length - 1 || phaseIndex < 2) && (
              <View style={styles.connector}>
                {[1, 2, 3].map((dot) => (
                  <View key={dot} style={[styles.speck, { backgroundColor: hint }]} />
                ))}
              </View>
            )}
          </View>
        );
      })}
    </Card>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  shrinking: { flexShrink: 1 },
  stage: { flex: 1, minHeight: 300, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 32 },
  running: { alignItems: 'center', gap: 8, marginTop: 24 },
  percent: { fontSize: 28, lineHeight: 34, fontWeight: 'bold' },
  button: { marginHorizontal: 56, marginBottom: 110 },
  preChecks: { gap: 6 },
  point: { flexDirection: 'row', gap: 6 },
  steps: { minHeight: 300 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1.5 },
  connector: { gap: 3, marginVertical: 4, marginLeft: 4 },
  speck: { width: 2, height: 2, borderRadius: 1 },
});
