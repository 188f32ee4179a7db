/*
 * Shows one log entry that arrives in the route parameters: a card of facts, then one card each
 * for the reason and the note. Both parts are built from objects whose keys are translation keys
 * and whose order is the order on the page.
 */
import { Fragment } from 'react';
import { cloudTime } from '../../../../base/cloudTime';
import type { ScreenProps } from '../../../../base/routes';
import { useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { Fact } from '../../../../ui/look/Fact';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { Divider, Heading } from '../rows';
import { SourceOptionMap } from '../sources';

type Field = 'time' | 'stationUTC' | 'stationName' | 'logDetail' | 'type' | 'dataSource' | 'country' | 'bzn' | 'reason' | 'description';
/**
 * Any field may be missing or null, so the page has to cope with an empty entry.
 */
export type IntelligentLogEntry = { id?: number | string | null } & { [field in Field]?: string | null };

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/ErrorLog/Detail': { content?: IntelligentLogEntry } | undefined;
  }
}

export default function LogDetail({ route }: ScreenProps<'/screens/paramsController/IntelligentMode/ErrorLog/Detail'>) {
  const { t } = useI18nFormat();
  // Opened without an entry, the page still shows its labels.
  const entry = route.params?.content ?? {};
  const isNew = useLook() === 'new';
  // A source that is not in the map is left blank in the new look and shown by its raw name in the
  // classic one.
  const source = SourceOptionMap.get(entry.dataSource ?? '') ?? (isNew ? '' : entry.dataSource);
  // Source, country and region are added for one type of entry only; for others the spread of
  // `false` adds nothing.
  const facts = {
    'overView.siteName': entry.stationName,
    'directConnection.pdf.generationTime': cloudTime(entry.time, entry.stationUTC),
    logDetails: entry.logDetail,
    ...(entry.type === 'INTELLIGENT_MODE_SOURCE' && {
      'AIMode.dataSource': source,
      'overView.country': entry.country,
      'AIMode.region': entry.bzn,
    }),
  };
  // The headings of the last two cards stand above them in the new look and inside them in the
  // classic one.
  return (
    <Page>
      <Card contentStyle={{ gap: 6 }}>
        {Object.entries(facts).map(([label, value], index) => (
          <Fragment key={label}>
            {index > 0 && <Divider />}
            <Fact label={t(label)} value={value} lines={8} />
          </Fragment>
        ))}
      </Card>
      {Object.entries({ 'warn.reasonDesc': entry.reason, note: entry.description }).map(([title, text]) => (
        <Fragment key={title}>
          {isNew && <Heading>{t(title)}</Heading>}
          <Card title={isNew ? undefined : t(title)}>
            <Text kind="label">{text || '--'}</Text>
          </Card>
        </Fragment>
      ))}
    </Page>
  );
}
