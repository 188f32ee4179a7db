import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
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
  // How many there are, and how many there were when the list was loaded. While the two differ, its pages have moved.
  const known = useRef<{ now?: number; listed?: number }>({}).current;
  const counts = useAnswer(conditions, {
    isPaused: true,
    async load(given) {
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
          known.listed = known.now;
        });
        return loadPage(1);
      }
      const [page] = await Promise.all([loadPage(pageNo), counting]);
      if (known.now === known.listed) return page;
      // What was repaired has drawn others onto the page before, which is listed already.
      const before = await loadPage(pageNo - 1);
      known.listed = known.now;
      return page && { ...page, items: [...(before?.items ?? []), ...(page.items ?? [])] };
    },
  });

  const { reload } = useHandlers({
    async reload() {
      if (list.isWaiting) return;
      // Starting again takes the place from a user who has scrolled past the first page.
      if (list.items.length > PAGE_SIZE) {
        await counts.ask();
        if (known.now === known.listed) return;
      }
      list.ask();
    },
  });
  useFocusEffect(
    useCallback(() => {
      reload();
      return () => {
        selectedStation.domChange = '';
      };
    }, [reload]),
  );

  return {
    list,
    statusSelected: tab,
    statusCount: countsOf(counts.hasFailed ? null : counts.value),
    onSelectedChange: (next: AlarmTab) => setTab({ tab: next, presses: presses + 1 }),
  };
}
