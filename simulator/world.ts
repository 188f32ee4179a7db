import { carWatts } from './charger';
import { capacity, lastCommand, runState, workStatusOf } from './commands';
import type { LiveValues } from './device/types';
import { generatorOn, generatorValues } from './generator';
import { limitsAt } from './limits';
import type { Site, SiteDevice } from './sites';
import { wantedOfBattery } from './strategy';

/**
 * Sun, weather, house and battery of a site as pure functions of the time and of its commands: whoever asks for the same moment gets
 * the same numbers, so live values, charts, the cloud's relay and the device's registers agree.
 */
export type Flow = {
  pvWatts: number;
  /** All that the site uses, vehicles included. */
  loadWatts: number;
  /** What the vehicles take of it. */
  chargerWatts: number;
  /** From a diesel generator: it runs where there is no grid and the battery is low, and beside a grid for its daily test. */
  generatorWatts: number;
  /** Positive while the site buys. */
  gridWatts: number;
  /** Positive while the battery discharges. */
  batteryWatts: number;
  /** 0 to 100. */
  soc: number;
};

/** Energy in kWh. `fromGrid` is what the site used of the energy that it bought: the battery takes its part at once, and gives it later. */
export type Energy = {
  pv: number;
  load: number;
  buy: number;
  fromGrid: number;
  sell: number;
  charge: number;
  discharge: number;
  generator: number;
};

const minute = 60_000;
const step = 5 * minute;
export const stepsPerDay = 288;
const reserve = 10;

const hashOf = (text: string) => {
  let hash = 2166136261;
  for (let index = 0; index < text.length; index++) hash = Math.imul(hash ^ text.charCodeAt(index), 16777619);
  return hash;
};
const spread = (hash: number) => {
  const mixed = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((mixed ^ (mixed >>> 13)) >>> 0) / 2 ** 32;
};
/** The same "random" number from 0 to 1 for the same text. */
export const chance = (text: string) => spread(hashOf(text));

const clocks = new Map<string, Intl.DateTimeFormat>();
/** Date and time of day as the clock on the site's wall shows them. */
export function wallClock({ timeZone }: Pick<Site, 'timeZone'>, time: number) {
  let clock = clocks.get(timeZone);
  if (!clock) {
    clock = new Intl.DateTimeFormat('sv', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
    clocks.set(timeZone, clock);
  }
  const [date, text] = clock.format(time).split(' ');
  const [hour, minutes, second] = text.split(':').map(Number);
  return { date, hour: hour + minutes / 60 + second / 3600 };
}

/** When the site's day began that holds this moment. */
export function dayStart(site: Pick<Site, 'timeZone'>, time: number): number {
  const { date, hour } = wallClock(site, time);
  const guess = Math.round((time - hour * 60 * minute) / minute) * minute;
  // A day on which the clocks change is an hour longer or shorter.
  for (const shift of [0, -60, 60]) {
    const start = guess + shift * minute;
    const clock = wallClock(site, start);
    if (clock.date === date && clock.hour === 0) return start;
  }
  return guess;
}

export const dayOfYear = (date: string) =>
  (Date.parse(`${date}T00:00:00Z`) - Date.parse(`${date.slice(0, 4)}-01-01T00:00:00Z`)) / 86_400_000 + 1;

/** 0 clear to 1 covered. */
export const cloudCover = (site: Site, date: string) => chance(`${site.id} sky ${date}`) ** 1.6;

export function temperature(site: Site, time: number) {
  const { date, hour } = wallClock(site, time);
  const season = -Math.cos(((dayOfYear(date) - 20) / 365) * 2 * Math.PI);
  return 10 + season * 10 + 5 * Math.sin(((hour - 9) / 24) * 2 * Math.PI) - cloudCover(site, date) * 3;
}

const steps = Array.from({ length: stepsPerDay }, (_, index) => index / 12);
const sunPath = steps.map((hour) => Math.cos(((hour - 12.6) / 24) * 2 * Math.PI));
const bump = (hour: number, at: number, width: number, size: number) => size * Math.exp(-(((hour - at) / width) ** 2));
/** A house wakes up, cooks, and spends the evening. */
const habits = steps.map((hour) => 0.45 + bump(hour, 7.3, 1.1, 1.2) + bump(hour, 12.5, 1, 0.8) + bump(hour, 19.2, 2, 1.9));

/** Vehicles come home in the evening, on some days also around noon. */
function charging(site: Site, date: string) {
  const watts = tens((site.devices.find(({ kind }) => kind === 'CHARGING_STATION')?.watts ?? 0) * 0.7);
  const luck = chance(`${site.id} vehicles ${date}`);
  const isThere = (hour: number) => (hour >= 17.5 + luck && hour < 19.5 + luck * 2) || (luck > 0.6 && hour >= 11.5 && hour < 13);
  return (hour: number) => (watts > 0 && isThere(hour) ? watts : 0);
}

/** A standby generator is tried for half an hour every morning. */
function testRun(site: Site) {
  const watts = site.offGrid ? 0 : tens((site.devices.find(({ kind }) => kind === 'DIESEL_GENERATOR')?.watts ?? 0) * 0.3);
  return (hour: number) => (hour >= 7 && hour < 7.5 ? watts : 0);
}

/** What the sun gives and the site takes in each step of a day, in watts. */
function supply(site: Site, date: string) {
  const tilt = (-23.44 * Math.PI) / 180;
  const declination = tilt * Math.cos(((dayOfYear(date) + 10) / 365) * 2 * Math.PI);
  const latitude = (site.latitude * Math.PI) / 180;
  const base = Math.sin(latitude) * Math.sin(declination);
  const swing = Math.cos(latitude) * Math.cos(declination);
  const cover = cloudCover(site, date);
  const seed = hashOf(`${site.id} ${date}`);
  const charge = charging(site, date);
  const test = testRun(site);
  /** Clouds come and go, about three in an hour. */
  const clouds = (hour: number) => {
    const [knot, part] = [Math.floor(hour * 3), (hour * 3) % 1];
    return (spread(seed + knot) * (1 - part) + spread(seed + knot + 1) * part) * cover * 0.7;
  };
  return steps.map((hour, index) => {
    const height = base + swing * sunPath[index];
    const passing = clouds(hour);
    const pvWatts = height > 0 ? tens(site.panelWatts * Math.min(0.92, height ** 1.15) * (1 - cover * 0.75) * (1 - passing)) : 0;
    const house = tens(site.loadWatts * habits[index] * (0.8 + spread(seed - 1 - Math.floor(hour * 4)) * 0.5));
    const chargerWatts = charge(hour);
    return { pvWatts, chargerWatts, loadWatts: house + chargerWatts, testWatts: Math.min(house, test(hour)) };
  });
}

/** In steps of ten watts the parts still make up the whole when they are written as "1.23 kW". */
const tens = (watts: number) => Math.round(watts / 10) * 10;

type Supply = Pick<Flow, 'pvWatts' | 'loadWatts' | 'chargerWatts'> & { testWatts: number };

/** Which part of the panels and of the battery has an inverter that runs at this moment. */
function inService(site: Site, time: number) {
  if (!site.commands) return { panels: 1, battery: 1 };
  const share = ({ installed, running }: ReturnType<typeof capacity>) => (installed ? running / installed : 1);
  return {
    panels: share(capacity(site, time, 'STORAGE_INVERTER', 'GRID_INVERTER')),
    battery: share(capacity(site, time, 'STORAGE_INVERTER')),
  };
}

/** A generator that was started by hand carries the house until it is stopped. */
const isGeneratorStarted = (site: Site, time: number) =>
  !!site.commands && site.devices.some((device) => generatorOn(site, device) && lastCommand(site, device, time, 'generator')?.isOn);

/**
 * Unless its mode says otherwise, the battery takes what is left over and gives what is missing;
 * the grid does the rest, or where there is none, the generator.
 */
function balance(site: Site, { pvWatts: sunWatts, ...supplied }: Supply, soc: number, time: number, index: number): Flow {
  const { panels, battery } = inService(site, time);
  const pvWatts = tens(sunWatts * panels);
  const house = supplied.loadWatts - supplied.chargerWatts;
  const chargerWatts = carWatts(site, time, index * 5, pvWatts - house) ?? supplied.chargerWatts;
  const loadWatts = house + chargerWatts;
  const testWatts = Math.max(supplied.testWatts, isGeneratorStarted(site, time) ? loadWatts : 0);
  const rest = pvWatts + testWatts - loadWatts;
  const { endSoc, exportWatts } = limitsAt(site, time);
  // The battery gives no more than the house and the grid can take.
  const wanted = tens(Math.min(wantedOfBattery(site, rest, soc, time, index * 5), Math.max(0, exportWatts - rest)));
  // A nearly full battery takes less and less.
  const room = site.batteryWatts * battery * (wanted < 0 ? Math.min(1, Math.max(0, endSoc - soc) / 12) : soc > reserve ? 1 : 0);
  // No "-0": it would be written as such.
  const batteryWatts = Math.sign(wanted) * Math.min(Math.abs(wanted), tens(room)) || 0;
  const missing = loadWatts - pvWatts - testWatts - batteryWatts;
  // What nobody can take, the panels do not give.
  const unused = Math.min(0, missing + exportWatts);
  const [gridWatts, generatorWatts] = site.offGrid ? [0, testWatts + Math.max(0, missing)] : [missing - unused, testWatts];
  return { pvWatts: pvWatts + unused, loadWatts, chargerWatts, batteryWatts, gridWatts, generatorWatts, soc };
}

const after = (site: Site, soc: number, batteryWatts: number, ms: number) =>
  site.batteryWattHours ? Math.min(100, Math.max(reserve, soc - (batteryWatts * ms) / 36_000 / site.batteryWattHours)) : 0;

/** When the steps of a day begin. Only commands ask for it. */
function stepTimes(site: Site, date: string): (index: number) => number {
  if (!site.commands) return () => 0;
  const wall = Date.parse(`${date}T00:00:00Z`);
  const offsetAt = (time: number) => {
    const clock = wallClock(site, time);
    return Math.round((Date.parse(`${clock.date}T00:00:00Z`) + clock.hour * 60 * minute - time) / minute) * minute;
  };
  const [early, late] = [offsetAt(wall - 12 * 60 * minute), offsetAt(wall + 24 * 60 * minute)];
  return (index) => wall + index * step - (early === late ? early : offsetAt(wall + index * step - late));
}

function runDay(site: Site, date: string, soc: number): Flow[] {
  const timeOf = stepTimes(site, date);
  return supply(site, date).map((given, index) => {
    // A step that has begun is on the charts already: a command counts from the next one.
    const flow = balance(site, given, soc, timeOf(index) - 1, index);
    soc = after(site, soc, flow.batteryWatts, step);
    return flow;
  });
}

const shift = (date: string, by: number) => new Date(Date.parse(`${date}T00:00:00Z`) + by * 86_400_000).toISOString().slice(0, 10);
/** The commands that can bear on a day, in whichever zone: the days before them are not worked out again. */
const commandsKey = ({ commands }: Site, date: string) =>
  commands?.flatMap((command) => (command.at < Date.parse(date) + 2 * 86_400_000 ? JSON.stringify(command) : [])).join() ?? '';
const keyOf = (site: Site, date: string) =>
  `${site.id} ${site.batteryWattHours} ${site.panelWatts} ${!!site.intelligentMode} ${date} ${commandsKey(site, date)}`;
const firstDay = (site: Site) => site.createdAt.slice(0, 10);

/** State of charge with which the days begin. */
const mornings = new Map<string, number>();

/** What the battery holds in the morning comes from all the days before, back to the first one. */
function morningOf(site: Site, date: string): number {
  let known = date;
  while (known > firstDay(site) && !mornings.has(keyOf(site, known))) known = shift(known, -1);
  for (; known < date; known = shift(known, 1)) simulate(site, known);
  return mornings.get(keyOf(site, date)) ?? 40;
}

function simulate(site: Site, date: string): Flow[] {
  const flows = runDay(site, date, morningOf(site, date));
  const last = flows[stepsPerDay - 1];
  mornings.set(keyOf(site, shift(date, 1)), after(site, last.soc, last.batteryWatts, step));
  return flows;
}

const days = new Map<string, Flow[]>();
/** The day ("2026-06-01") in steps of five minutes. */
export function day(site: Site, date: string): Flow[] {
  const key = keyOf(site, date);
  const flows = days.get(key) ?? simulate(site, date);
  days.set(key, flows);
  return flows;
}

/** Between two steps of the day the values glide, and what the site takes trembles a little from one measurement to the next. */
export function flowAt(site: Site, time: number): Flow {
  const measurement = Math.floor(time / 3000);
  const { date, hour } = wallClock(site, measurement * 3000);
  const flows = day(site, date);
  const index = Math.min(stepsPerDay - 1, Math.floor(hour * 12));
  const given = supply(site, date);
  const [here, next] = [given[index], given[index + 1] ?? given[index]];
  const between = (from: number, to: number) => from + (to - from) * (hour * 12 - index);
  const tremble = 1 + (spread(measurement) - 0.5) * 0.12;
  const pvWatts = tens(between(here.pvWatts, next.pvWatts));
  const house = tens(between(here.loadWatts - here.chargerWatts, next.loadWatts - next.chargerWatts) * tremble);
  return balance(site, { ...here, pvWatts, loadWatts: house + here.chargerWatts }, flows[index].soc, time, index);
}

const add = (flows: Flow[]): Energy => {
  const sum = { pv: 0, load: 0, buy: 0, fromGrid: 0, sell: 0, charge: 0, discharge: 0, generator: 0 };
  for (const { pvWatts, loadWatts, gridWatts, batteryWatts, generatorWatts } of flows) {
    sum.pv += pvWatts;
    sum.load += loadWatts;
    sum.buy += Math.max(0, gridWatts);
    // The sun feeds the house before the battery.
    sum.fromGrid += Math.max(0, Math.min(gridWatts, loadWatts - pvWatts - generatorWatts));
    sum.sell += Math.max(0, -gridWatts);
    sum.charge += Math.max(0, -batteryWatts);
    sum.discharge += Math.max(0, batteryWatts);
    sum.generator += generatorWatts;
  }
  for (const key of Object.keys(sum) as (keyof Energy)[]) sum[key] /= 12_000;
  return sum;
};

/** From midnight to this moment. */
export function energyToday(site: Site, time: number): Energy {
  const { date, hour } = wallClock(site, time);
  return add(day(site, date).slice(0, Math.floor(hour * 12) + 1));
}

const whole = new Map<string, Energy>();
/** The energy of one whole day, or of the part of it that has passed. */
export function energyOf(site: Site, date: string, now: number): Energy {
  const today = wallClock(site, now).date;
  if (date === today) return energyToday(site, now);
  if (date > today || date < firstDay(site)) return add([]);
  const key = keyOf(site, date);
  const energy = whole.get(key) ?? add(simulate(site, date));
  whole.set(key, energy);
  return energy;
}

/** From one day to another, both included. */
export function energyBetween(site: Site, from: string, to: string, now: number): Energy {
  const sum = add([]);
  for (let date = from; date <= to; date = shift(date, 1)) {
    const one = energyOf(site, date, now);
    for (const key of Object.keys(sum) as (keyof Energy)[]) sum[key] += one[key];
  }
  return sum;
}

const earlier = new Map<string, Energy>();
export function energyTotal(site: Site, now: number): Energy {
  const { date } = wallClock(site, now);
  const before = earlier.get(keyOf(site, date)) ?? energyBetween(site, firstDay(site), shift(date, -1), now);
  earlier.set(keyOf(site, date), before);
  const sum = { ...energyOf(site, date, now) };
  for (const key of Object.keys(sum) as (keyof Energy)[]) sum[key] += before[key];
  return sum;
}

/** Prices for each hour of a day and kWh: cheap at night and when the sun shines, dear in the evening. */
export function prices(site: Site, date: string): number[] {
  const level = 0.75 + chance(`market ${date}`) * 0.5;
  return Array.from({ length: 24 }, (_, hour) => {
    const shape = 0.8 + bump(hour, 7.5, 2, 0.35) - bump(hour, 13.5, 2.5, 0.45) + bump(hour, 19, 2.2, 0.7);
    return Math.round(site.price.buy * level * shape * 1000) / 1000;
  });
}

const kilo = (watts: number) => watts / 1000;

/** What a device measures at this moment, by register name. */
export function measured(site: Site, device: SiteDevice, time: number, flow = flowAt(site, time)): LiveValues {
  if (device.kind === 'SMART_DEVICE_METER') return { PmeterTotal: kilo(-flow.gridWatts || 0), Fgrid: 50 };
  if (device.kind === 'BATTERY') return { Battery_P: kilo(flow.batteryWatts), SOC: flow.soc, SOH: 99 };
  if (device.kind !== 'STORAGE_INVERTER' && device.kind !== 'GRID_INVERTER') return {};
  /** The device's share among those of some kinds: inverters side by side divide the work by their size. */
  const shareAmong = (...kinds: SiteDevice['kind'][]) =>
    device.watts / site.devices.reduce((sum, { kind, watts }) => sum + (kinds.includes(kind) ? watts : 0), 0);
  const part = shareAmong('STORAGE_INVERTER', 'GRID_INVERTER');
  const storage = device.kind === 'STORAGE_INVERTER';
  const batteryPart = storage ? shareAmong('STORAGE_INVERTER') : 0;
  /** Those that run do the work of the moment. */
  const workAmong = (...kinds: SiteDevice['kind'][]) =>
    kinds.includes(device.kind) && runState(site, device, time) === 'running' ? device.watts / capacity(site, time, ...kinds).running : 0;
  const pv = flow.pvWatts * workAmong('STORAGE_INVERTER', 'GRID_INVERTER');
  const battery = flow.batteryWatts * workAmong('STORAGE_INVERTER') || 0;
  const output = pv + battery;
  /** All inverters of a site read the meter at its grid connection. */
  const sold = -flow.gridWatts || 0;
  const today = energyToday(site, time);
  const voltage = 230 + Math.sin(time / 600_000) * 2;
  const total = energyTotal(site, time);
  const generator = generatorOn(site, device);
  return {
    ...(generator && generatorValues(generator, flow.generatorWatts, today.generator, total.generator)),
    WorkStatus: workStatusOf(site, device, time),
    // Positive while the site sells.
    PmeterTotal: kilo(sold),
    AmeterP: kilo(sold / 3),
    BmeterP: kilo(sold / 3),
    CmeterP: kilo(sold / 3),
    IMeter_PhaseA: Math.abs(sold) / 3 / voltage,
    IMeter_PhaseB: Math.abs(sold) / 3 / voltage,
    IMeter_PhaseC: Math.abs(sold) / 3 / voltage,
    Pac: kilo(output),
    Invt_A_P: kilo(output / 3),
    Invt_B_P: kilo(output / 3),
    Invt_C_P: kilo(output / 3),
    EtotalPv: total.pv * part,
    EsellTotal: total.sell,
    EbuyTotal: total.buy,
    Vgrid_PhaseA: voltage,
    Vgrid_PhaseB: voltage + 0.8,
    Vgrid_PhaseC: voltage - 0.6,
    Igrid_PhaseA: output / 3 / voltage,
    Igrid_PhaseB: output / 3 / voltage,
    Igrid_PhaseC: output / 3 / voltage,
    Fgrid: 50,
    PpvInput: kilo(pv),
    temperature: 28 + (output / device.watts) * 25,
    Vpv1: pv ? 560 : 0,
    Ipv1: pv ? (pv * 0.55) / 560 : 0,
    Ppv1: kilo(pv * 0.55),
    Vpv2: pv ? 540 : 0,
    Ipv2: pv ? (pv * 0.45) / 540 : 0,
    Ppv2: kilo(pv * 0.45),
    EpvDay: today.pv * part,
    EsellDay: today.sell,
    EbuyDay: today.buy,
    EloadUseDay: today.load * part,
    ...(storage && {
      Battery_V: 512,
      Battery_I: battery / 512,
      Battery_P: kilo(battery),
      Pload: kilo(flow.loadWatts * part),
      SOC: flow.soc,
      SOC0: flow.soc,
      SOH: 99,
      BMSPackTemperature: 24,
      EbatterychargeDaily: today.charge * batteryPart,
      EbatteryDischargeDaily: today.discharge * batteryPart,
      ETotalbatteryCharge: total.charge * batteryPart,
      ETotalbatteryDischarge: total.discharge * batteryPart,
    }),
  };
}
