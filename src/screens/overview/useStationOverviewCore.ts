import { useEffect, useMemo } from 'react';
import { selectedStation, stationOffsets } from '../../base/records';
import { type OwnerStationApi, StationApi } from '../../core/cloud/stationApi';
import type {
  ChartSeriesReply,
  StationCurrentInfo,
  StationDeviceTabMap,
  StationForecastInfo,
  StationPeriod,
} from '../../core/cloud/stationRecords';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useIsOld } from '../../core/hooks/useIsOld';
import { showAIForecastingOdm } from '../../device/settings/features';
import { stationOffset } from '../../ui/shared/dates/stationDay';
import { type StationSummary, stationSummary } from './rules/stationSummary';
import { useEnergyStatistics } from './statistics/useEnergyStatistics';
import { useStrategy } from './strategy/useStrategy';
import { stamped, useFigures } from './useFigures';
import { useStationChart } from './useStationChart';

/** A station's live values, and whose they are. */
export type PowerData = StationCurrentInfo & { stationId?: string };

const LIVE_MS = 3000;
const SLOW_MS = 30_000;
const RARE_MS = 600_000;
/** Live values older than this do not pass for live. */
const STALE_MS = 15_000;
/** After a longer absence the page waits for new values instead of opening with those of the last visit. */
const KEPT_MS = 60_000;

const noDevices: StationDeviceTabMap = {};
const noTotals = {};
const noForecast: StationForecastInfo = {};
const nothing = {};

/** The calls that owners and installers have each of their own. */
export type OverviewCalls = {
  currentInfo: typeof OwnerStationApi.getStationCurrentInfo;
  chart: (period: StationPeriod) => Promise<ChartSeriesReply | null>;
  totals: typeof OwnerStationApi.getTotalGe;
};

/** `keepsChoice`: the chart's period and series outlast a visit to another page. */
type Viewer = { isShare: boolean; keepsChoice?: boolean };

/**
 * All that a station's overview shows, for owners and installers: asked while the page has focus, and only ever about the station in
 * focus. The live values come often, so they stand apart from what the other cards read.
 */
export function useStationOverviewCore(stationId: string | undefined, calls: OverviewCalls, { isShare, keepsChoice }: Viewer) {
  const live = useLiveValues(stationId, calls.currentInfo);
  const { powerData, stationData, liveAt } = live;
  const { stationDate } = stationData;
  const chart = useStationChart({
    stationId,
    stationDate,
    liveAt,
    isDayAwaited: live.stationDetailLoading,
    keepsChoice,
    load: calls.chart,
  });
  const id = stationId ?? '';
  // "Today" is the station's day: at midnight totals and profits are another subject.
  const day = live.stationDetailLoading ? undefined : `${id} ${stationDate ?? ''}`;
  const forecast = useAnswer(day, {
    every: SLOW_MS,
    keepAs: 'forecast',
    load: async () => (await StationApi.getStaitonInfo(id)) ?? noForecast,
  });
  const totals = useFigures(day, { liveAt, keepAs: 'totals', load: () => calls.totals({ stationId: id }) });
  const devices = useAnswer(stationId, { every: RARE_MS, keepAs: 'devices', load: () => StationApi.getStationDeviceInfo(id) });
  const statistics = useEnergyStatistics({ stationId, stationDate, liveAt, date: chart.period.date });
  const strategy = useStrategy(stationId, powerData, isShare);

  const info = forecast.value;
  const AIForecastingData = useMemo(
    () => ({
      ...info,
      deviceAllowed: !!info?.deviceAllowed,
      deviceDataAllowed: !!info?.deviceDataAllowed,
      revenueData: info?.profileCard ?? null,
    }),
    [info],
  );
  return {
    live,
    chart,
    strategy,
    forecast: { stationId: String(id), AIForecastingData, showAIForecasting: showAIForecastingOdm && AIForecastingData.deviceAllowed },
    totalGeData: totals.value ?? noTotals,
    statistics: statistics.value,
    deviceListMap: devices.value ?? noDevices,
    /** Asks for everything anew. Settles with the live values. */
    reload: async () => {
      for (const ask of [forecast.ask, totals.ask, statistics.ask, devices.ask, chart.refresh, strategy.reload]) ask();
      await live.reload();
    },
  };
}

function useLiveValues(stationId: string | undefined, load: OverviewCalls['currentInfo']) {
  const answer = useAnswer(stationId, {
    every: LIVE_MS,
    keepAs: 'live values',
    // A failure that lasts is told once, not every three seconds.
    load: (id, { hadFailed }) => stamped(load({ stationId: id }, hadFailed || undefined)),
  });
  const isExpired = answer.isKept && !!answer.value && Date.now() - answer.value.at > KEPT_MS;
  const { value: info, at: liveAt, askedAt } = (!isExpired && answer.value) || {};
  useEffect(() => {
    // The offset holds, however old the values are.
    const offset = stationOffset(answer.value?.value, answer.value?.at);
    if (stationId && offset !== undefined) stationOffsets.set(stationId, offset);
    Object.assign(selectedStation, { dateOf: stationId, country: info?.country ?? undefined });
  }, [answer.value, info, stationId]);

  const isOld = useIsOld(info, STALE_MS);
  return {
    /** Not set until the station has answered. */
    powerData: useMemo((): PowerData | undefined => info && { ...info, stationId }, [info, stationId]),
    stationData: useMemo((): StationSummary => (info && stationId ? stationSummary(info, stationId) : nothing), [info, stationId]),
    /** Also while it is not known which station to show. */
    stationDetailLoading: !stationId || answer.isWaiting || (isExpired && !answer.hasFailed),
    /** When the values arrived. */
    liveAt,
    askedAt,
    /** No answer has come for a while: what is shown was true once. */
    isOld: isOld && !!info,
    /** The values are old, or from the last visit and not yet confirmed. */
    isStale: answer.isKept || isOld,
    reload: answer.refresh,
  };
}

export type LiveValues = ReturnType<typeof useLiveValues>;
