import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo } from 'react';
import { Config } from '../../base/config';
import { listOf } from '../../base/lists';
import { getDynamicChargeCountries, selectedStation, systemStrategy_ODM } from '../../base/records';
import { CommonOptionApi, type OwnerStationApi, StationApi } from '../../core/cloud/stationApi';
import type {
  ChartSeriesReply,
  StationCurrentInfo,
  StationDeviceTabMap,
  StationForecastInfo,
  StationPeriod,
} from '../../core/cloud/stationRecords';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useIsOld } from '../../core/hooks/useIsOld';
import { useAppDispatch, useAppSelector } from '../../core/store';
import { simpleActions } from '../../core/store/paramsController';
import { getWorkModeList } from '../../device/settings/deviceOptions';
import { initDeviceMetaInfo, initV3Data } from '../../device/settings/deviceRead';
import { showAIForecastingOdm } from '../../device/settings/features';
import { getCurrentDeviceInfo, powerInKW } from '../../device/settings/rules/deviceInfo';
import { type StationSummary, stationSummary } from './rules/stationSummary';
import { useEnergyStatistics } from './statistics/useEnergyStatistics';
import { stamped, useFigures } from './useFigures';
import { useStationChart } from './useStationChart';

const LIVE_MS = 3000;
const SLOW_MS = 30_000;
const RARE_MS = 600_000;
/** Live values older than this do not pass for live. */
const STALE_MS = 15_000;
/** After a longer absence the page waits for new values instead of opening with those of the last visit. */
const KEPT_MS = 60_000;
const TIME_OF_USE = 1024;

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

/**
 * All that a station's overview shows, for owners and installers: asked while the page has focus, and only ever about the station in
 * focus. The live values come often, so they stand apart from what the other cards read.
 */
export function useStationOverviewCore(stationId: string | undefined, calls: OverviewCalls) {
  const live = useLiveValues(stationId, calls.currentInfo);
  const { powerData, stationData, liveAt } = live;
  const { stationDate } = stationData;
  const chart = useStationChart({
    stationId,
    stationDate,
    liveAt,
    isDayAwaited: live.stationDetailLoading,
    load: calls.chart,
  });
  const id = stationId ?? '';
  const forecast = useAnswer(stationId, {
    every: SLOW_MS,
    keepAs: 'forecast',
    load: async () => (await StationApi.getStaitonInfo(id)) ?? noForecast,
  });
  // "Today" is the station's day: at midnight the totals are another subject.
  const totalsOf = live.stationDetailLoading ? undefined : `${id} ${stationDate ?? ''}`;
  const totals = useFigures(totalsOf, { liveAt, keepAs: 'totals', load: () => calls.totals({ stationId: id }) });
  const devices = useAnswer(stationId, { every: RARE_MS, keepAs: 'devices', load: () => StationApi.getStationDeviceInfo(id) });
  const statistics = useEnergyStatistics({ stationId, stationDate, liveAt, charParams: chart.charParams });
  const strategy = useStrategy(stationId, powerData);

  const info = forecast.value;
  const AIForecastingData = useMemo(
    () => ({
      ...info,
      deviceAllowed: !!info?.deviceAllowed,
      deviceDataAllowed: !!info?.deviceDataAllowed,
      hasAuth: !!info?.userForecastCreateTime,
      revenueData: info?.profileCard ?? null,
    }),
    [info],
  );
  return {
    live,
    chart,
    strategy,
    forecast: { AIForecastingData, showAIForecasting: showAIForecastingOdm && AIForecastingData.deviceAllowed },
    totalGeData: totals.value ?? noTotals,
    statistics: statistics.value,
    deviceListMap: devices.value ?? noDevices,
    /** Asks for everything anew. Settles with the live values. */
    reload: async () => {
      for (const ask of [forecast.ask, totals.ask, statistics.ask, devices.ask, chart.reload]) ask();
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
  const { value: info, at: liveAt } = (!isExpired && answer.value) || {};
  useEffect(() => {
    selectedStation.stationDate = info?.stationDate ?? undefined;
    selectedStation.country = info?.country ?? undefined;
  }, [info]);

  const isOld = useIsOld(info, STALE_MS);
  return {
    /** Not set until the station has answered. */
    powerData: useMemo(() => info && { ...info, stationId }, [info, stationId]),
    stationData: useMemo((): StationSummary => (info && stationId ? stationSummary(info, stationId) : nothing), [info, stationId]),
    /** Also while it is not known which station to show. */
    stationDetailLoading: !stationId || answer.isWaiting || (isExpired && !answer.hasFailed),
    /** When the values arrived. */
    liveAt,
    /** No answer has come for a while: what is shown was true once. */
    isOld: isOld && !!info,
    /** The values are old, or from the last visit and not yet confirmed. */
    isStale: answer.isKept || isOld,
    reload: answer.refresh,
  };
}

/** How the station's one inverter is run: its work modes, or the system strategy where prices change by the hour. */
function useStrategy(stationId: string | undefined, powerData: StationCurrentInfo | undefined) {
  const inverter = powerData?.singleEnergyInverterProps;
  const sn = inverter?.sn ?? '';
  useInverterInFocus(sn, inverter?.ratedPower);
  const workModes = useWorkModes(sn);

  const sources = useAnswer(stationId, {
    every: RARE_MS,
    load: () => CommonOptionApi.getIntelligentModeCountryList({ isAllSource: true }),
  });
  const country = powerData?.country;
  const hasPrices = sources.value
    ? Object.values(sources.value).some((list) => listOf(list).some(({ countryKey }) => countryKey === country))
    : sources.hasFailed && !!country && getDynamicChargeCountries(Config.HEADER_KEY).includes(country);
  const timeOfUse = workModes.find(({ value }) => value === TIME_OF_USE);
  return {
    inverter: inverter ?? undefined,
    workModes,
    /** The time-of-use mode, or false. */
    showSystemStrategy: systemStrategy_ODM.includes(Config.HEADER_KEY) && !!country && hasPrices && (timeOfUse ?? false),
  };
}

/** Reads the inverter's parameters while the page is in front. Without one, no earlier inverter stays in focus. */
function useInverterInFocus(sn: string, ratedPower: number | null | undefined) {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      dispatch(simpleActions.setDeviceSN(sn));
      dispatch(simpleActions.setRatedPower(sn ? (ratedPower ?? powerInKW(getCurrentDeviceInfo(sn).standardPower) ?? null) : null));
      if (!sn) return;
      dispatch(initDeviceMetaInfo({ sn }));
      dispatch(initV3Data({ sn }));
    }, [dispatch, sn, ratedPower]),
  );
}

function useWorkModes(sn: string) {
  const read = useAppSelector(({ paramsController }) => paramsController.v3DataOrigin);
  const versions = useAppSelector(({ paramsController }) => paramsController.armAndDspVer);
  return useMemo(() => {
    if (!sn) return [];
    const isRead = read.SN === sn;
    return getWorkModeList({ sn, values: isRead ? read : {}, versions: isRead ? versions : { arm: 0, dsp: 0 } });
  }, [sn, read, versions]);
}
