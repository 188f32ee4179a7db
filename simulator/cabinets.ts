/*
 * Works out what a battery cabinet reports at a given moment. Serial numbers decide how many packs
 * and batteries there are, unless the device is listed with a pack count. The cells of a pack are
 * computed from the site's flow, then gathered into readings for one pack or the whole cabinet.
 * Only the capacity correction is kept in the simulator's memory.
 */
import { shareOf, type Watched } from './monitor/device';
import type { Simulator } from './simulator';
import type { SiteDevice } from './sites';
import { chance, type Flow } from './world';

export const CELLS = 16;
/** In every cabinet this cell sags under load and runs warm. */
export const WEAK = { pack: 2, cell: 11 };

export type Cell = { no: number; voltage: number; temperature: number };

export const isStack = (sn: string) => sn.slice(11, 13) === '02';

export const countTo = (count: number) => Array.from({ length: count }, (_, place) => place + 1);

/**
 * A listed count wins, even 0. Without one, the character at index 14 is tested before the stack
 * mark, so a stack with a 3 there gets 17 packs, not 4.
 */
export const packCountOf = ({ sn, listed }: SiteDevice) => Number(listed?.batteryPackCount ?? (sn[14] === '3' ? 17 : isStack(sn) ? 4 : 5));

export const batteryCountOf = (inverterSn: string) => (['43', '44'].includes(inverterSn.slice(11, 13)) ? 2 : 1);

type Correction = { correctedValue: number | null; usingCorrectedValue: boolean };

export const correctionOf = (simulator: Simulator, inverterSn: string, batNum: string) =>
  simulator.memory(`capacity of ${inverterSn} ${batNum}`, (): Correction => ({ correctedValue: null, usingCorrectedValue: false }));

/** In kWh: what each battery of an inverter reports. */
export const rawCapacityOf = ({ site, device }: Watched) =>
  (site.batteryWattHours * shareOf(site, device, 'STORAGE_INVERTER')) / 1000 / batteryCountOf(device.sn);

/** In kW, positive while it discharges. */
export const powerOf = ({ site, device }: Watched, flow: Flow) => (flow.batteryWatts * shareOf(site, device, 'BATTERY')) / 1000;

/** Millivolts and degrees of a pack's cells. */
export function cellsOf({ site, device }: Watched, pack: number, { soc, batteryWatts }: Flow): Cell[] {
  const load = batteryWatts / site.batteryWatts;
  return countTo(CELLS).map((no) => {
    const own = chance(`${device.sn} ${pack} ${no}`) - 0.5;
    const isWeak = pack === WEAK.pack && no === WEAK.cell;
    // At 50 % charge and a load of 1, a cell with no deviation of its own has 3200 + 75 - 45 =
    // 3230 mV. The weak one loses another 40 + 30 + 25 = 95 and shows 3135.
    const voltage = 3200 + soc * 1.5 - load * 45 + own * 8 - (isWeak ? 40 + (100 - soc) * 0.6 + load * 25 : 0);
    const temperature = 22 + Math.abs(load) * (isWeak ? 11 : 7) + own + (isWeak ? 2 : 0);
    return { no, voltage: Math.round(voltage), temperature: Number(temperature.toFixed(1)) };
  });
}

export type Reading = { value: number; index?: number };

export const MEASURES = {
  SOC: ['SOC', '%'],
  Battery_P: ['Battery power', 'kW'],
  Battery_V: ['Battery voltage', 'V'],
  Battery_I: ['Battery current', 'A'],
  MAX_CELL_VOLTAGE: ['Highest cell voltage', 'mV'],
  MIN_CELL_VOLTAGE: ['Lowest cell voltage', 'mV'],
  MAX_CELL_TEMPERATURE: ['Highest cell temperature', '°C'],
  MIN_CELL_TEMPERATURE: ['Lowest cell temperature', '°C'],
} as const;
export type Measure = keyof typeof MEASURES;

/** Of one pack, or of the whole cabinet. An extreme names its cell in a pack, and its pack in a cabinet. */
export function measure(cabinet: Watched, flow: Flow, pack?: number): Record<Measure, Reading> {
  const count = packCountOf(cabinet.device);
  const packs = pack ? [pack] : countTo(count);
  const cells = packs.flatMap((one) => cellsOf(cabinet, one, flow).map((cell) => ({ ...cell, index: pack ? cell.no : one })));
  const extreme = (kind: 'voltage' | 'temperature', sign: number): Reading => {
    // A sign of -1 turns the search for the highest into one for the lowest. The first cell wins a
    // tie, and starting from cells[0] keeps reduce from throwing when there are no packs.
    const found = cells.reduce((best, cell) => (cell[kind] * sign > best[kind] * sign ? cell : best), cells[0]);
    return { value: found?.[kind], index: found?.index };
  };
  // The fallback to 0 also catches the NaN that a cabinet of 0 packs gets from dividing by zero.
  const rounded = (value: number, digits: number) => ({ value: Number(value.toFixed(digits)) || 0 });
  const volts = cells.reduce((sum, { voltage }) => sum + voltage, 0) / 1000;
  // One pack of five carries a fifth of the power at about a fifth of the voltage, so pack and
  // cabinet show nearly the same current.
  const power = (powerOf(cabinet, flow) * packs.length) / count;
  return {
    SOC: rounded(flow.soc, 0),
    Battery_P: rounded(power, 2),
    Battery_V: rounded(volts, 1),
    Battery_I: rounded((power * 1000) / volts, 1),
    MAX_CELL_VOLTAGE: extreme('voltage', 1),
    MIN_CELL_VOLTAGE: extreme('voltage', -1),
    MAX_CELL_TEMPERATURE: extreme('temperature', 1),
    MIN_CELL_TEMPERATURE: extreme('temperature', -1),
  };
}
