/*
 * Lists the error log of an inverter page by page and opens an entry when its card is pressed. The
 * paged list asks `load` for pages as they are needed, and the pressed entry travels whole in the
 * route parameters, so the detail page has nothing to load.
 */
import { StyleSheet, View } from 'react-native';
import { cloudTime } from '../../../../base/cloudTime';
import type { ScreenProps } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { usePagedList } from '../../../../core/hooks/usePagedList';
import { Card } from '../../../../ui/look/Card';
import { useLook } from '../../../../ui/look/look';
import { PagedList } from '../../../../ui/look/PagedList';
import { Text } from '../../../../ui/look/Text';
import { SmallCircleButton } from '../../../../ui/newui/SmallCircleButton';
import { Divider, FoldArrow } from '../rows';
import type { PriceParams } from '../sources';
import type { IntelligentLogEntry } from './LogDetail';

/**
 * Adds this route to the shared table of routes, which lets the compiler check the parameters.
 */
declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/ErrorLog': PriceParams | undefined;
  }
}

/**
 * Empty texts leave those filters open. `as const` keeps "ALL" and "DESC" as literal types.
 */
const ALL = { startTime: '', endTime: '', logType: '', operator: '', source: 'ALL', sortField: '', sortRule: 'DESC' } as const;

async function load(sn: string, pageNo: number, pageSize: number) {
  const reply = await paramsApi.getDynamicErrorLog<IntelligentLogEntry>(sn, { ...ALL, pageNo, pageSize });
  // A missing reply counts as a page without entries, and its page count stays undefined.
  return { items: reply?.content ?? [], pageCount: reply?.totalPageCount };
}

export default function ErrorLog({ route, navigation }: ScreenProps<'/screens/paramsController/IntelligentMode/ErrorLog'>) {
  const isNew = useLook() === 'new';
  // An empty serial number is passed as undefined, the same as none.
  const list = usePagedList(route.params?.sn || undefined, { load, keyOf: ({ id }) => id });
  return (
    <PagedList
      list={list}
      renderItem={(content) => (
        <Card onPress={() => navigation.navigate('/screens/paramsController/IntelligentMode/ErrorLog/Detail', { content })}>
          <View style={styles.head}>
            <Text kind="hint">{cloudTime(content.time, content.stationUTC)}</Text>
            {isNew ? <SmallCircleButton disabled style={styles.untouched} /> : <FoldArrow />}
          </View>
          <Divider />
          <Text style={styles.text}>{content.logDetail || '--'}</Text>
        </Card>
      )}
    />
  );
}

/**
 * `untouched` lets a press on the round button fall through to the card, so the whole card opens
 * the entry.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 12 },
  untouched: { pointerEvents: 'none' },
  text: { marginTop: 12 },
});
