import { useEffect, useRef, useState } from 'react';
import type { OptionEntry } from '../../base/types';
import { returnBelow } from '../../core/hooks/returnValue';
import { useAppSelector } from '../../core/store';

/** The pages on which a value of a form is chosen: the field that they fill, their list, and how they find the present value in it. */
const PAGES = {
  region: { list: 'countryList', matches: 'text', reloads: true },
  timeZone: { list: 'timeZoneList', matches: 'text', reloads: false },
  currency: { list: 'currencyList', matches: 'value', reloads: true },
} as const;

export type ValueKey = keyof typeof PAGES;
type Params = { ticket?: unknown; onSelect?: (row: OptionEntry) => void; 0?: Params } & { [key in ValueKey]?: Partial<OptionEntry> };
export type ValuePageProps = { route: { params?: Params } };

type Chosen<Key extends ValueKey> = { [key in Key]?: OptionEntry } & { ticket?: unknown };

declare module '../../base/routes' {
  interface RouteResults {
    '/common/region': Chosen<'region'>;
    '/common/time-zone': Chosen<'timeZone'>;
    '/common/currency': Chosen<'currency'>;
  }
}

const END_MS = 1000;

/** List, search and choice of a value page, for both looks. */
export function useValueList(key: ValueKey, { params = {} }: ValuePageProps['route']) {
  const { list, matches, reloads } = PAGES[key];
  const all = useAppSelector(({ common }) => common[list]);
  const [search, setSearch] = useState('');
  const [isRefreshing, setRefreshing] = useState(false);
  const [status, setStatus] = useState('loadmore');
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  // The list is there already: the pull only has to end.
  useEffect(() => {
    if (isRefreshing) setRefreshing(false);
  }, [isRefreshing]);

  const present = (params[key] ?? params[0]?.[key])?.[matches];
  return {
    search,
    setSearch,
    rows: search ? all.filter(({ text }) => text.toLowerCase().includes(search.toLowerCase())) : all,
    current: present ? all.find((row) => row[matches] === present)?.value : undefined,
    isRefreshing,
    refresh: () => reloads && setRefreshing(true),
    status,
    reachEnd: () => {
      if (status === 'loading') return;
      setStatus('loading');
      timer.current = setTimeout(() => setStatus('nomore'), END_MS);
    },
    /** Hands the choice to the field that asked for it, leaves the page, and hands it to the screen below under the field's name. */
    choose: (row: OptionEntry, more?: object) => {
      params.onSelect?.(row);
      returnBelow({ [key]: { text: row.text, value: row.value, ...more }, ticket: params.ticket ?? '' });
    },
  };
}
