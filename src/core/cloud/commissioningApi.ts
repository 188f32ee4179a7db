import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { act, post, read } from './calls';
import { entries, record, single, text, texts } from './shape';

/** Sent as a number or as its text. */
type Code = number | string;

export type MeterCheckStatus = FromCloud<{
  deviceStatus: Code;
  faultArmFlag2: Code;
  meterConnected: Code;
  checking: Code;
  meterStatus: Code;
}>;

/** On which phase the meter and its transformer were found for one phase of the inverter. */
export type PhaseRow = FromCloud<{
  inverterSide: string;
  smartSide: string;
  meterVoltage: string;
  meterCurrent: string;
  /** "1": the transformer faces the wrong way. */
  sensorAns: string;
  resultDescri: string;
}>;

export type MeterCheckResult = FromCloud<{ bit0: Code; bit1: Code; bit2: Code; bit3: Code; meterCheckConfigVOS: PhaseRow[] }>;

/** Beside `result` one member for each MPPT, such as `mppt1`. */
export type AfciCheckResult = { result?: string | null; [mppt: string]: unknown };

export type CtAdaptResult = FromCloud<
  { ctAdaptStatus: Code; failedReason: Code } & Record<`l${1 | 2 | 3}Phase`, string> & Record<`l${1 | 2 | 3}Direction`, Code>
>;

/** The cloud runs these tests on a device. The auto test's pre-check stands with the settings that ask it, in paramsApi.ts. */
export const CommissioningTestApi = {
  getInerterBMSMeterStatus: (params: { sn: string }) =>
    read<MeterCheckStatus>(
      record(() => single),
      '/meterCheck/getInerterBMSMeterStatus',
      params,
      { needsBody: true },
    ),
  /** Something truthy when the check has started. */
  startCtCheck: (sn: string, meterStatus: string) => post('control', '/meterCheck/startCheck', { sn, meterStatus }, { changes: false }),
  getCheckResult: (params: { sn: string }) =>
    read<MeterCheckResult>(
      record((name) => (name === 'meterCheckConfigVOS' ? entries(texts()) : single)),
      '/meterCheck/getCheckResult',
      params,
      { needsBody: true },
    ),

  checkStatus: (params: { deviceSn: string }) =>
    read<{ result?: unknown }>(
      record(() => single),
      '/autoTest/status',
      params,
      { needsBody: true },
    ),
  getAutoTestExportLink: (params: { sn: string; local: string }) => read<string>(text, '/oss/_getAutoTestUrl', params, { needsBody: true }),

  startAfciCheck: (sn: string) => act('control', apiPath`/afci_check/send/${sn}`, undefined, { changes: false }),
  getAfciCheckRes: (sn: string) =>
    read<AfciCheckResult | null>(
      record(() => single),
      apiPath`/afci_check/get/${sn}/v2`,
    ),

  /** Runs the adaptation, and answers with its outcome. */
  getCtAdaptiveCheck: (sn: string) =>
    act<(CtAdaptResult & { body?: CtAdaptResult | null }) | null>('control', apiPath`/ct_adaptive/check/${sn}`, undefined, {
      shape: record((name) => (name === 'body' ? record(() => single) : single)),
    }),
};
