/*
 * Lets a signed-in user search, count and open the alarms of their sites, and mute error codes per
 * device. The list and the statistics share one search, so the same filters lead to matching
 * numbers. Muted codes are kept per serial number in a set that the filter calls read and rewrite
 * and that the search consults. Opening a single alarm passes by the search, so a muted one can
 * still be read.
 */
import type { AlarmRecord } from '../../src/core/cloud/alarmApi';
import { type Alarm, alarmCodes, alarmsOf, messageIdOf, mutedCodes, siteTime } from '../alarms';
import { type Call, type Feature, refuse, STORED } from '../cloud';

const deviceTypes = {
  STORAGE_INVERTER: 'Hybrid inverter',
  GRID_INVERTER: 'Grid-tied inverter',
  CAPTURE_RODS: 'Data logger',
  SMART_DEVICE_METER: 'Meter',
  CHARGING_STATION: 'Charger',
  BATTERY: 'Battery',
  DIESEL_GENERATOR: 'Generator',
};

function recordOf(alarm: Alarm): AlarmRecord {
  const { id, code, site, device, begin, end } = alarm;
  const { kind, name, advice } = alarmCodes[code];
  // Times are given in the site's own zone, not the user's.
  const { text, utc } = siteTime(site.timeZone, begin);
  return {
    ...{ id, status: kind, alarmId: code, alarmName: name, handDesc: advice, messageId: messageIdOf(alarm) },
    ...(end ? { alarmStatus: 'Repaired', alarmStatusType: 'repaired' } : { alarmStatus: 'Unrepaired', alarmStatusType: 'notRepaired' }),
    ...{ stationId: site.id, stationName: site.name, stationUTC: utc },
    ...{ deviceSN: device.sn, deviceName: device.name, deviceType: device.kind, machineType: device.model },
    deviceExists: site.devices.includes(device),
    beginAlarmTime: text,
    endAlarmTime: end ? siteTime(site.timeZone, end).text : '',
  };
}

const visibleAlarms = ({ simulator, user }: Call) => alarmsOf(simulator).filter(({ site }) => user.siteIds.includes(site.id));

function found(call: Call) {
  const { text, stationId, alarmId, alarmName, alarmType, beginQueryTime, endQueryTime } = call.body;
  // A filter that was not sent becomes the empty string, which every text includes, so it lets all
  // alarms through.
  const has = (whole: string, part = '') => whole.toLowerCase().includes(part.toLowerCase());
  return visibleAlarms(call)
    .filter(({ code, site, device, begin }) => {
      const { kind, name } = alarmCodes[code];
      // The first ten characters are compared as text. Without a range the day stays empty and
      // passes both bounds; with just a beginning, the upper bound '9' sorts after any year that
      // starts with 2.
      const day = beginQueryTime || endQueryTime ? siteTime(site.timeZone, begin).text.slice(0, 10) : '';
      return (
        !mutedCodes(call.simulator, device.sn).has(code) &&
        (!stationId || site.id === stationId) &&
        (has(site.name, text) || has(device.sn, text)) &&
        has(code, alarmId) &&
        has(name, alarmName) &&
        (!alarmType?.length || alarmType.includes(kind)) &&
        day >= (beginQueryTime || '') &&
        day <= (endQueryTime || '9')
      );
    })
    .sort((one, other) => other.begin - one.begin);
}

function checkDevice({ simulator, user }: Call, sn: string) {
  // Used before muted codes are read or changed, so a serial number outside the user's sites is
  // refused.
  if (!simulator.sitesOf(user).some(({ devices }) => devices.some((device) => device.sn === sn))) refuse('There is no such device.');
}

export default {
  'POST /app/distributor/alarm/queryalarm': (call) => {
    // Pages count from 1: page 2 with 10 per page takes positions 10 to 19, and 25 alarms make 3
    // pages.
    const { alarmStatus, pageNo, pageSize } = call.body;
    // HISTORY keeps alarms that have ended, ALL keeps both kinds, and any other status means those
    // still open.
    const listed = found(call).filter(({ end }) => alarmStatus === 'ALL' || !!end === (alarmStatus === 'HISTORY'));
    return {
      content: listed.slice((pageNo - 1) * pageSize, pageNo * pageSize).map(recordOf),
      totalPageCount: Math.ceil(listed.length / pageSize),
    };
  },
  'POST /app/distributor/alarm/queryalarmstatistics': (call) => {
    const all = found(call);
    // The status is not applied here, so past and current add up to the total.
    const past = all.filter(({ end }) => end).length;
    return { totalAlarmCount: all.length, historyAlarmCount: past, currentAlarmCount: all.length - past };
  },
  'GET /app/distributor/alarm/queryalarmdetails': (call) =>
    recordOf(visibleAlarms(call).find(({ id }) => id === call.query.alarmId) ?? refuse('There is no such alarm.')),

  'GET /pc/distributor/alarm/queryAlarmFilter/:sn': (call) => {
    checkDevice(call, call.params.sn);
    const muted = mutedCodes(call.simulator, call.params.sn);
    // Only codes of the kind ERROR are offered for muting; hide is left out, not false, for those
    // that are not muted.
    const errors = Object.entries(alarmCodes).filter(([, { kind }]) => kind === 'ERROR');
    return { errors: errors.map(([alarmId, { name }]) => ({ alarmId, alarmName: name, ...(muted.has(alarmId) && { hide: true }) })) };
  },
  'POST /pc/distributor/alarm/editAlarmFilter': (call) => {
    checkDevice(call, call.body.sn);
    const muted = mutedCodes(call.simulator, call.body.sn);
    // The request carries the complete list, so the old one is emptied first and an empty list
    // unmutes everything. The set is changed in place because the other calls fetch it again
    // through mutedCodes.
    muted.clear();
    for (const code of call.body.errorIds) muted.add(code);
    return STORED;
  },

  'GET /common/device/type': () => Object.entries(deviceTypes).map(([key, value]) => ({ key, value })),
} satisfies Feature;
