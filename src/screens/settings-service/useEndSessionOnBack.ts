import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { leaveSession } from '../../core/session/notices';
import { onBack } from '../../platform/back';

/** On the pages between sign-in and home the phone's back key ends the session: the page below is that of a user who is not signed in. */
export function useEndSessionOnBack() {
  useFocusEffect(
    useCallback(
      () =>
        onBack(() => {
          leaveSession();
          return true;
        }),
      [],
    ),
  );
}
