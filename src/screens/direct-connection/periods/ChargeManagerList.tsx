import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useBusy } from '../../../core/hooks/useBusy';
import { type ChargePeriod, chargePeriods, describePeriod } from '../../../device/settings/chargePeriods';
import { isLeftOpen, maskOf, overlapsAnother, rangeText, readTimeGroups, timeGroupFields } from '../../../device/settings/timeGroupModel';
import { useI18nFormat } from '../../../i18n';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { isUnconfirmed } from '../../params/shared/unconfirmed';
import { tellError } from '../tellError';
import { Unanswered } from '../Unanswered';
import { type ReadValues, readBeforeSend, useDeviceRead } from '../useDeviceRead';
import { notePeriods, OVERLAP, periodsKey } from './periodForm';

const TITLE = 'directConnection.quickSetting.chargeManager';

/** The six charge and discharge periods of the connected device, with their switches. */
export default function ChargeManagerList({ navigation }: ScreenProps<'directConnection/chargeManager'>) {
  const { t } = useI18nFormat();
  const { isLoading, silence, readDevice } = useDeviceRead();
  const [read, setRead] = useState<ChargePeriod[]>();
  /** Periods are on that do not count yet. */
  const [isLeft, setLeft] = useState(false);
  /** Unsent, by the number of the period. A read that merely arrives leaves them. */
  const [switches, setSwitches] = useState<Record<number, boolean>>({});
  const [isSending, setSending] = useState(false);
  const [isReading, run] = useBusy();
  /** As they stood at the press. */
  const [sent, setSent] = useState<ChargePeriod[]>([]);
  const switched = (held: ChargePeriod[]) => held.map((period) => ({ ...period, isOn: switches[period.number] ?? period.isOn }));
  const periods = switched(read ?? []);

  const take = useCallback((values: ReadValues) => {
    const held = readTimeGroups(chargePeriods, values);
    const isLeft = isLeftOpen(chargePeriods, values, held, isUnconfirmed(periodsKey()));
    setRead(held);
    setLeft(isLeft);
    return { held, isLeft };
  }, []);
  const ask = useCallback(async () => {
    const values = await readDevice(timeGroupFields(chargePeriods));
    if (values) take(values);
  }, [readDevice, take]);
  useFocusEffect(
    useCallback(() => {
      ask();
    }, [ask]),
  );
  const refresh = () => {
    setSwitches({});
    return ask();
  };

  const switchTo = (period: ChargePeriod, isOn: boolean) => {
    if (isOn && overlapsAnother(chargePeriods, period, periods)) tellError(OVERLAP);
    else setSwitches({ ...switches, [period.number]: isOn });
  };
  /** All switches are written as one word, so it is made from what the device holds now. */
  const send = () =>
    run(async () => {
      const values = await readBeforeSend(navigation, timeGroupFields(chargePeriods));
      if (!values) return;
      const { held, isLeft } = take(values);
      if (held.length === 0) return;
      const wanted = switched(held);
      // Another phone may have moved a period since.
      if (wanted.some((period) => period.isOn && switches[period.number] && overlapsAnother(chargePeriods, period, wanted)))
        return tellError(OVERLAP);
      // Another phone may have done it, or have ended the mode.
      if (!isLeft && maskOf(wanted) === maskOf(held)) return;
      setSent(wanted);
      setSending(true);
    });
  const isShown = periods.length > 0;
  // A device that refuses the mask has answered, but there is nothing to show.
  const missing = read && !isLoading ? 'failed' : silence;

  return (
    <PageFrame
      footer={
        isShown && (
          <Button
            title={t('base.affirm')}
            loading={isReading}
            disabled={isLoading || (!isLeft && maskOf(periods) === maskOf(read ?? []))}
            onPress={send}
          />
        )
      }
    >
      <RefreshView isLoading={isLoading} onRefresh={() => !isReading && refresh()}>
        {!isShown && missing && <Unanswered silence={missing} onRetry={refresh} />}
        {isShown && (
          <Card hasRows>
            {periods.map((period) => (
              <View key={period.number} style={[styles.row, period.number > 1 && styles.line]}>
                <Pressable
                  accessibilityRole="button"
                  accessibilityLabel={rangeText(period)}
                  accessibilityHint={describePeriod(period)}
                  disabled={isLoading}
                  onPress={() => navigation.navigate('directConnection/chargeManager/edit', { item: period, options: periods })}
                  style={styles.texts}
                >
                  <Text kind="title">{rangeText(period)}</Text>
                  <Text kind="hint">{describePeriod(period)}</Text>
                </Pressable>
                <Switch
                  label={`${t(TITLE)} ${period.number}`}
                  value={period.isOn}
                  disabled={isReading}
                  onChange={(isOn) => switchTo(period, isOn)}
                />
              </View>
            ))}
          </Card>
        )}
      </RefreshView>
      <DirectSendModal
        isEconomicTimeGroup
        visible={isSending}
        settingList={[{ title: TITLE, settingCode: chargePeriods.mask, type: 'switch', value: maskOf(sent), valueName: '' }]}
        close={(result) => {
          notePeriods(result);
          // After a write in doubt nothing is shown before the device has told how it stands.
          setRead(result.failedKeyList.length === 0 ? sent : undefined);
          setSending(false);
          refresh();
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { borderTopWidth: 1, borderTopColor: '#EFEFEF' },
  texts: { flex: 1, gap: 2, paddingVertical: 12 },
});
