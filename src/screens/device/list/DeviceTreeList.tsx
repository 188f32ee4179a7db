import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { EmptyDevice } from '../../../assets/images/EmptyPictures';
import { newDeviceList_ODM } from '../../../base/brandFeatures';
import type { StationDeviceNode } from '../../../core/cloud/stationDeviceRecords';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { ListView } from '../../../ui/classic/ListView';
import { lookStyles } from '../../../ui/look/colors';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { DeviceEntry } from './DeviceEntry';
import { entriesOf } from './listRules';
import type { DeviceActions, Station } from './useDeviceActions';

type Props = Station & { source: Loadable<StationDeviceNode[]>; actions: DeviceActions; showsLogger: boolean; showsConnected: boolean };

/** Failed, loading, empty, or the devices; only those in view are rendered. */
export function DeviceTreeList({ source, ...row }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const entries = useMemo(() => entriesOf(source.value), [source.value]);
  const openKey = useSharedValue<string | number | null>(null);
  const closeSwipe = useCallback(() => openKey.set(null), [openKey]);
  useFocusEffect(closeSwipe);

  if (entries.length === 0) {
    const empty = (
      <Empty text={t('overview.emptyDevice')}>
        <EmptyDevice size={150} dark={isNew} />
      </Empty>
    );
    return (
      <Page source={source} isEmpty={() => true} empty={empty}>
        {() => null}
      </Page>
    );
  }
  return (
    <ListView
      data={entries}
      keyExtractor={({ key }) => key}
      renderItem={({ item, index }) => {
        const entry = <DeviceEntry {...row} entry={item} openKey={openKey} />;
        if (newDeviceList_ODM) return entry;
        // The rows of a flat list make up one card.
        return (
          <View style={[styles.row, index === 0 && styles.first, index === entries.length - 1 && styles.last]}>
            {index > 0 && <View style={styles.line} />}
            {entry}
          </View>
        );
      }}
      showLastUpdateTime
      refreshing={source.isRefreshing}
      onRefresh={source.refresh}
      onScrollBeginDrag={closeSwipe}
      ListFooterComponent={null}
      contentContainerStyle={styles.content}
    />
  );
}

const useStyles = lookStyles((colors, look) => ({
  content: { paddingTop: look === 'new' ? 6 : 12, paddingBottom: 16 },
  row: { marginHorizontal: 16, backgroundColor: colors.card },
  first: { borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  last: { borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
  line: { height: 1, marginHorizontal: 16, backgroundColor: colors.line },
}));
