/*
 * Lists, adds, edits and removes the generators and smart loads on inverters' output ports. They
 * are ordinary devices in `site.devices`, tied to an inverter by `parent` and `port`; which port
 * is taken is worked out from that each time. Adding and editing share `save`, which checks the
 * inverter and the port before it changes anything.
 */
import type { PortDeviceType } from '../../src/core/cloud/deviceRecords';
import { type Call, type Feature, refuse } from '../cloud';
import { deviceById, findDevice, idOf, isUnset, listedDevice, listedDevices } from '../deviceLists';
import type { Site, SiteDevice } from '../sites';
import { visibleSite } from '../stations';

/* Generators and smart loads on the output ports of hybrid inverters. The port's register is the app's to write. */

const KINDS: PortDeviceType[] = ['DIESEL_GENERATOR', 'SMART_LOAD'];

/** The first generation has one dry contact, which needs no setting. */
function portsOf(site: Site, master: SiteDevice) {
  // The twelfth character of the serial number tells the generation: a '4' there means three ports
  // that need a command, anything else one.
  const needSendCommand = master.sn[11] === '4';
  return (needSendCommand ? ['GEN', 'DO_1', 'DO_2'] : ['DO_1']).map((port) => {
    // A port is free when no device names both this inverter and this port, so removing a device
    // frees its port.
    const holder = site.devices.find((device) => device.parent === master.sn && device.port === port);
    return { port, allowedTypes: KINDS, currentDeviceType: holder?.kind, needSendCommand };
  });
}

/**
 * Followers in a parallel group are left out, as they are not offered for attaching a device.
 */
const masters = (call: Call) =>
  visibleSite(call, call.params.id)
    .devices.filter(({ kind, role }) => kind === 'STORAGE_INVERTER' && role !== 'DEVICE_ROLE_P_FOLLOWER')
    .map(({ sn }) => sn);

function save(call: Call, site: Site, device: SiteDevice) {
  const { deviceName, accessPort, dieselMasterSn, masterSn, tag, deviceImg } = call.body;
  const master = site.devices.find(({ sn }) => sn === (dieselMasterSn ?? masterSn)) ?? refuse('There is no such inverter.');
  const port = portsOf(site, master).find((one) => one.port === accessPort) ?? refuse('The inverter has no such port.');
  // An edit that leaves the port as it is has to pass, though the port then counts as taken by the
  // device itself.
  if (port.currentDeviceType && device.port !== accessPort) refuse('The port is in use.');
  // Comes after all refusals, so a refused change leaves the device as it was.
  Object.assign(device, { name: deviceName, parent: master.sn, port: accessPort, listed: { tag, deviceImg } });
  return true;
}

const add = (kind: PortDeviceType) => (call: Call) => {
  const site = visibleSite(call, call.body.stationId);
  const count = call.simulator.memory('port devices', () => ({ added: 0 }));
  // The counter belongs to the simulator and goes up before the checks, so a refused device uses
  // up its number and numbers do not repeat.
  const device: SiteDevice = { sn: `${kind}-${++count.added}`, kind, name: '', model: '', watts: kind === 'SMART_LOAD' ? 2000 : 10_000 };
  save(call, site, device);
  // Only a device that `save` accepted joins the site.
  site.devices.push(device);
  return true;
};

function edit(call: Call) {
  const { site, device } = deviceById(call, call.body.deviceId);
  return save(call, site, device);
}

export default {
  'GET /triple/list/station/:id': (call) => {
    const site = visibleSite(call, call.params.id);
    return listedDevices(site)
      .filter(({ kind }) => kind === 'DIESEL_GENERATOR')
      .map((device) => listedDevice(site, device, call.simulator.now()));
  },
  'GET /triple/scan/:id': (call) => {
    const unset = visibleSite(call, call.params.id).devices.filter(isUnset);
    const entry = (device: SiteDevice) => ({
      deviceId: idOf(device),
      deviceName: device.name,
      dataLoggerFlag: device.parent,
      ...device.listed,
    });
    // Both kinds are always present, with an empty list where nothing waits to be set up.
    return Object.fromEntries(KINDS.map((kind) => [kind, unset.filter((device) => device.kind === kind).map(entry)]));
  },
  'GET /triple/check/dg/:id': masters,
  'GET /triple/smart_load/check/:id': masters,
  'GET /triple/ports/:sn': (call) => {
    const { site, device } = findDevice(call, ({ sn }) => sn === call.params.sn);
    return Object.fromEntries(portsOf(site, device).map((port) => [port.port, port]));
  },
  'POST /triple/add/dg': add('DIESEL_GENERATOR'),
  'POST /triple/smart_load/add': add('SMART_LOAD'),
  'POST /triple/edit/dg': edit,
  'POST /triple/smart_load/edit': edit,
  'DELETE /triple/:id': (call) => {
    const { site, device } = deviceById(call, call.params.id);
    // Compares the objects themselves and puts a new list in place, so a list read earlier still
    // holds the device.
    site.devices = site.devices.filter((one) => one !== device);
    return true;
  },
} satisfies Feature;
