import { useRef } from 'react';

const GUARD_MS = 1000;

/**
 * Drops repeated presses of one control. The guard is a flag, not a time stamp: every press, taken or dropped,
 * starts a timer that clears it.
 */
export function createPressGuard() {
  let pressed = false;
  return (action: (() => void) | undefined, guarded = true) => {
    if (!guarded) {
      action?.();
      return;
    }
    setTimeout(() => {
      pressed = false;
    }, GUARD_MS);
    if (pressed) return;
    pressed = true;
    action?.();
  };
}

/** The guard of one control, for as long as the control is shown. */
export function usePressGuard(): ReturnType<typeof createPressGuard> {
  const guard = useRef<ReturnType<typeof createPressGuard> | null>(null);
  guard.current ??= createPressGuard();
  return guard.current;
}
