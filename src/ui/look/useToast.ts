import { useCallback } from 'react';
import { toastHost } from '../../base/toast';
import { showToast } from '../classic/Toast';
import { useLook } from './look';

/** Toasts a finished text in the page's look. Only the classic toast has pictures for `kind`. */
export function useToast() {
  const look = useLook();
  return useCallback(
    (text: string, kind?: 'success' | 'error') => {
      if (look === 'classic') showToast({ title: text, type: kind });
      else toastHost.show(text);
    },
    [look],
  );
}
