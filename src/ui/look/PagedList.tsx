import type { ReactElement, ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { PagedListState } from '../../core/hooks/usePagedList';
import { useI18nFormat } from '../../i18n';
import { ListView } from '../classic/ListView';
import { RefreshView } from '../classic/RefreshView';
import { RefreshableList } from '../forms/newui/RefreshableList';
import { Spinner } from '../shared/progress/Spinner';
import { useColors } from './colors';
import { Loaded } from './Loaded';
import { useLook } from './look';
import { PageFrame, type PageFrameProps } from './PageFrame';
import { Text } from './Text';

type Props<Item> = PageFrameProps & {
  list: PagedListState<Item>;
  /** Rows are recycled: keep their state in the item or in the page. */
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Scrolls with the list, above its first row. */
  above?: ReactElement;
  /** In place of the plain `<Empty />`. */
  empty?: ReactNode;
  /** Classic look: the pull tells when the list was last fetched. */
  showLastUpdateTime?: boolean;
};

/** The dark list does not recycle its rows, so it keeps few of them mounted: the default is 21 screens. */
const SCREENS_MOUNTED = 5;

/** The page for a `usePagedList`: failed, loading, empty or rows, with pull to refresh and further pages. The header stays mounted throughout. */
export function PagedList<Item>({ list, renderItem, above, empty, showLastUpdateTime, ...frame }: Props<Item>) {
  const look = useLook();
  const rows = {
    ...list.listProps,
    renderItem: ({ item, index }: { item: Item; index: number }) => renderItem(item, index),
    keyExtractor: (item: Item, index: number) => String(list.keyOf?.(item) ?? `row ${index}`),
    ListFooterComponent: <ListEnd more={list.more} onPress={list.loadMore} />,
  };
  const content = () => {
    if (list.items.length > 0) {
      return look === 'new' ? (
        <RefreshableList {...rows} ListHeaderComponent={above} windowSize={SCREENS_MOUNTED} />
      ) : (
        <ListView {...rows} showLastUpdateTime={showLastUpdateTime}>
          {above}
        </ListView>
      );
    }
    return (
      <RefreshView isLoading={list.isRefreshing && !list.hasFailed} onRefresh={list.refresh} contentContainerStyle={styles.grow}>
        {above}
        <Loaded source={list} empty={empty}>
          {() => null}
        </Loaded>
      </RefreshView>
    );
  };
  return <PageFrame {...frame}>{content()}</PageFrame>;
}

const endTexts = { loadmore: 'base.loadMore', loading: 'base.loading', failed: 'base.retry', nomore: 'base.bottom' };

function ListEnd({ more, onPress }: { more: keyof typeof endTexts; onPress: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isButton = more === 'failed' || more === 'loadmore';
  return (
    <Pressable accessibilityRole={isButton ? 'button' : undefined} disabled={!isButton} onPress={onPress} style={styles.end}>
      {more === 'loading' && <Spinner size={16} color={colors.hint} />}
      <Text kind="hint" color={isButton ? 'accent' : 'hint'}>
        {t(endTexts[more])}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  end: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
