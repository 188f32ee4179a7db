import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { act, read, remove } from './calls';
import { figure, pageOf, record, text, texts } from './shape';

/** A file that the user has ordered from the cloud. */
export type ExportRecord = FromCloud<{
  _id: string;
  reportName: string;
  exportObject: string;
  createDate: string | number;
  /** "QUEUE", "LOADING", "SUCCESS" or "FAIL". */
  reportStatus: string;
  reportUrl: string;
}>;

/** An empty name or day ("YYYY-MM-DD") filters nothing. */
export type ExportListQuery = { reportName: string; createDate: string; pageNo: number; pageSize: number };

export const downloadList = (query: ExportListQuery) =>
  read<{ content?: ExportRecord[] | null; totalPageCount?: number | null } | null>(
    pageOf(texts({ createDate: figure })),
    '/app/report/download/list',
    query,
  );
export const downloadRetry = (id: string) => act('own', apiPath`/app/report/download/retry/${id}`);
export const deleteDownload = (id: string) => remove('own', apiPath`/app/report/download/${id}`);

export type WarrantyResult = FromCloud<{
  serialNo: string;
  deviceName: string;
  deviceModel: string;
  stationName: string;
  warrantyType: string;
  warrantyEndTime: string;
  /** "VALID" while under warranty. */
  currentWarrantyStatus: string;
}>;

/** `code` is "OUT_OF_SCOPE", "SYNC_PENDING" or "SUCCESS"; only the last comes with `data`. */
export type WarrantyQueryReply = { code?: string | null; data?: WarrantyResult | null };

export const queryWarrantyBySn = (sn: string) =>
  read<WarrantyQueryReply | null>(record({ code: text, data: texts() }), '/app/warranty/query', { sn });
