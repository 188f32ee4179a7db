/*
 * Lists, adds, edits, removes and replaces the devices of a station. A new device begins as a
 * label, found among the seeds or the deleted devices, and becomes part of a station through one
 * shared install step that also switches it on and reports it. The owner's and the distributor's
 * routes lead to the same functions and differ mainly in where the station's id stands and in the
 * shape of the answer. Deleted devices and records of replacements are kept in the simulator's
 * memory.
 */
import type { AddDeviceEntry, DeviceReplaceRecord } from '../../src/core/cloud/deviceRecords';
import { type Call, type Feature, refuse } from '../cloud';
import { deviceById, findDevice, isOnPort, listedDevice, listedDevices, treeNode } from '../deviceLists';
import { releaseFirmware } from '../firmware';
import { type Label, labels, reporting } from '../seeds/labels';
import type { Site, SiteDevice } from '../sites';
import { visibleSite } from '../stations';

/**
 * A kind with null gets no tab at all, a kind that is not listed is its own tab.
 */
const TABS: Partial<Record<SiteDevice['kind'], string | null>> = {
  STORAGE_INVERTER: 'INVERTER',
  GRID_INVERTER: 'INVERTER',
  CAPTURE_RODS: null,
};
/**
 * Asks with "in" because a fallback with ?? would also replace the null and bring the hidden kind
 * back.
 */
const tabOf = ({ kind }: SiteDevice) => (kind in TABS ? TABS[kind] : kind);

/** Deleted devices can be added again, with any check code. */
const spares = ({ simulator }: Call) => simulator.memory('deleted devices', () => new Map<string, Label>());
/**
 * Kept under the serial number of the new device, which is the one the app asks with.
 */
const replacements = ({ simulator }: Call) => simulator.memory('replacements', () => new Map<string, DeviceReplaceRecord>());

/**
 * Looks at all stations, also those the user can't see, as a device can belong to one station
 * only.
 */
const isTaken = ({ simulator }: Call, sn: string) => simulator.sites.some(({ devices }) => devices.some((device) => device.sn === sn));

/** A device on site that no station lists yet, such as one that a phone has just put online. */
function unlisted(call: Call, sn: string): Label {
  // Relies on refuse to throw, as nothing is returned here.
  if (isTaken(call, sn)) refuse('This device already belongs to a station.');
  // Devices behind another one can be named directly too, so they are searched along with the
  // labels that hold them.
  const known = labels.flatMap((label): Label[] => [label, ...(label.behind ?? [])]).find((label) => label.sn === sn);
  return known ?? spares(call).get(sn) ?? refuse('There is no device with this serial number.');
}

function checked(call: Call, sn: string, code: string | undefined): Label {
  const label = unlisted(call, sn);
  // A label without a code accepts whatever was typed.
  return label.code && label.code !== code ? refuse('The check code does not fit the serial number.') : label;
}

/**
 * The check code, the devices behind and the firmware flag belong to the label and are not carried
 * over to the device.
 */
function install({ simulator }: Call, site: Site, { code: _code, behind: _behind, needsFirmware, ...given }: Label) {
  // A parent is kept only if it already stands in this station. When an inverter and the devices
  // behind it are added together, the inverter must therefore come first in the list.
  const device = { ...given, parent: site.devices.some(({ sn }) => sn === given.parent) ? given.parent : undefined };
  site.devices.push(device);
  simulator.switchOn(site, device);
  if (needsFirmware) releaseFirmware(simulator, device.sn);
  simulator.report(site, device);
}

function add(call: Call) {
  // All entries are looked up and checked before the first is installed, so one refused entry
  // leaves the stations as they were.
  const added = (call.body as AddDeviceEntry[]).map((entry) => ({
    entry,
    site: visibleSite(call, entry.stationId ?? ''),
    label: entry.deviceSource === 'MANUL_ENTRY' ? checked(call, entry.sn ?? '', entry.code ?? '') : unlisted(call, entry.sn ?? ''),
  }));
  for (const { entry, site, label } of added) {
    const { deviceName, meterType, appearance } = entry;
    // Fields that were not sent are left out altogether instead of being stored as undefined.
    const listed = { ...(meterType && { meterType }), ...(appearance && { appearance }) };
    install(call, site, { ...label, name: deviceName || label.name, listed });
  }
  const outdated = added.filter(({ label }) => label.needsFirmware);
  return { needBurnEntities: outdated.map(({ label }) => ({ needBurnSNInfoList: [{ sn: label.sn }] })) };
}

function edit(call: Call) {
  const { deviceId, deviceName, meterType, appearance } = call.query;
  const { device } = deviceById(call, deviceId);
  device.name = deviceName;
  // Unlike the name, which is replaced each time, the type and appearance keep their old values
  // when the request leaves them out.
  device.listed = { ...device.listed, ...(meterType && { meterType }), ...(appearance && { appearance }) };
  return true;
}

/** What hangs on a port goes with its inverter; other connected devices stay in the station. */
function remove(call: Call) {
  const { site, device } = deviceById(call, call.query.deviceId);
  site.devices = site.devices.filter((one) => one !== device && !(isOnPort(one) && one.parent === device.sn));
  // Runs after the port devices are gone, so it frees only those that stay. They would otherwise
  // name a parent that no longer exists.
  for (const one of site.devices) if (one.parent === device.sn) one.parent = undefined;
  spares(call).set(device.sn, device);
  return true;
}

function replace(call: Call) {
  const { oldDeviceSN, deviceSN, checkCode, deviceName, remarks } = call.body;
  const { site, device } = findDevice(call, ({ sn }) => sn === oldDeviceSN);
  // Checked before the old device is taken out, so a wrong code or a taken serial number leaves
  // the station unchanged.
  const label = checked(call, deviceSN, checkCode);
  site.devices = site.devices.filter((one) => one !== device);
  // What hung on the old device now hangs on the new one, which also takes over its role below.
  for (const one of site.devices) if (one.parent === device.sn) one.parent = label.sn;
  install(call, site, { ...label, name: deviceName, role: device.role });
  replacements(call).set(label.sn, {
    oldSN: device.sn,
    oldDeviceModel: device.model,
    newSN: label.sn,
    newDeviceModel: label.model,
    stationName: site.name,
    operator: call.user.userName,
    replaceTime: call.simulator.now(),
    clientUTC: 'UTC+02:00',
    remarks,
  });
  return true;
}

function flatList(call: Call, stationId: string) {
  const site = visibleSite(call, stationId);
  return listedDevices(site)
    .filter(({ kind }) => kind !== 'DIESEL_GENERATOR')
    .map((device) => listedDevice(site, device, call.simulator.now()));
}

export default {
  'GET /station_device_list/tab/:id': (call) => {
    const counts: Record<string, number> = {};
    // Two storage inverters and one grid inverter are counted together as INVERTER: 3. Devices
    // without a tab are skipped.
    for (const tab of listedDevices(visibleSite(call, call.params.id)).map(tabOf)) if (tab) counts[tab] = (counts[tab] ?? 0) + 1;
    return counts;
  },
  'POST /station_device_list': (call) => {
    const { stationId, deviceType } = call.body;
    const site = visibleSite(call, stationId);
    // A chosen tab shows its devices wherever they hang. Without one, only the devices at the top
    // are listed.
    const shown = listedDevices(site).filter((device) => (deviceType ? tabOf(device) === deviceType : !device.parent));
    return shown.map((device) => treeNode(site, device, call.simulator.now()));
  },
  'POST /app/owner/station/device/list': (call) => flatList(call, call.body.stationId),
  'POST /app/distributor/station/device/list': (call) => flatList(call, call.query.stationId),
  'GET /app/distributor/station/device/isSnExist': (call) => !!checked(call, call.query.sn, call.query.code),
  'GET /app/owner/inverter/scanDevice': (call) => {
    const { addSns, stationId } = call.query;
    visibleSite(call, stationId);
    // With a serial number, the devices behind that one are offered, otherwise those that report
    // by themselves. Both lists then lose what already belongs to a station.
    const found = addSns ? (unlisted(call, addSns).behind ?? []) : reporting;
    return found
      .filter(({ sn }) => !isTaken(call, sn))
      .map(({ sn, kind, name }) => ({ sn, type: kind, deviceName: name, deviceSource: 'AUTO_DISCOVERY', meterType: null }));
  },
  'POST /app/owner/station/device/add': (call) => !!add(call),
  'POST /app/distributor/station/device/add': add,
  'POST /app/owner/station/device/edit': edit,
  'GET /app/distributor/station/device/edit': edit,
  'GET /app/owner/station/device/delete': remove,
  'GET /app/distributor/station/device/delete': remove,
  'POST /device/replace': replace,
  'GET /device/replace/record/:sn': (call) => replacements(call).get(call.params.sn),
} satisfies Feature;
