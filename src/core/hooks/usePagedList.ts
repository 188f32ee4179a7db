import { useCallback, useEffect, useReducer, useRef, useState } from 'react';
import { newestOnly } from './useLatest';

export type Page<Item> = { items: Item[] /** How many there are in all, where the cloud tells. */; total?: number };

type State<Item> = {
  items: Item[];
  total?: number;
  page: number;
  isEnd: boolean;
  status: 'loading' | 'refreshing' | 'loadingMore' | 'ready' | 'failed';
};

const empty = { items: [], total: undefined, page: 0, isEnd: false, status: 'loading' as const };

/**
 * A list that is read page by page, from page 1. `subject` says whose list it is: with a new one it starts anew and empty, without one
 * nothing is read. A page that comes too late is dropped; one that fails leaves the list as it is.
 */
export function usePagedList<Item>(
  readPage: (page: number, size: number) => Promise<Page<Item>>,
  subject: string | number | boolean | null | undefined = true,
  size = 10,
) {
  const [state, change] = useReducer((old: State<Item>, part: Partial<State<Item>>): State<Item> => ({ ...old, ...part }), empty);
  const [latest] = useState(newestOnly);
  const current = useRef({ state, readPage });
  current.current = { state, readPage };

  const read = useCallback(
    async (page: number, status: State<Item>['status']) => {
      change({ status });
      try {
        const { items, total } = await latest(current.current.readPage(page, size));
        const all = page === 1 ? items : [...current.current.state.items, ...items];
        change({
          items: all,
          total,
          page,
          isEnd: total === undefined ? items.length < size : all.length >= total || !items.length,
          status: 'ready',
        });
      } catch (error) {
        console.log('A page of the list is missing:', error);
        change({ status: 'failed' });
      }
    },
    [latest, size],
  );

  useEffect(() => {
    change(empty);
    if (subject) read(1, 'loading');
    return latest.drop;
  }, [subject, read, latest]);

  const refresh = useCallback(() => read(1, 'refreshing'), [read]);
  const loadMore = useCallback(() => {
    const { page, isEnd, status } = current.current.state;
    if (!isEnd && page > 0 && (status === 'ready' || status === 'failed')) return read(page + 1, 'loadingMore');
  }, [read]);

  return { ...state, refresh, loadMore };
}
