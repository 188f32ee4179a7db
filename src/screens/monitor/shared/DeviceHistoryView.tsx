/*
 * Shows two charts for one device: power and energy at the top, running parameters below. Whether
 * the serial number is that of a charging station decides both the request behind the first chart
 * and the field source of the second. Both get the same `today`, worked out from the station, so
 * they agree on the current day.
 */
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { isCHARGING_STATION } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { HistoryCard } from '../../../ui/charts/history/HistoryCard';
import { useStationToday } from '../../../ui/charts/history/period';
import { POWER_DIRECTIONS, type SeriesRules } from '../../../ui/charts/history/prepareHistory';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { chargerFields, deviceFields } from './historyFields';
import { RunningParamsSection } from './RunningParamsSection';

/**
 * Kept outside the component so that each render passes the same object. For a day no series is
 * named as usual, for longer periods it is `EpvDay`.
 */
const RULES: SeriesRules = { usual: (dateType) => (dateType === 'day' ? [] : ['EpvDay']), directions: POWER_DIRECTIONS };

/** Power and energy of an inverter, a meter or a charger over time, and below them its running parameters. */
export function DeviceHistoryView({ sn, stationId }: { sn: string; stationId?: string }) {
  const { t } = useI18nFormat();
  const isCharger = isCHARGING_STATION(sn);
  const today = useStationToday(stationId);
  const load = isCharger ? DeviceApi.queryChargePowerGenerate : DeviceApi.getDevicePowerAndElectric;
  const history = useHistory(sn, { load: (_, query) => load({ sn, ...query }), rules: RULES, today });
  // This return has to stay below the hooks, since React needs them called in the same order on
  // each render.
  if (!sn) return <Empty />;
  return (
    <Page>
      <HistoryCard title={t('inverter.power_generate')} history={history} />
      <RunningParamsSection key={sn} sn={sn} source={isCharger ? chargerFields : deviceFields} today={today} />
    </Page>
  );
}
