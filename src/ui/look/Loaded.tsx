import type { ReactNode } from 'react';
import type { Loadable } from '../../core/hooks/useAnswer';
import { Loading } from './Busy';
import { Empty, Failed } from './Empty';

export type LoadedProps<T> = {
  /** What `useAnswer`, `useDraft` or `usePagedList` returns. */
  source: Loadable<T>;
  /** An empty array is empty without this. */
  isEmpty?: (value: T) => boolean;
  /** In place of the plain `<Empty />`. */
  empty?: ReactNode;
  children: (value: T) => ReactNode;
};

const isEmptyList = (value: unknown) => Array.isArray(value) && value.length === 0;

/**
 * Failed, loading, empty or content, for a card, a form or a page that scrolls by itself. Content stays when a later fetch fails.
 * A source without a subject has nothing to wait for, and is empty.
 */
export function Loaded<T>({ source, isEmpty = isEmptyList, empty = <Empty />, children }: LoadedProps<T>) {
  const { value, hasFailed, isWaiting, isRefreshing, refresh } = source;
  if (value !== undefined && !isEmpty(value)) return children(value);
  if (isWaiting || (isRefreshing && (hasFailed || value === undefined))) return <Loading />;
  return hasFailed ? <Failed onRetry={refresh} /> : empty;
}
