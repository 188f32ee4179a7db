import { lastCommand, type Order } from './commands';
import type { Site, SiteDevice } from './sites';

// The bounds that an inverter keeps in every mode, from the moment at which they are written.

export const EXPORT_REGISTERS = ['antiRefluxState', 'upPowerPct', 'upPowerPct2'];

/** The export limit in a register image. Series 40 to 46 hold it in watts, all others in thousandths of their rated power. */
export function exportLimitOrder(image: Record<string, string | null | undefined>, { sn, watts }: SiteDevice): Order {
  const bytes = (address: number) => Buffer.from(image[address] ?? '00000000', 'hex');
  if (bytes(25100).readUInt16BE() !== 1) return { kind: 'exportLimit' };
  const limit = /^4[0-6]$/.test(sn.slice(11, 13)) ? bytes(25101).readInt32BE() : (bytes(25103).readInt16BE() * watts) / 1000;
  // The world counts in steps of ten watts.
  return { kind: 'exportLimit', watts: Math.max(0, Math.floor(limit / 10) * 10) };
}

/** A site has one battery and one connection to the grid, so the strictest of its inverters decides. */
export function limitsAt(site: Site, time: number) {
  const devices = site.commands ? site.devices : [];
  return {
    endSoc: Math.min(100, ...devices.map((device) => lastCommand(site, device, time, 'chargeEnd')?.soc ?? 100)),
    exportWatts: site.offGrid ? 0 : Math.min(...devices.map((device) => lastCommand(site, device, time, 'exportLimit')?.watts ?? Infinity)),
  };
}
