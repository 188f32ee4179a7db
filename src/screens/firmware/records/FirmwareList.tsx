import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { FirmwareApi, type UpgradeDeviceItem } from '../../../core/cloud/firmwareApi';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { PagedList } from '../../../ui/look/PagedList';
import { DeviceCard } from './FirmwareCardItem';
import { type FirmwareFilterValue, FirmwareFilterView } from './FirmwareFilterView';

const THIS_TAB = { name: 'firmware', params: { screen: '/firmware/firmwareList' } };

/** The devices for which the cloud has a newer firmware. */
export default function FirmwareList({ navigation }: ScreenProps<'/firmware/firmwareList'>) {
  const { t } = useI18nFormat();
  const [filter, setFilter] = useState<FirmwareFilterValue>();
  const list = usePagedList(
    { sn: filter ? (filter.search ?? '') : null },
    {
      onFocus: 'lastPage',
      keyOf: ({ sn }: UpgradeDeviceItem) => sn,
      async load(query, pageNo, pageSize) {
        const page = await FirmwareApi.getUpgradeList({ ...query, pageNo, pageSize });
        return page && { items: page.content, pageCount: page.totalPageCount };
      },
    },
  );
  const open = ({ sn }: UpgradeDeviceItem) =>
    sn && navigation.navigate('/screens/paramsController/firmwareUpdate', { sn, routeName: THIS_TAB });
  return (
    <PagedList
      list={list}
      showLastUpdateTime
      header={<FirmwareFilterView value={filter} onChange={setFilter} />}
      empty={<Empty text={t('base.toBottom')} />}
      renderItem={(device) => <DeviceCard device={device} onPress={() => open(device)} />}
    />
  );
}
