/*
 * Adds batteries and a twin-battery inverter to the farm station of a running simulator. Both
 * helpers go through one function, which puts the device into the station's list and then switches
 * it on.
 */
import type { Simulator } from '../simulator';
import { farm, type SiteDevice, serial } from '../sites';

/** A serial number for each kind of battery. */
export const CABINETS = {
  cabinet: serial('B', '0', '121', '21', '2'),
  largest: serial('B', '0', '122', '21', '3'),
  stack: serial('B', '0', '123', '02', '1'),
};

export const TWO_BATTERIES = serial('1', '0', '124', '43', '7');

function addToFarm(simulator: Simulator, device: SiteDevice) {
  const site = simulator.sites.find(({ id }) => id === farm.id);
  // Stops before anything is changed when the simulator was seeded without the farm.
  if (!site) throw new Error('This seed has no farm');
  site.devices.push(device);
  simulator.switchOn(site, device);
  return device;
}

export const addCabinet = (simulator: Simulator, sn: string, batteryPackCount: number) =>
  addToFarm(simulator, { sn, kind: 'BATTERY', name: 'Battery', model: 'CVB', watts: 25_000, listed: { batteryPackCount } });

/** An inverter with two batteries that take maintenance commands. */
export function addTwoBatteries(simulator: Simulator) {
  // The names ending in 2 describe the second battery; both batteries start in the same mode.
  const settings = {
    batteryMode: 0x10001,
    batteryMode2: 0x10001,
    BatteryMasterSN: 'BAT2407012477001',
    BatteryMasterSN2: 'BAT2407012477002',
  };
  addToFarm(simulator, { sn: TWO_BATTERIES, kind: 'STORAGE_INVERTER', name: 'Twin', model: 'CVH-50K-C2', watts: 50_000, settings });
}
