import { useEffect, useState } from 'react';
import { onSessionEnd } from '../../../base/perUser';
import { handOverToast, type ToastRecord } from '../../../base/toast';

type Standing = ToastRecord & { since: number };

/** The list lies outside React's state: a toast that is raised as its sheet closes is never rendered there. */
function createList(render: (toasts: Standing[]) => void) {
  let standing: Standing[] = [];
  const set = (toasts: Standing[]) => {
    standing = toasts;
    render(toasts);
  };
  return {
    // The same words never stand there twice.
    add: (toast: ToastRecord) => set([...standing.filter(({ message }) => message !== toast.message), { ...toast, since: Date.now() }]),
    hide: (id: string) => set(standing.filter((toast) => toast.id !== id)),
    hideAll: () => set([]),
    handOver() {
      const leaving = standing;
      set([]);
      for (const { since, duration = 0, ...toast } of leaving) {
        const left = since + duration - Date.now();
        // One that stands beyond its time has waited for a phone that slept.
        handOverToast({ ...toast, duration: left > 0 ? left : duration, isStanding: true });
      }
    },
  };
}

/** The toasts of one host. Those that still stand when it unmounts, or when a newer host covers it, spend the rest of their time there. */
export function useToasts() {
  const [toasts, setToasts] = useState<ToastRecord[]>([]);
  const [{ handOver, ...list }] = useState(() => createList(setToasts));
  useEffect(() => handOver, [handOver]);
  useEffect(() => onSessionEnd(list.hideAll), [list.hideAll]);
  return { toasts, handOver, ...list };
}
