import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { type DeviceLogRecord, paramsApi } from '../../../core/cloud/paramsApi';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import { FilterPanelNew } from '../../../ui/forms/newui/FilterPanelNew';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { PagedList } from '../../../ui/look/PagedList';
import { Text } from '../../../ui/look/Text';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { checkedSn } from '../shared/useCloudDevice';
import { ChangeLine } from './LogLine';
import { isAccessory, logRows, logTime } from './logRecords';

type Filter = { search?: string; dateTime?: (string | undefined)[] };

/** What was sent to a device through the cloud, newest first. */
export default function DeviceLog({ navigation, route }: ScreenProps<'/screens/paramsController/deviceLog'>) {
  const { t } = useI18nFormat();
  const FilterPanel = useLook() === 'new' ? FilterPanelNew : FilterPanelLegacy;
  const sn = checkedSn(route.params?.sn);
  const deviceType = String(route.params?.deviceType ?? '');
  const [filter, setFilter] = useState<Filter>({});
  const query = { startTime: filter.dateTime?.[0] ?? '', endTime: filter.dateTime?.[1] ?? '', operator: filter.search ?? '' };

  const list = usePagedList<DeviceLogRecord>(sn ? JSON.stringify([sn, deviceType, query]) : undefined, {
    keyOf: ({ id }) => id,
    async load(_, pageNo, pageSize) {
      const page = await (isAccessory(deviceType) ? paramsApi.getDieselLog : paramsApi.getDeviceLog)(sn, {
        ...query,
        ...(deviceType === 'SMART_LOAD' && { deviceType }),
        logType: '',
        source: 'ALL',
        sortField: '',
        sortRule: 'DESC',
        pageNo,
        pageSize,
      });
      return page && { items: page.content, pageCount: page.totalPageCount };
    },
  });

  const open = (record: DeviceLogRecord) =>
    navigation.navigate('/screens/paramsController/deviceLog/detail', {
      logId: record.id ?? '',
      logTypeEnum: isAccessory(deviceType) ? 'DEVICE_CONFIG' : (record.logTypeEnum ?? ''),
      deviceType,
      sn,
      listLogItem: record,
    });

  return (
    <PagedList
      list={list}
      header={
        <FilterPanel
          showClear
          placeholder={t('operator')}
          options={[{ key: 'dateTime', title: t('warn.dateTime'), use: 'range-date' }]}
          value={filter}
          onChange={setFilter}
        />
      }
      empty={<Empty text={t('base.toBottom')} />}
      renderItem={(record) => <Entry record={record} sn={sn} onPress={() => open(record)} />}
    />
  );
}

function Entry({ record, sn, onPress }: { record: DeviceLogRecord; sn: string; onPress: () => void }) {
  const colors = useColors();
  const isNew = useLook() === 'new';
  const [first] = logRows(record, sn);
  return (
    <Card onPress={onPress} contentStyle={styles.entry}>
      <View style={styles.head}>
        <Text style={styles.time}>{logTime(record)}</Text>
        <ChevronRightGlyph size={16} color={colors.hint} />
      </View>
      {isNew && <DashedLine color={colors.line} length="100%" style={styles.line} />}
      <Text kind="label">{record.logType || '--'}</Text>
      <Text kind="hint">{record.operator || '--'}</Text>
      {first && <ChangeLine {...first} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 2, paddingBottom: 10 },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  time: { flex: 1, fontWeight: 'bold' },
  line: { marginVertical: 6 },
});
