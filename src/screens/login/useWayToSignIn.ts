import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { returnValue } from '../../core/hooks/returnValue';
import type { NewCredentials } from './signIn';

/** Gives what goes back to the sign-in page and fills it in: at once, or when the page comes to the front again. */
export function useWayToSignIn(): (credentials: NewCredentials) => void {
  const isFocused = useIsFocused();
  const [credentials, setCredentials] = useState<NewCredentials>();
  useEffect(() => {
    if (isFocused && credentials) returnValue('login', credentials);
  }, [isFocused, credentials]);
  return setCredentials;
}
