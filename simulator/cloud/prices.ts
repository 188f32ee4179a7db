import Big from 'big.js';
import { type Call, type Feature, refuse } from '../cloud';
import { give, type PlanGroup } from '../commands';
import { wordsOf } from '../monitor/words';
import type { Simulator } from '../simulator';
import type { Site } from '../sites';
import { followsPrices, MODE, planGroups } from '../strategy';
import { dayStart, prices, wallClock } from '../world';
import { pushPlan, siteOf } from './strategy';

const country = (id: number, countryName: string, biddingZone: string[], unit: string, sourceScala: number) => ({
  countryKey: `config.station.country.${id}`,
  countryName,
  biddingZone,
  unit,
  sourceScala,
});
const SWEDEN = ['SE1', 'SE2', 'SE3', 'SE4'];
const SOURCES: Record<string, ReturnType<typeof country>[]> = {
  ENTSOE: [country(49, 'Germany', ['DE-LU'], '€', 5), country(171, 'Sweden', SWEDEN, '€', 5), country(139, 'Poland', ['PL'], '€', 5)],
  NORDPOOL: [country(48, 'Denmark', ['DK1', 'DK2'], 'Kr', 2), country(171, 'Sweden', SWEDEN, 'Kr', 2), country(52, 'Estonia', [], '€', 2)],
  OCTOPUS: [country(186, 'United Kingdom', ['London', 'Yorkshire'], '£', 3)],
  ELPRISETJUSTNU: [country(171, 'Sweden', SWEDEN, 'Kr', 5)],
};
/** With the countries' names in the caller's language. */
function sourcesOf(call: Call): typeof SOURCES {
  const word = wordsOf(call);
  const named = (countries: (typeof SOURCES)[string]) => countries.map((one) => ({ ...one, countryName: word(one.countryName) }));
  return Object.fromEntries(Object.entries(SOURCES).map(([source, countries]) => [source, named(countries)]));
}
/** What a euro is worth. */
const RATES: Record<string, number> = { '€': 1, Kr: 9, '£': 0.85 };
/** The exchange's prices sag in the small hours. */
const NIGHT = [0.85, 0.6, 0.42, 0.38, 0.55, 0.85];
const DAY_MS = 86_400_000;
const MODE_KEYS = ['GENERAL_MODE', 'BATTERY_CHARGE', 'PH_CHARGE', 'OVERLOAD', 'FIRST_UP', 'BATTER_DISCHARGE'];

function workModel(mode: number, watts = 0, endSoc = 0): PlanGroup {
  const [group] = planGroups([{ mode, start: 0, end: 0, watts, endSoc }]);
  return Object.fromEntries(Object.entries(group).filter(([address]) => Number(address) >= 53076));
}

const newRecord = (site: Site) => ({
  basic: {
    hasCfg: !!site.intelligentMode,
    source: 'ENTSOE',
    timeIntervalType: 'MINUTE_60',
    countryId: site.intelligentMode ? 'config.station.country.49' : '',
    biddingZone: site.intelligentMode ? 'DE-LU' : '',
    handlingFee: '0.00',
    distributionFee: '0.00',
    taxRate: '0.00',
  },
  advanced: {
    ctrlType: 'TIME_RANGE',
    highPriceCounts: 3,
    lowPriceCounts: 3,
    abovePercentage: 80,
    belowPercentage: 20,
    abovePrice: null as number | null,
    belowPrice: null as number | null,
    autoExportLimit: false,
    highPriceWorkModel: workModel(MODE.discharge, 3000, 20),
    normalPriceWorkModel: workModel(MODE.general),
    lowPriceWorkModel: workModel(MODE.charge, 3000, 90),
  },
});

type Settings = ReturnType<typeof newRecord>;
/** `earlier` holds what was valid before a day, oldest first. */
type Stored = Settings & { earlier: (Settings & { before: string })[] };

export function priceSettingsOf(simulator: Simulator, site: Site, sn: string): Stored {
  const records = simulator.memory('price settings', () => new Map<string, Stored>());
  const known = records.get(sn);
  if (known) return known;
  // A site that has long followed prices had a handling fee until three days ago.
  const { basic, advanced } = newRecord(site);
  const before = wallClock(site, simulator.now() - 3 * DAY_MS).date;
  const stored = { ...newRecord(site), earlier: basic.hasCfg ? [{ before, advanced, basic: { ...basic, handlingFee: '0.01' } }] : [] };
  records.set(sn, stored);
  return stored;
}

const storedOf = (call: Call) => priceSettingsOf(call.simulator, siteOf(call, call.params.sn), call.params.sn);

/** Before a change: past days keep the settings that they ran with. */
function keepForPastDays(call: Call) {
  const { basic, advanced, earlier } = storedOf(call);
  const before = wallClock(siteOf(call, call.params.sn), call.simulator.now()).date;
  if (basic.hasCfg && earlier.at(-1)?.before !== before) earlier.push({ before, basic: { ...basic }, advanced: { ...advanced } });
}

/** The settings of a day; without one, the present ones. */
function recordOf(call: Call, date = '') {
  const { sn } = call.params;
  const site = siteOf(call, sn);
  const stored = storedOf(call);
  const { basic, advanced } = stored.earlier.find(({ before }) => !!date && date < before) ?? stored;
  const { source, countryId, timeIntervalType } = basic;
  const { countryName, unit = '€', sourceScala = 5 } = sourcesOf(call)[source]?.find(({ countryKey }) => countryKey === countryId) ?? {};
  const minutes = source === 'OCTOPUS' ? 30 : timeIntervalType === 'MINUTE_15' ? 15 : 60;
  const using = followsPrices(site, { sn }, call.simulator.now());
  return { basic, advanced, sn, site, minutes, countryName, money: { unit, sourceScala }, using };
}

/** The minute on the site's clock at which each slot starts. When the clocks change, an hour is missing or comes twice. */
function slotStarts(site: Site, date: string, minutes: number) {
  const noon = Date.parse(`${date}T12:00:00Z`);
  const start = dayStart(site, noon + Date.parse(date) - Date.parse(wallClock(site, noon).date));
  const count = (dayStart(site, start + 1.5 * DAY_MS) - start) / 60_000 / minutes;
  return Array.from({ length: count }, (_, slot) => Math.round(wallClock(site, start + slot * minutes * 60_000).hour * 60));
}

const minuteOf = (name: string) => Number(name.slice(0, 2)) * 60 + Number(name.slice(3));

/** Tomorrow's prices are published at noon. */
function pointsOf(call: Call, date: string) {
  const { site, basic, advanced, minutes, money } = recordOf(call, date);
  const clock = wallClock(site, call.simulator.now());
  const daysAhead = (Date.parse(date) - Date.parse(clock.date)) / DAY_MS;
  if (!basic.hasCfg || !(daysAhead <= (clock.hour >= 12 ? 1 : 0))) return [];
  const hourly = prices(site, date).map((price, hour) => price * RATES[money.unit] * (NIGHT[hour] ?? 1));
  const isSunnySunday = new Date(date).getUTCDay() === 0 && /-0[5-8]-/.test(date);
  const starts = slotStarts(site, date, minutes);
  const day = starts.map((start) => {
    const hour = Math.floor(start / 60);
    const price = hourly[hour] + (hourly[Math.min(hour + 1, 23)] - hourly[hour]) * (start / 60 - hour);
    return Number((isSunnySunday && hour >= 12 && hour < 15 ? -price / 5 : price).toFixed(money.sourceScala));
  });
  const sorted = [...day].sort((a, b) => a - b);
  const within = (percent: number) => sorted[0] + ((sorted[day.length - 1] - sorted[0]) * percent) / 100;
  const slots = (hours: number) => Math.round((hours * 60) / minutes);
  const [high, low] = {
    PERCENTAGE: [within(advanced.abovePercentage), within(advanced.belowPercentage)],
    FIXED: [advanced.abovePrice, advanced.belowPrice],
  }[advanced.ctrlType] ?? [sorted[day.length - slots(advanced.highPriceCounts)], sorted[slots(advanced.lowPriceCounts) - 1]];
  return day.map((price, order) => {
    const level = price >= (high ?? Infinity) ? 'high' : price <= (low ?? -Infinity) ? 'low' : 'normal';
    const model = advanced[`${level}PriceWorkModel`];
    return {
      order,
      name: new Date(starts[order] * 60_000).toISOString().slice(11, 16),
      standardPrice: price,
      actualExportPrice: Big(price).minus(basic.handlingFee).toNumber(),
      actualImportPrice: Big(price).plus(basic.distributionFee).times(Big(basic.taxRate).div(100).plus(1)).round(5).toNumber(),
      elecPriceType: level.toUpperCase(),
      workMode: MODE_KEYS[Number.parseInt(model[53076], 16) - MODE.general],
      workModel: model,
    };
  });
}

/** What the inverter in the call's path plans with: the mean price of some minutes of a day. Nothing before it is set up. */
export function marketOf(call: Call, date: string) {
  const points = pointsOf(call, date);
  const { money, minutes } = recordOf(call, date);
  const priceOf = (start: number, length: number) => {
    const within = points.filter(({ name }) => minuteOf(name) < start + length && minuteOf(name) + minutes > start);
    const sum = within.reduce((total, { standardPrice }) => total + standardPrice, 0);
    return within.length > 0 ? Number((sum / within.length).toFixed(money.sourceScala)) : null;
  };
  return points.length > 0 ? { currency: money.unit, priceOf } : undefined;
}

/** Turns today's curve into the device's plan. */
function run(call: Call) {
  const { sn, site, minutes } = recordOf(call);
  const at = call.simulator.now();
  const all = pointsOf(call, wallClock(site, at).date);
  // The device goes by its clock, so an hour that comes twice has one plan.
  const points = all.filter(({ name }, index) => all.findIndex((other) => other.name === name) === index);
  if (points.length === 0) return false;
  const starts = points.filter((point, index) => point.workModel !== points[index - 1]?.workModel);
  const duties = starts.map(({ name }, index) => ({
    mode: MODE.general,
    start: minuteOf(name),
    end: minuteOf(starts[index + 1]?.name ?? '24:00'),
    watts: 0,
    endSoc: 0,
  }));
  const groups = planGroups(duties).map((group, index) => ({ ...group, ...starts[index].workModel }));
  if (pushPlan(call, sn, groups, minutes)) give(site, { kind: 'prices', isOn: true, sn, at });
  return true;
}

export default {
  'GET /dynamic_elec_price/bzn': (call) => (call.query.isAllSource ? sourcesOf(call) : sourcesOf(call).ENTSOE),
  'GET /dynamic_elec_price/user_settings/:sn': (call) => {
    const { basic, advanced, money, site, using, countryName } = recordOf(call, call.query.date);
    const supportInterval = basic.source === 'OCTOPUS' ? [] : ['MINUTE_15', 'MINUTE_60'];
    return {
      ...basic,
      ...money,
      countryName,
      // What was never on is left out.
      using: using || undefined,
      hasCfg: basic.hasCfg || undefined,
      online: !site.offlineSince,
      supportInterval,
      advancedDynamicSetting: { ...advanced, ...money },
    };
  },
  'POST /dynamic_elec_price/user_settings/:sn': (call) => {
    const { basic, using } = recordOf(call);
    const market = () => [basic.source, basic.countryId, basic.biddingZone, basic.timeIntervalType].join();
    const before = market();
    if (!SOURCES[call.body.source]) refuse('There is no such price source.');
    keepForPastDays(call);
    Object.assign(basic, Object.fromEntries(Object.entries(call.body).filter(([name]) => name in basic)));
    basic.hasCfg = !!basic.biddingZone;
    if (basic.source === 'OCTOPUS') basic.timeIntervalType = 'MINUTE_60';
    if (using && market() !== before) run(call);
    return true;
  },
  'GET /dynamic_elec_price/user_advanced_settings/:sn': (call) => {
    const { advanced, money } = recordOf(call);
    return { ...advanced, ...money };
  },
  'POST /dynamic_elec_price/user_advanced_settings/:sn': (call) => {
    const { advanced, using } = recordOf(call);
    keepForPastDays(call);
    Object.assign(advanced, call.body);
    if (using) run(call);
    return true;
  },
  'GET /dynamic_elec_price/strategy/:sn/:date': (call) => {
    const points = pointsOf(call, call.params.date);
    const day = points.map(({ standardPrice }) => standardPrice);
    const profileUnit = `${recordOf(call, call.params.date).money.unit}/kWh`;
    return points.length > 0 ? { points, maxPrice: Math.max(...day), minPrice: Math.min(...day), profileUnit } : { profileUnit };
  },
  'POST /dynamic_elec_price/strategy/:sn': run,
  'GET /dynamic_elec_price/common_cmd/:sn': (call) => recordOf(call).advanced.normalPriceWorkModel[53077],
  'GET /dynamic_elec_price/setting/using/:sn/:flag': (call) => {
    const { sn, flag } = call.params;
    give(siteOf(call, sn), { kind: 'prices', isOn: flag === '1', sn, at: call.simulator.now() });
    return true;
  },
  'POST /dynamic_elec_price/error_logs/:sn': (call) => {
    const { site, basic, countryName } = recordOf(call);
    const { pageNo, pageSize } = call.body;
    const word = wordsOf(call);
    const entries = Array.from({ length: site.intelligentMode ? 12 : 0 }, (_, id) => ({
      id,
      time: `${wallClock(site, call.simulator.now() - (id * 9 + 2) * DAY_MS).date} 13:05:00`,
      stationUTC: 'UTC+02:00',
      stationName: site.name,
      type: 'INTELLIGENT_MODE_SOURCE',
      dataSource: basic.source,
      country: countryName,
      bzn: basic.biddingZone,
      logDetail: word('The prices came late'),
      reason: word('The exchange had not published them yet.'),
      description: word('They were fetched again an hour later.'),
    }));
    return { content: entries.slice((pageNo - 1) * pageSize, pageNo * pageSize), totalPageCount: Math.ceil(entries.length / pageSize) };
  },
} satisfies Feature;
