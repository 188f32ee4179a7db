/*
 * Shows the forecast power of a station for a chosen day, with a card for the energy of the coming
 * days below it. One history object holds the chosen day and its reply, and the date bar, the day
 * chips, the chart and the full-screen view all work on it, so they agree on the day. While the
 * model is being built a notice replaces both cards, and when that ends an effect fetches again if
 * the reply came too early.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../base/routes';
import { StationApi } from '../../core/cloud/stationApi';
import { useI18nFormat } from '../../i18n';
import { useHeaderButton } from '../../navigation/useHeaderButton';
import { HistoryDateBar } from '../../ui/charts/history/controls';
import { DAYS_ONLY, useStationToday } from '../../ui/charts/history/period';
import { useHistory } from '../../ui/charts/history/useHistory';
import { Empty } from '../../ui/look/Empty';
import { useLook } from '../../ui/look/look';
import { Page } from '../../ui/look/Page';
import { addDays, dayText, toDay } from '../../ui/shared/dates/calendar';
import { BuildingNotice } from './BuildingNotice';
import { EnergyForecastCard } from './EnergyForecastCard';
import { ForecastCard } from './ForecastCard';
import { ForecastChips } from './ForecastChips';
import { dealChartData } from './forecastCharts';
import { useForecastModel } from './useForecastModel';

declare module '../../base/routes' {
  interface RouteParams {
    '/forecasting': { stationId: string; userForecastCreateTime?: string | number | null; needBuilding?: boolean; isShare?: boolean };
  }
}

/** The forecast of one day beside what was measured, and the energy of the coming days. */
export default function AIForecastingDetail({ navigation, route }: ScreenProps<'/forecasting'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { stationId = '', userForecastCreateTime, needBuilding = false, isShare } = route.params ?? {};
  const { isBuilding, firstDay } = useForecastModel(stationId, needBuilding);
  const today = useStationToday(stationId);
  const tomorrow = addDays(today, 1);
  // The day from the model hook wins over the creation time in the route. If neither gives a day,
  // the range starts today: on 7 March the bounds then run from 7 to 8 March.
  const first = toDay(firstDay ?? userForecastCreateTime);
  const history = useHistory(stationId || undefined, {
    periods: DAYS_ONLY,
    today,
    bounds: { first: first ? dayText(first) : today, last: tomorrow },
    draw: dealChartData,
    load: (_, { date }) => StationApi.getForecastPower({ stationId, date }),
  });
  useHeaderButton({
    icon: 'icon_app_button_disclaimers',
    newIcon: 'icon_app_button_disclaimers',
    label: t('Statement'),
    onPress: () => navigation.navigate('/forecasting/disclaimers', { stationId, isShare }),
  });

  // A day that was fetched before the model existed has no forecast in it.
  const wasBuilding = useRef(isBuilding);
  // Undefined until a reply with a legend is there, which the effect below treats as no forecast.
  const hasForecast = history.reply?.legend?.some((key) => key !== 'ACTUAL');
  const { refresh } = history;
  // The ref holds isBuilding from the previous run, so the refresh comes only on the change from
  // true to false, not when the page opens on a finished model. The check must stand before the
  // assignment, or the change would never be seen.
  useEffect(() => {
    if (wasBuilding.current && !isBuilding && !hasForecast) refresh();
    wasBuilding.current = isBuilding;
  }, [isBuilding, hasForecast, refresh]);

  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on each render.
  if (!stationId) return <Empty />;
  const chips = {
    tabList: [
      { name: t('week.today'), value: today },
      { name: t('week.tomorrow'), value: tomorrow },
    ],
    curValue: history.period.date,
    // Choosing the day that is already shown loads it again instead of setting the same period.
    onChange: (date: string) => (date === history.period.date ? refresh() : history.setPeriod({ date, dateType: 'day' })),
  };
  const fullScreenBar = (
    <View style={styles.bar}>
      <View style={styles.half}>
        <HistoryDateBar history={history} isFullScreen />
      </View>
      <ForecastChips {...chips} style={styles.half} />
    </View>
  );
  return (
    <Page>
      {isBuilding ? (
        <BuildingNotice />
      ) : (
        <>
          <ForecastCard title={t('AIForecasting.pvPower')} history={history} fullScreenBar={fullScreenBar}>
            {isNew && <ForecastChips {...chips} />}
            <HistoryDateBar history={history} />
            {!isNew && <ForecastChips {...chips} />}
          </ForecastCard>
          <EnergyForecastCard stationId={stationId} />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  half: { width: 300 },
});
