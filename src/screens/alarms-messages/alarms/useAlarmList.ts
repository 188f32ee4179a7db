import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { selectedStation } from '../../../base/records';
import {
  AlarmApi,
  type AlarmConditions,
  type AlarmCounts,
  type AlarmQuery,
  type AlarmRecord,
  type AlarmTab,
} from '../../../core/cloud/alarmApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { usePagedList } from '../../../core/hooks/usePagedList';

const PAGE_SIZE = 10;

export async function loadAlarms(query: AlarmQuery) {
  const reply = await AlarmApi.getWarnPages(query);
  return reply && { items: reply.content, pageCount: reply.totalPageCount };
}

const countsOf = (reply?: AlarmCounts | null): Record<AlarmTab, number> => ({
  CURRENT: reply?.currentAlarmCount ?? 0,
  HISTORY: reply?.historyAlarmCount ?? 0,
  ALL: reply?.totalAlarmCount ?? 0,
});

export function useAlarmList(conditions: AlarmConditions | undefined) {
  // Every press of a tab starts the list anew, also that of the selected one.
  const [{ tab, presses }, setTab] = useState({ tab: 'CURRENT' as AlarmTab, presses: 0 });
  // How many there are (unknown: the cloud did not tell), and how many there were when the list began and when its last page came.
  const known = useRef<{ now?: number; atStart?: number; atPage?: number }>({}).current;
  const counts = useAnswer(conditions, {
    isPaused: true,
    async load(given) {
      known.now = undefined;
      const reply = await AlarmApi.warnCount({ ...given, alarmStatus: tab });
      known.now = countsOf(reply)[tab];
      return reply;
    },
  });
  const list = usePagedList(conditions && { conditions, presses }, {
    size: PAGE_SIZE,
    keyOf: ({ id }: AlarmRecord) => id,
    async load(_, pageNo, pageSize) {
      const counting = counts.ask();
      const loadPage = (number: number) =>
        loadAlarms({ ...conditions, alarmStatus: tab, sortField: 'beginAlarmTime', sortRule: 'DESC', pageNo: number, pageSize });
      if (pageNo === 1) {
        counting.then(() => {
          known.atStart = known.atPage = known.now;
        });
        return loadPage(1);
      }
      const [page] = await Promise.all([loadPage(pageNo), counting]);
      const { now, atPage } = known;
      if (now !== undefined && now === atPage) return page;
      // What was repaired has drawn others onto the pages before, which are listed already.
      const moved = Math.max(1, Math.ceil(((atPage ?? 0) - (now ?? atPage ?? 0)) / pageSize));
      const numbers = Array.from({ length: Math.min(moved, pageNo - 1) }, (_, place) => pageNo - 1 - place);
      const before = await Promise.all(numbers.reverse().map(loadPage));
      if (!page || before.includes(null)) return null;
      known.atPage = now;
      return { ...page, items: [...before, page].flatMap((one) => one?.items ?? []) };
    },
  });

  const { reload, lookAgain } = useHandlers({
    lookAgain: () => list.items.length <= PAGE_SIZE && reload(),
    async reload() {
      if (list.isWaiting) return;
      // Starting again takes the place from a user who has scrolled past the first page.
      if (list.items.length > PAGE_SIZE) {
        await counts.ask();
        if (known.now === undefined || known.now === known.atStart) return;
      }
      list.ask();
    },
  });
  useFocusEffect(
    useCallback(() => {
      reload();
      // The list tells no time: what was true before the phone slept would pass for the present.
      const front = AppState.addEventListener('change', (state) => {
        if (state === 'active') lookAgain();
      });
      return () => {
        front.remove();
        selectedStation.domChange = '';
      };
    }, [reload, lookAgain]),
  );

  return {
    list,
    statusSelected: tab,
    statusCount: countsOf(counts.hasFailed ? null : counts.value),
    onSelectedChange: (next: AlarmTab) => setTab({ tab: next, presses: presses + 1 }),
  };
}
