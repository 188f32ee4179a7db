import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { StationApi } from '../../../../core/cloud/stationApi';
import { useBusy } from '../../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../../i18n';
import { FullScreenButton } from '../../../../ui/charts/TurnedScreen';
import { Button } from '../../../../ui/look/Button';
import { Card } from '../../../../ui/look/Card';
import { Confirm } from '../../../../ui/look/Confirm';
import { useColors } from '../../../../ui/look/colors';
import { Page } from '../../../../ui/look/Page';
import { useToast } from '../../../../ui/look/useToast';
import { useCloudDevice } from '../../../params/shared/useCloudDevice';
import { useCanChange } from '../../shared/access';
import { useSheet } from '../../shared/useSheet';
import { RequestProgressModal } from '../RequestProgressModal';
import { ChoiceRow, Footnote, RowCard } from '../rows';
import { intervalOf, intervalOptions, Octopus, type PriceParams, showDateSelect } from '../sources';
import { usePlanPush } from '../usePlanPush';
import { FullScreenModal } from './FullScreenModal';
import { IntelligentModeMenu } from './IntelligentModeMenu';
import { PriceSlotList } from './PriceSlotList';
import { DayChoice, PriceBadges, PriceChart } from './parts';
import { usePriceDay } from './usePriceDay';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/dynamicTime': PriceParams | undefined;
  }
}

/** Starts from today's record: the one on screen may be that of a past day. */
async function saveInterval(sn: string, timeIntervalType: string) {
  const setting = await StationApi.GetDynamicChargeSetting(sn);
  return !!setting && paramsApi.saveDynamicElecPriceUserSetting(sn, { ...setting, timeIntervalType });
}

/** The prices of a day and what the inverter makes of them. */
export default function TimeLineChart({ route }: ScreenProps<'/screens/paramsController/dynamicTime'>) {
  const params = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const { hint } = useColors();
  const canChange = useCanChange(params.isShare);
  const { sn, value: device } = useCloudDevice(params);
  const { day, ...choice } = usePriceDay(sn);
  const running = usePlanPush(sn);
  const update = usePlanPush(sn);
  const question = useSheet<string>();
  const [isSaving, run] = useBusy();
  const [isFull, setFull] = useState(false);
  const isInUse = !!(params.isDynamic || running.succeeded || day.value?.setting.using);
  const isBusy = isSaving || running.loading || update.loading;

  const changeInterval = (interval: string) => {
    if (isInUse) return question.open(interval);
    run(async () => {
      if (!(await saveInterval(sn, interval))) toast(t('failed.save'), 'error');
      await day.ask();
    });
  };

  return (
    <>
      <Page
        source={day}
        contentStyle={styles.page}
        header={
          <View style={styles.days}>
            <DayChoice {...choice} />
          </View>
        }
        footer={
          !isInUse && (
            <Button
              title={t('Run')}
              disabled={!canChange || isBusy}
              onPress={() => running.start(() => StationApi.RunDynamicStrategy(sn))}
            />
          )
        }
      >
        {(value) => {
          const { setting, slots } = value;
          const intervals = showDateSelect() && setting.source !== Octopus && slots.length > 0 ? intervalOptions(setting) : [];
          return (
            <>
              <Card>
                <View style={styles.head}>
                  <PriceBadges day={value} />
                  <FullScreenButton color={hint} onPress={() => setFull(true)} />
                </View>
                <PriceChart day={value} height={240} />
              </Card>
              {intervals.length > 0 && (
                <RowCard>
                  <ChoiceRow
                    title="AIMode.priceGranularity"
                    value={intervalOf(setting)}
                    options={intervals}
                    disabled={!canChange || !setting.online || isBusy}
                    onChange={(interval) => interval !== intervalOf(setting) && changeInterval(interval)}
                  />
                </RowCard>
              )}
              <PriceSlotList key={choice.date} day={value} device={device} />
              {slots.length === 0 && <Footnote>{t('noPriceData.tips')}</Footnote>}
            </>
          );
        }}
      </Page>
      <IntelligentModeMenu params={params} />
      {isFull && <FullScreenModal day={day} {...choice} onClose={() => setFull(false)} />}
      <Confirm
        visible={question.isOpen}
        title={t('base.tip')}
        onCancel={question.close}
        onConfirm={() => {
          const interval = question.content;
          question.close();
          if (interval) update.start(() => saveInterval(sn, interval));
        }}
      >
        {t('AIMode.priceGranularity.tip')}
      </Confirm>
      <RequestProgressModal push={running} title="intelligent.mode" onClosed={day.ask} />
      <RequestProgressModal push={update} onClosed={day.ask} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 16 },
  days: { marginHorizontal: 16, marginTop: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
