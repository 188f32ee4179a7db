import { useMemo, useState } from 'react';
import { useHandlers } from '../../../core/hooks/useHandlers';
import type { Change, Changes } from '../../../device/settings/types';
import { edited, pageView, type SettingPage, tidy } from './editCycle';

type State = { sn: string; page?: SettingPage; changes: Changes; resets: number };

/**
 * The unsent changes of a page for the device `sn`. `page` is absent until that device has been read, and must be memoised.
 * A new read drops the changes that the device holds by then; another device drops all.
 */
export function useEdits(sn: string, page: SettingPage | undefined) {
  const [held, setHeld] = useState<State>({ sn, page, changes: {}, resets: 0 });
  let state = held;
  if (held.sn !== sn) state = { sn, page, changes: {}, resets: held.resets + 1 };
  else if (page && held.page !== page) state = { ...held, page, changes: tidy(page, held.changes) };
  if (state !== held) setHeld(state);
  const { changes, resets } = state;

  const handlers = useHandlers({
    change: (code: string, change: Change) =>
      setHeld((now) => (now.page ? { ...now, changes: edited(now.page, now.changes, code, change) } : now)),
    reset: () => setHeld((now) => ({ ...now, changes: {}, resets: now.resets + 1 })),
  });
  const view = useMemo(() => page && pageView(page, changes), [page, changes]);
  return {
    view,
    /** Part of the rows' keys: after a reset they start anew, without what is being typed in them. */
    resets,
    ...handlers,
  };
}
