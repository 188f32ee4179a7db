/*
 * Serves a device's operation log, its work status, a password check and its settings as a page
 * and a PDF. Log entries go through `record`, which adds the site's names and local time. Opening
 * the settings page stores the lines of a document in the simulator's memory; the calls that ask
 * for the file or fetch it find it there, so the page has to come first.
 */
import { passwordFormat } from '../../src/base/passwordFormat';
import { getRegisterByAddress } from '../../src/device/link/registers/table';
import { siteTime } from '../alarms';
import { autoTestPage, hasReport } from '../autoTest';
import { type Call, type Feature, open, refuse } from '../cloud';
import { workStatusOf } from '../commands';
import { wordsOf } from '../monitor/words';
import { type LogEntry, operationLog, placeOf, shownValue } from '../operationLog';
import { page } from '../pages';
import { pdf } from '../pdf';
import { defaultPassword } from '../seeds/seeds';
import type { Simulator } from '../simulator';

const WORK_STATUS = { running: 2, offline: 4 };

/** Stored documents, by their path behind the date: the phone's day need not be the simulator's. */
const documents = (simulator: Simulator) => simulator.memory('documents', () => new Map<string, string[]>());
/**
 * Cuts a path up to and including its date: "x/2026/06/15/setting/en/SN_1.pdf" leaves
 * "setting/en/SN_1.pdf". A path without a date stays whole.
 */
const withoutDate = (path: string) => path.replace(/^.*?\d{4}\/\d\d\/\d\d\//, '');

/**
 * Takes `detail` out, so that lists stay short; the detail call adds it again. An entry whose
 * device is gone is told in UTC and without names.
 */
function record(call: Call, { at, detail: _, ...entry }: LogEntry) {
  const { site, device } = placeOf(call.simulator, entry.sn) ?? {};
  const { text: operateTime, utc: stationUTC } = siteTime(site?.timeZone ?? 'UTC', at);
  return { ...entry, logType: wordsOf(call)(entry.logType), operateTime, stationUTC, deviceName: device?.name, stationName: site?.name };
}

function logPage(call: Call) {
  const { params, body, simulator } = call;
  // Either bound may be empty. The end compares the date part only, so its whole day counts; '9'
  // sorts after every date of this era.
  const { startTime, endTime, operator = '', pageNo, pageSize } = body;
  const found = operationLog(simulator)
    .filter((entry) => entry.sn === params.sn && entry.operator.includes(operator))
    .map((entry) => record(call, entry))
    .filter(({ operateTime }) => operateTime >= (startTime || '') && operateTime.slice(0, 10) <= (endTime || '9'));
  // Pages count from 1. The filters ran before, so the page count fits what was found.
  return { content: found.slice((pageNo - 1) * pageSize, pageNo * pageSize), totalPageCount: Math.ceil(found.length / pageSize) };
}

function workStatus(simulator: Simulator, sn: string) {
  const { site, device } = placeOf(simulator, sn) ?? refuse('There is no such device.');
  // Offline wins over whatever the device would be doing, be it the site or the device alone that
  // is cut off.
  return site.offlineSince || device.status === 'OFFLINE' ? WORK_STATUS.offline : workStatusOf(site, device, simulator.now());
}

/**
 * The upper bounds are exclusive: 21000 is a setting, 29000 is not.
 */
const isSetting = (address: number) =>
  [
    [21000, 29000],
    [50000, 53000],
    [62000, 62100],
  ].some(([from, to]) => address >= from && address < to);
/**
 * `&` is replaced in the same pass as the brackets, so no sign is escaped twice.
 */
const escaped = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
/**
 * Splits a register's name at capitals and digits: "workMode1" becomes "Work Mode 1".
 */
const inWords = (name: string) => name.replace(/([a-z])([A-Z\d])/g, '$1 $2').replace(/^./, (first) => first.toUpperCase());

/** The page of a device's settings. Opening it stores the same as a PDF. */
function settingDocument({ query: { sn, token, locale, newUI }, simulator }: Call) {
  const place = placeOf(simulator, sn);
  // The token comes in the query, so it is checked here. An unknown device gets the same answer as
  // a bad token.
  if (!simulator.userOf(token) || !place) return new Response('Please sign in again.', { status: 401 });
  const rows = Object.entries(simulator.devices.get(sn)?.image() ?? {})
    .filter(([address]) => isSetting(Number(address)))
    .map(([address, hex]) => [
      inWords(getRegisterByAddress(address)?.name || address),
      String(shownValue(Number(address), hex, place.device.watts)),
    ]);
  const title = `Settings of ${place.device.name}`;
  // The key must equal what `withoutDate` leaves of the file's path, or the file would not be
  // found. Opening the page again replaces the lines.
  documents(simulator).set(`setting/${locale}/SN_${sn}.pdf`, [title, sn, '', ...rows.map((row) => row.join(': '))]);
  const table = rows.map(([name, value]) => `<tr><td>${escaped(name)}</td><td align="right">${escaped(value)}</td></tr>`).join('');
  const style = `body{font:14px sans-serif;margin:16px;${newUI ? 'background:#16171B;color:#fff' : ''}}table{width:100%}td{padding:6px 0;border-bottom:1px solid #8883}`;
  return new Response(
    `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><style>${style}</style></head>` +
      `<body><h2>${escaped(title)}</h2><p>${escaped(sn)}</p><table>${table}</table></body></html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  );
}

export default {
  'POST /app/distributor/station/v3/device/logs/:sn': logPage,
  'POST /triple/v2/log/:sn': logPage,
  'GET /app/distributor/station/v2/device/logs/detail': (call) => {
    const { query, simulator } = call;
    const entry = operationLog(simulator).find(({ id }) => String(id) === query.logId) ?? refuse('There is no such entry.');
    return { ...record(call, entry), ...entry.detail };
  },
  'GET /data/inverter/status': ({ query, simulator }) => ({
    mantainStatus: false,
    workStatus: String(workStatus(simulator, query.deviceSn)),
  }),
  'GET /autoTest/preCheck': ({ query, simulator }) => ({
    isChecked: false,
    deviceStatusAllow: workStatus(simulator, query.deviceSn) === WORK_STATUS.running,
  }),
  'GET /device_param_auth/auth/:password': ({ params }) => params.password === passwordFormat(defaultPassword),

  'GET /app.html': open((call) => {
    if (call.query.type === 'autotest') return autoTestPage(call);
    return call.query.type === 'setting' ? settingDocument(call) : page('/app.html');
  }),
  'GET /oss/isExistFile': (call) => documents(call.simulator).has(withoutDate(call.query.url)) || hasReport(call, call.query.url),
  'GET /oss/_getUrl': ({ headers }) => headers.host,
  'GET /:year/:month/:day/setting/:language/:file': open(({ params, simulator }) => {
    // The date in the path is ignored, so any day finds the document.
    const lines = documents(simulator).get(`setting/${params.language}/${params.file}`);
    return lines ? pdf(lines) : new Response(null, { status: 404 });
  }),
} satisfies Feature;
