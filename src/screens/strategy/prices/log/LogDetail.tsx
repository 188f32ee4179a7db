import { cloudTime } from '../../../../base/cloudTime';
import type { ScreenProps } from '../../../../base/routes';
import { useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { Fact } from '../../../../ui/look/Fact';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { sourceName } from '../sources';

type Field = 'time' | 'stationUTC' | 'stationName' | 'logDetail' | 'type' | 'dataSource' | 'country' | 'bzn' | 'reason' | 'description';
export type IntelligentLogEntry = { id?: number | string | null } & { [field in Field]?: string | null };

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/ErrorLog/Detail': { content?: IntelligentLogEntry } | undefined;
  }
}

export default function LogDetail({ route }: ScreenProps<'/screens/paramsController/IntelligentMode/ErrorLog/Detail'>) {
  const { t } = useI18nFormat();
  const entry = route.params?.content ?? {};
  return (
    <Page>
      <Card>
        <Fact label={t('overView.siteName')} value={entry.stationName} lines={2} />
        <Fact label={t('directConnection.pdf.generationTime')} value={cloudTime(entry.time, entry.stationUTC)} lines={2} />
        <Fact label={t('logDetails')} value={entry.logDetail} lines={8} />
        {entry.type === 'INTELLIGENT_MODE_SOURCE' && (
          <>
            <Fact label={t('AIMode.dataSource')} value={sourceName(entry.dataSource ?? '')} />
            <Fact label={t('overView.country')} value={entry.country} />
            <Fact label={t('AIMode.region')} value={entry.bzn} />
          </>
        )}
      </Card>
      <Card title={t('warn.reasonDesc')}>
        <Text kind="label">{entry.reason || '--'}</Text>
      </Card>
      <Card title={t('note')}>
        <Text kind="label">{entry.description || '--'}</Text>
      </Card>
    </Page>
  );
}
