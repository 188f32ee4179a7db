/*
 * Offers firmware, starts upgrades and tells how they went. What a device may get depends on the
 * channel through which it is asked: release, column, series or forced. Starting an upgrade
 * creates a task in the simulator, and nothing here moves it on: its status and the progress of
 * its burns are worked out from the clock at each request. Lists and records cover only the
 * devices of the user's stations, while the forced offer and the files are open without a session.
 */
import type { FirmwareApi } from '../../src/core/cloud/firmwareApi';
import { type Call, type Feature, open, type ReplyOf, refuse } from '../cloud';
import { firmwareFile, versionText } from '../device/firmware';
import { findDevice } from '../deviceLists';
import {
  burnsOf,
  type Channel,
  isModuleVersion,
  NEW_VERSION,
  newerFor,
  offeredTo,
  PARTS,
  startTask,
  statusOfTask,
  type Task,
  tasksOf,
  versionOf,
} from '../firmware';
import type { Site, SiteDevice } from '../sites';
import { visibleSite } from '../stations';

type Placed = { site: Site; device: SiteDevice };

/**
 * Release notes for each part of the firmware, one text per language.
 */
const notes: Record<string, { v: string; desc: string }[]> = {
  ARM: [
    { v: 'English', desc: 'Reconnects faster after a network outage.\nSupports prices by the quarter of an hour.' },
    { v: 'Deutsch', desc: 'Verbindet sich nach einem Netzwerkausfall schneller.\nUnterstützt Viertelstundenpreise.' },
  ],
  DSP: [
    { v: 'English', desc: 'Follows the export limit more closely.' },
    { v: 'Deutsch', desc: 'Hält die Einspeisebegrenzung genauer ein.' },
  ],
};

/**
 * Uses the host that the request itself named, so the phone can reach the file at the address it
 * already talks to. The download route cuts off .bin again to get the version.
 */
const fileAddress = ({ headers }: Call, version: string) => `http://${headers.host}/firmware/files/${version}.bin`;

const devicesOf = ({ simulator, user }: Call): Placed[] =>
  simulator.sitesOf(user).flatMap((site) => site.devices.map((device) => ({ site, device })));

/** In the phone's zone, which the request names in minutes behind Greenwich. */
const written = ({ headers }: Call, time: number) =>
  new Date(time - (Number(headers.offset) || 0) * 60_000).toISOString().slice(0, 19).replace('T', ' ');

const listed = ({ site, device }: Placed) => ({
  sn: device.sn,
  deviceName: device.name,
  deviceModel: device.model,
  stationName: site.name,
});

/**
 * Serial number and station name are searched as one text, without regard to case. An absent
 * search text matches all devices.
 */
const matches = ({ body }: Call, { site, device }: Placed) =>
  `${device.sn} ${site.name}`.toLowerCase().includes((body.sn ?? '').toLowerCase());

function paged<Item>({ body: { pageNo, pageSize } }: Call, items: Item[]) {
  // Pages count from 1: page 2 with a size of 10 starts at item 10, and 25 items make 3 pages.
  return { content: items.slice((pageNo - 1) * pageSize, pageNo * pageSize), totalPageCount: Math.ceil(items.length / pageSize) };
}

function record(call: Call, task: Task, place: Placed) {
  const status = statusOfTask(task, call.simulator.now());
  // The new version counts as current only after success. A running or failed upgrade still shows
  // the one it started from.
  const currentVersion = status === 'BURN_SUCCESS' ? task.to : task.from;
  return { ...listed(place), id: task.id, status, createTime: written(call, task.at), preVersion: task.from, currentVersion };
}

function visibleTasks(call: Call) {
  // Tasks name their device by serial number alone. One whose device is no longer in the user's
  // stations finds no place here and drops out of the history and the details.
  const places = new Map(devicesOf(call).map((place) => [place.device.sn, place]));
  return tasksOf(call.simulator).flatMap((task) => {
    const place = places.get(task.sn);
    return place ? [{ task, place, record: record(call, task, place) }] : [];
  });
}

function history(call: Call): ReplyOf<typeof FirmwareApi.getUpgradeRecordList> {
  const { startTime, endTime, result, deviceTypes } = call.body;
  const found = visibleTasks(call).filter(({ place, record: { status, createTime } }) => {
    // The day in the phone's zone, as the creation time has been shifted already.
    const day = createTime.slice(0, 10);
    // A missing limit is replaced by the day itself, which makes that comparison true. Both limits
    // belong to the period.
    const isInPeriod = day >= (startTime || day) && day <= (endTime || day);
    return isInPeriod && matches(call, place) && (result?.includes(status) ?? true) && (deviceTypes?.includes(place.device.kind) ?? true);
  });
  // Reversed before it is cut into pages, so that the first page holds the end of the task list.
  return paged(call, found.map(({ record }) => record).reverse());
}

function detail(call: Call): ReplyOf<typeof FirmwareApi.getUpgradeDetail> {
  // The id in the path is text, the one of the task need not be.
  const { task, record } = visibleTasks(call).find(({ task }) => String(task.id) === call.params.id) ?? refuse('There is no such task.');
  // A burn that has not begun has null as its start, one that has not ended has two dashes as its
  // end.
  const burnInfos = burnsOf(task, call.simulator.now()).map(({ status, progress, start, end }) => ({
    burnStatus: status,
    progress,
    startTime: start ? written(call, start) : null,
    endTime: end ? written(call, end) : '--',
  }));
  return { ...record, burnInfos };
}

/**
 * Takes the channel first, so that one function serves several routes.
 */
const check =
  (channel: Channel) =>
  ({ simulator, params: { sn } }: Call) => {
    const afterVersion = newerFor(simulator, sn, channel);
    if (!afterVersion) return { deviceFirmwareType: 'UP_TO_DATE', firmwareReqs: [] };
    // The version found decides whether the present version is read for the module or for the
    // device, so both versions in the reply speak of the same thing.
    return {
      deviceFirmwareType: 'NEED_UPGRADE',
      beforeVersion: versionOf(simulator, sn, isModuleVersion(afterVersion)),
      afterVersion,
      firmwareReqs: PARTS.map((firmwareType) => ({ firmwareType, hardwareVersionDesc: notes[firmwareType] })),
    };
  };

function start(call: Call, sn: string, channel: Channel) {
  const { simulator } = call;
  const { site, device } = findDevice(call, (one) => one.sn === sn);
  // The version is looked up again at the start and not taken from the request, so an offer that
  // has lapsed is refused.
  const version = newerFor(simulator, sn, channel) ?? refuse('The device is up to date.');
  // A device can have one open task at a time. The refusal has to throw, as the task would be
  // created right below.
  if (tasksOf(simulator).some((task) => task.sn === sn && !task.isOver)) refuse('The device is being upgraded already.');
  return { taskId: startTask(simulator, site, device, version).id };
}

/** A station's inverters that need the upgrade of their series, and are not getting it yet. */
function dueInSeries(call: Call) {
  const { simulator } = call;
  return visibleSite(call, call.params.id).devices.flatMap(({ sn }) => {
    const latestVersion = newerFor(simulator, sn, 'series');
    const isUnderWay = tasksOf(simulator).some((task) => task.sn === sn && !task.isOver);
    // Leaves out exactly the devices that a start would refuse, the current ones and those under
    // way. The route that upgrades the whole series can therefore start each device in the list
    // without one refusal ending the request.
    return latestVersion && !isUnderWay ? [{ deviceSn: sn, currentVersion: versionOf(simulator, sn), latestVersion }] : [];
  });
}

/** Goes by the versions that the phone has read: the device need not be known to the cloud. */
function forcedOffer(call: Call): ReplyOf<typeof FirmwareApi.checkUpgradeNew> {
  const { sn, inverterSn, firmwareVersion, internalFirmwareVersion } = call.body;
  const version = offeredTo(call.simulator, sn, 'forced');
  // An inverter's serial number in the request means that the module is asked about. An offer for
  // the module is held back from a question about the device, and the other way round.
  if (!version || isModuleVersion(version) !== !!inverterSn) return null;
  // The phone sends the version in two parts, which are joined to the same form as the offer. If
  // they are equal, there is nothing to install.
  if (version === versionText(firmwareVersion, internalFirmwareVersion, !!inverterSn)) return null;
  return { firmwareUrl: fileAddress(call, version), firmwareType: inverterSn ? 'ARM' : 'MIX' };
}

export default {
  // Whoever stands before a device may ask, signed in or not. An empty answer: the device may be used as it is.
  'POST /force_update/direct_update/details': open(forcedOffer),
  'GET /firmware/files/:name': open(({ params }) => {
    // The file is made from the version in its name, so the address needs no stored upload behind
    // it.
    const file = firmwareFile(params.name.replace(/\.bin$/, ''));
    return new Response(Buffer.from(file), { headers: { 'content-length': String(file.length) } });
  }),
  'GET /iot/direct/all/firmware': (call): ReplyOf<typeof FirmwareApi.getAllFirmware> => [
    {
      firmwareType: 'ARM',
      createTime: '2026-05-04 10:00:00',
      fileName: `${NEW_VERSION}.bin`,
      mainVersion: '10',
      subVersion: '0',
      firmwareFileSize: '60 kB',
      ossUrl: fileAddress(call, NEW_VERSION),
    },
  ],

  'POST /app/firmware/device/upgradeList': (call): ReplyOf<typeof FirmwareApi.getUpgradeList> => {
    const outdated = devicesOf(call).flatMap((place) => {
      // The search comes first, so a device that does not match yields false and is dropped just
      // like one without a newer version.
      const lastestVersion = matches(call, place) && newerFor(call.simulator, place.device.sn, 'release');
      return lastestVersion ? [{ ...listed(place), id: place.device.sn, lastestVersion }] : [];
    });
    return paged(call, outdated);
  },
  'POST /app/firmware/device/firmware/upgradeRecord': history,
  'POST /app/firmware/device/firmware/upgradeDetail/:id': detail,

  'GET /app/firmware/version/:sn': check('release'),
  'POST /app/firmware/burn/save': (call) => [
    call.body.firmwareReqs?.length ? start(call, call.body.deviceSN, 'release') : refuse('No firmware was named.'),
  ],
  'GET /column_name_firmware/has_file/:sn': check('column'),
  'GET /column_name_firmware/create_task/:sn': (call) => start(call, call.params.sn, 'column').taskId,
  'GET /kvr/check//:id': (call) => ({ deviceList: dueInSeries(call), firmwareDesc: notes.ARM }),
  'POST /kvr/check/:id': (call) => dueInSeries(call).map(({ deviceSn }) => start(call, deviceSn, 'series')),
} satisfies Feature;
