/*
 * Builds the charts of a device's history and the menus of what can be plotted. The kind of device
 * decides which fields exist; these lead to readings for every fifth minute of a day, or to energy
 * counters summed over days, months or years. Both ways end in the same chart builder, which needs
 * a value for every field in each point that is not null.
 */
import { twoDigits } from '../../src/base/numbers';
import type { HistoryFieldMenuGroup } from '../../src/core/cloud/deviceRecords';
import type { ChartSeriesReply } from '../../src/core/cloud/stationRecords';
import { refuse } from '../cloud';
import { range } from '../numbers';
import type { SiteDevice } from '../sites';
import { modeBands } from '../strategy';
import { day, dayStart, type Energy, energyOf, stepsPerDay, wallClock } from '../world';
import { shareOf, type Watched, zoneOf } from './device';

/**
 * The key is the name of a reading; the label is translated only when a menu or chart is built.
 */
type Field = [key: string, label: string, unit: string];

/**
 * The key carries a letter and the label a number: "Vgrid_Phase#" becomes Vgrid_PhaseA with the
 * label "Voltage L1".
 */
const phases = (key: string, name: string, unit: string) =>
  ['A', 'B', 'C'].map((phase, index): Field => [key.replace('#', phase), `${name} L${index + 1}`, unit]);
const routes = (key: string, name: string, unit: string) => [1, 2].map((route): Field => [key + route, `${name} PV${route}`, unit]);

const pv: Field = ['PpvInput', 'PV power', 'kW'];
const battery: Field = ['Battery_P', 'Battery power', 'kW'];
const meter: Field = ['PmeterTotal', 'Meter power', 'kW'];
const soc: Field = ['SOC', 'SOC', '%'];
const charger: Field = ['Pcharger', 'Charging power', 'kW'];
const voltages = phases('Vgrid_Phase#', 'Voltage', 'V');
const currents = phases('IMeter_Phase#', 'Current', 'A');
const inverterMenu = {
  'PV side': [pv, ...routes('Ppv', 'Power', 'kW'), ...routes('Vpv', 'Voltage', 'V'), ...routes('Ipv', 'Current', 'A')],
  'AC side': [['Pac', 'AC power', 'kW'], meter, ...voltages, ['Fgrid', 'Frequency', 'Hz']],
  Inverter: [['temperature', 'Temperature', '°C']],
} satisfies Record<string, Field[]>;

type Kind = { power: Field[]; defaults: Field[]; menu: Record<string, Field[]> };

/**
 * The storage inverter with a battery must be tested before the inverters in general, or its
 * battery fields would be lost. Without a battery it is treated like a grid inverter. Whatever is
 * left gets the fields of a meter.
 */
function kindOf({ site, device }: Watched): Kind {
  const usual = [...routes('Ppv', 'Power', 'kW'), ...routes('Vpv', 'Voltage', 'V')];
  if (device.kind === 'CHARGING_STATION') return { power: [charger], ...chargerFields };
  if (device.kind === 'STORAGE_INVERTER' && site.batteryWattHours) {
    const Battery: Field[] = [battery, soc, ['Battery_V', 'Battery voltage', 'V'], ['Battery_I', 'Battery current', 'A']];
    return { power: [pv, battery, meter, ['Pload', 'Load', 'kW'], soc], defaults: usual, menu: { ...inverterMenu, Battery } };
  }
  if (device.kind.endsWith('INVERTER')) return { power: [pv], defaults: usual, menu: inverterMenu };
  return {
    power: [meter],
    defaults: currents,
    menu: { Power: [meter, ...phases('#meterP', 'Power', 'kW')], 'AC side': [...voltages, ...currents] },
  };
}

export const chargerFields = { defaults: [charger], menu: { Power: [charger], 'AC side': [...voltages, ...currents] } };

const menuGroup = ({ word }: Watched, name: string, fields: Field[]): HistoryFieldMenuGroup => ({
  fieldName: word(name),
  fields: fields.map(([value, label, unit]) => ({ value, label: word(label), unit })),
});

export const fieldMenu = (watched: Watched) =>
  Object.entries(kindOf(watched).menu).map(([name, fields]) => menuGroup(watched, name, fields));
export const defaultFields = (watched: Watched) => [menuGroup(watched, '', kindOf(watched).defaults)];

/**
 * Lists run in parallel: entry n of the legend, units and data belongs to field n. A null point
 * stays null, which leaves a gap in the line instead of a zero.
 */
function chart({ word }: Watched, fields: Field[], points: (Record<string, number> | null)[], xaxis: string[]): ChartSeriesReply {
  return {
    legend: fields.map(([key]) => key),
    legendDesc: fields.map(([, label]) => word(label)),
    unit: fields.map(([, , unit]) => unit),
    data: fields.map(([key, , unit]) => points.map((point) => ({ value: point && Number(point[key].toFixed(unit === '%' ? 1 : 2)) }))),
    xaxis,
    xaxisDesc: xaxis,
  };
}

export function dayChart(watched: Watched, fields: Field[], date: string): ChartSeriesReply {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(date)) refuse(`"${date}" is no day.`);
  // Step 125 becomes "10:25:00".
  const times = range(0, stepsPerDay - 1).map((step) => `${twoDigits(Math.floor(step / 12))}:${twoDigits((step % 12) * 5)}:00`);
  // One offset, that of noon, is given for the whole day, even if the clocks change on it.
  const zone = zoneOf(watched.site, Date.parse(`${date}T12:00:00Z`));
  const { site, device } = watched;
  const bands = device.kind === 'STORAGE_INVERTER' ? modeBands(site, device, dayStart(site, Date.parse(`${date}T12:00:00Z`))) : [];
  return {
    ...chart(watched, fields, watched.through(date), times),
    utcArr: times.map(() => zone),
    toUModeArrayList: bands.length > 0 ? bands : null,
    processPeakShifting: false,
  };
}

/**
 * Fields come in the order of the menu, not of the request, and keys that this kind of device
 * lacks are dropped.
 */
export function runningChart(watched: Watched, date: string, keys: string[]) {
  const known = Object.values(kindOf(watched).menu).flat();
  return dayChart(
    watched,
    known.filter(([key]) => keys.includes(key)),
    date,
  );
}

type Counter = [key: string, label: string, counts: keyof Energy | 'vehicles'];

const generation: Counter = ['EpvDay', 'Generation', 'pv'];
const trade: Counter[] = [
  ['EbuyDay', 'Import', 'buy'],
  ['EsellDay', 'Feed-in', 'sell'],
];
/**
 * Kinds without an entry count what the site buys and sells.
 */
const COUNTERS: Partial<Record<SiteDevice['kind'], Counter[]>> = {
  STORAGE_INVERTER: [
    generation,
    ['EbatterychargeDaily', 'Battery charged', 'charge'],
    ['EbatteryDischargeDaily', 'Battery discharged', 'discharge'],
    ...trade,
  ],
  GRID_INVERTER: [generation],
  DIESEL_GENERATOR: [['DGEday', 'Generation', 'generator']],
  CHARGING_STATION: [['EchargerDay', 'Charged', 'vehicles']],
};

/** The device's part of what the site counted on one day, in kWh. */
function counted({ site, device, time }: Watched, counts: Counter[2], date: string) {
  if (counts === 'vehicles') {
    const last = wallClock(site, time);
    const flows = day(site, date).filter((_, step) => date < last.date || step / 12 <= last.hour);
    // A step lasts a twelfth of an hour, so the sum of watts is divided by 12 and by 1000. Twelve
    // steps at 6000 W make 6 kWh.
    return (flows.reduce((sum, { chargerWatts }) => sum + chargerWatts, 0) / 12_000) * shareOf(site, device, device.kind);
  }
  // "discharge" ends in "charge" too, so both battery counters are split among storage inverters
  // alone.
  const peers: SiteDevice['kind'][] = counts.endsWith('charge') ? ['STORAGE_INVERTER'] : ['STORAGE_INVERTER', 'GRID_INVERTER'];
  // A device with no rated power would get a share of 0; it gets the site's whole count instead.
  return energyOf(site, date, time)[counts] * (device.watts ? shareOf(site, device, ...peers) : 1);
}

export function powerChart(watched: Watched, date: string, dateType: string) {
  const { site, device, time } = watched;
  if (dateType === 'DAY') return dayChart(watched, kindOf(watched).power, date);
  // The length tells the form: "2026-06" for a month, "2026" for a year, and nothing for all
  // years. An unknown type matches no length and is refused too.
  if ({ MONTH: 7, YEAR: 4, ALL_YEAR: 0 }[dateType] !== date.length) refuse(`"${date}" is no ${dateType}.`);
  const [first, last] = [site.createdAt.slice(0, 10), wallClock(site, time).date];
  // Counts in whole UTC days, so no change of the clocks can skip or repeat a date.
  const days = range(Date.parse(first) / 86_400_000, Date.parse(last) / 86_400_000).map((one) =>
    new Date(one * 86_400_000).toISOString().slice(0, 10),
  );
  // Day 0 of the following month is the last day of this one. The month from the text counts from
  // 1 and Date.UTC counts from 0, so "2026-02" asks for day 0 of March and gives 28.
  const lastPart = dateType === 'YEAR' ? 12 : new Date(Date.UTC(Number(date.slice(0, 4)), Number(date.slice(5)), 0)).getUTCDate();
  const parts = date ? range(1, lastPart).map(twoDigits) : range(Number(first.slice(0, 4)), Number(last.slice(0, 4))).map(String);
  const counters = COUNTERS[device.kind] ?? trade;
  const points = parts.map((part) => {
    // The prefix picks one day in a month's chart, the days of one month in a year's chart, and
    // the days of one year otherwise.
    const within = days.filter((one) => one.startsWith(date ? `${date}-${part}` : part));
    const sums = counters.map(([key, , counts]) => [key, within.reduce((sum, one) => sum + counted(watched, counts, one), 0)]);
    // Parts before the site existed or after its last contact have no days and stay empty rather
    // than 0.
    return within.length > 0 ? Object.fromEntries(sums) : null;
  });
  return chart(
    watched,
    counters.map(([key, label]) => [key, label, 'kWh']),
    points,
    parts,
  );
}
