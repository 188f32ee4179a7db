import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { type DeviceLogDetail as Detail, type DeviceLogRecord, paramsApi } from '../../../core/cloud/paramsApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { ChangeLine, LogLine } from './LogLine';
import { isAccessory, type LogRow, logPeriods, logRows, logTime } from './logRecords';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/deviceLog/detail':
      | { logId: number | string; logTypeEnum: string; deviceType?: string; sn?: string; listLogItem?: DeviceLogRecord }
      | undefined;
  }
}

// biome-ignore lint/suspicious/noArrayIndexKey: an entry may name a setting twice, and never changes
const lines = (rows: LogRow[]) => rows.map((row, place) => <ChangeLine key={place} {...row} />);

/** One entry of the operation log: who changed what, and when. */
export default function DeviceLogDetail({ route }: ScreenProps<'/screens/paramsController/deviceLog/detail'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { logId, logTypeEnum = '', deviceType, sn, listLogItem } = route.params ?? {};
  const detail = useAnswer(logId, { onFocus: true, load: (logId) => paramsApi.getDeviceLogDetail({ logId, logTypeEnum }) });

  const content = (reply: Detail) => {
    const listed = Object.entries(listLogItem ?? {}).filter(([, value]) => value !== null);
    const entry: Detail = { ...reply, ...Object.fromEntries(listed) };
    const hasSn = !isAccessory(deviceType);
    return (
      <>
        <Card>
          {hasSn && <LogLine title={t('SN')} value={entry.sn} canCopy />}
          <LogLine title={t('device.deviceName')} value={entry.deviceName} canCopy={isNew} />
          {hasSn && <LogLine title={t('install.device.parentDeviceSN')} value={entry.sn} canCopy />}
          <LogLine title={t('overView.siteName')} value={entry.stationName} />
          <LogLine title={t('operatingTime')} value={logTime(entry)} />
          <LogLine title={t('logType')} value={entry.logType} />
          <LogLine title={t('operator')} value={entry.operator} />
        </Card>
        <Card title={t('logDetails')}>
          {lines(logRows(entry, sn ?? entry.sn ?? ''))}
          {!!entry.jsonDetail && (
            <>
              <LogLine title={t('pre.upgrade.version')} value={entry.jsonDetail.preVersion} />
              <LogLine title={t('updated.version')} value={entry.jsonDetail.afterVersion} />
            </>
          )}
          {logPeriods(entry).map(({ title, color, timeRange, rows }) => (
            <View key={timeRange + title} style={styles.period}>
              <View style={styles.head}>
                <View style={[styles.square, { backgroundColor: color }]} />
                <Text style={styles.mode}>{title}</Text>
                <Text>{timeRange}</Text>
              </View>
              {lines(rows)}
            </View>
          ))}
        </Card>
      </>
    );
  };
  return <Page source={detail}>{content}</Page>;
}

const styles = StyleSheet.create({
  period: { marginTop: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  square: { width: 10, height: 10, borderRadius: 3 },
  mode: { flex: 1, fontWeight: 'bold' },
});
