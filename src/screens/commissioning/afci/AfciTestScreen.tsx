import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { ControlRow } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { Crown } from '../Crown';
import { Ring, Skyline, ThingDrawing } from '../pictures';
import { useMayTest } from '../shared/useMayTest';
import { useRun } from '../useRun';
import { type AfciOutcome, afciVerdicts, runAfciTest } from './afciTest';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/AFCITest': { sn: string; disable?: boolean };
  }
}

export default function AfciTestScreen({ route: { params } }: ScreenProps<'/screens/paramsController/AFCITest'>) {
  const { t } = useI18nFormat();
  const sn = checkedSn(params.sn);
  const mayTest = useMayTest(sn);
  const run = useRun(sn);
  const [stage, setStage] = useState<'ready' | 'testing' | AfciOutcome>('ready');
  const start = () => {
    if (run.isRunning() || !mayTest()) return;
    setStage('testing');
    run.start(
      async (clock) => setStage(await runAfciTest(sn, CommissioningTestApi, clock)),
      () => setStage('ready'),
    );
  };

  const isTesting = stage === 'testing';
  const title = isTesting ? 'ctCheck.tesingText' : stage === 'ready' ? 'ctCheck.startTest' : 'ctCheck.againTest';
  return (
    <Page footer={<Button title={t(title)} disabled={isTesting || params.disable} onPress={start} />}>
      <Skyline />
      <Crown height={360}>
        <Ring size={220} color="#fff" isTurning={isTesting}>
          <ThingDrawing thing="arc" size={100} color={AppTheme.buttonColor} />
        </Ring>
      </Crown>
      {typeof stage === 'object' && <Result {...stage} />}
    </Page>
  );
}

function Result({ result, mppts }: AfciOutcome) {
  const { t } = useI18nFormat();
  const { icon, color, text } = afciVerdicts[result];
  return (
    <Card hasRows style={styles.card}>
      <View style={styles.verdict}>
        <CustomIcon name={icon} size={22} color={color} />
        <Text kind="title" style={styles.shrinking}>
          {t(text)}
        </Text>
      </View>
      {mppts.map(({ number, isNormal }) => (
        <ControlRow key={number} title={t('afci.mppt.status').replace(/MPPT\d+/i, `MPPT${number}`)}>
          <Text color={isNormal ? 'success' : 'danger'}>{t(isNormal ? 'dg.deviceState.normal' : 'dg.deviceState.abnormal')}</Text>
        </ControlRow>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  card: { marginTop: -40 },
  verdict: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
