/*
 * Answers the forecast and revenue requests of a station from the simulated days of its site.
 * Creating a forecast only stamps `forecastSince` on the site; the power and energy charts add
 * forecast values once that stamp is old enough, and stopping clears it. Both charts take their
 * forecast from the same hourly figures with the same error factor, so they agree for a given day.
 */
import { twoDigits } from '../../src/base/numbers';
import type { RevenueReply } from '../../src/core/cloud/stationRecords';
import { addDays } from '../../src/ui/shared/dates/calendar';
import type { Call, Feature } from '../cloud';
import { findDevice } from '../deviceLists';
import { range, round } from '../numbers';
import type { Site } from '../sites';
import { visibleSite } from '../stations';
import { chance, day, wallClock } from '../world';
import { chart, earnings, lastHeard, periodsIn } from './overview';

const BUILDING_MS = 15_000;
const HOURS = range(0, 23);

const siteOf = (call: Call) => visibleSite(call, call.params.id);
/**
 * False while `forecastSince` is unset and for the first 15 seconds after it was set; until then
 * the charts go out without a forecast series.
 */
const isBuilt = ({ simulator }: Call, { forecastSince }: Site) => !!forecastSince && simulator.now() - forecastSince >= BUILDING_MS;

/** The mean power of each hour in kW, and so its energy. */
function hourly(site: Site, date: string) {
  const steps = day(site, date);
  // Twelve steps make an hour, and dividing by 12 × 1000 turns their watts into mean kW: twelve
  // steps of 3000 W give 36,000 / 12,000 = 3 kW, which is 3 kWh over that hour.
  return HOURS.map((hour) => steps.slice(hour * 12, hour * 12 + 12).reduce((sum, { pvWatts }) => sum + pvWatts, 0) / 12_000);
}

/** The world's own sun, wrong by up to a seventh. */
function forecastOf(site: Site, date: string) {
  // The key holds only site and date, so all hours of a day share one factor: a chance of 0.75
  // gives 1 + 0.25 × 0.28 = 1.07.
  const error = 1 + (chance(`${site.id} forecast ${date}`) - 0.5) * 0.28;
  return hourly(site, date).map((kW) => kW * error);
}

function power(call: Call) {
  const site = siteOf(call);
  const { date } = call.params;
  const now = wallClock(site, lastHeard(call, site));
  // An hour counts once it is over: for a site last heard at 14:30, hour 13 has a value and hour
  // 14 is null. Comparing dates as text needs zero-padded year-month-day.
  const hasPassed = (hour: number) => date < now.date || (date === now.date && hour + 1 <= now.hour);
  const measured = hourly(site, date).map((kW, hour) => (hasPassed(hour) ? round(kW) : null));
  const forecast = { key: 'FORECAST', unit: 'kW', values: forecastOf(site, date).map((kW) => round(kW)) };
  const axis = HOURS.map((hour) => `${twoDigits(hour)}:00`);
  const series = [{ key: 'ACTUAL', unit: 'kW', values: measured }, ...(isBuilt(call, site) ? [forecast] : [])];
  return chart(call, series, { xaxis: axis, xaxisDesc: axis });
}

function energy(call: Call) {
  const site = siteOf(call);
  const today = wallClock(site, call.simulator.now()).date;
  const days = range(1, call.params.days === '14' ? 14 : 7).map((ahead) => addDays(today, ahead));
  const values = days.map((date) => round(forecastOf(site, date).reduce((sum, kWh) => sum + kWh)));
  const series = isBuilt(call, site) ? [{ key: 'FORECAST', unit: 'kWh', values }] : [];
  return chart(call, series, { xaxis: days, xaxisDesc: days.map((date) => date.slice(5)) });
}

function revenue(call: Call): RevenueReply {
  const { deviceSN, date, dateType } = call.body;
  const { site } = findDevice(call, ({ sn }) => sn === deviceSN);
  const today = wallClock(site, lastHeard(call, site)).date;
  const periods = periodsIn(call, site, date, dateType);
  // Text order lets a running month through, since 2026-05 sorts before 2026-05-14, while 2026-06
  // sorts after it and stays null.
  const amounts = periods.map((period) => (period > today ? null : earnings(call, site, period)));
  const unit = site.currency;
  const keys = ['profile', 'saveCosts', 'salesRevenue'] as const;
  const series = keys.map((key) => ({ key, unit, values: amounts.map((amount) => amount?.[key] ?? null) }));
  const labels = dateType === 'DAY' ? periods : periods.map((period) => period.split('-').at(-1) ?? '');
  return {
    ...earnings(call, site, date),
    profileUnit: unit,
    saveCostsUnit: unit,
    salesRevenueUnit: unit,
    echartResp: chart(call, series, { xaxis: periods, xaxisDesc: labels }),
  };
}

export default {
  'GET /station_forecast/create/:id': (call) => {
    // `??=` keeps the first stamp, so asking again does not restart the 15 seconds.
    siteOf(call).forecastSince ??= call.simulator.now();
    return true;
  },
  'GET /station_forecast/stop/:id': (call) => {
    siteOf(call).forecastSince = undefined;
    return true;
  },
  'GET /station_forecast/passed/:id': (call) => {
    const site = siteOf(call);
    return { success: isBuilt(call, site), date: site.forecastSince ? wallClock(site, site.forecastSince).date : null };
  },
  'GET /station_forecast/power/:id/:date': power,
  'GET /station_forecast/elec/:id/:days': energy,
  'POST /dynamic/profile/getData': revenue,
} satisfies Feature;
