import { watchAbsence } from '../../base/away';
import type { SendOutcome } from '../link/firmware';
import { dataPackage, FORCED_PACKING } from './frames';
import { budgetMinutes, installedVersion, type Upgrade } from './installed';
import { type DeviceInformation, knowsVersion } from './versionText';

export type UpgradeFailure = 'error' | 'disconnected';

export type UpgradeState =
  | { step: 'download' | 'upload'; progress: number }
  | { step: 'install'; minutesLeft: number }
  | { step: 'done'; version: string }
  | { step: 'failed'; reason: UpgradeFailure };

/** The world around an upgrade. All of it concerns the one device that the upgrade was started for. */
export interface UpgradePorts {
  download(onProgress: (part: number) => void, signal: AbortSignal): Promise<Uint8Array>;
  upload(frames: Uint8Array[], onProgress: (part: number) => void, signal: AbortSignal): Promise<SendOutcome>;
  /** Goes on until the device has answered, or until `end`. */
  activate(end: number, signal: AbortSignal): Promise<SendOutcome>;
  isConnected(): boolean;
  /** Settles when the attempt has ended, either way. */
  reconnect(): Promise<void>;
  /** Nothing when the phone could not ask, though the link stands. */
  readVersions(): Promise<DeviceInformation | undefined>;
  /** Takes the link for the upgrade. Gives the function that hands it back. */
  hold(onLost: () => void): () => void;
  /** While another page is in front, the link may be needed for something else. */
  isInFront(): boolean;
}

/** Download and upload fail when they get no further for this long. */
const STALLED = 60_000;
const SHOW_DOWNLOADED = 800;
const CHECK_EVERY = 10_000;
const ACTIVATE_FOR = 240_000;
/** The longest wait for a connect or a read. */
const PATIENCE = 30_000;
const MOST_RECONNECTS = 60;

/**
 * Download, upload, install, and then done or failed. The first error ends it: nothing is sent or activated afterwards. Gives the
 * function that cancels it, after which `onState` is not called again.
 */
export function startForcedUpgrade(upgrade: Upgrade, ports: UpgradePorts, onState: (state: UpgradeState) => void): () => void {
  const control = new AbortController();
  const { signal } = control;
  const timers = new Set<ReturnType<typeof setTimeout>>();
  let state: UpgradeState | undefined;
  let watchdog: ReturnType<typeof setTimeout> | undefined;

  const release = ports.hold(() => {
    // To install, the device restarts.
    if (state?.step !== 'install') fail('disconnected');
  });

  function cancel() {
    if (signal.aborted) return;
    control.abort();
    clearTimeout(watchdog);
    for (const timer of timers) clearTimeout(timer);
    release();
  }

  function enter(next: UpgradeState) {
    if (signal.aborted) return;
    state = next;
    clearTimeout(watchdog);
    if (next.step === 'done' || next.step === 'failed') cancel();
    else if (next.step !== 'install') watchdog = setTimeout(() => fail('error'), STALLED);
    onState(next);
  }

  const fail = (reason: UpgradeFailure) => enter({ step: 'failed', reason });

  /** Every wait goes through here. Once the upgrade has ended it never resumes, so no step can follow an error or a cancel. */
  const live = <T>(work: Promise<T>) => new Promise<T>((resolve, reject) => work.then((value) => signal.aborted || resolve(value), reject));
  const timer = (ms: number) => new Promise<undefined>((resolve) => timers.add(setTimeout(() => resolve(undefined), ms)));
  const sleep = (ms: number) => live(timer(ms));
  const attempt = <T>(work: Promise<T>) => live(Promise.race([work.catch(() => undefined), timer(PATIENCE)]));

  async function run() {
    enter({ step: 'download', progress: 0 });
    const file = await live(ports.download((progress) => enter({ step: 'download', progress }), signal));
    const frames = file.length > FORCED_PACKING.headerSize && dataPackage(file, FORCED_PACKING);
    if (!frames) return fail('error');
    enter({ step: 'download', progress: 1 });
    const wasAway = watchAbsence();
    await sleep(SHOW_DOWNLOADED);

    if (!ports.isConnected() || wasAway()) return fail('disconnected');
    enter({ step: 'upload', progress: 0 });
    const sent = await live(ports.upload(frames, (progress) => enter({ step: 'upload', progress }), signal));
    if (sent !== 'done') return fail(sent === 'closed' ? 'disconnected' : 'error');
    await install();
  }

  async function install() {
    enter({ step: 'install', minutesLeft: budgetMinutes(upgrade) });
    while (!ports.isInFront()) await sleep(CHECK_EVERY);
    const begun = Date.now();
    const deadline = begun + budgetMinutes(upgrade) * 60_000;
    let activation: SendOutcome | undefined;
    const activate = async () => {
      activation = undefined;
      activation = await ports.activate(begun + ACTIVATE_FOR, signal);
      return activation;
    };
    // A device that refuses a later one may have heard the first, and be installing.
    activate().then((outcome) => outcome === 'refused' && fail('error'));

    for (let reconnects = 0, isStuck = false; ; ) {
      await sleep(CHECK_EVERY);
      if (!ports.isInFront()) continue;
      const minutesLeft = Math.ceil((deadline - Date.now()) / 60_000);
      if (minutesLeft > 0) enter({ step: 'install', minutesLeft });
      if (!ports.isConnected() || isStuck) {
        reconnects++;
        isStuck = false;
        await attempt(ports.reconnect());
      }
      // Even when the time is up the version is read once more: the phone may have slept through it.
      if (ports.isConnected() && (activation || minutesLeft <= 0)) {
        const answer = await attempt(ports.readVersions());
        isStuck = !answer;
        const read = answer ?? {};
        const version = installedVersion(upgrade, read);
        if (version) return enter({ step: 'done', version });
        // The frame may never have reached the device.
        if (activation === 'closed' && knowsVersion(read, upgrade.firmwareType)) activate();
      }
      if (minutesLeft <= 0 || (reconnects >= MOST_RECONNECTS && !ports.isConnected())) return fail('error');
    }
  }

  run().catch((error) => {
    if (!signal.aborted) console.log('Forced upgrade:', error);
    fail('error');
  });
  return cancel;
}
