import { useCallback } from 'react';
import { toastHost } from '../../base/toast';
import { showToast } from '../classic/Toast';
import { useModalToast } from '../newui/modalToast';
import { useLook } from './look';

/** Toasts a finished text in the page's look; inside a dark sheet, above that sheet. Only the classic toast has pictures for `kind`. */
export function useToast() {
  const look = useLook();
  const inSheet = useModalToast();
  return useCallback(
    (text: string, kind?: 'success' | 'error') => {
      if (look === 'classic') showToast({ title: text, type: kind });
      else (inSheet ?? toastHost.show)(text);
    },
    [look, inSheet],
  );
}
