/*
 * Answers calls about report exports, warranties and user feedback. Listing the exports puts the
 * text of each finished one on the page into a map in the simulator's memory, and the download
 * route, which needs no session, looks it up there by name. So an export has to be listed as
 * finished before its file can be fetched. A warranty is looked up among the simulated devices
 * first, then in a table of trial serial numbers.
 */
import type * as Api from '../../src/core/cloud/serviceApi';
import { type Call, type Feature, open, type ReplyOf, refuse } from '../cloud';
import { type ExportRecord, exportsOf } from '../exportRecords';
import type { Simulator } from '../simulator';

const DAY_MS = 86_400_000;
const MAX_PICTURE_BYTES = 10 * 2 ** 20;

/** Finished files by the name in their address: a browser fetches them without a session. */
const filesOf = (simulator: Simulator) => simulator.memory('export files', () => new Map<string, string>());

function listed({ simulator, headers }: Call, { file, ...record }: ExportRecord) {
  if (record.reportStatus !== 'SUCCESS' || !file) return { ...record, reportUrl: '' };
  const name = `${record._id}.csv`;
  filesOf(simulator).set(name, file);
  return { ...record, reportUrl: `http://${headers.host}/exports/${name}` };
}

const ownExport = (call: Call) => exportsOf(call).find(({ _id }) => _id === call.params.id) ?? refuse('There is no such export.');

function warrantyOf(simulator: Simulator, sn: string): ReplyOf<typeof Api.queryWarrantyBySn> {
  // Counts from the simulator's clock in UTC days, so endIn(0) is the last second of the current
  // day and that warranty still runs.
  const endIn = (days: number) => `${new Date(simulator.now() + days * DAY_MS).toISOString().slice(0, 10)} 23:59:59`;
  const found = (more: Api.WarrantyResult) => ({
    code: 'SUCCESS',
    data: {
      serialNo: sn,
      deviceName: 'Hybrid inverter',
      deviceModel: 'HY-10K',
      warrantyType: 'STANDARD',
      warrantyEndTime: endIn(1200),
      currentWarrantyStatus: 'VALID',
      ...more,
    },
  });
  for (const site of simulator.sites) {
    const device = site.devices.find((one) => one.sn === sn);
    if (device) return found({ deviceName: device.name, stationName: site.name });
  }
  const trials: Record<string, ReplyOf<typeof Api.queryWarrantyBySn>> = {
    WARRANTY0EXPIRED: found({ warrantyEndTime: endIn(-40), currentWarrantyStatus: 'EXPIRED' }),
    WARRANTY0LASTDAY: found({ warrantyEndTime: endIn(0), warrantyType: 'EXTENDED' }),
    WARRANTY0PENDING: { code: 'SYNC_PENDING', data: null },
    WARRANTY0000BARE: { code: 'SUCCESS', data: { serialNo: sn } },
    WARRANTY00NODATA: { code: 'SUCCESS', data: null },
    WARRANTY0UNKNOWN: { code: 'UNDER_REVIEW', data: null },
  };
  // Stays outside the table, whose values are all worked out on each call: a refusal in there
  // would hit the other serial numbers too.
  if (sn === 'WARRANTY0REFUSED') refuse('The warranty service is not available.');
  return trials[sn] ?? { code: 'OUT_OF_SCOPE', data: null };
}

export default {
  // Each look at the list moves the waiting exports one step on, so that they finish under a stopped clock too.
  'GET /app/report/download/list': (call): ReplyOf<typeof Api.downloadList> => {
    const { reportName = '', createDate = '' } = call.query;
    const [pageNo, pageSize] = [Number(call.query.pageNo), Number(call.query.pageSize)];
    const found = exportsOf(call).filter(
      (record) => record.reportName.toLowerCase().includes(reportName.toLowerCase()) && record.createDate.startsWith(createDate),
    );
    const content = found.slice((pageNo - 1) * pageSize, pageNo * pageSize).map((record) => listed(call, record));
    // Runs after the page is copied, so the reply shows the status before this step.
    for (const record of exportsOf(call)) {
      // Tested before QUEUE; the other way round a queued export would finish in one look. Three
      // looks show QUEUE, LOADING, SUCCESS.
      if (record.reportStatus === 'LOADING') record.reportStatus = 'SUCCESS';
      if (record.reportStatus === 'QUEUE') record.reportStatus = 'LOADING';
    }
    return { content, totalPageCount: Math.ceil(found.length / pageSize) };
  },
  'GET /app/report/download/retry/:id': (call) => {
    ownExport(call).reportStatus = 'QUEUE';
  },
  'DELETE /app/report/download/:id': (call) => {
    const records = exportsOf(call);
    // An unknown id is refused before the splice; an index of -1 would remove the last record
    // instead.
    records.splice(records.indexOf(ownExport(call)), 1);
  },
  'GET /exports/:name': open(({ params, simulator }) => {
    const file = filesOf(simulator).get(params.name);
    return file ? new Response(file, { headers: { 'content-type': 'text/csv; charset=utf-8' } }) : new Response(null, { status: 404 });
  }),

  'GET /app/warranty/query': ({ query, simulator }) => warrantyOf(simulator, query.sn),

  'POST /app/user/feedback': ({ body }) => {
    if (!body.comment) refuse('Something is missing.');
    // No file gives an empty list, a single file a list of one, and several files stay as they
    // are.
    for (const file of [body.files ?? []].flat() as File[]) {
      if (!file.type.startsWith('image/')) refuse('One of the files is no picture. Remove it and send again.');
      if (file.size > MAX_PICTURE_BYTES) refuse('A picture is larger than 10 MB. Remove it and send again.');
    }
  },
} satisfies Feature;
