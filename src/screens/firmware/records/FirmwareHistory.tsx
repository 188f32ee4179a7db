import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { FirmwareApi, type UpgradeRecordFilter, type UpgradeRecordItem } from '../../../core/cloud/firmwareApi';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { PagedList } from '../../../ui/look/PagedList';
import { TaskCard } from './FirmwareCardItem';
import { type FirmwareFilterValue, FirmwareFilterView } from './FirmwareFilterView';

function queryOf(filter: FirmwareFilterValue | undefined): UpgradeRecordFilter {
  if (!filter) return { startTime: null, endTime: null, result: null, sn: null, deviceTypes: null };
  const { search = '', status, deviceTypes, dateTime: [startTime = '', endTime = ''] = [] } = filter;
  return { startTime, endTime, result: status, sn: search, deviceTypes };
}

/** The cloud's upgrade tasks, newest first. */
export default function FirmwareHistory({ navigation }: ScreenProps<'/firmware/history'>) {
  const { t } = useI18nFormat();
  const [filter, setFilter] = useState<FirmwareFilterValue>();
  const list = usePagedList(queryOf(filter), {
    onFocus: 'lastPage',
    keyOf: ({ id }: UpgradeRecordItem) => id,
    async load(query, pageNo, pageSize) {
      const page = await FirmwareApi.getUpgradeRecordList({ ...query, pageNo, pageSize });
      return page && { items: page.content, pageCount: page.totalPageCount };
    },
  });
  const open = ({ id }: UpgradeRecordItem) => navigation.navigate('/screens/common/settings/upgrade/FirmwareRecord', { taskId: id });
  return (
    <PagedList
      list={list}
      showLastUpdateTime
      header={<FirmwareFilterView hideFilter={false} value={filter} onChange={setFilter} />}
      empty={<Empty text={t('base.toBottom')} />}
      renderItem={(task) => <TaskCard task={task} onPress={() => open(task)} />}
    />
  );
}
