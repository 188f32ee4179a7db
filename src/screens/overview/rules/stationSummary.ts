import { isEmptyLike } from '../../../base/numbers';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';

const MISSING = '--';
const orMissing = <T>(figure: T | null | undefined) => figure ?? MISSING;

/** What the cards around the energy picture show of a station's live state. */
export function stationSummary(info: StationCurrentInfo, stationId: string) {
  const { status, stationOffGrid, socsyncing, updateTimeProps, stationDate, country } = info;
  const sky = info.weatherInfoPCList?.[0];
  return {
    stationId,
    status,
    stationOffGrid,
    socsyncing,
    updateTimeProps,
    stationDate,
    country,
    /** Null: no weather is shown. */
    weatherIcon: sky?.weatherIcon ?? null,
    weather: sky?.weatherUnit && !isEmptyLike(sky.weather) ? `${sky.weather}${sky.weatherUnit}` : MISSING,
    co2Reduction: `${orMissing(info.co2Reduction)} ${info.co2ReductionUnit ?? ''}`,
    treeEquals: orMissing(info.treeEquals),
    coalReduction: `${orMissing(info.coalReduction)} ${info.coalReductionUnit ?? ''}`,
  };
}

/** Empty until the station has answered. */
export type StationSummary = Partial<ReturnType<typeof stationSummary>>;
