import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { onBack } from '../../platform/back';

/** What the phone's back key does while the page has focus; nothing at all without a handler. */
export function useBackKey(handler = () => {}) {
  const newest = useRef(handler);
  useEffect(() => {
    newest.current = handler;
  });
  useFocusEffect(
    useCallback(
      () =>
        onBack(() => {
          newest.current();
          return true;
        }),
      [],
    ),
  );
}
