import { StyleSheet, View } from 'react-native';
import { cloudTime } from '../../../../base/cloudTime';
import type { ScreenProps } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { usePagedList } from '../../../../core/hooks/usePagedList';
import { Card } from '../../../../ui/look/Card';
import { useColors } from '../../../../ui/look/colors';
import { PagedList } from '../../../../ui/look/PagedList';
import { Text } from '../../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../../ui/shared/icons/glyphs';
import type { PriceParams } from '../sources';
import type { IntelligentLogEntry } from './LogDetail';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/ErrorLog': PriceParams | undefined;
  }
}

const ALL = { startTime: '', endTime: '', logType: '', operator: '', source: 'ALL', sortField: '', sortRule: 'DESC' } as const;

async function load(sn: string, pageNo: number, pageSize: number) {
  const reply = await paramsApi.getDynamicErrorLog<IntelligentLogEntry>(sn, { ...ALL, pageNo, pageSize });
  return { items: reply?.content ?? [], pageCount: reply?.totalPageCount };
}

export default function ErrorLog({ route, navigation }: ScreenProps<'/screens/paramsController/IntelligentMode/ErrorLog'>) {
  const { hint } = useColors();
  const list = usePagedList(route.params?.sn || undefined, { load, keyOf: ({ id }) => id });
  return (
    <PagedList
      list={list}
      renderItem={(content) => (
        <Card onPress={() => navigation.navigate('/screens/paramsController/IntelligentMode/ErrorLog/Detail', { content })}>
          <View style={styles.head}>
            <Text kind="hint">{cloudTime(content.time, content.stationUTC)}</Text>
            <ChevronRightGlyph size={14} color={hint} />
          </View>
          <Text>{content.logDetail || '--'}</Text>
        </Card>
      )}
    />
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
});
