/*
 * Turns the simulated energy flow of a site into the readings of one of its devices. Callers get
 * them through one object per call and serial number, which fixes the time of last contact and
 * computes the present values, single settings or a whole day from it. For a site that is offline,
 * that time stands still.
 */
import { parseProtocol } from '../../src/device/link/registers/table';
import type { Call } from '../cloud';
import { findDevice, statusOf } from '../deviceLists';
import type { Site, SiteDevice } from '../sites';
import { day, dayStart, energyToday, energyTotal, type Flow, flowAt, measured, wallClock } from '../world';
import { wordsOf } from './words';

export type Readings = Record<string, number>;

export const isInverter = ({ kind }: SiteDevice) => kind === 'STORAGE_INVERTER' || kind === 'GRID_INVERTER';

/** The device's share among those of some kinds. */
export const shareOf = (site: Site, device: SiteDevice, ...kinds: SiteDevice['kind'][]) =>
  device.watts / site.devices.reduce((sum, { kind, watts }) => sum + (kinds.includes(kind) ? watts : 0), 0) || 0;

/** What the registers of an inverter hold, and the like for the devices that have fewer. */
function readings(site: Site, device: SiteDevice, time: number, flow: Flow): Readings {
  if (isInverter(device)) {
    const load = (flow.loadWatts / 1000) * shareOf(site, device, 'STORAGE_INVERTER', 'GRID_INVERTER');
    return { Pload: load, ...measured(site, device, time, flow) } as Readings;
  }
  const voltage = 230 + Math.sin(time / 600_000) * 2;
  // Only a charging station shows what the vehicles draw. The others show the grid flow with its
  // sign turned: an import of 900 W reads as -0.9 kW. The "|| 0" removes a negative zero.
  const watts = device.kind === 'CHARGING_STATION' ? flow.chargerWatts * shareOf(site, device, device.kind) : -flow.gridWatts || 0;
  const [today, total] = [energyToday(site, time), energyTotal(site, time)];
  const phases = ['A', 'B', 'C'].flatMap((phase, index) => [
    [`Vgrid_Phase${phase}`, voltage + [0, 0.8, -0.6][index]],
    [`IMeter_Phase${phase}`, Math.abs(watts) / 3 / voltage],
    [`${phase}meterP`, watts / 3000],
  ]);
  const energy = { EbuyDay: today.buy, EsellDay: today.sell, EbuyTotal: total.buy, EsellTotal: total.sell };
  return { ...Object.fromEntries(phases), ...energy, PmeterTotal: watts / 1000, Pcharger: watts / 1000, Fgrid: 50 };
}

export function zoneOf({ timeZone }: Site, time: number) {
  const parts = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' }).formatToParts(time);
  // The formatter gives "GMT+02:00", or a bare "GMT" at no offset, which leaves nothing after the
  // cut.
  return `UTC${parts.find(({ type }) => type === 'timeZoneName')?.value.slice(3) || '+00:00'}`;
}

/**
 * The Swedish locale writes dates as "2026-06-15 14:05:00".
 */
export const timeText = ({ timeZone }: Site, time: number) => new Date(time).toLocaleString('sv', { timeZone });

/** What the cloud knows of one device. */
export function watched(call: Call, sn: string) {
  const { site, device } = findDevice(call, (one) => one.sn === sn);
  const time = site.offlineSince ? Date.parse(site.offlineSince) : call.simulator.now();
  return {
    site,
    device,
    /** When it was last heard of. */
    time,
    word: wordsOf(call),
    simulator: call.simulator,
    status: statusOf(site, device),
    now: () => readings(site, device, time, flowAt(site, time)),
    // NaN when the device, the name or the register is unknown, so comparisons with it fail.
    setting: (name: string) => Number.parseInt(call.simulator.devices.get(sn)?.image()[parseProtocol(name) ?? ''] ?? '', 16),
    /** Every fifth minute of a day; null where nothing was measured. */
    through(date: string) {
      // Noon UTC falls on the same date in nearly all time zones; midnight would not.
      const start = dayStart(site, Date.parse(`${date}T12:00:00Z`));
      const last = wallClock(site, time);
      // Dates in this form compare correctly as text. At an hour of 10.5, step 126 is the last one
      // known.
      const isKnown = (step: number) =>
        date >= site.createdAt.slice(0, 10) && (date < last.date || (date === last.date && step / 12 <= last.hour));
      return day(site, date).map((flow, step) => (isKnown(step) ? readings(site, device, start + step * 300_000, flow) : null));
    },
  };
}

export type Watched = ReturnType<typeof watched>;
