import type { LiveValues } from './device/types';
import type { Site, SiteDevice } from './sites';

/**
 * Sun, weather, house and battery of a site as pure functions of the time: whoever asks for the same moment gets the same
 * numbers, so live values, charts, the cloud's relay and the device's registers agree.
 */
export type Flow = {
  pvWatts: number;
  loadWatts: number;
  /** Positive while the site buys. */
  gridWatts: number;
  /** Positive while the battery discharges. */
  batteryWatts: number;
  /** 0 to 100. */
  soc: number;
};

/** Energy in kWh. */
export type Energy = { pv: number; load: number; buy: number; sell: number; charge: number; discharge: number };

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

/** What the sun gives and the house takes in each step of a day, in watts. */
function supply(site: Site, date: string) {
  const tilt = (-23.44 * Math.PI) / 180;
  const declination = tilt * Math.cos(((dayOfYear(date) + 10) / 365) * 2 * Math.PI);
  const latitude = (site.latitude * Math.PI) / 180;
  const base = Math.sin(latitude) * Math.sin(declination);
  const swing = Math.cos(latitude) * Math.cos(declination);
  const cover = cloudCover(site, date);
  const seed = hashOf(`${site.id} ${date}`);
  return steps.map((hour, index) => {
    const height = base + swing * sunPath[index];
    const passing = spread(seed + Math.floor(hour * 3)) * cover * 0.6;
    const pvWatts = height > 0 ? Math.round(site.panelWatts * Math.min(1, height * 1.15) * (1 - cover * 0.7) * (1 - passing)) : 0;
    const loadWatts = Math.round(site.loadWatts * habits[index] * (0.8 + spread(seed - 1 - Math.floor(hour * 4)) * 0.5));
    return { pvWatts, loadWatts };
  });
}

/** The battery takes what is left over and gives what is missing; the grid does the rest. */
function balance(site: Site, { pvWatts, loadWatts }: Pick<Flow, 'pvWatts' | 'loadWatts'>, soc: number): Flow {
  const rest = pvWatts - loadWatts;
  const room = (rest > 0 ? soc < 100 : soc > reserve) ? site.batteryWatts : 0;
  const batteryWatts = -Math.sign(rest) * Math.min(Math.abs(rest), room);
  return { pvWatts, loadWatts, batteryWatts, gridWatts: loadWatts - pvWatts - batteryWatts, soc };
}

const after = (site: Site, soc: number, batteryWatts: number, ms: number) =>
  site.batteryWattHours ? Math.min(100, Math.max(reserve, soc - (batteryWatts * ms) / 36_000 / site.batteryWattHours)) : 0;

const days = new Map<string, Flow[]>();

function runDay(site: Site, date: string, soc: number): Flow[] {
  return supply(site, date).map((given) => {
    const flow = balance(site, given, soc);
    soc = after(site, soc, flow.batteryWatts, step);
    return flow;
  });
}

const shift = (date: string, by: number) => new Date(Date.parse(`${date}T00:00:00Z`) + by * 86_400_000).toISOString().slice(0, 10);

function simulate(site: Site, date: string): Flow[] {
  // Each day the battery runs empty or full, so the day before is history enough.
  const before = runDay(site, shift(date, -1), 40);
  const last = before[stepsPerDay - 1];
  return runDay(site, date, after(site, last.soc, last.batteryWatts, step));
}

/** The day ("2026-06-01") in steps of five minutes. */
export function day(site: Site, date: string): Flow[] {
  const key = `${site.id} ${site.batteryWattHours} ${site.panelWatts} ${date}`;
  const flows = days.get(key) ?? simulate(site, date);
  days.set(key, flows);
  return flows;
}

export function flowAt(site: Site, time: number): Flow {
  const { date, hour } = wallClock(site, time);
  return day(site, date)[Math.min(stepsPerDay - 1, Math.floor(hour * 12))];
}

const add = (flows: Flow[]): Energy => {
  const sum = { pv: 0, load: 0, buy: 0, sell: 0, charge: 0, discharge: 0 };
  for (const { pvWatts, loadWatts, gridWatts, batteryWatts } of flows) {
    sum.pv += pvWatts;
    sum.load += loadWatts;
    sum.buy += Math.max(0, gridWatts);
    sum.sell += Math.max(0, -gridWatts);
    sum.charge += Math.max(0, -batteryWatts);
    sum.discharge += Math.max(0, batteryWatts);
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
  if (date > today || date < site.createdAt.slice(0, 10)) return add([]);
  const key = `${site.id} ${site.batteryWattHours} ${site.panelWatts} ${date}`;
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

export const energyTotal = (site: Site, now: number): Energy =>
  energyBetween(site, site.createdAt.slice(0, 10), wallClock(site, now).date, now);

const kilo = (watts: number) => watts / 1000;

/** What a device measures at this moment, by register name. */
export function measured(site: Site, device: SiteDevice, time: number): LiveValues {
  if (device.kind !== 'STORAGE_INVERTER' && device.kind !== 'GRID_INVERTER') return {};
  const flow = flowAt(site, time);
  const inverters = site.devices.filter(({ kind }) => kind === 'STORAGE_INVERTER' || kind === 'GRID_INVERTER');
  const part = device.watts / inverters.reduce((sum, { watts }) => sum + watts, 0);
  const pv = flow.pvWatts * part;
  const storage = device.kind === 'STORAGE_INVERTER';
  const output = pv + (storage ? flow.batteryWatts : 0);
  const today = energyToday(site, time);
  const voltage = 230 + Math.sin(time / 600_000) * 2;
  const total = energyTotal(site, time);
  const sold = -flow.gridWatts;
  return {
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
    EloadUseDay: today.load,
    ...(storage && {
      Battery_V: 512,
      Battery_I: flow.batteryWatts / 512,
      Battery_P: kilo(flow.batteryWatts),
      Pload: kilo(flow.loadWatts),
      SOC: flow.soc,
      SOH: 99,
      BMSPackTemperature: 24,
      EbatterychargeDaily: today.charge,
      EbatteryDischargeDaily: today.discharge,
      ETotalbatteryCharge: total.charge,
      ETotalbatteryDischarge: total.discharge,
    }),
  };
}
