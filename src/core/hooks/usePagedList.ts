import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { onEvent } from '../../base/events';
import { reportError } from '../../base/reportError';
import { tellEmptyReply, tellFailuresAgain } from '../cloud/http';
import { type KeyOf, type ListPage, type Pages, withPage } from './pagedList';
import type { Given, Subject } from './subject';
import { isBug } from './unexpected';
import { useAnswer } from './useAnswer';
import { useHandlers } from './useHandlers';

type Options<Item, S extends Subject> = {
  /** Pages count from 1. */
  load: (subject: Given<S>, page: number, size: number) => Promise<ListPage<Item> | null | undefined>;
  keyOf?: KeyOf<Item>;
  size?: number;
  /** Starts again at the first page whenever the user comes back. "lastPage" fetches only the last loaded one anew, and keeps the user's place. */
  onFocus?: boolean | 'lastPage';
};

export type PagedListState<Item> = ReturnType<typeof usePagedList<Item, Subject>>;

const NONE: never[] = [];

/**
 * A list that is fetched page by page. Put the search text and the filter into the subject: a new one starts empty, at the first page.
 * A failure keeps the entries, and the same page is asked for again.
 */
export function usePagedList<Item, S extends Subject = Subject>(subject: S, { load, keyOf, size = 10, onFocus }: Options<Item, S>) {
  // The object that a fetch of the first page makes stands for that run of the list: further pages belong to it.
  const first = useAnswer(subject, {
    onFocus: onFocus === true,
    isHeld: (): boolean => !!pages && pages.page > 1,
    async load(given) {
      const reply = await load(given, 1, size);
      return reply && withPage(undefined, reply, size, keyOf);
    },
  });
  const run = first.value;
  type Rest = { run: Pages<Item>; pages: Pages<Item>; beforeLast?: Pages<Item>; status?: 'loading' | 'failed' };
  const [rest, setRest] = useState<Rest>();
  const { pages, status } = rest && rest.run === run ? rest : { pages: run, status: undefined };
  const current = useRef(run);
  current.current = run;
  const shown = useRef(pages);
  shown.current = pages;
  const loadingFor = useRef<Pages<Item>>(undefined);

  const update = (change: (now: Rest) => Partial<Rest>) => {
    if (!run || current.current !== run) return;
    setRest((held) => {
      const now = held?.run === run ? held : { run, pages: run };
      return { ...now, ...change(now) };
    });
  };

  /** A page that the list has already: nothing when it can't be fetched. */
  const loadAgain = (page: number) => load(subject as Given<S>, page, size).catch((error) => void (isBug(error) && reportError(error)));
  const navigation = useNavigation();
  const { loadMore, edit, renewLastPage, renewAll } = useHandlers({
    async loadMore() {
      if (!pages || pages.isEnd || first.isRefreshing || loadingFor.current === run) return;
      loadingFor.current = run;
      if (status === 'failed') tellFailuresAgain();
      update(() => ({ status: 'loading' }));
      try {
        const reply = await load(subject as Given<S>, pages.page + 1, size);
        if (!reply) tellEmptyReply();
        update((now) =>
          reply ? { pages: withPage(now.pages, reply, size, keyOf), beforeLast: now.pages, status: undefined } : { status: 'failed' },
        );
      } catch (error) {
        if (isBug(error)) reportError(error);
        update(() => ({ status: 'failed' }));
      }
      if (loadingFor.current === run) loadingFor.current = undefined;
    },
    edit(change: (items: Item[]) => Item[]) {
      const edited = (held: Pages<Item>) => ({ ...held, items: change(held.items) });
      update((now) => ({ pages: edited(now.pages), beforeLast: now.beforeLast && edited(now.beforeLast) }));
    },
    /** The states of a long list are as old as those of a short one; the user's place stays. */
    async renewAll(): Promise<void> {
      if (onFocus !== true || !pages || pages.page === 1 || !navigation.isFocused()) return;
      let fresh: Pages<Item> | undefined;
      while (!fresh || (fresh.page < pages.page && !fresh.isEnd)) {
        const reply = await loadAgain((fresh?.page ?? 0) + 1);
        if (!reply) return;
        // More was loaded meanwhile, or an entry was changed.
        if (shown.current !== pages || !navigation.isFocused()) return renewAll();
        fresh = withPage(fresh, reply, size, keyOf);
      }
      update(() => ({ pages: fresh, beforeLast: undefined }));
    },
    async renewLastPage() {
      if (first.isWaiting) return;
      if (!pages || pages.page === 1) return first.ask();
      const reply = await loadAgain(pages.page);
      if (reply) update((now) => (now.pages.page === pages.page ? { pages: withPage(now.beforeLast, reply, size, keyOf) } : {}));
    },
  });
  useEffect(() => onEvent('returned', renewAll), [renewAll]);
  useFocusEffect(useCallback(() => void (onFocus === 'lastPage' && renewLastPage()), [onFocus, renewLastPage]));

  const { hasFailed, isWaiting, isRefreshing, refresh, ask } = first;
  const items: Item[] = pages?.items ?? NONE;
  const isEnd = pages?.isEnd ?? false;
  const more = isEnd ? 'nomore' : (status ?? 'loadmore');
  return {
    value: pages?.items,
    items,
    total: pages?.total,
    hasFailed,
    isWaiting,
    isRefreshing,
    /** The state of the list's end. */
    more: more as 'loadmore' | 'loading' | 'failed' | 'nomore',
    refresh,
    /** Starts again at the first page in the background, for example after a delete. */
    ask,
    loadMore,
    /** Changes the loaded entries in place, for example to mark one as read. */
    edit,
    keyOf,
    /** Spread into the classic `ListView` or the dark `RefreshableList`, where `PagedList` does not fit. */
    listProps: {
      data: items,
      refreshing: isRefreshing,
      onRefresh: refresh,
      onEndReached: loadMore,
      isLastPage: isEnd,
      status: more,
      noKey: true,
    },
  };
}
