import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { selectedStation } from '../../../base/records';
import { AlarmApi, type AlarmConditions, type AlarmQuery, type AlarmRecord, type AlarmTab } from '../../../core/cloud/alarmApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { usePagedList } from '../../../core/hooks/usePagedList';

const PAGE_SIZE = 10;

export async function loadAlarms(query: AlarmQuery) {
  const reply = await AlarmApi.getWarnPages(query);
  return reply && { items: reply.content, pageCount: reply.totalPageCount };
}

export function useAlarmList(conditions: AlarmConditions | undefined) {
  // Every press of a tab starts the list anew, also that of the selected one.
  const [{ tab, presses }, setTab] = useState({ tab: 'CURRENT' as AlarmTab, presses: 0 });
  const counts = useAnswer(conditions, { isPaused: true, load: (given) => AlarmApi.warnCount({ ...given, alarmStatus: tab }) });
  const list = usePagedList(conditions && { conditions, presses }, {
    size: PAGE_SIZE,
    keyOf: ({ id }: AlarmRecord) => id,
    load(_, pageNo, pageSize) {
      counts.ask();
      return loadAlarms({ ...conditions, alarmStatus: tab, sortField: 'beginAlarmTime', sortRule: 'DESC', pageNo, pageSize });
    },
  });

  const { reload } = useHandlers({
    reload() {
      if (list.isWaiting) return;
      // Starting again would take the place from a user who has scrolled past the first page.
      if (list.items.length > PAGE_SIZE) counts.ask();
      else list.ask();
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

  const { currentAlarmCount, historyAlarmCount, totalAlarmCount } = (!counts.hasFailed && counts.value) || {};
  return {
    list,
    statusSelected: tab,
    statusCount: { CURRENT: currentAlarmCount ?? 0, HISTORY: historyAlarmCount ?? 0, ALL: totalAlarmCount ?? 0 },
    onSelectedChange: (next: AlarmTab) => setTab({ tab: next, presses: presses + 1 }),
  };
}
