/*
 * Answers requests for the figures of one station or of a user's whole portfolio: present power,
 * charts, energy totals, shares, earnings and device lists. The handlers keep no state: they find
 * a site the caller may see and work its numbers out from the simulated world at each request.
 * `lastHeard` sets the moment at which a site's data ends, and `energyIn` cuts a period to the
 * days that have data, so bars, totals, percentages and earnings rest on the same energies.
 * `stationChart` sends a day to `dayChart` and longer periods to `barChart`, and both shape their
 * reply with `chart`.
 */
import { twoDigits } from '../../src/base/numbers';
import type {
  ChartSeriesReply,
  PortfolioStatistics,
  RevenueFigures,
  StationCurrentInfo,
  StationEnergyPercentage,
  StationGenerationTotals,
} from '../../src/core/cloud/stationRecords';
import type { Call, Feature } from '../cloud';
import { refuse } from '../cloud';
import { listedDevices } from '../deviceLists';
import { zoneOf } from '../monitor/device';
import { range, round } from '../numbers';
import type { Site, SiteDevice } from '../sites';
import { isFollowed, statusOf, tagsOf, visibleSite } from '../stations';
import { modeBands } from '../strategy';
import {
  cloudCover,
  day,
  dayStart,
  type Energy,
  energyBetween,
  energyOf,
  energyTotal,
  flowAt,
  prices,
  temperature,
  wallClock,
} from '../world';
import { marketOf } from './prices';

/** The moment until which the cloud has data of a site. */
export const lastHeard = ({ simulator }: Call, site: Site) => (site.offlineSince ? Date.parse(site.offlineSince) : simulator.now());

/**
 * Turns a fractional hour into "hh:mm:ss", so 13.5 becomes "13:30:00". Each part is rounded down,
 * so an hour that lies a hair too low through floating point shows the second before.
 */
const clock = (hour: number) =>
  `${twoDigits(Math.floor(hour))}:${twoDigits(Math.floor((hour * 60) % 60))}:${twoDigits(Math.floor((hour * 3600) % 60))}`;

/**
 * Picks the icon by cloud cover, from the cloudiest band down. A cover of 0.5 gives '104' at any
 * hour, while 0.1 gives '100' by day and '150' by night.
 */
function weather(site: Site, time: number) {
  const { date } = wallClock(site, time);
  const cover = cloudCover(site, date);
  // Night is read off the panels: a moment without PV power counts as night.
  const isNight = flowAt(site, time).pvWatts === 0;
  const degrees = temperature(site, time);
  const clear = isNight ? '150' : '100';
  const wet = degrees < 0 ? '400' : '305';
  // The order of the tests matters, since each one relies on the higher covers being gone already.
  // Below zero degrees the cloudiest band changes its icon too.
  const weatherIcon = cover > 0.75 ? wet : cover > 0.45 ? '104' : cover > 0.2 ? '101' : clear;
  return { weatherIcon, weather: String(Math.round(degrees)), weatherUnit: '°C' };
}

/** The three fields in which the cloud tells a power; nulls for a part that the site lacks. */
const power = <Name extends string>(name: Name, watts: number | null) =>
  ({
    [name]: watts === null ? null : round(watts / 1000),
    [`${name}Str`]: watts === null ? null : (watts / 1000).toFixed(2),
    [`${name}Unit`]: watts === null ? null : 'kW',
  }) as Record<Name, number | null> & Record<`${Name}Str` | `${Name}Unit`, string | null>;

/**
 * True as soon as one device is of one of the kinds. It reads nothing of the site but `devices`,
 * which `devicesByKind` relies on.
 */
const has = (site: Site, ...kinds: SiteDevice['kind'][]) => site.devices.some(({ kind }) => kinds.includes(kind));

/**
 * Mixes two moments on purpose: flows, energies and the update time belong to the last contact,
 * the station's date and the weather to the present. Parts that a site lacks go into `power` as
 * null, which blanks the number, the text and the unit together.
 */
function currentInfo(call: Call): StationCurrentInfo {
  const { simulator, params } = call;
  const site = visibleSite(call, params.id);
  const time = lastHeard(call, site);
  const flow = flowAt(site, time);
  // The day is that of the last contact, so an offline site keeps showing what its battery charged
  // and discharged on that day.
  const today = energyOf(site, wallClock(site, time).date, time);
  const total = energyTotal(site, time);
  const storage = site.devices.filter(({ kind }) => kind === 'STORAGE_INVERTER');
  // Decides the battery card, the state of charge and the battery power together. The level is
  // watt-hours times percent, hence the division by 100,000: 10,000 Wh at 55 % are 5.5 kWh.
  const hasBattery = site.batteryWattHours > 0;
  // Null says that there is no generator; one that stands still gives 0 and keeps its "0.00" and
  // "kW".
  const generator = has(site, 'DIESEL_GENERATOR') ? flow.generatorWatts : null;
  const heard = wallClock(site, time);
  const tags = tagsOf(simulator, site);
  return {
    ...(site.devices.length > 0 && { status: statusOf(site) }),
    ...(call.user.userType !== 'OWNER' && {
      isFollowed: isFollowed(simulator, call.user, site),
      ...(tags.length > 0 && { stationTags: tags }),
    }),
    stationDate: wallClock(site, simulator.now()).date,
    country: site.country,
    stationOffGrid: !!site.offGrid,
    socsyncing: false,
    updateTimeProps: { updateTime: `${heard.date} ${clock(heard.hour)}`, timeZone: zoneOf(site, time) },
    weatherInfoPCList: [weather(site, simulator.now())],
    co2Reduction: round(total.pv * 0.000475),
    co2ReductionUnit: 't',
    treeEquals: Math.round(total.pv * 0.026),
    coalReduction: round(total.pv * 0.000305),
    coalReductionUnit: 't',
    hidePercent: false,
    isSingleInverter: storage.length === 1,
    singleEnergyInverterProps:
      storage.length === 1
        ? { sn: storage[0].sn, status: site.offlineSince ? 'OFFLINE' : 'NORMAL', ratedPower: storage[0].watts / 1000 }
        : null,
    batteryCard: hasBattery
      ? {
          currentBatteryLevel: round((site.batteryWattHours * flow.soc) / 100_000, 1),
          currentBatteryLevelUnit: 'kWh',
          charged: round(today.charge, 1),
          chargedUnit: 'kWh',
          disCharged: round(today.discharge, 1),
          disChargedUnit: 'kWh',
        }
      : null,
    soc: hasBattery ? Math.round(flow.soc) : null,
    socUnit: '%',
    showSOC: hasBattery,
    ...power('pvPower', flow.pvWatts),
    // The cloud counts what is sold as positive.
    ...power('meterPower', site.offGrid ? null : -flow.gridWatts || 0),
    ...power('batteryPower', hasBattery ? flow.batteryWatts : null),
    ...power('loadPower', flow.loadWatts - flow.chargerWatts),
    ...power('totalLoadPower', flow.loadWatts),
    ...power('chargingStationPower', has(site, 'CHARGING_STATION') ? flow.chargerWatts : null),
    ...power('totalThirdPowerGeneration', generator),
    ...power('dgPower', generator),
    ...power('threeWayPowerGeneration', null),
  };
}

/**
 * The position of a language here is the position of its word in each entry of `labels`, so a new
 * language needs a word at the same place in all of them. English must stay first, as it is the
 * fallback.
 */
const languages = ['en', 'es', 'pl', 'pt', 'zh', 'de', 'it', 'cs', 'hu', 'sv', 'fr'];
/** What the cloud calls the series, in the order of `languages`. */
const labels: Record<string, string> = {
  PV_POWER: 'PV|FV|PV|FV|光伏|PV|FV|FV|Napelem|Sol|PV',
  BATTERY_POWER: 'Battery|Batería|Bateria|Bateria|电池|Batterie|Batteria|Baterie|Akkumulátor|Batteri|Batterie',
  METER_POWER: 'Grid|Red|Sieć|Rede|电网|Netz|Rete|Síť|Hálózat|Nät|Réseau',
  LOAD_POWER: 'Load|Consumo|Odbiorniki|Consumo|负载|Verbrauch|Carico|Spotřeba|Fogyasztás|Förbrukning|Consommation',
  CP_CHARGER_OUT_POWER:
    'EV charger|Cargador VE|Ładowarka EV|Carregador VE|充电桩|Wallbox|Wallbox|Wallbox|Autótöltő|Laddbox|Borne de recharge',
  DIESEL_GENERATOR_POWER:
    'Diesel generator|Generador diésel|Agregat diesla|Gerador diesel|柴油发电机|Dieselgenerator|Generatore diesel|Dieselagregát|Dízelgenerátor|Dieselaggregat|Groupe diesel',
  PV_GENERATOR_ELECTRICITY: 'Generation|Generación|Produkcja|Produção|发电量|Erzeugung|Produzione|Výroba|Termelés|Produktion|Production',
  USE_ELECTRICITY: 'Consumption|Consumo|Zużycie|Consumo|用电量|Verbrauch|Consumo|Spotřeba|Fogyasztás|Förbrukning|Consommation',
  BUY_ELECTRICITY: 'Import|Compra|Pobór|Compra|购电量|Netzbezug|Prelievo|Odběr|Vételezés|Inköp|Achat',
  SELL_ELECTRICITY: 'Feed-in|Vertido|Oddawanie|Injeção|馈网量|Einspeisung|Immissione|Dodávka|Betáplálás|Inmatning|Injection',
  BATTERY_CHARGE_ELECTRICITY: 'Battery charged|Carga|Ładowanie|Carga|充电量|Batterie geladen|Carica|Nabíjení|Töltés|Laddning|Charge',
  BATTERY_DISCHARGE_ELECTRICITY:
    'Battery discharged|Descarga|Rozładowanie|Descarga|放电量|Batterie entladen|Scarica|Vybíjení|Kisütés|Urladdning|Décharge',
  ACTUAL: 'Measured|Medido|Zmierzone|Medido|实际|Gemessen|Misurato|Naměřeno|Mért|Uppmätt|Mesuré',
  FORECAST: 'Forecast|Previsión|Prognoza|Previsão|预测|Prognose|Previsione|Předpověď|Előrejelzés|Prognos|Prévision',
  profile: 'Profit|Beneficio|Zysk|Lucro|收益|Gewinn|Guadagno|Zisk|Nyereség|Vinst|Gain',
  saveCosts: 'Saved|Ahorro|Oszczędności|Poupança|节省|Erspart|Risparmio|Úspora|Megtakarítás|Sparat|Économies',
  salesRevenue: 'Sold|Ventas|Sprzedaż|Vendas|售电|Verkauft|Vendite|Prodej|Eladás|Sålt|Ventes',
  ELEC_PRICE: 'Price|Precio|Cena|Preço|电价|Preis|Prezzo|Cena|Ár|Pris|Prix',
};
/**
 * An unlisted language has index -1, which `Math.max` lifts to 0, English. With "de", index 5,
 * BATTERY_POWER reads "Batterie". A key without labels, such as `SOC_` with a serial number, is
 * shown as it is.
 */
const labelOf = ({ headers }: Call, key: string) => labels[key]?.split('|')[Math.max(0, languages.indexOf(headers.lang))] ?? key;

/**
 * `values` holds one entry for each place on the axis; null is a gap, which differs from a
 * measured 0.
 */
type Series = { key: string; unit: string; values: (number | null)[] };

/**
 * Splits the series into parallel lists: the same index in `legend`, `legendDesc`, `unit` and
 * `data` means the same series. `axis` is spread last, so what a caller passes replaces the empty
 * defaults.
 */
export const chart = (call: Call, series: Series[], axis: Partial<ChartSeriesReply>): ChartSeriesReply => ({
  legend: series.map(({ key }) => key),
  legendDesc: series.map(({ key }) => labelOf(call, key)),
  unit: series.map(({ unit }) => unit),
  data: series.map(({ values }) => values.map((value) => ({ value }))),
  toUModeArrayList: [],
  legendProps: {},
  ...axis,
});

/**
 * Draws one day in steps of five minutes, twelve to the hour. The axis spans the whole day even
 * while it still runs; steps without data are null, so the lines just stop.
 */
function dayChart(call: Call, site: Site, date: string) {
  const now = lastHeard(call, site);
  // Noon UTC falls on the wanted local date in zones from UTC-12 to just below UTC+12, so
  // `dayStart` finds that day's midnight.
  const start = dayStart(site, Date.parse(`${date}T12:00:00Z`));
  const flows = day(site, date);
  // The added thousandth of a step, 0.3 seconds, keeps rounding down in `clock` from turning a
  // step such as 00:05:00 into 00:04:59.
  const times = flows.map((_, step) => clock((step + 0.001) / 12));
  const today = wallClock(site, now);
  // Data runs from the day of creation to the last contact. ISO dates sort as text, so plain
  // comparison will do. With a last contact at 10:02, step 120 (10:00) is known and step 121
  // (10:05) is not.
  const isKnown = (step: number) =>
    date >= site.createdAt.slice(0, 10) && (date < today.date || (date === today.date && step / 12 <= today.hour));
  // Builds a series from one field of the flows. Only the unit 'kW' divides by 1000; a percentage
  // passes as it is.
  const of = (key: string, pick: (flow: (typeof flows)[number]) => number, unit = 'kW') => ({
    key,
    unit,
    values: flows.map((flow, step) => (isKnown(step) ? round(unit === 'kW' ? pick(flow) / 1000 : pick(flow), 3) : null)),
  });
  // The first storage inverter stands for the battery: its serial number names the state of charge
  // series, and its plan gives the mode bands.
  const battery = site.devices.find(({ kind }) => kind === 'STORAGE_INVERTER');
  // The order here is the order of the legend. Grid power changes its sign, so that what is sold
  // is positive, and `|| 0` turns the -0 of an idle grid into 0.
  const series = [
    of('PV_POWER', ({ pvWatts }) => pvWatts),
    ...(site.batteryWattHours ? [of('BATTERY_POWER', ({ batteryWatts }) => batteryWatts)] : []),
    ...(site.offGrid ? [] : [of('METER_POWER', ({ gridWatts }) => -gridWatts || 0)]),
    of('LOAD_POWER', ({ loadWatts, chargerWatts }) => loadWatts - chargerWatts),
    ...(has(site, 'CHARGING_STATION') ? [of('CP_CHARGER_OUT_POWER', ({ chargerWatts }) => chargerWatts)] : []),
    ...(has(site, 'DIESEL_GENERATOR') ? [of('DIESEL_GENERATOR_POWER', ({ generatorWatts }) => generatorWatts)] : []),
    ...(site.batteryWattHours && battery ? [of(`SOC_${battery.sn}`, ({ soc }) => Math.round(soc * 10) / 10, '%')] : []),
  ];
  // The zone is asked for at every step, 300,000 ms apart, because the offset can change within
  // the day when the clocks do.
  return chart(call, series, {
    xaxis: times,
    xaxisDesc: times,
    toUModeArrayList: battery ? modeBands(site, battery, start) : [],
    utcArr: times.map((_, step) => zoneOf(site, start + step * 300_000)),
    legendProps: battery && { [`SOC_${battery.sn}`]: { deviceRole: 'DEVICE_ROLE_SINGLE', deviceName: battery.name } },
  });
}

/**
 * Searches the caller's own sites only, so another user's device is refused just like one that
 * does not exist.
 */
const siteOfDevice = ({ simulator, user, params }: Call) =>
  simulator.sitesOf(user).find(({ devices }) => devices.some(({ sn }) => sn === params.sn)) ?? refuse('There is no such device.');

/** State of charge so far, and the prices of the whole day that the inverter plans with. */
function socAndPrice(call: Call) {
  // The interval comes from the path as text, in minutes, and sets the length of a slot for both
  // series.
  const { sn, interval } = call.params;
  const site = siteOfDevice(call);
  const { date, hour: now } = wallClock(site, lastHeard(call, site));
  const flows = day(site, date);
  // Start of each slot in hours: an interval of 15 gives 96 slots, and slot 5 starts at 1.25.
  const hours = range(0, (24 * 60) / Number(interval) - 1).map((slot) => (slot * Number(interval)) / 60);
  const times = hours.map((hour) => clock(hour));
  const market = marketOf(call, date);
  // With a market set up, a slot costs the mean price over its length. Otherwise the site's own
  // hourly price holds, so all slots within an hour cost the same.
  const priceAt = (hour: number) => (market ? market.priceOf(hour * 60, Number(interval)) : prices(site, date)[Math.floor(hour)]);
  // `flows` has twelve entries an hour, so hour 1.25 reads entry 15. The interval must therefore
  // be a multiple of five minutes. Charge after the last contact is null, whereas prices fill the
  // whole day.
  const series = [
    { key: `SOC_${sn}`, unit: '%', values: hours.map((hour) => (hour <= now ? Math.round(flows[hour * 12].soc) : null)) },
    { key: 'ELEC_PRICE', unit: `${market?.currency ?? site.currency}/kWh`, values: hours.map(priceAt) },
  ];
  return chart(call, series, { xaxis: times, xaxisDesc: times });
}

/**
 * Day 0 of a month is the last day of the month before. `Date.UTC` counts months from 0, so the 2
 * of "2026-02" means March there, and its day 0 is 28 February.
 */
const daysIn = (month: string) => new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5, 7)), 0)).getUTCDate();

/** First and last day of "2026-06-15", "2026-06", "2026" or "", the whole life. */
function span(site: Site, date: string, now: number): [from: string, to: string] {
  // The length of the text alone tells the kind of period. The end may lie in the future, as for
  // the current month; `energyIn` cuts it.
  if (date.length === 10) return [date, date];
  if (date.length === 7) return [`${date}-01`, `${date}-${daysIn(date)}`];
  if (date.length === 4) return [`${date}-01-01`, `${date}-12-31`];
  return [site.createdAt.slice(0, 10), wallClock(site, now).date];
}

/**
 * Sums a period's energy over the days that have data. For a site created on 2026-03-10 and last
 * heard on 2026-03-20, "2026-03" covers just the 10th to the 20th.
 */
function energyIn(call: Call, site: Site, date: string): Energy {
  const now = lastHeard(call, site);
  const [from, to] = span(site, date, now);
  // Sorting two ISO dates as text puts the later one at index 1, so no day before the creation is
  // asked for.
  const known = [from, site.createdAt.slice(0, 10)].sort()[1];
  // Here index 0 takes the earlier date, which ends the range at the last contact. If a period
  // ends before the site was created, the start lies after this end and goes to `energyBetween`
  // that way.
  const last = [to, wallClock(site, now).date].sort()[0];
  return energyBetween(site, known, last, now);
}

/**
 * Draws one bar per period for each kind of energy. The energies are worked out once and shared by
 * the series, since each one may take many days of simulation.
 */
function barChart(call: Call, site: Site, periods: string[]) {
  const now = lastHeard(call, site);
  const today = wallClock(site, now).date;
  // Cutting today to the period's length compares like with like: in June, "2026-07" comes after
  // "2026-06" and gets no bar, while the current month gets what it has so far.
  const energies = periods.map((period) => (period > today.slice(0, period.length) ? null : energyIn(call, site, period)));
  const of = (key: string, name: keyof Energy) => ({
    key,
    unit: 'kWh',
    values: energies.map((energy) => energy && round(energy[name])),
  });
  const series = [
    of('PV_GENERATOR_ELECTRICITY', 'pv'),
    of('USE_ELECTRICITY', 'load'),
    ...(site.offGrid ? [] : [of('BUY_ELECTRICITY', 'buy'), of('SELL_ELECTRICITY', 'sell')]),
    ...(site.batteryWattHours ? [of('BATTERY_CHARGE_ELECTRICITY', 'charge'), of('BATTERY_DISCHARGE_ELECTRICITY', 'discharge')] : []),
  ];
  // Labels carry just the last part of a period: "2026-06-15" gives "15", and a year stays whole.
  const axis = periods.map((period) => period.split('-').at(-1) ?? '');
  return chart(call, series, { xaxis: axis, xaxisDesc: axis });
}

function stationChart(call: Call) {
  const { stationId, date = '', dateType } = call.query;
  const site = visibleSite(call, stationId);
  // Runs for a single day too, though its result goes unused there, because it refuses a date that
  // does not fit its type before `dayChart` sees it.
  const periods = periodsIn(call, site, date, dateType);
  return dateType === 'DAY' ? dayChart(call, site, date) : barChart(call, site, periods);
}

/** The days of a month, the months of a year, the years of a site's life; of a day, itself. */
export function periodsIn({ simulator }: Call, site: Site, date: string, dateType: string): string[] {
  // Number of characters that each type's date must have. An unknown type finds no length here and
  // is refused as well.
  const lengths: Record<string, number> = { DAY: 10, MONTH: 7, YEAR: 4, ALL_YEAR: 0 };
  if (lengths[dateType] !== date.length) return refuse(`"${date}" is no ${dateType}.`);
  if (dateType === 'DAY') return [date];
  // Only a month or a year gets this far with a date: "2026-06" gives 30 days, "2026" twelve
  // months.
  if (date) return range(1, dateType === 'MONTH' ? daysIn(date) : 12).map((one) => `${date}-${twoDigits(one)}`);
  // The years run to the present one even if the site went offline earlier; `barChart` leaves
  // those later years empty.
  const [first, last] = [site.createdAt, wallClock(site, simulator.now()).date].map((text) => Number(text.slice(0, 4)));
  return range(first, last).map(String);
}

function totals(call: Call): StationGenerationTotals {
  const site = visibleSite(call, call.params.id);
  const { date } = wallClock(site, call.simulator.now());
  const generated = (period: string) => round(energyIn(call, site, period).pv);
  // From 1000 kWh on, the amount moves to MWh: 999 stays "kWh", 2500 becomes 2.5 "MWh". Only the
  // year and the life go through this; the day and the month keep kWh.
  const amount = (energy: number) => (energy < 1000 ? ([energy, 'kWh'] as const) : ([round(energy / 1000), 'MWh'] as const));
  const [year, yearUnit] = amount(generated(date.slice(0, 4)));
  const [life, lifeUnit] = amount(generated(''));
  const unit = 'kWh';
  return {
    powerGenerationToday: generated(date),
    powerGenerationTodayUnit: unit,
    powerGenerationMonth: generated(date.slice(0, 7)),
    powerGenerationMonthUnit: unit,
    powerGenerationYear: year,
    powerGenerationYearUnit: yearUnit,
    cumulativePowerGeneration: life,
    cumulativePowerGenerationUnit: lifeUnit,
  };
}

/**
 * Splits generation into used and sold, and consumption into own and bought. Of 20 kWh generated
 * and 5 sold, 15 or 75.00 % were used on site. Without a date, the figures cover the site's whole
 * life.
 */
function percentages(call: Call): StationEnergyPercentage {
  const site = visibleSite(call, call.query.stationId);
  const { pv, load, buy, fromGrid, sell, generator } = energyIn(call, site, call.query.date ?? '');
  // What a generator gives is the site's own energy too, but saves no money.
  const own = load - fromGrid;
  // A whole of 0, as on a day without sun, gives '0' instead of dividing by zero.
  const share = (part: number, whole: number) => (whole > 0 ? ((part / whole) * 100).toFixed(2) : '0');
  // Savings take off all that was bought, also what went elsewhere than into the load, so they are
  // held at 0 from below.
  return {
    income: (sell * site.price.sell).toFixed(2),
    incomeUnit: site.currency,
    eleSave: (Math.max(0, load - buy - generator) * site.price.buy).toFixed(2),
    eleSaveUnit: site.currency,
    elecGeStr: pv.toFixed(2),
    elecGeUnit: 'kWh',
    selfConsumedPre: share(pv - sell, pv),
    selfConsumedStr: (pv - sell).toFixed(2),
    exportEnergyPre: share(sell, pv),
    exportEnergyStr: sell.toFixed(2),
    elecUseStr: load.toFixed(2),
    elecUseUnit: 'kWh',
    importEnergyPre: share(fromGrid, load),
    importEnergyStr: fromGrid.toFixed(2),
    selfConsumptionPre: share(own, load),
    selfConsumptionStr: own.toFixed(2),
  };
}

/**
 * These kinds get a tab only if the site has such a device; inverters have theirs always, even
 * when empty.
 */
const tabs: SiteDevice['kind'][] = ['BATTERY', 'CHARGING_STATION', 'DIESEL_GENERATOR', 'SMART_DEVICE_METER'];

function devicesByKind(call: Call) {
  const devices = listedDevices(visibleSite(call, call.params.id));
  const entries = (...kinds: SiteDevice['kind'][]) =>
    devices
      .filter(({ kind }) => kinds.includes(kind))
      .map(({ sn, name, kind, parent, listed }) => ({
        sn,
        deviceName: name,
        ...(kind === 'DIESEL_GENERATOR' && { dieselMasterSn: parent }),
        ...(kind === 'SMART_DEVICE_METER' && { meterType: listed?.meterType ?? 'onlineMeter' }),
      }));
  // The cast works because `has` looks at `devices` alone. It is given the listed devices, so that
  // a tab appears exactly when it has entries.
  return {
    INVERTER: entries('STORAGE_INVERTER', 'GRID_INVERTER'),
    ...Object.fromEntries(tabs.flatMap((kind) => (has({ devices } as Site, kind) ? [[kind, entries(kind)]] : []))),
  };
}

/**
 * With 12 kWh used, 4 bought and 5 sold at prices of 0.30 and 0.08, 2.40 is saved and 0.40 earned,
 * 2.80 in all. The sum is taken from the rounded parts, so it matches them. Savings turn negative
 * when more is bought than used.
 */
export function earnings(call: Call, site: Site, period: string) {
  const { load, buy, sell } = energyIn(call, site, period);
  const [saveCosts, salesRevenue] = [round((load - buy) * site.price.buy), round(sell * site.price.sell)];
  return { profile: round(saveCosts + salesRevenue), saveCosts, salesRevenue };
}

function profits(call: Call, site: Site, today: string): RevenueFigures {
  const earned = (period: string) => earnings(call, site, period).profile.toFixed(2);
  // A bare date is read as midnight UTC, where each day has 24 hours, so a change of clocks cannot
  // skip or repeat a day.
  const yesterday = new Date(Date.parse(today) - 86_400_000).toISOString().slice(0, 10);
  const unit = site.currency;
  return {
    todayProfile: earned(today),
    todayProfileUnit: unit,
    yesterdayProfile: earned(yesterday),
    yesterdayProfileUnit: unit,
    totalProfile: earned(''),
    totalProfileUnit: unit,
  };
}

/** What a site does today follows from all its days before, a second's work. Of many sites a few stand for all. */
const [MANY, FEW] = [20, 4];

/**
 * Sums up all of the user's sites. Counts and capacities are exact; power and energy may be
 * projected from a few sites when there are many.
 */
function portfolio(call: Call): PortfolioStatistics {
  const now = call.simulator.now();
  const sites = call.simulator.sitesOf(call.user);
  const sum = (of: (site: Site) => number, some = sites) => some.reduce((total, site) => total + of(site), 0);
  // Above 20 sites, every n-th is taken: of 50, the step is 13 and the sites 0, 13, 26 and 39
  // remain.
  const lived = sites.length > MANY ? sites.filter((_, index) => index % Math.ceil(sites.length / FEW) === 0) : sites;
  const panels = ({ panelWatts }: Site) => panelWatts;
  // Scales the sample by panel power: if sites with 20 of 100 kWp yield 40 kWh, the total is 200.
  // With every site in the sample the factor is 1. `|| 1` avoids dividing by zero where there are
  // no panels.
  const sumOfLives = (of: (site: Site) => number) => (sum(of, lived) * sum(panels)) / (sum(panels, lived) || 1);
  const written = (value: number, digits = 2) => value.toLocaleString('en', { maximumFractionDigits: digits });
  /** In the day, month or life: the period is so many characters of the site's date. */
  const generated = (length: number) => sumOfLives((site) => energyIn(call, site, wallClock(site, now).date.slice(0, length)).pv);
  const count = (...states: string[]) => sum((site) => Number(states.includes(statusOf(site))));
  // Length 0 cuts the date to '', which stands for the whole life.
  const total = generated(0);
  return {
    baseRespVO: {
      currentPowerStr: written(sumOfLives((site) => (site.offlineSince ? 0 : flowAt(site, now).pvWatts / 1000))),
      currentPowerUnit: 'kW',
      todayGeCapacityStr: written(generated(10)),
      todayGeCapacityUnit: 'kWh',
      monthGeCapacityStr: written(generated(7)),
      monthGeCapacityUnit: 'kWh',
      totalGeCapacityStr: written(total),
      totalGeCapacityUnit: 'kWh',
      systemCapacityStr: written(sum(({ panelWatts }) => panelWatts / 1000)),
      systemCapacityUnit: 'kWp',
      batteryCapacityStr: written(sum(({ batteryWattHours }) => batteryWattHours / 1000)),
      batteryCapacityUnit: 'kWh',
      stationCnt: written(sites.length),
      stationCountUnit: '',
      co2ReductionStr: written(total * 0.000475),
      co2Unit: 't',
      treeEqualsStr: written(total * 0.026, 0),
      coalReductionStr: written(total * 0.000305),
      coalReductionUnit: 't',
    },
    alarms: { onlineStations: count('ONLINE', 'PARTIALLY_OFFLINE'), offlineStations: count('OFFLINE'), faultStations: count('FAULT') },
  };
}

/**
 * Both roles share the handlers under their own paths. What differs in a reply, as in
 * `currentInfo`, depends on the user's type and not on the path.
 */
const stationCalls = (role: 'owner' | 'distributor'): Feature => ({
  [`GET /app/${role}/station/stationCurrentInfo/:id/system`]: currentInfo,
  [`GET /app/${role}/station/statistics/station/new`]: stationChart,
  [`GET /app/${role}/station/station/total/ge/:id`]: totals,
  [`GET /app/${role}/station/view/history/elec/system/percentage`]: percentages,
});

export default {
  ...stationCalls('owner'),
  ...stationCalls('distributor'),
  'GET /station_device_list/tab/details/:id': devicesByKind,
  'GET /station_forecast/station_info/:id': (call) => {
    const site = visibleSite(call, call.params.id);
    const { date } = wallClock(site, call.simulator.now());
    // The forecast learns from half a year of data.
    const isOldEnough = Date.parse(date) - Date.parse(site.createdAt) > 180 * 86_400_000;
    // Exactly 180 days are not enough yet, as the comparison is strict.
    return {
      deviceAllowed: true,
      deviceDataAllowed: isOldEnough,
      userForecastCreateTime: site.forecastSince ? wallClock(site, site.forecastSince).date : null,
      profileCard: site.intelligentMode ? profits(call, site, date) : null,
    };
  },
  'GET /app/distributor/station/all/statistics': portfolio,
  'GET /dynamic/manual_control/soc_price_chart/:interval/:sn': socAndPrice,
} satisfies Feature;
