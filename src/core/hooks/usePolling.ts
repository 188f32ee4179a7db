import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { AppState } from 'react-native';

/**
 * Calls `work` at once and then every `interval` milliseconds while the page has focus, and whenever the app comes to the front. A tick
 * is skipped while the last call is pending. A new `subject` restarts the poll; without one nothing is called.
 */
export function usePolling(work: () => unknown, interval: number, subject: string | number | boolean | null | undefined = true) {
  const newest = useRef(work);
  useEffect(() => {
    newest.current = work;
  });

  useFocusEffect(
    useCallback(() => {
      if (!subject) return;
      let isOpen = false;
      let isAwaited = false;
      const turn = async () => {
        if (isOpen) return;
        isOpen = true;
        isAwaited = false;
        try {
          await newest.current();
        } catch (error) {
          console.log('A poll failed; the next tick tries again:', error);
        } finally {
          isOpen = false;
          if (isAwaited) turn();
        }
      };
      turn();
      const timer = setInterval(turn, interval);
      const front = AppState.addEventListener('change', (state) => {
        // A call from before the phone slept may be lost: its end is followed by another.
        isAwaited = state === 'active';
        if (isAwaited) turn();
      });
      return () => {
        isAwaited = false;
        clearInterval(timer);
        front.remove();
      };
    }, [interval, subject]),
  );
}
