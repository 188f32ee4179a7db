/*
 * Turns the devices of a site into the records that the cloud's lists show. `listedDevice` joins
 * what is fixed about a device with figures computed from the simulated world, and `treeNode`
 * nests these records by parent. Nothing is kept between calls: the results follow from the site
 * and the time passed in. For an offline site the figures are taken at the moment it went offline
 * instead.
 */
import { type Call, refuse } from './cloud';
import { runState } from './commands';
import type { Site, SiteDevice } from './sites';
import { energyToday, flowAt, measured } from './world';

/* The devices of a site as the cloud lists them. */

export const idOf = ({ sn }: SiteDevice) => `device-${sn}`;

export function findDevice({ simulator, user }: Call, matches: (device: SiteDevice) => boolean) {
  // Only the sites that `sitesOf` gives for this user are searched; a device elsewhere is refused
  // like one that does not exist.
  for (const site of simulator.sitesOf(user)) {
    const device = site.devices.find(matches);
    if (device) return { site, device };
  }
  return refuse('There is no such device.');
}

export const deviceById = (call: Call, id: string) => findDevice(call, (device) => idOf(device) === id);

export const isOnPort = ({ kind }: SiteDevice) => kind === 'DIESEL_GENERATOR' || kind === 'SMART_LOAD';

/** An inverter has reported it, and nobody has said on which port it hangs. */
export const isUnset = (device: SiteDevice) => isOnPort(device) && !device.port;
/** Those that the cloud lists. */
export const listedDevices = ({ devices }: Site) => devices.filter((device) => !isUnset(device));

/** The cloud hears of a device too seldom to notice a restart. */
export function statusOf(site: Site, device: SiteDevice) {
  if (site.offlineSince) return 'OFFLINE';
  // A status set on the device wins. At infinite time each restart is long over, so `runState` can
  // only say running or stopped.
  return device.status ?? (runState(site, device, Number.POSITIVE_INFINITY) === 'stopped' ? 'STANDBY' : 'NORMAL');
}

export const loggerOf = (site: Site, { sn }: SiteDevice) =>
  site.devices.find(({ kind, parent }) => kind === 'CAPTURE_RODS' && parent === sn);

const kilowatts = (watts: number) => (watts / 1000).toFixed(2);
const power = (watts: number) => ({ currentP: kilowatts(watts), currentPUnit: 'kW' });

function figures(site: Site, device: SiteDevice, now: number) {
  const time = site.offlineSince ? Date.parse(site.offlineSince) : now;
  const flow = flowAt(site, time);
  const charge = { showSOC: site.batteryWattHours > 0, soc: `${Math.round(flow.soc)}%` };
  // The flow is told for the whole site, so a device gets its part by watts among its own kind:
  // 5000 beside 15000 gives 0.25. If all have 0 watts, 0 / 0 is NaN, and this becomes 0.
  const share = device.watts / site.devices.reduce((sum, { kind, watts }) => sum + (kind === device.kind ? watts : 0), 0) || 0;
  switch (device.kind) {
    case 'STORAGE_INVERTER':
    case 'GRID_INVERTER': {
      // Offline, generation is zero, while the state of charge stays as it was at that moment.
      const { PpvInput, EpvDay } = site.offlineSince
        ? { PpvInput: 0, EpvDay: 0 }
        : (measured(site, device, time) as Record<string, number>);
      // `measured` gives kilowatts, but `power` takes watts.
      const generation = { ...power(PpvInput * 1000), todayGe: EpvDay.toFixed(2), todayGeUnit: 'kWh' };
      return { ...generation, ...(device.kind === 'STORAGE_INVERTER' && charge) };
    }
    case 'SMART_DEVICE_METER':
      // The sign is turned: 500 `gridWatts` are shown as -0.50 kW. The `meterType` here is a
      // default that `device.listed` can replace.
      return { meterType: 'onlineMeter', ...power(device.listed?.meterType === 'tripartiteMeter' ? 0 : -flow.gridWatts || 0) };
    case 'CHARGING_STATION':
      return power(flow.chargerWatts * share);
    case 'BATTERY':
      return {
        ...charge,
        appearance: 'CABINET',
        bessSN: device.sn,
        batteryCapacity: kilowatts(site.batteryWattHours * share),
        batteryCapacityUnit: 'kWh',
        chargingPower: kilowatts(flow.batteryWatts * share),
        chargingPowerUnit: 'kW',
      };
    case 'DIESEL_GENERATOR':
      return {
        dieselMasterSn: device.parent,
        realtimePower: kilowatts(flow.generatorWatts * share),
        geToday: (energyToday(site, time).generator * share).toFixed(2),
      };
    case 'SMART_LOAD':
      return { smartLoadMasterSn: device.parent };
    default:
      return {};
  }
}

export function listedDevice(site: Site, device: SiteDevice, now: number): Record<string, unknown> {
  const logger = loggerOf(site, device);
  // What hangs on a port is listed under the number of its parent; its own goes into `deviceId`,
  // by which `deviceById` finds it.
  const sn = isOnPort(device) ? device.parent : device.sn;
  // Later fields win: `device.listed` comes last and replaces any computed field of the same name.
  return {
    deviceId: idOf(device),
    deviceName: device.name,
    deviceType: device.kind,
    stationId: site.id,
    sn,
    deviceSn: sn,
    deviceRealSn: sn,
    status: statusOf(site, device),
    ratedPower: device.watts / 1000,
    ...(isOnPort(device)
      ? { port: device.port, accessPort: device.port }
      : { machineType: device.model, deviceRole: device.role ?? 'DEVICE_ROLE_SINGLE' }),
    ...(logger && { communicationDeviceInfo: listedDevice(site, logger, now) }),
    ...figures(site, device, now),
    ...device.listed,
  };
}

/**
 * Calls itself for each listed child, down to devices without children, so parents must not form a
 * loop.
 */
export function treeNode(site: Site, device: SiteDevice, now: number): object {
  const deviceData = listedDevice(site, device, now);
  // Loggers are no children here, because a device's logger is already shown as its
  // `communicationDeviceInfo`.
  const connected = listedDevices(site).filter(({ kind, parent }) => parent === device.sn && kind !== 'CAPTURE_RODS');
  return {
    deviceData,
    deviceListType: device.kind,
    communicationDeviceInfo: deviceData.communicationDeviceInfo ?? null,
    connectedDevices: connected.map((one) => treeNode(site, one, now)),
  };
}
