import { checkDeviceInfo } from '../../../device/firmware/deviceInfo';
import { checkNeedUpgrade, type UpgradeCheckResult } from '../../../device/firmware/needUpgrade';
import type { DeviceInformation } from '../../../device/firmware/versionText';
import { parseCommunicationMode } from '../../../device/identity/communicationModule';
import { isSecondDevice } from '../../../device/identity/deviceTypes';
import { bleLink, clearBleTimer, connectAndBound, isDeviceConnected, startBleTimer, stopConnect } from '../../../device/link/ble';
import { directConnect } from '../../../device/link/connection';
import { tellClosed } from '../../../device/link/direct';
import { type ReadResult, readPatiently } from '../../../device/link/link';
import type { FieldValues } from '../../../device/link/plan';
import type { LoggerDevice } from './params';

/** For the connection, and again for each read after it. */
const PATIENCE = 10_000;

/** What a logger needs next. */
export type Reached = { next: 'network' | 'cellular' } | { next: 'upgrade'; upgrade: UpgradeCheckResult; info: DeviceInformation };

/** "cloud": the question about a forced upgrade failed. */
export type ReachFailure = 'device' | 'cloud';

interface Handlers {
  onReached(reached: Reached): void;
  /** The link is closed by then. */
  onFailed(failure: ReachFailure): void;
  /** The user has tapped the notice about a lost link. */
  onSearchAgain(): void;
}

let closeCurrent: (() => void) | undefined;
/** A device takes no new link before the last one is down. */
let hangingUp: Promise<unknown> = Promise.resolve();

function hangUp(id: string) {
  hangingUp = Promise.all([hangingUp, stopConnect(id).catch((error) => console.log('The logger did not hang up:', error))]);
}

/** Closes the link to a logger, also one that is still opening. That of a connection on site stays. */
export const leaveLoggerLink = () => closeCurrent?.();

export const isLinked = (device: LoggerDevice | undefined) => !!device && isDeviceConnected(device.id);

/** On site, the dialog about a lost link opens when there is none. */
function mayAsk(device: LoggerDevice | undefined) {
  if (isLinked(device)) return true;
  if (device?.id && device.id === directConnect.device?.id) tellClosed();
  return false;
}

/** Asks this logger and nobody else: without its link nothing is sent. */
export const readLogger = (device: LoggerDevice | undefined, fields: readonly string[]) =>
  readPatiently(async (some) => (mayAsk(device) ? bleLink.read(some) : { values: {}, failure: 'closed' }), fields);

/** True when the logger holds every value. */
export async function writeLogger(device: LoggerDevice | undefined, values: FieldValues): Promise<boolean> {
  if (!mayAsk(device)) return false;
  const { results } = await bleLink.write(values);
  return Object.keys(values).every((field) => results[field] === 1);
}

/** Old modules refuse some registers; that is an answer too. */
export const isUnanswered = ({ failure }: Pick<ReadResult, 'failure'>) => !!failure && failure !== 'refused';

export async function getCommunicationMethod(device: LoggerDevice) {
  const read = await readLogger(device, ['CommunicationModule']);
  if (isUnanswered(read)) throw new Error('Failed to get communication method');
  return parseCommunicationMode(read.values.CommunicationModule);
}

/**
 * Connects to a logger, identifies it and keeps the link alive; one logger at a time. Gives the function that cancels the attempt or closes
 * the link. After that no handler is called, and the logger gets no further frame.
 */
export function openLoggerLink(device: LoggerDevice, { onReached, onFailed, onSearchAgain }: Handlers): () => void {
  let isClosed = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function close() {
    if (isClosed) return;
    isClosed = true;
    closeCurrent = undefined;
    clearTimeout(timer);
    hangUp(device.id);
  }
  function fail(failure: ReachFailure) {
    if (isClosed) return;
    close();
    onFailed(failure);
  }
  /** Throws when the link was closed before the step has ended. */
  async function step<T>(work: Promise<T>, limit?: number): Promise<T> {
    if (limit) timer = setTimeout(() => fail('device'), limit);
    const result = await work;
    clearTimeout(timer);
    if (isClosed) throw new Error('The link has been closed.');
    return result;
  }
  const connect = () =>
    new Promise((connected, failed) => {
      connectAndBound(device, connected, (reason, error) => {
        if (reason !== 'gobackToScanCaptureRods') failed(error);
        else if (!isClosed) onSearchAgain();
      });
    });

  async function reach(): Promise<Reached | undefined> {
    await step(hangingUp, PATIENCE);
    await step(connect(), PATIENCE);
    if (isSecondDevice(device.name)) return { next: 'network' };
    const info = await step(
      checkDeviceInfo((fields) => readLogger(device, fields)),
      PATIENCE,
    );
    startBleTimer();
    const upgrade = await step(checkNeedUpgrade(info));
    if (upgrade === 'error') return void fail('cloud');
    if (upgrade) return { next: 'upgrade', upgrade, info };
    return { next: (await step(getCommunicationMethod(device), PATIENCE)) === '4G' ? 'cellular' : 'network' };
  }

  closeCurrent?.();
  closeCurrent = close;
  reach().then(
    (reached) => {
      if (!reached || isClosed) return;
      // An upload keeps the link busy by itself.
      if (reached.next === 'upgrade') clearBleTimer();
      else startBleTimer();
      onReached(reached);
    },
    () => fail('device'),
  );
  return close;
}
