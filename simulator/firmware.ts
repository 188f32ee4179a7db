import type { BurnStatus } from '../src/core/cloud/firmwareApi';
import { versionText } from './device/firmware';
import { statusOf } from './deviceLists';
import type { Simulator } from './simulator';
import { farm, homeInverter, type Site, type SiteDevice } from './sites';

export const NEW_VERSION = 'V1-1020-0500';
const WAITS = 5000;
const BURNS = 20_000;
/** The chips that a task writes, one after the other. */
export const PARTS = ['ARM', 'DSP'];

export type Task = { id: number; sn: string; at: number; from: string; to: string; fails?: boolean; isOver?: boolean };

/** "release": the device's page and the list offer it. "forced": before use on site. "column": the listed firmware. "series": for a whole station. */
export type Channel = 'release' | 'forced' | 'column' | 'series';

const farmInverters = farm.devices.filter(({ kind }) => kind.endsWith('INVERTER'));
const offers = (simulator: Simulator) =>
  simulator.memory('firmware offers', () => new Map(farmInverters.map(({ sn }) => [`release ${sn}`, NEW_VERSION])));

export const releaseFirmware = (simulator: Simulator, sn: string, version = NEW_VERSION, channel: Channel = 'release') =>
  void offers(simulator).set(`${channel} ${sn}`, version);

export const forceFirmware = (simulator: Simulator, sn: string, version = NEW_VERSION) => releaseFirmware(simulator, sn, version, 'forced');

export const offeredTo = (simulator: Simulator, sn: string, channel: Channel) => offers(simulator).get(`${channel} ${sn}`);

export const isModuleVersion = (version: string) => version.startsWith('V1.');

export function versionOf(simulator: Simulator, sn: string, isModule = false) {
  const image = simulator.devices.get(sn)?.image() ?? {};
  const word = (address: number) => Number.parseInt(image[address] ?? '0', 16);
  return isModule ? versionText(word(60010), word(60011), true) : versionText(word(10011), word(10013));
}

/** The version on offer, unless the device has it. */
export function newerFor(simulator: Simulator, sn: string, channel: Channel) {
  tasksOf(simulator);
  const version = offeredTo(simulator, sn, channel);
  return version && version !== versionOf(simulator, sn, isModuleVersion(version)) ? version : undefined;
}

/** How far each chip of a task is. A task that fails does so halfway through its first chip. */
export function burnsOf({ at, fails }: Task, now: number) {
  return PARTS.map((_, place) => {
    const start = at + WAITS + place * BURNS;
    if (now < start || (fails && place > 0)) return { status: 'BURN_INIT' as BurnStatus, progress: 0 };
    const end = start + (fails ? BURNS / 2 : BURNS);
    const status: BurnStatus = now < end ? 'BURNING' : fails ? 'BURN_FAILED' : 'BURN_SUCCESS';
    return { status, progress: ((Math.min(now, end) - start) / BURNS) * 100, start, end: now < end ? undefined : end };
  });
}

export function statusOfTask(task: Task, now: number): BurnStatus {
  const all = burnsOf(task, now).map(({ status }) => status);
  if (all.includes('BURN_FAILED')) return 'BURN_FAILED';
  return all.every((status) => status === all[0]) ? all[0] : 'BURNING';
}

const earlierTasks = (): Task[] => [
  { id: 1, sn: homeInverter, at: Date.parse('2026-02-10T08:00:00Z'), from: 'V1-0902-0401', to: 'V1-0915-0405', fails: true, isOver: true },
  { id: 2, sn: homeInverter, at: Date.parse('2026-03-04T09:30:00Z'), from: 'V1-0902-0401', to: 'V1-0915-0405', isOver: true },
];

/** All tasks, oldest first. Those that have succeeded by now have given their device its version. */
export function tasksOf(simulator: Simulator) {
  const tasks = simulator.memory('firmware tasks', earlierTasks);
  for (const task of tasks.filter(({ isOver }) => !isOver)) {
    const status = statusOfTask(task, simulator.now());
    task.isOver = status === 'BURN_SUCCESS' || status === 'BURN_FAILED';
    if (status === 'BURN_SUCCESS') simulator.devices.get(task.sn)?.install(task.to);
  }
  return tasks;
}

/** The task of a device that is off the net fails. */
export function startTask(simulator: Simulator, site: Site, device: SiteDevice, to: string): Task {
  const tasks = tasksOf(simulator);
  const from = versionOf(simulator, device.sn, isModuleVersion(to));
  const task = { id: tasks.length + 1, sn: device.sn, at: simulator.now(), from, to, fails: statusOf(site, device) === 'OFFLINE' };
  tasks.push(task);
  setTimeout(() => tasksOf(simulator), WAITS + PARTS.length * BURNS).unref();
  return task;
}
