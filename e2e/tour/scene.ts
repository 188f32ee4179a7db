import type { Simulator } from '../../simulator/simulator';
import type { Step, Stop } from './types';

/** A summer's noon, so that every page has sun to show and a picture is the same tomorrow. */
export const TOUR_TIME = '2026-06-15T11:00:00Z';
export const DEVICE_PASSWORD = 'Abcd1234';

export function deviceOf(simulator: Simulator, sn: string) {
  const device = simulator.devices.get(sn);
  if (!device) throw new Error(`The seed has no device ${sn}.`);
  return device;
}

/** Gives a device the passwords of owner and installer, as an earlier visit has set them. */
export function withPassword(simulator: Simulator, sn: string) {
  const hex = Buffer.from(DEVICE_PASSWORD).toString('hex');
  const device = simulator.answering(sn) ?? deviceOf(simulator, sn);
  device.write({ 20088: hex, 20092: hex });
  return device;
}

/** Brings the simulator into the state in which the app starts for this stop. */
export function setScene(simulator: Simulator, { seed, device, prepare }: Stop) {
  simulator.reset({ seed, time: TOUR_TIME });
  if (device) withPassword(simulator, device);
  prepare?.(simulator);
}

/** From anywhere to the login of a device. */
export const toDeviceLogin = (sn: string): Step[] => [{ open: 'directConnection/login' }, { tap: 'Bluetooth connection' }, { tap: sn }];

/** From anywhere to the route "directConnection/home". */
export const toDeviceHome = (sn: string, role: Stop['role'] = 'Installer'): Step[] => [
  ...toDeviceLogin(sn),
  ...(role === 'Installer' ? [] : [{ tap: 'Installer' }, { tap: role }]),
  { fill: 'Password', text: DEVICE_PASSWORD },
  { tap: 'Sign in' },
];
