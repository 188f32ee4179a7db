import { watchSession } from '../../base/perUser';
import { sleep } from '../../base/sleep';
import { toastHost } from '../../base/toast';
import { isGiven } from '../../base/values';
import { failureOf } from '../../core/cloud/failure';
import { sessionOver } from '../../core/cloud/http';
import { RelayApi } from '../../core/cloud/relayApi';
import { i18nFormat } from '../../i18n';
import { seriesOf } from '../identity/snLayout';
import { handleRTCSetting } from '../link/clock';
import { directConnect } from '../link/connection';
import type { LinkFailure } from '../link/line';
import { readPatiently } from '../link/link';
import type { FieldValues } from '../link/plan';
import { takeTarget } from '../link/protocol';
import { parseProtocol } from '../link/registers/table';
import type { RegisterHexMap } from '../link/relay/decode';
import { type RelayedWrite, readRelayed, writeRelayed } from '../link/relay/relay';
import { type ToUTimeGroupRecord, writePlan } from '../link/relay/timeOfUse';
import {
  CUSTOM_SWITCH,
  companionsOf,
  heldValues,
  isAllWritten,
  isCommand,
  isDone,
  isTrigger,
  judge,
  pairedMeter,
  periodsMode,
  valuesOf,
} from './judge';
import type { ResultMap, SendItem, SendOptions } from './types';

/** What a sheet shows of a send. */
export interface SendState {
  isSending: boolean;
  /** The confirm button takes no press yet. */
  isLocked: boolean;
  results: ResultMap;
  /** The list with all that goes out beside it. */
  sent?: readonly SendItem[];
  /** The write as a whole was turned down; `message` is the server's word. */
  isTurnedDown?: boolean;
  message?: string;
  /** Of a time-of-use plan: switching the device to that mode, and the plan itself. */
  workMode?: 'sending' | 'done' | 'failed';
  isPlanTaken?: boolean;
}

export type Tell = (change: Partial<SendState>) => void;

/** How a list reaches its device, and how doubts are settled. */
interface Route {
  /** Between two frames `onProgress` gets the results so far. */
  write(values: FieldValues, onProgress?: (results: ResultMap) => void): Promise<RelayedWrite>;
  /** After which failures nothing is left to ask. */
  endsAt: readonly LinkFailure[];
  /** What the device holds now; empty when nobody can tell. */
  look(): Promise<RegisterHexMap>;
  /** How often and how soon to look when something has not succeeded. */
  looks: number;
  lookAfter: number;
  /** Which of the fields the device does not have. Counts only while it still tells `other`: one that refuses everything lacks nothing. */
  lacks(fields: readonly string[], other: string): Promise<readonly string[]>;
  /** Fields whose reported refusal says nothing. */
  unreported?: readonly string[];
}

const LOOK_AGAIN = 1000;
/** When nobody has told the result, looks go on for so long; for a command that the cloud has taken, so long after it was sent. */
const LAST_LOOKS = 5000;
const LONGEST_WAIT = 60_000;

/** What is known of a list under way: by field, and the custom-switch register as it was read back. */
interface Known {
  written: Record<string, 0 | 1>;
  switches?: string;
  /** What goes along with the rows, and which of it the device does not have: that counts as written. */
  companions: readonly string[];
  lacking: string[];
}

/** Old firmware refuses what it does not know. */
async function findLacking(values: FieldValues, { written, companions, lacking }: Known, route: Route) {
  const refused = companions.filter((field) => field in values && written[field] !== 1);
  const isSetting = (field: string) => !isCommand(field) && !isTrigger(field) && !lacking.includes(field);
  const taken = Object.keys(written).find((field) => written[field] === 1 && isSetting(field));
  if (refused.length === 0 || !taken) return;
  for (const field of await route.lacks(refused, taken)) {
    written[field] = 1;
    lacking.push(field);
  }
}

/** Writes some of a list's values, and looks again where the answer leaves a doubt. Adds to `known`, and tells how it ended. */
async function writeItems(list: readonly SendItem[], values: FieldValues, known: Known, route: Route, onProgress: () => void) {
  const startedAt = Date.now();
  const { results, failure, message, askAgain } = await route.write(values, (some) => {
    Object.assign(known.written, some);
    onProgress();
  });
  const { written } = known;
  const unproven = new Set(list.filter((item) => isTrigger(item.settingCode) && !item.wasOther).map(({ settingCode }) => settingCode));
  const hear = (told: Record<string, 0 | 1>) => {
    Object.assign(written, told);
    for (const field of route.unreported ?? []) if (field in told) written[field] = 1;
  };
  if (failure) Object.assign(written, results);
  else hear(results);
  const isTurnedDown = failure !== undefined && route.endsAt.includes(failure);
  const isLost = failure === 'closed';
  const isSilent = failure === 'silent';
  let lookUntil = isSilent || isLost ? Math.max(Date.now() + LAST_LOOKS, isSilent ? startedAt + LONGEST_WAIT : 0) : 0;
  // Of commands, and of what works by being written, a look tells nothing.
  const canTell = !!askAgain || Object.keys(values).some((field) => !unproven.has(field) && !isCommand(field));
  const isConfirmed = () => isAllWritten(list, statuses(list, known));
  // As long as nobody has told the result, nothing was refused.
  const lookForLacking = async () => {
    if (!isTurnedDown && lookUntil === 0) await findLacking(values, known, route);
  };
  await lookForLacking();
  let look = 0;
  for (; (look < route.looks || Date.now() < lookUntil) && canTell && !isTurnedDown && !isConfirmed(); look++) {
    await sleep(look === 0 ? route.lookAfter : LOOK_AGAIN);
    const registers = await route.look();
    const told = lookUntil > 0 && (await askAgain?.());
    if (told) {
      hear(told);
      lookUntil = 0;
    }
    const held = heldValues(values, registers);
    for (const [field, status] of Object.entries(held)) if (written[field] !== 1 && !unproven.has(field)) written[field] = status;
    // A look that fails takes back nothing that an earlier one has seen.
    known.switches = registers[CUSTOM_SWITCH] || known.switches;
  }
  if (look > 0) await lookForLacking();
  return { isConfirmed: isConfirmed(), isTurnedDown: isTurnedDown || (isLost && !isConfirmed()), message };
}

const statuses = (list: readonly SendItem[], { written, switches }: Known) =>
  judge(list, written, switches ? Number.parseInt(switches, 16) : undefined);

/** Writes a list, turn after turn as long as all of a turn is confirmed. */
async function sendList(list: readonly SendItem[], route: Route, tell: Tell, customSwitchValue?: number | null): Promise<ResultMap> {
  const known: Known = { written: {}, companions: companionsOf(list).map(({ settingCode }) => settingCode), lacking: [] };
  // A device that leaves the air with the last frame has taken the others: the sheet may be given up before that is certain.
  const tellSoFar = () => tell({ results: statuses(list, known) });
  tell({ sent: list });
  let end: Pick<SendState, 'isTurnedDown' | 'message'> = {};
  for (const turn of [0, 1, 2]) {
    const part = list.filter((item) => !item.dontSend && (item.turn ?? 0) === turn);
    if (part.length === 0) continue;
    const { isConfirmed, ...outcome } = await writeItems(
      part,
      valuesOf(part, turn === 0 ? customSwitchValue : null),
      known,
      route,
      tellSoFar,
    );
    end = outcome;
    if (isConfirmed) continue;
    // What was never tried is no matter of doubt.
    tell({ sent: list.filter((item) => (item.turn ?? 0) <= turn) });
    break;
  }
  const results = statuses(list, known);
  tell({ ...end, results, isSending: false, isLocked: false });
  if (isDone(list, results) && known.lacking.some(isTrigger)) tellNotInEffect();
  return results;
}

/** Writes what no sheet shows. Only a doubt is looked into: a device that has refused has answered. */
async function sendAlone(values: FieldValues, route: Route): Promise<boolean> {
  const list = Object.entries(values).map(([settingCode, value]) => ({ settingCode, value, valueName: '' }));
  return isDone(list, await sendList(list, { ...route, looks: 0 }, () => {}));
}

const tellNotInEffect = () => toastHost.show(i18nFormat('directConnection.notInEffect'), { placement: 'top' });

/** So long a yes to a restart counts: later the house may live on its battery. A slow send takes less. */
const RESTART_WITHIN = 300_000;

/** Settings that count only after a restart. A device that restarts may be gone before it has answered. */
async function restartIfNeeded({ MaxOutputPower, maxACPower }: ResultMap, route: Pick<Route, 'write'>, agreedAt: number) {
  if (MaxOutputPower !== 1 && maxACPower !== 1) return;
  if (Date.now() - agreedAt > RESTART_WITHIN) return tellNotInEffect();
  const { results, failure } = await route.write({ restart: 1 });
  if (results.restart === 1) toastHost.show(i18nFormat('restart.successful'), { placement: 'top' });
  else if (failure !== 'silent') tellNotInEffect();
}

export const isItem = (row: SendItem | ToUTimeGroupRecord): row is SendItem => 'settingCode' in row;

/** Requests take the token that is stored by then. So no step of a send is begun after its user has left, and none tells its end. */
function ownSteps() {
  const lasts = watchSession();
  return async <T>(step: () => Promise<T>) => {
    if (!lasts()) throw sessionOver;
    const outcome = await step();
    if (!lasts()) throw sessionOver;
    return outcome;
  };
}

const throughCloud = (sn: string, own = ownSteps()): Route => ({
  async write(values) {
    const { askAgain, ...written } = await own(() => writeRelayed(sn, values));
    return { ...written, askAgain: askAgain && (() => own(askAgain)) };
  },
  endsAt: ['refused'],
  look: async () => (await own(() => readRelayed(sn, ['SN']))).registers,
  looks: 5,
  lookAfter: 0,
  async lacks(fields, other) {
    const { registers } = await own(() => readRelayed(sn, [other, ...fields]));
    const isShown = (field: string) => !!registers[parseProtocol(field) ?? Number.NaN];
    return isShown(other) ? fields.filter((field) => !isShown(field)) : [];
  },
  // The device forgets the command as soon as it has carried it out, and the cloud then denies it.
  unreported: ['AFCIClear'],
});

/** Writes without a sheet, and tells whether the device holds all of it. */
export const writeThroughCloud = (sn: string, values: FieldValues) => sendAlone(values, throughCloud(sn));

/** Sends through the cloud what a sheet was opened for. `pairsMeters` adds the meter choice that goes with an export limit. */
export async function sendThroughCloud(options: SendOptions, pairsMeters: boolean, tell: Tell): Promise<void> {
  const { requestSN, settingList, customSwitchValue } = options;
  const agreedAt = Date.now();
  if (!requestSN) return tell({ isTurnedDown: true });
  if (options.isToUTimeRange) return sendPlan(options, tell);
  const shown = settingList.filter(isItem);
  if (options.isSocReset) return resetSoc(requestSN, shown[0]?.value, tell);

  const route = throughCloud(requestSN);
  const hasPeriods = shown.some(({ settingCode }) => settingCode === 'cycleEnableFlag');
  const list = [...shown, ...(pairsMeters ? pairedMeter(shown, seriesOf(requestSN)) : []), ...(hasPeriods ? [periodsMode] : [])];
  const results = await sendList(list, route, tell, customSwitchValue);
  await restartIfNeeded(results, route, agreedAt);
}

async function resetSoc(deviceSN: string, option: unknown, tell: Tell) {
  const lasts = watchSession();
  try {
    tell({ results: { SOC_RESET: (await RelayApi.resetSoc({ deviceSN, option })) ? 1 : 0 } });
  } catch (error) {
    const { failure, message } = failureOf(error);
    tell(failure === 'refused' ? { isTurnedDown: true, message } : { results: { SOC_RESET: 0 } });
    if (failure !== 'refused' && lasts()) tellNotInEffect();
  }
}

/** What the device says of a plan; anything else says nothing. */
const VERDICTS: Record<string, boolean | undefined> = { SUCCESS: true, FAILED: false };

/** Prepares the device with single settings, each only after the one before it has been taken, then sends the plan. */
async function sendPlan({ requestSN, settingList, interval = 30, forDynamic, onVerdict }: SendOptions, tell: Tell) {
  const items = settingList.filter(isItem);
  const own = ownSteps();
  const route = throughCloud(requestSN, own);
  const takes = (values: FieldValues) => sendAlone(values, route);
  const itemOf = (code: string) => items.find(({ settingCode }) => settingCode === code);
  const isPrepared = async () => {
    const workMode = items.find(({ type }) => type === 'workMode');
    if (workMode) {
      tell({ workMode: 'sending' });
      const isTaken = await takes({ workMode: workMode.value });
      tell({ workMode: isTaken ? 'done' : 'failed' });
      if (!isTaken) return false;
    }
    if (itemOf('toUTimeGroupNum') && !(await takes({ toUTimeGroupNum: 1 }))) return false;
    const relaxMinSoc = itemOf('relaxMinSoc');
    return !relaxMinSoc || takes({ relaxMinSoc: relaxMinSoc.value ?? 1 });
  };
  if (!(await isPrepared())) return onVerdict?.(false);
  const groups = settingList.filter((row) => !isItem(row)) as ToUTimeGroupRecord[];
  const outcome = await own(() => writePlan(requestSN, groups, interval, { forDynamic }));
  const isPlanTaken = 'status' in outcome ? VERDICTS[outcome.status] : outcome.failure === 'refused' ? false : undefined;
  tell({ isPlanTaken });
  if (isPlanTaken !== undefined) onVerdict?.(isPlanTaken);
  else tellNotInEffect();
}

export interface DirectSend {
  settingList: readonly SendItem[];
  /** Written with the list, but neither shown nor counted. */
  aloneList?: readonly SendItem[];
  customSwitchValue?: number | null;
  sn?: string;
  isEconomicTimeGroup?: boolean;
}

const SWITCHES_SETTLE = 2000;

/** Sends to the connected device. What the link calls done the device holds; only the custom switches are looked at again. */
export async function sendToConnected(
  { settingList, aloneList = [], customSwitchValue, sn, isEconomicTimeGroup }: DirectSend,
  tell: Tell,
): Promise<void> {
  const agreedAt = Date.now();
  const target = takeTarget();
  const overLink: Route = {
    write: target.write,
    endsAt: ['silent', 'closed'],
    look: async () => {
      const { customSwitch } = (await target.read(['customSwitch'])).values;
      return typeof customSwitch === 'number' ? { [CUSTOM_SWITCH]: customSwitch.toString(16) } : {};
    },
    looks: settingList.some(({ settingAddress }) => Number(settingAddress) === CUSTOM_SWITCH) ? 1 : 0,
    lookAfter: SWITCHES_SETTLE,
    // A busy device refuses everything for a moment: it must tell the other field before and after.
    async lacks(fields, other) {
      const ask = async (field: string) => (await readPatiently(target.read, [field])).values[field];
      if (!isGiven(await ask(other))) return [];
      const refused: string[] = [];
      for (const field of fields) if ((await ask(field)) === null) refused.push(field);
      return isGiven((await target.read<string>([other])).values[other]) ? refused : [];
    },
  };
  const route = directConnect.httpLogin ? throughCloud(directConnect.sn) : overLink;
  const items = [...settingList, ...aloneList];
  const list = [...items, ...pairedMeter(items, seriesOf(sn)), ...(isEconomicTimeGroup ? [periodsMode] : [])];
  const results = await sendList(list, route, tell, customSwitchValue);
  const resumes = items.some(({ settingCode, value }) => settingCode === 'breakPoint' && Number(value));
  if (results.breakPoint === 1 && resumes) await handleRTCSetting(target);
  await restartIfNeeded(results, route, agreedAt);
  if (isDone(settingList, results) && !isAllWritten(list, results)) tellNotInEffect();
}
