import type { FieldValues } from '../plan';
import { InfoForEveryCmdSend } from '../state';
import type { FieldValue } from '../values';
import type { RegisterHexMap } from './decode';
import { readRelayed, writeRelayed } from './relay';
import { retryRequest } from './retry';
import { monitorToUResult, readPlan, type ToUTimeGroupRecord, writePlan } from './timeOfUse';

/** What the caller of a failed write gets: `msg` is the server's word, if it had one. */
export interface RelayError {
  error: true;
  msg?: string;
}

type OnPlanSent = (status: string | RelayError) => void;

async function sendPlan(sn: string, groups: ToUTimeGroupRecord[], interval: number, forDynamic: boolean, callback: OnPlanSent) {
  const outcome = await writePlan(sn, groups, interval, { forDynamic });
  callback('status' in outcome ? outcome.status : { error: true, msg: outcome.message });
}

/** The cloud relay for callers with callbacks; each is called once. */
export const ProtocolAndRegisterHttp = {
  async prepare03Cmds(
    sn: string,
    fields: string[],
    callback: (values: Record<string, FieldValue>, registers: RegisterHexMap) => void,
    onFailed?: () => void,
  ) {
    const { values, registers, failure } = await readRelayed(sn, fields);
    if (failure) return onFailed?.();
    InfoForEveryCmdSend.finished = true;
    callback(values, registers);
  },

  async prepare16Cmds(sn: string, values: FieldValues, callback: (results: Record<string, 0 | 1> | RelayError) => void) {
    const { results, failure, message } = await writeRelayed(sn, values);
    if (failure === 'refused' || failure === 'closed') return callback({ error: true, msg: message });
    InfoForEveryCmdSend.finished = true;
    callback(results);
  },

  async prepareToU03Cmds(
    sn: string,
    _fields: string[],
    callback: (groups: Record<string, FieldValue>[], interval: number | undefined, isEmpty: boolean) => void,
    onFailed?: () => void,
  ) {
    const plan = await readPlan(sn);
    if (plan) callback(plan.groups, plan.interval, plan.isEmpty);
    else onFailed?.();
  },

  prepareToU16Cmds: (sn: string, groups: ToUTimeGroupRecord[], interval: number, callback: OnPlanSent) =>
    sendPlan(sn, groups, interval, false, callback),

  prepareToU16CmdsForDynamic: (sn: string, groups: ToUTimeGroupRecord[], interval: number, callback: OnPlanSent) =>
    sendPlan(sn, groups, interval, true, callback),

  retryRequest,
  monitorToUResult,
};
