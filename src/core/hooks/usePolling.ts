import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

/**
 * Calls `work` at once and then every `interval` milliseconds while the page has focus. A tick is skipped while the last call is
 * pending. A new `subject` restarts the poll; without one nothing is called.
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
      const turn = async () => {
        if (isOpen) return;
        isOpen = true;
        try {
          await newest.current();
        } catch (error) {
          console.log('A poll failed; the next tick tries again:', error);
        } finally {
          isOpen = false;
        }
      };
      turn();
      const timer = setInterval(turn, interval);
      return () => clearInterval(timer);
    }, [interval, subject]),
  );
}
