import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

/**
 * Calls `work` at once and then every `interval` milliseconds while the page has focus. A turn is left out while the last call is still
 * open. `subject` is what is asked about: a new one is asked about at once, and without one nothing is asked.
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
          console.log('The next turn tries again:', error);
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
