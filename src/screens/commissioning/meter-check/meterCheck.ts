import { listOf } from '../../../base/lists';
import type { CommissioningTestApi, MeterCheckResult, MeterCheckStatus, PhaseRow } from '../../../core/cloud/commissioningApi';
import type { Clock } from '../run';

/** The verdict, and the table from which it comes. `cloudText` is the cloud's own wording in place of `textKey`. */
export type MeterOutcome = { kind: 'success' | 'warn' | 'error'; textKey: string; cloudText?: string | null; rows: PhaseRow[] };

type Api = Pick<typeof CommissioningTestApi, 'getInerterBMSMeterStatus' | 'startCtCheck' | 'getCheckResult'>;

const POLL_MS = 10_000;

export const TIMED_OUT: MeterOutcome = { kind: 'warn', textKey: 'ctCheck.timeoutInfo', rows: [] };

/** What the two guided screens check before the run. The run itself is stricter about the inverter. */
export const preChecks = [
  {
    thing: 'inverter',
    name: 'ctCheck.inverterStatus',
    texts: { normal: 'ctCheck.invCheckDesc', success: 'ctCheck.invCheckDescSuccess', error: 'ctCheck.invStatusInfo' },
    passes: ({ deviceStatus }: MeterCheckStatus) => ['2', '5'].includes(String(deviceStatus)),
  },
  {
    thing: 'battery',
    name: 'ctCheck.batteryStatus',
    texts: { normal: 'ctCheck.batteryCheckDesc', success: 'ctCheck.batteryStatusSuccess', error: 'ctCheck.bmsStatusInfo' },
    passes: ({ faultArmFlag2 }: MeterCheckStatus) => String(faultArmFlag2) !== '1',
  },
  {
    thing: 'meter',
    name: 'ctCheck.meterStatus',
    texts: { normal: 'ctCheck.meterCheckDesc', success: 'ctCheck.meterStatusSuccess', error: 'ctCheck.meterStatusInfo' },
    passes: ({ meterConnected }: MeterCheckStatus) => String(meterConnected) !== '0',
  },
] as const;

function refusalOf(status: MeterCheckStatus): string | undefined {
  const inverter = String(status.deviceStatus);
  if (['0', '1', '3', '4', '5'].includes(inverter)) return 'ctCheck.inverterError';
  if (inverter === '-1') return 'ctCheck.inverterOffLine';
  if (!preChecks[1].passes(status)) return 'ctCheck.batteryAccessError';
  if (!preChecks[2].passes(status)) return 'ctCheck.meterAccessError';
}

/** The phases that a page shows beside the inverter's own: those of the transformers, or what the meter has measured. */
export const SHOWN_PHASES = { transformers: ['smartSide'], meter: ['meterVoltage', 'meterCurrent'] } as const;
export type ShownPhases = keyof typeof SHOWN_PHASES;

/** Nothing while the device is still checking. A page judges what its own table shows; a phase that was not found is a fault. */
export function decodeResult(
  { bit0, bit1, bit2, bit3, meterCheckConfigVOS }: MeterCheckResult,
  shown: ShownPhases,
): MeterOutcome | undefined {
  const rows = listOf(meterCheckConfigVOS);
  if (!Number(bit0)) return { kind: 'error', textKey: 'ctCheck.meterAccessError', rows };
  if (Number(bit1)) return undefined;
  if (!Number(bit2)) return { kind: 'warn', textKey: 'ctCheck.meterError2', rows };
  const isTurned = rows.some(({ sensorAns }) => String(sensorAns) === '1');
  const isSwapped = rows.some((row) => SHOWN_PHASES[shown].some((phase) => !row[phase] || row[phase] !== row.inverterSide));
  // The bit tells the phase sequence alone: a fault in the table is one all the same.
  if (String(bit3) === '0' && !isSwapped) {
    return isTurned ? { kind: 'warn', textKey: 'ctCheck.testResultDec4', rows } : { kind: 'success', textKey: 'ctCheck.passed', rows };
  }
  return { kind: 'warn', textKey: 'ctCheck.meterError3', cloudText: rows[0]?.resultDescri, rows };
}

/** Asks until there is an outcome; the caller's countdown ends the waiting. */
export async function pollMeterCheck(sn: string, shown: ShownPhases, api: Api, clock: Clock): Promise<MeterOutcome> {
  for (;;) {
    const outcome = decodeResult(await clock.wait(api.getCheckResult({ sn })), shown);
    if (outcome) return outcome;
    await clock.sleep(POLL_MS);
  }
}

/** Joins a check that is already running. Nothing when the cloud has not started one; rejects when a call does. */
export async function runMeterCheck(
  sn: string,
  shown: ShownPhases,
  api: Api,
  clock: Clock,
  onStarted?: () => void,
): Promise<MeterOutcome | undefined> {
  const status = await clock.wait(api.getInerterBMSMeterStatus({ sn }));
  const textKey = refusalOf(status);
  if (textKey) return { kind: 'error', textKey, rows: [] };
  const isRunning = Number(status.checking) === 1 || (await clock.wait(api.startCtCheck(sn, String(status.meterStatus ?? ''))));
  if (!isRunning) return undefined;
  onStarted?.();
  return pollMeterCheck(sn, shown, api, clock);
}
