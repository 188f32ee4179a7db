import type { ReactNode } from 'react';
import { PullToRefresh } from '../shared/lists/PullToRefresh';
import { PullHeader } from './PullHeader';
import { useLastUpdate } from './useLastUpdate';

type Props = { refreshing: boolean; onRefresh: () => void; children?: ReactNode };

/** Pull to refresh with the time of the last update in its header. */
export function CustomPullToRefresh({ refreshing, onRefresh, children }: Props) {
  const lastUpdate = useLastUpdate(refreshing);
  return (
    <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} header={(state) => <PullHeader state={state} lastUpdate={lastUpdate} />}>
      {children}
    </PullToRefresh>
  );
}
