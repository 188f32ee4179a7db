import type { Simulator } from '../simulator';

const addressOf = (index: number) => `192.168.1.${40 + index}`;

/** The device that stands at an address of the simulated local network; on a device's own hotspot it is always the first. */
export function deviceAt(simulator: Simulator, host: string) {
  const names = simulator.nearby().map(({ sn }) => sn);
  const name = host.startsWith('10.10.') ? names[0] : names.find((_, index) => addressOf(index) === host);
  return name === undefined ? undefined : simulator.answering(name);
}

/** Answers a text that was sent to the whole local network. */
export function discover(simulator: Simulator, bytes: Uint8Array, port: number, tell: (from: string, bytes: Uint8Array) => void) {
  if (port !== 5743 || Buffer.from(bytes).toString() !== 'Query PV Inverter Module Info?') return;
  simulator.nearby().forEach(({ sn }, index) => {
    const address = addressOf(index);
    tell(address, Buffer.from(`Module:ESP32,Name:${sn},Version:1.23,IP:${address}`));
  });
}
