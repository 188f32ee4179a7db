import type { ScreenProps } from '../../../base/routes';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { PagedList } from '../../../ui/look/PagedList';
import { CardItem, NoAlarms } from './CardItem';
import { loadAlarms } from './useAlarmList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/warn': { sn: string };
  }
}

export default function ChargerAlarmList({ route }: ScreenProps<'/charging/warn'>) {
  const list = usePagedList(route.params.sn, {
    load: (text, pageNo, pageSize) => loadAlarms({ text, alarmStatus: 'ALL', pageNo, pageSize, alarmCodes: [] }),
    keyOf: ({ id }) => id,
  });
  return <PagedList list={list} empty={<NoAlarms />} renderItem={(item) => <CardItem item={item} />} />;
}
