import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';
import { type HistoryView, POWER_DIRECTIONS, prepareHistory } from '../../../ui/charts/history/prepareHistory';
import type { ChartSeries } from '../../../ui/charts/series';
import { handleSocName, isSocName } from '../../../ui/charts/socNames';

const SHOWN_FIRST = ['PV_GENERATOR_ELECTRICITY', 'USE_ELECTRICITY'];
const BATTERY_KEYS = ['SOC', 'BATTERY_POWER', 'LOAD_POWER'];

/** The reply with its only state of charge called "SOC". */
export function withSocName(reply: ChartSeriesReply): ChartSeriesReply {
  const { legend, legendDesc } = handleSocName({ legend: reply.legend?.map((key) => key ?? '') ?? [], legendDesc: reply.legendDesc ?? [] });
  return { ...reply, legend, legendDesc };
}

/** In the evening the battery gives what the house takes: the thin line on the broad one shows both. */
const DAY_LINES: Record<string, Partial<ChartSeries> | undefined> = { BATTERY_POWER: { z: 4 }, LOAD_POWER: { lineStyle: { width: 3 } } };

/** The station's chart out of the cloud's reply. `hidesBattery`: the edition shows neither battery nor load on its day charts. */
export const chartFromReply = (reply: ChartSeriesReply, view: HistoryView, hidesBattery: boolean) =>
  prepareHistory(withSocName(reply), view, {
    directions: POWER_DIRECTIONS,
    usual: (dateType) => (dateType === 'day' ? [] : SHOWN_FIRST),
    restyle: (series, key) => (series.type === 'line' ? { ...series, ...DAY_LINES[key] } : series),
    isOffered: (key, dateType) => !(hidesBattery && dateType === 'day' && (BATTERY_KEYS.includes(key) || isSocName(key))),
  });
