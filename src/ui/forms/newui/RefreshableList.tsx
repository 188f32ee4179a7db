import { FlatList, type FlatListProps, StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { RefreshControl } from '../../shared/lists/RefreshControl';
import { Spinner } from '../../shared/progress/Spinner';

export type RefreshableListProps<Item> = Omit<FlatListProps<Item>, 'data' | 'onEndReached'> & {
  data?: readonly Item[] | null;
  refreshing?: boolean;
  /** Given, the list can be pulled down. */
  onRefresh?: (() => void) | null;
  refreshColor?: string;
  /** "loadmore", "nomore", or any other text while a request runs. */
  status?: string;
  onLoadMore?: () => void;
  onEndReached?: () => void;
  loadMoreThreshold?: number;
  /** Keeps the place in the list when the number of items changes. */
  noKey?: boolean;
};

/** The scrolling list of the dark screens: pull to refresh, and more at its end. */
export function RefreshableList<Item>({
  data,
  refreshing = false,
  onRefresh,
  refreshColor = '#BB80FF',
  status = 'loadmore',
  onLoadMore,
  onEndReached,
  loadMoreThreshold = 0.9,
  noKey = false,
  ...list
}: RefreshableListProps<Item>) {
  const askForMore = onLoadMore ?? onEndReached;
  return (
    <FlatList
      key={noKey ? 'list' : (data?.length ?? 0)}
      data={data}
      refreshControl={
        onRefresh ? (
          <RefreshControl refreshing={refreshing} onRefresh={onRefresh} tintColor={refreshColor} colors={[refreshColor]} />
        ) : undefined
      }
      onEndReached={() => status === 'loadmore' && askForMore?.()}
      onEndReachedThreshold={loadMoreThreshold}
      ListFooterComponent={askForMore && data?.length ? <ListEnd isLast={status === 'nomore'} /> : null}
      extraData={[refreshing, status]}
      initialNumToRender={20}
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      {...list}
    />
  );
}

function ListEnd({ isLast }: { isLast: boolean }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.end}>
      {!isLast && <Spinner size={16} />}
      <Text style={styles.text}>{t(isLast ? 'base.bottom' : 'base.loading')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 12 },
  text: { color: '#969696', fontSize: 12 },
});
