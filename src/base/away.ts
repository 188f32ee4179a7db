import { emitEvent } from './events';

// While the phone sleeps, or another app is in front, no timer of this one runs. What waits for one goes on at the return, maybe hours later.

/** After that long nobody expects any more that what was pressed before is still to come. */
const LONG_SLEEP = 120_000;
/** A question for a permission, which also takes the front, is answered by then. */
const SHORT_ABSENCE = 60_000;

let slept = 0;
let leftAt: number | undefined;
const timeAway = () => slept + (leftAt === undefined ? 0 : Date.now() - leftAt);

/** The app has come to the front, or left it. */
export function noteFront(isInFront: boolean) {
  const before = slept;
  slept = timeAway();
  leftAt = isInFront ? undefined : Date.now();
  if (slept - before > SHORT_ABSENCE) emitEvent('returned', undefined);
}

/**
 * For a press that has to wait before it writes: the function it returns tells whether the phone has slept for long since. Nothing is begun
 * then, and the user hears that nothing was sent.
 */
export function watchAbsence(): () => boolean {
  const before = timeAway();
  return () => timeAway() - before > LONG_SLEEP;
}
