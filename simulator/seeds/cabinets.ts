import type { Simulator } from '../simulator';
import { farm, serial } from '../sites';

/** A serial number for each kind of battery. */
export const CABINETS = {
  cabinet: serial('B', '0', '121', '21', '2'),
  largest: serial('B', '0', '122', '21', '3'),
  stack: serial('B', '0', '123', '02', '1'),
};

export function addCabinet(simulator: Simulator, sn: string, batteryPackCount: number) {
  const device = { sn, kind: 'BATTERY', name: 'Battery', model: 'CVB', watts: 25_000, listed: { batteryPackCount } } as const;
  simulator.sites.find(({ id }) => id === farm.id)?.devices.push(device);
}
