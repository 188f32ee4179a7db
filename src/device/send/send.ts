import { watchSession } from '../../base/perUser';
import { sleep } from '../../base/sleep';
import { toastHost } from '../../base/toast';
import { failureOf } from '../../core/cloud/failure';
import { sessionOver } from '../../core/cloud/http';
import { RelayApi } from '../../core/cloud/relayApi';
import { i18nFormat } from '../../i18n';
import { seriesOf } from '../identity/snLayout';
import { handleRTCSetting } from '../link/clock';
import { directConnect } from '../link/connection';
import type { LinkFailure } from '../link/line';
import type { FieldValues } from '../link/plan';
import { takeTarget } from '../link/protocol';
import type { RegisterHexMap } from '../link/relay/decode';
import { type RelayedWrite, readRelayed, writeRelayed } from '../link/relay/relay';
import { type ToUTimeGroupRecord, writePlan } from '../link/relay/timeOfUse';
import { CUSTOM_SWITCH, heldValues, isAllWritten, isDone, isTrigger, judge, valuesOf } from './judge';
import type { ResultMap, SendItem, SendOptions } from './types';

/** What a sheet shows of a send. */
export interface SendState {
  isSending: boolean;
  /** The confirm button takes no press yet. */
  isLocked: boolean;
  results: ResultMap;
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
  /** Fields whose reported refusal says nothing. */
  unreported?: readonly string[];
}

const LOOK_AGAIN = 1000;
/** When nobody has told the result, looks go on for so long; for a command that the cloud has taken, so long after it was sent. */
const LAST_LOOKS = 5000;
const LONGEST_WAIT = 60_000;

/** Writes a list, and looks again where the answer leaves a doubt. */
async function sendList(list: readonly SendItem[], values: FieldValues, route: Route, tell: Tell): Promise<ResultMap> {
  const startedAt = Date.now();
  // A device that leaves the air with the last frame has taken the others: the sheet may be given up before that is certain.
  const { results: written, failure, message } = await route.write(values, (some) => tell({ results: judge(list, some) }));
  const isTurnedDown = failure !== undefined && route.endsAt.includes(failure);
  const isLost = failure === 'closed';
  for (const field of route.unreported ?? []) if (!failure && field in written) written[field] = 1;
  // A trigger that was refused may hold its number from an earlier time.
  const open = Object.entries(values).filter(([field]) => failure || written[field] !== 0 || !isTrigger(field));
  let results = judge(list, written);
  let switches: string | undefined;
  const isSilent = failure === 'silent';
  const lookUntil = isSilent || isLost ? Math.max(Date.now() + LAST_LOOKS, isSilent ? startedAt + LONGEST_WAIT : 0) : 0;
  for (let look = 0; (look < route.looks || Date.now() < lookUntil) && !isTurnedDown && !isDone(list, results); look++) {
    await sleep(look === 0 ? route.lookAfter : LOOK_AGAIN);
    const registers = await route.look();
    const held = heldValues(Object.fromEntries(open), registers);
    for (const [field, status] of Object.entries(held)) if (written[field] !== 1) written[field] = status;
    // A look that fails takes back nothing that an earlier one has seen.
    switches = registers[CUSTOM_SWITCH] || switches;
    results = judge(list, written, switches ? Number.parseInt(switches, 16) : undefined);
  }
  tell({ results, isTurnedDown: isTurnedDown || (isLost && !isDone(list, results)), message, isSending: false, isLocked: false });
  return results;
}

/** Writes what no sheet shows. Only a doubt is looked into: a device that has refused has answered. */
async function sendAlone(values: FieldValues, route: Route): Promise<boolean> {
  const list = Object.entries(values).map(([settingCode, value]) => ({ settingCode, value, valueName: '' }));
  return isDone(list, await sendList(list, values, { ...route, looks: 0 }, () => {}));
}

const tellNotInEffect = () => toastHost.show(i18nFormat('directConnection.notInEffect'), { placement: 'top' });

/** Settings that count only after a restart. A device that restarts may be gone before it has answered. */
async function restartIfNeeded({ MaxOutputPower, maxACPower }: ResultMap, route: Pick<Route, 'write'>) {
  if (MaxOutputPower !== 1 && maxACPower !== 1) return;
  const { results, failure } = await route.write({ restart: 1 });
  if (results.restart === 1) toastHost.show(i18nFormat('restart.successful'), { placement: 'top' });
  else if (failure !== 'silent') tellNotInEffect();
}

type Sent = { list: readonly SendItem[]; shown: readonly SendItem[]; results: ResultMap; hasPeriods?: boolean };

/** Switches on the mode without which charge periods do not count, and toasts a failure that no row of the sheet shows. */
async function finish({ list, shown, results, hasPeriods }: Sent, route: Route) {
  let isWhole = isAllWritten(list, results);
  if (hasPeriods && isWhole) isWhole = await sendAlone({ economicTimeGroupEnable: 1 }, route);
  if (!isWhole && isDone(shown, results)) tellNotInEffect();
}

export const isItem = (row: SendItem | ToUTimeGroupRecord): row is SendItem => 'settingCode' in row;

/** Requests take the token that is stored by then. So no step of a send is begun after its user has left. */
function ownSteps() {
  const lasts = watchSession();
  return async <T>(step: () => Promise<T>) => {
    if (!lasts()) throw sessionOver;
    return step();
  };
}

const throughCloud = (sn: string, own = ownSteps()): Route => ({
  write: (values) => own(() => writeRelayed(sn, values)),
  endsAt: ['refused'],
  look: async () => (await own(() => readRelayed(sn, ['SN']))).registers,
  looks: 5,
  lookAfter: 0,
  // The device forgets the command as soon as it has carried it out, and the cloud then denies it.
  unreported: ['AFCIClear'],
});

/** Writes without a sheet, and tells whether the device holds all of it. */
export const writeThroughCloud = (sn: string, values: FieldValues) => sendAlone(values, throughCloud(sn));

/** Sends through the cloud what a sheet was opened for. `pairsMeters` adds the meter choice that goes with an export limit. */
export async function sendThroughCloud(options: SendOptions, pairsMeters: boolean, tell: Tell): Promise<void> {
  const { requestSN, settingList, customSwitchValue } = options;
  if (!requestSN) return tell({ isTurnedDown: true });
  if (options.isToUTimeRange) return sendPlan(options, tell);
  const list = settingList.filter(isItem);
  if (options.isSocReset) return resetSoc(requestSN, list[0]?.value, tell);

  const route = throughCloud(requestSN);
  const results = await sendList(list, valuesOf(list, customSwitchValue, pairsMeters ? seriesOf(requestSN) : ''), route, tell);
  await restartIfNeeded(results, route);
  const hasPeriods = list.some(({ settingCode }) => settingCode === 'cycleEnableFlag');
  await finish({ list, shown: list, results, hasPeriods }, route);
}

async function resetSoc(deviceSN: string, option: unknown, tell: Tell) {
  try {
    tell({ results: { SOC_RESET: (await RelayApi.resetSoc({ deviceSN, option })) ? 1 : 0 } });
  } catch (error) {
    const { failure, message } = failureOf(error);
    tell(failure === 'refused' ? { isTurnedDown: true, message } : { results: { SOC_RESET: 0 } });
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
  };
  const route = directConnect.httpLogin ? throughCloud(directConnect.sn) : overLink;
  const list = [...settingList, ...aloneList];
  const values = valuesOf(list, customSwitchValue, seriesOf(sn));
  const results = await sendList(list, values, route, tell);
  if (results.breakPoint === 1 && Number(values.breakPoint)) await handleRTCSetting(target);
  await restartIfNeeded(results, route);
  await finish({ list, shown: settingList, results, hasPeriods: isEconomicTimeGroup }, route);
}
