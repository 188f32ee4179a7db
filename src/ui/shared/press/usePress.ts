import { useEffect, useRef, useState } from 'react';
import { takePendingTexts } from './pendingTexts';
import { usePressGuard } from './pressGuard';

type Options = {
  /** Checked again once a typed text has been taken over: an invalid number may disable the button that was just pressed. */
  disabled?: boolean;
  /** False lets every press through. */
  guarded?: boolean;
  guardMs?: number;
};

/**
 * The press handler of a button. A double tap acts once, and a number that is still being typed counts: the field reports it,
 * and `onPress` is called after the next render, when it sees the owner's new state.
 */
export function usePress(onPress: (() => void) | undefined, { disabled = false, guarded = true, guardMs }: Options = {}) {
  const guard = usePressGuard(guardMs);
  const latest = useRef(onPress);
  latest.current = disabled ? undefined : onPress;
  const [deferredPresses, setDeferredPresses] = useState(0);
  useEffect(() => {
    if (deferredPresses) latest.current?.();
  }, [deferredPresses]);
  return () => guard(() => (takePendingTexts() ? setDeferredPresses((count) => count + 1) : latest.current?.()), guarded);
}
