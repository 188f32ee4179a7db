import { useRef } from 'react';

const GUARD_MS = 1000;
/** For text buttons: long enough for a double tap, too short to be in the way. */
export const DOUBLE_TAP_MS = 300;

/**
 * Drops repeated presses of one control. The guard is a flag, not a time stamp: every press, taken or dropped,
 * starts a timer that clears it.
 */
export function createPressGuard(duration = GUARD_MS) {
  let pressed = false;
  return (action: (() => void) | undefined, guarded = true) => {
    if (!guarded) {
      action?.();
      return;
    }
    setTimeout(() => {
      pressed = false;
    }, duration);
    if (pressed) return;
    pressed = true;
    action?.();
  };
}

/** The guard of one control, for as long as the control is shown. */
export function usePressGuard(duration?: number): ReturnType<typeof createPressGuard> {
  const guard = useRef<ReturnType<typeof createPressGuard> | null>(null);
  guard.current ??= createPressGuard(duration);
  return guard.current;
}
