/*
 * Connects the device monitoring and history routes to the live values and charts of the monitor
 * modules. Most handlers look up the watched device first, by the serial number in path, query or
 * body, and hand the result on. An export goes further: it runs the history chart once per day,
 * joins the results into one text file and puts that at the head of the user's exports.
 */
import { addDays } from '../../src/ui/shared/dates/calendar';
import { type Call, type Feature, refuse } from '../cloud';
import { listedDevice } from '../deviceLists';
import { exportsOf } from '../exportRecords';
import { isInverter, timeText, watched } from '../monitor/device';
import { chargerFields, defaultFields, fieldMenu, powerChart, runningChart } from '../monitor/history';
import { loggerInfo, realTime } from '../monitor/realTime';

const inPath = (call: Call) => watched(call, call.params.sn);

/** A meter reads the site's inverters; a collector those that are wired to it. */
function subDevices(call: Call) {
  const { site, device, time } = inPath(call);
  const below = site.devices.filter((one) => (device.kind === 'SMART_DEVICE_METER' ? isInverter(one) : one.parent === device.sn));
  // The undefined `deviceType` must follow the spread: it overrides the listed one and then
  // disappears from the JSON, leaving `type` in its place.
  return { content: below.map((one) => ({ ...listedDevice(site, one, time), deviceType: undefined, type: one.kind })), totalPageCount: 1 };
}

function orderExport(call: Call) {
  const { site, device } = inPath(call);
  const { beginDate, endTDate, typeIds } = call.body;
  // Negating the comparison also catches a missing date, since comparing with undefined is false.
  if (!typeIds?.length || !(beginDate <= endTDate)) refuse('Choose values and a range of days.');
  // Eight days at most, counting the first: 1 to 3 May gives three days, 1 to 20 May stops after 8
  // May.
  const days = Array.from({ length: 8 }, (_, index) => addDays(beginDate, index)).filter((day) => day <= endTDate);
  const lines = days.flatMap((day) => {
    const { xaxis, data } = runningChart(inPath(call), day, typeIds);
    // One row per time on the axis: day and time, then the value of each field at the same place.
    // A day without an axis adds no rows.
    return (xaxis ?? []).map((time, place) => [`${day} ${time}`, ...(data ?? []).map((values) => values?.[place]?.value)]);
  });
  // Joining the outer list turns each row into comma-separated text, and a missing value into an
  // empty cell.
  const file = [['Time', ...(runningChart(inPath(call), beginDate, typeIds).legendDesc ?? [])], ...lines].join('\n');
  exportsOf(call).unshift({
    _id: `export-${call.simulator.requests.length}`,
    reportName: `${device.name} ${beginDate} - ${endTDate}`,
    exportObject: device.sn,
    createDate: timeText(site, call.simulator.now()),
    reportStatus: 'QUEUE',
    file,
  });
  return true;
}

export default {
  'GET /app/owner/inverter/current_info_plus/:sn': (call) => realTime(inPath(call)),
  'POST /app/owner/inverter/getSubDevices/:sn': subDevices,
  'GET /rmd/realtime/:sn': (call) => loggerInfo(inPath(call)),
  'GET /app/owner/inverter/power_generate/selective': (call) =>
    powerChart(watched(call, call.query.sn), call.query.date ?? '', call.query.dateType),
  'GET /app/owner/inverter/histFields/default/:sn': (call) => ({ professShowFields: defaultFields(inPath(call)) }),
  'GET /app/owner/inverter/histFields/:sn': (call) => ({ professShowFields: fieldMenu(inPath(call)) }),
  'GET /app/owner/inverter/:sn/running/history/selective': (call) =>
    runningChart(inPath(call), call.query.date, call.queries.typeIds ?? []),
  'POST /app/owner/inverter/:sn/running/history/export': orderExport,
  'POST /device/charge/chart/power': (call) => powerChart(watched(call, call.body.sn), call.body.date, call.body.dateType),
  'POST /device/charge/chart/params': (call) => runningChart(watched(call, call.body.sn), call.body.date, call.body.fields),
  'GET /device/charge/chart/fields/default': () => chargerFields.defaults.map(([value]) => ({ value })),
  'GET /device/charge/chart/fields/:sn': (call) => fieldMenu(inPath(call)),
} satisfies Feature;
