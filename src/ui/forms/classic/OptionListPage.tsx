/*
 * Draws a search field above a card with the list of options, one of them marked. The page keeps
 * no state: search text, rows, mark and refresh state come in as props, and typing, choosing,
 * refreshing and reaching the end go out through callbacks. It does not filter the rows itself, so
 * the owner must supply those that fit the search.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { OptionEntry } from '../../../base/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity, myStyleSheet } from '../../../theme/style';
import { Card } from '../../classic/Card';
import { Empty } from '../../classic/Empty';
import { ListView } from '../../classic/ListView';
import { Search } from '../../classic/Search';
import { useSafeBottomHeight } from '../../newui/useSafeBottomHeight';

type Props = {
  search: string;
  setSearch: (text: string) => void;
  /**
   * Values must be unique: each is the list key of its row and is compared with current to find
   * the mark.
   */
  rows: OptionEntry[];
  /** The value of the row to mark. */
  current?: string;
  /**
   * Receives the whole entry, also when the row pressed is the one already marked.
   */
  choose: (row: OptionEntry) => void;
  isRefreshing?: boolean;
  refresh?: () => void;
  reachEnd?: () => void;
  status?: string;
};

/**
 * The list reads its itemHeight from styles.row.height and not from this constant, so it counts
 * with the same height the rows are drawn with after myStyleSheet has handled it.
 */
const ROW = 52;

/** The light page on which a value of a form is chosen from a list. */
export function OptionListPage(page: Props) {
  // The default index is the place of current in rows: 1 for "b" in a, b, c, and -1 when nothing
  // matches. The "no results" text is given only during a search; otherwise the list gets no empty
  // component from here.
  const { t } = useI18nFormat();
  return (
    <View style={[styles.page, { marginBottom: useSafeBottomHeight() }]}>
      <Card containerStyle={styles.search} contentStyle={styles.noSpace}>
        <Search value={page.search} backgroundColor="#fff" onChange={page.setSearch} />
      </Card>
      <Card containerStyle={styles.list} contentStyle={styles.fill}>
        <ListView
          data={page.rows}
          keyExtractor={({ value }) => value}
          extraData={page.current}
          itemHeight={styles.row.height}
          defaultIndex={page.rows.findIndex(({ value }) => value === page.current)}
          refreshing={page.isRefreshing}
          onRefresh={page.refresh}
          onEndReached={page.reachEnd}
          status={page.status}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={page.search ? <Empty text={t('No.Results.Found')} /> : undefined}
          renderItem={({ item }) => {
            const isCurrent = item.value === page.current;
            // Rows have one fixed height, so a long text is cut to a single line.
            return (
              <TouchableOpacity
                accessibilityRole="button"
                aria-selected={isCurrent}
                onPress={() => page.choose(item)}
                style={[styles.row, isCurrent && styles.current]}
              >
                <Text numberOfLines={1} style={[styles.text, isCurrent && styles.currentText]}>
                  {item.text}
                </Text>
              </TouchableOpacity>
            );
          }}
        />
      </Card>
    </View>
  );
}

const styles = {
  ...StyleSheet.create({
    page: { flex: 1 },
    noSpace: { padding: 0 },
    fill: { flex: 1, padding: 0 },
    current: { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
    currentText: { color: AppTheme.buttonColor, fontWeight: 'bold' },
  }),
  ...myStyleSheet.create({
    search: { height: 40, marginHorizontal: 16, marginTop: 16 },
    list: { flex: 1, marginHorizontal: 16, marginTop: 12 },
    row: { height: ROW, justifyContent: 'center', paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: AppTheme.lineColor },
    text: { fontSize: 14, color: AppTheme.fontPrimary },
  }),
};
