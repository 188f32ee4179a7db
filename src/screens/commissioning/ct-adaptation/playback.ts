import type { CtAdaptResult } from '../../../core/cloud/commissioningApi';

export type PlaybackLine = {
  type: 'phaseLoading' | 'phaseResult' | 'directionResult' | 'allLoading' | 'phaseSuccess';
  phaseIndex: number;
  textKey: string;
  isSuccess?: boolean;
};

/** `at`: milliseconds from the start. A "phaseSuccess" takes the place of its phase's other lines. */
export type CtAdaptPlaybackEvent = PlaybackLine & { at: number };

const PHASE_GAP_MS = 1000;
const PROGRESS = [30, 60, 100];

export const CT_ADAPT_L1_LOADING_ITEM: PlaybackLine = { type: 'phaseLoading', phaseIndex: 0, textKey: 'ctAdaptive.L1.loading' };

/** Unlike `Number`, this does not take null and "" for 0, which means "passed". */
const codeOf = (value: unknown) => (value === null || value === '' ? Number.NaN : Number(value));

export const normalizeCtAdaptBody = (reply: (CtAdaptResult & { body?: CtAdaptResult | null }) | null): CtAdaptResult =>
  ((reply?.ctAdaptStatus ?? reply?.l1Phase ?? null) === null && reply?.body) || reply || {};

const hasFindings = (result: CtAdaptResult) =>
  ([1, 2, 3] as const).some((number) => result[`l${number}Phase`] || (result[`l${number}Direction`] ?? '') !== '');

/** The key of the text that tells why the adaptation failed; nothing when it has been done, and tells what it found. */
export function parseCtAdaptFailure(result: CtAdaptResult): string | undefined {
  const { ctAdaptStatus, failedReason } = result;
  if (codeOf(ctAdaptStatus) === 0 && hasFindings(result)) return undefined;
  const reason = Number(failedReason ?? 0);
  if (codeOf(ctAdaptStatus) !== 1 || reason === 0) return 'ctAdaptive.deviceNotCompatible';
  return reasons[reason - 1] ?? 'directConnection.basicParams.failed';
}

const reasons = [
  'ctAdaptive.failedReason1',
  'ctAdaptive.failedReason2',
  'ctAdaptive.failedReason3',
  'ctAdaptive.failedReason4',
  'ctAdaptive.failedReason5',
  'ctAdaptive.failedReason6',
  'ctAdaptive.failedReason7',
];

export const buildCtAdaptResultRows = (result: CtAdaptResult) =>
  ([1, 2, 3] as const).map((number) => ({
    label: `L${number}`,
    phaseMatch: String(result[`l${number}Phase`]).toUpperCase() === `L${number}`,
    directionOk: codeOf(result[`l${number}Direction`]) === 0,
  }));

/** The outcome is known from the reply; it is played back a line a second. */
export const buildCtAdaptPlaybackPlan = (result: CtAdaptResult): CtAdaptPlaybackEvent[] =>
  buildCtAdaptResultRows(result)
    .flatMap(({ label, phaseMatch, directionOk }, phaseIndex): PlaybackLine[] => [
      { phaseIndex, type: 'phaseLoading', textKey: `ctAdaptive.${label}.loading` },
      { phaseIndex, type: 'phaseResult', textKey: 'ctAdaptive.colPhase', isSuccess: phaseMatch },
      { phaseIndex, type: 'directionResult', textKey: 'ctAdaptive.colDirection', isSuccess: directionOk },
      ...(phaseMatch && directionOk ? [] : [{ phaseIndex, type: 'allLoading' as const, textKey: 'ctAdaptive.all.loading' }]),
      { phaseIndex, type: 'phaseSuccess', textKey: `ctAdaptive.${label}.success` },
    ])
    .map((line, index) => ({ ...line, at: index * PHASE_GAP_MS }));

/** The lines and the percentage at a moment. The percentage climbs evenly through a phase, and is at its mark when the phase folds. */
export function playbackAt(plan: CtAdaptPlaybackEvent[], ms: number) {
  const ends = plan.filter(({ type }) => type === 'phaseSuccess').map(({ at }) => at);
  const items = plan.filter(({ at, type, phaseIndex }) => at <= ms && (type === 'phaseSuccess' || ms < ends[phaseIndex]));
  const phase = ends.findIndex((end) => ms < end);
  if (phase < 0) return { items, progress: 100, isDone: ms >= ends[2] + PHASE_GAP_MS };
  const [since, from] = [ends[phase - 1] ?? 0, PROGRESS[phase - 1] ?? 0];
  return { items, progress: Math.round(from + ((PROGRESS[phase] - from) * (ms - since)) / (ends[phase] - since)), isDone: false };
}
