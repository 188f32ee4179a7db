import { type CarPeriod, lastCommand, type Order } from './commands';
import { charger as factorySettings } from './device/settings';
import type { LiveValues } from './device/types';
import type { Site, SiteDevice } from './sites';

const GREEN = 3;
export const LEAST_WATTS = 1400;

export const chargerOf = (site: Site) => site.devices.find(({ kind }) => kind === 'CHARGING_STATION');

/** The inverter that a charger hangs under. */
export const masterOf = (site: Site, { parent }: SiteDevice) =>
  site.devices.find(({ sn, kind }) => kind === 'STORAGE_INVERTER' && (!parent || sn === parent));

/** What a master holds for its charger: a night group that is on, and a green one over noon that is off. */
export function chargerSettings(site: Site, device: SiteDevice): LiveValues {
  const charger = chargerOf(site);
  if (!charger || masterOf(site, charger)?.sn !== device.sn) return {};
  const night = { cpchargestarttime1: 0x1600, cpchargeendtime1: 0x0600, cprunmode1: 2 };
  const noon = { cpchargestarttime2: 0x0a00, cpchargeendtime2: 0x0f00, cprunmode2: GREEN };
  return { ...factorySettings, ...night, ...noon, cpchargeenable: 1, acchargerdevicesn: charger.sn };
}

/** The time groups and the power limit in a master's registers. */
export function carSettingsOrder(image: Record<string, string>): Order & { kind: 'carSettings' } {
  const word = (address: number) => Number.parseInt(image[address] ?? '0', 16);
  const minutes = (address: number) => (word(address) >> 8) * 60 + (word(address) & 0xff);
  const periods = [63251, 63255].map(
    (first, bit): CarPeriod => ({
      isOn: !!((word(63250) >> bit) & 1),
      start: minutes(first),
      end: minutes(first + 1),
      code: word(first + 2),
    }),
  );
  return { kind: 'carSettings', periods, watts: word(63201) * 100 };
}

const covers = ({ isOn, start, end }: CarPeriod, minute: number) =>
  isOn && (start <= end ? minute >= start && minute < end : minute >= start || minute < end);

/** How the charger was told to charge at this moment: null for not at all, nothing while it has never been told anything. */
export function carDuty(site: Site, time: number, minute: number): { isGreen: boolean; watts: number } | null | undefined {
  const charger = site.commands && chargerOf(site);
  const mode = charger && lastCommand(site, charger, time, 'car')?.mode;
  if (!charger || !mode) return undefined;
  const settings = lastCommand(site, masterOf(site, charger) ?? charger, time, 'carSettings');
  const period = mode === 'SCHEDULE_CHARGE' && settings?.periods.find((one) => covers(one, minute));
  if (mode === 'STOP_CHARGE' || (mode === 'SCHEDULE_CHARGE' && !period)) return null;
  return {
    isGreen: period ? period.code === GREEN : mode === 'GREEN_CHARGE',
    watts: Math.min(charger.watts, settings?.watts || charger.watts),
  };
}

/** What the car takes on command. Green charging takes the sun's surplus, once that reaches the least a car accepts. */
export function carWatts(site: Site, time: number, minute: number, surplus: number): number | undefined {
  const duty = carDuty(site, time, minute);
  if (!duty) return duty === null ? 0 : undefined;
  if (!duty.isGreen) return duty.watts;
  return surplus < LEAST_WATTS ? 0 : Math.min(duty.watts, surplus);
}
