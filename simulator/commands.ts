import type { Site, SiteDevice } from './sites';

/**
 * What the devices of a site were told, and when. The world is a function of this list and the time, so live values and charts follow a
 * command from its moment on, and the past stays as it was. A new kind needs its order, its row in `orders`, and its effect in `world.ts`.
 */
export type Order =
  | { kind: 'start' }
  | { kind: 'stop' }
  | { kind: 'restart' }
  /** No order, but it counts like one: a device with a fault has switched itself off. */
  | { kind: 'fault'; isOn: boolean }
  | { kind: 'generator'; isOn: boolean }
  | { kind: 'workMode'; mode: number }
  | { kind: 'plan'; groups: PlanGroup[]; interval: number; duties: Duty[] }
  | { kind: 'chargeGroups'; duties: Duty[] }
  | { kind: 'chargeEnd'; soc: number }
  /** Without `watts` the limit is off. */
  | { kind: 'exportLimit'; watts?: number }
  | { kind: 'car'; mode: CarMode }
  | { kind: 'carSettings'; periods: CarPeriod[]; watts: number }
  /** Intelligent mode, which lives in the cloud. */
  | { kind: 'prices'; isOn: boolean };
export type Command = Order & { at: number; sn: string };

export type CarMode = 'FAST_CHARGE' | 'GREEN_CHARGE' | 'SCHEDULE_CHARGE' | 'STOP_CHARGE';
/** A charger's time group, in minutes of the day. */
export type CarPeriod = { isOn: boolean; start: number; end: number; code: number };

/** The registers of one period in hex, by address. */
export type PlanGroup = Record<string, string>;
/** What the battery is to do between two minutes of each day. */
export type Duty = { mode: number; start: number; end: number; watts: number; endSoc: number };

/** What a written word asks for, by the name of its register. */
const orders: Record<string, ((word: number) => Order | undefined) | undefined> = {
  power: (word) => (word === 257 ? { kind: 'start' } : word === 256 ? { kind: 'stop' } : undefined),
  DieselStart: (word) => ({ kind: 'generator', isOn: word === 1 }),
  restart: (word) => (word === 1 ? { kind: 'restart' } : undefined),
  workMode: (mode) => ({ kind: 'workMode', mode }),
  chargedEndSoc: (word) => ({ kind: 'chargeEnd', soc: word / 10 }),
};

export const orderOf = (register: string, word: number) => orders[register]?.(word);

export function give(site: Site, command: Command) {
  site.commands = [...(site.commands ?? []), command].sort((a, b) => a.at - b.at);
}

/** The newest command of some kinds that a device has got by this moment. */
export const lastCommand = <Kind extends Order['kind']>(site: Site, { sn }: Pick<SiteDevice, 'sn'>, time: number, ...kinds: Kind[]) =>
  site.commands?.findLast(
    (command): command is Command & { kind: Kind } => command.sn === sn && command.at <= time && kinds.includes(command.kind as Kind),
  );

/** So long an inverter delivers nothing after a restart. On a stopped clock it takes `setTime` to get past it. */
export const RESTART_TAKES = 30_000;

export function runState(site: Site, device: SiteDevice, time: number): 'running' | 'stopped' | 'restarting' {
  if (lastCommand(site, device, time, 'fault')?.isOn) return 'stopped';
  const restart = lastCommand(site, device, time, 'restart');
  if (restart && time < restart.at + RESTART_TAKES) return 'restarting';
  return lastCommand(site, device, time, 'start', 'stop')?.kind === 'stop' ? 'stopped' : 'running';
}

/** As the register `WorkStatus` tells it: 0 waiting, 1 checking itself, 2 on the grid, 3 fault, 5 off the grid. */
export function workStatusOf(site: Site, device: SiteDevice, time: number): number {
  if (device.status === 'FAULT') return 3;
  const running = device.status === 'STANDBY' ? 0 : site.offGrid ? 5 : 2;
  return { running, stopped: 0, restarting: 1 }[runState(site, device, time)];
}

/** The watts of the devices of some kinds: of all of them, and of those that run at this moment. */
export function capacity(site: Site, time: number, ...kinds: SiteDevice['kind'][]) {
  const devices = site.devices.filter(({ kind }) => kinds.includes(kind));
  const sum = (some: SiteDevice[]) => some.reduce((watts, device) => watts + device.watts, 0);
  return { installed: sum(devices), running: sum(devices.filter((device) => runState(site, device, time) === 'running')) };
}
