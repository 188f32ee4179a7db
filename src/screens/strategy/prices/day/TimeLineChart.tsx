import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { watchAbsence } from '../../../../base/away';
import type { ScreenProps } from '../../../../base/routes';
import { withinOneRequest } from '../../../../core/cloud/http';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { StationApi } from '../../../../core/cloud/stationApi';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { useBusy } from '../../../../core/hooks/useBusy';
import { monitorToUResult } from '../../../../device/link/relay/timeOfUse';
import { useI18nFormat } from '../../../../i18n';
import { FullScreenButton } from '../../../../ui/charts/TurnedScreen';
import { Busy } from '../../../../ui/look/Busy';
import { Button } from '../../../../ui/look/Button';
import { Card } from '../../../../ui/look/Card';
import { Confirm } from '../../../../ui/look/Confirm';
import { useColors } from '../../../../ui/look/colors';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { useToast } from '../../../../ui/look/useToast';
import { useCloudDevice } from '../../../params/shared/useCloudDevice';
import { useCanChange } from '../../shared/access';
import { useSheet } from '../../shared/useSheet';
import { RequestProgressModal } from '../RequestProgressModal';
import { Footnote } from '../rows';
import { Octopus, type PriceParams, showDateSelect } from '../sources';
import { usePlanPush } from '../usePlanPush';
import { DayChart } from './DayChart';
import { DayChoice } from './DayChoice';
import { FullScreenModal } from './FullScreenModal';
import { IntelligentModeMenu } from './IntelligentModeMenu';
import { IntervalChoice } from './IntervalChoice';
import { PriceSlotList } from './PriceSlotList';
import { PriceBadges } from './parts';
import { usePriceDay } from './usePriceDay';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/dynamicTime': PriceParams | undefined;
  }
}

/** Starts from today's record: the one on screen may be that of a past day. */
async function saveInterval(sn: string, timeIntervalType: string) {
  const wasAway = watchAbsence();
  const setting = await withinOneRequest(StationApi.GetDynamicChargeSetting(sn));
  return !!setting && !wasAway() && paramsApi.saveDynamicElecPriceUserSetting(sn, { ...setting, timeIntervalType });
}

/** The prices of a day and what the inverter makes of them. */
export default function TimeLineChart({ route }: ScreenProps<'/screens/paramsController/dynamicTime'>) {
  const params = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const { hint } = useColors();
  const isNew = useLook() === 'new';
  const canChange = useCanChange(params.isShare);
  const { sn, value: device } = useCloudDevice(params);
  const { day, isUsing, ...choice } = usePriceDay(sn);
  const askAll = () => Promise.all([day.ask(), status.ask()]);
  const running = usePlanPush(sn, askAll);
  const update = usePlanPush(sn, askAll);
  const question = useSheet<string>();
  const [isSaving, run] = useBusy();
  const [isFull, setFull] = useState(false);
  const isInUse = !!params.isDynamic || !!running.succeeded || isUsing;
  const status = useAnswer(isInUse && sn, { onFocus: true, load: async (sn) => (await monitorToUResult(sn)) ?? '' });
  const isRefused = isInUse && status.value === 'FAILED';
  const isBusy = isSaving || running.loading || update.loading;
  const { value } = day;
  const hasIntervals = !!value && showDateSelect() && value.setting.source !== Octopus && value.slots.length > 0;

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
        // The chart's card stays while another day loads.
        source={{ ...day, value: day.isWaiting || day.value }}
        contentStyle={styles.page}
        header={<DayChoice {...choice} />}
        footer={
          (!isInUse || isRefused) &&
          !!value && (
            <>
              <Text kind="hint" color={isRefused ? 'danger' : undefined} style={styles.note}>
                {t(isRefused ? 'sendFail' : 'intelligent.run.note')}
              </Text>
              <Button
                title={t('Run')}
                disabled={!canChange || isBusy}
                loading={running.loading && !running.isOpen}
                onPress={() => running.start(() => StationApi.RunDynamicStrategy(sn))}
              />
            </>
          )
        }
      >
        {() => (
          <>
            <Card style={showDateSelect() && styles.belowDate}>
              <View style={styles.head}>
                <View style={styles.badges}>{!!value && <PriceBadges day={value} />}</View>
                <FullScreenButton color={hint} onPress={() => setFull(true)} />
              </View>
              <DayChart day={value} />
              {hasIntervals && (
                <IntervalChoice setting={value.setting} canChange={canChange} disabled={isBusy} onConfirm={changeInterval} />
              )}
            </Card>
            {!!value && <PriceSlotList key={`${choice.date} ${value.slots.length}`} day={value} device={device} />}
            {value?.slots.length === 0 && <Footnote>{t('noPriceData.tips')}</Footnote>}
          </>
        )}
      </Page>
      <IntelligentModeMenu params={params} />
      {isFull && <FullScreenModal day={day} timeZone={params.timeZone} {...choice} onClose={() => setFull(false)} />}
      <Confirm
        visible={question.isOpen}
        title={isNew ? undefined : t('base.tip')}
        onCancel={question.close}
        onConfirm={() => {
          const interval = question.content;
          question.close();
          if (interval) update.start(() => saveInterval(sn, interval));
        }}
      >
        {t('AIMode.priceGranularity.tip')}
      </Confirm>
      <Busy visible={isSaving} />
      <RequestProgressModal push={running} content={{ title: 'station.systemStrategy', subTitle: 'intelligent.mode' }} />
      <RequestProgressModal push={update} content={{ title: 'station.systemStrategy', subTitle: 'AIMode.Strategy.Update' }} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 16 },
  note: { textAlign: 'center' },
  badges: { flex: 1 },
  belowDate: { marginTop: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
