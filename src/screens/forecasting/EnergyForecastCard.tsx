/*
 * Draws the energy forecast as bars, with two chips that choose between 7 and 14 days. The chosen
 * length is the only state here: it goes into the history and its request, and the chips in the
 * card and in the full-screen view share it.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { StationApi } from '../../core/cloud/stationApi';
import { useI18nFormat } from '../../i18n';
import { DAYS_ONLY, useStationToday } from '../../ui/charts/history/period';
import { useHistory } from '../../ui/charts/history/useHistory';
import { ForecastCard } from './ForecastCard';
import { ForecastChips } from './ForecastChips';
import { energyChart } from './forecastCharts';

/** What the panels will give on each of the next 7 or 14 days. */
export function EnergyForecastCard({ stationId }: { stationId: string }) {
  const { t } = useI18nFormat();
  // Kept as a string because the chips compare their values with ===, so the number 7 would light
  // none.
  const [days, setDays] = useState('7');
  const today = useStationToday(stationId);
  const history = useHistory(
    { stationId, days },
    { periods: DAYS_ONLY, today, draw: energyChart, load: () => StationApi.getForecastElec({ stationId, days }) },
  );
  const tabList = [
    { name: t('base.next7days'), value: '7' },
    { name: t('base.next14days'), value: '14' },
  ];
  const chips = { tabList, curValue: days, onChange: setDays };
  return (
    <ForecastCard
      title={t('AIForecasting.pvProduction')}
      history={history}
      fullScreenBar={<ForecastChips {...chips} style={styles.full} />}
    >
      <ForecastChips {...chips} />
    </ForecastCard>
  );
}

const styles = StyleSheet.create({ full: { width: 500, marginLeft: 60 } });
