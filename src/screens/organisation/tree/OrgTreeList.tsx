/*
 * Draws the search box, the tree and the flat search results shared by the organisation screens.
 * Both lists go through ListCard, which takes the loading state from its source and the look of a
 * row from a render function. Nothing here holds state: the caller supplies the rows, the
 * selection and the handlers, and a tap only calls back. Tree rows arrive already flattened, with
 * their level and open state, so a row never draws its own children.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { OrgId } from '../../../core/cloud/organisationApi';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { ListView } from '../../../ui/classic/ListView';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Loading } from '../../../ui/look/Busy';
import { Card } from '../../../ui/look/Card';
import { Empty, Failed } from '../../../ui/look/Empty';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { isSameId, type OrgNode, type TreeRow } from './orgTree';

const INDENT = 16;

export function OrgSearchBox({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  const { t } = useI18nFormat();
  const hint = t('orgDetail.componyNameEmailCode');
  return <ScanSearchInput value={value} onChangeText={onChange} placeholder={hint} showClear style={styles.search} />;
}

/**
 * The source tells only how loading stands; its value is not read, so the rows may be a filtered
 * or reshaped part of it.
 */
type ListProps<Row> = { source: Loadable<unknown>; rows: Row[]; keyOf: (row: Row) => string; children: (row: Row) => ReactNode };

/** A card that fills the page and renders only the rows in view. Without rows it says why. */
export function ListCard<Row>({ source, rows, keyOf, children }: ListProps<Row>) {
  const isLoading = source.isWaiting || source.isRefreshing;
  // Loading wins over failure and failure over emptiness. The list shows this only when it has no
  // rows, so a failure does not hide rows that are still there.
  const instead = isLoading ? <Loading /> : source.hasFailed ? <Failed onRetry={source.refresh} /> : <Empty />;
  // A refresh empties the list on purpose, which brings up the loading sign in place of the old
  // rows. Mere waiting leaves the given rows standing.
  return (
    <Card style={styles.card} contentStyle={styles.cardContent}>
      <ListView
        data={source.isRefreshing ? [] : rows}
        keyExtractor={keyOf}
        renderItem={({ item }) => <>{children(item)}</>}
        onRefresh={source.refresh}
        ListEmptyComponent={<View style={styles.instead}>{instead}</View>}
        ListFooterComponent={null}
      />
    </Card>
  );
}

/** The arrow of a row that can be opened, or the room that it would take. */
export function OpenArrow({ name, isOpen, onPress }: { name: string; isOpen: boolean; onPress?: () => void }) {
  const { t } = useI18nFormat();
  // The empty view has the same width as the arrow, so names on one level line up whether or not
  // they can be opened.
  if (!onPress) return <View style={styles.arrow} />;
  const label = `${t(isOpen ? 'org.collapse' : 'org.expand')} ${name}`;
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.arrow}>
      <CustomIcon name={isOpen ? 'arrow-down-bold' : 'app-arrow-next'} size={18} color={AppTheme.grayIconColor} />
    </Pressable>
  );
}

type TreeProps = {
  source: Loadable<unknown>;
  rows: TreeRow[];
  selectedId: OrgId | undefined;
  onToggle: (node: OrgNode) => void;
  onSelect: (node: OrgNode) => void;
};

/**
 * What remains after source and rows, the selection and both handlers, is handed to each item
 * unchanged.
 */
export const OrgTreeList = ({ source, rows, ...item }: TreeProps) => (
  <ListCard source={source} rows={rows} keyOf={({ node }) => String(node.id)}>
    {(row) => <OrgItem {...row} {...item} />}
  </ListCard>
);

function OrgItem({ node, level, isOpen, selectedId, onToggle, onSelect }: TreeRow & Omit<TreeProps, 'source' | 'rows'>) {
  const isSelected = isSameId(selectedId, node.id);
  // The root keeps its arrow even without children; any other node needs at least one.
  const hasArrow = level === 0 || node.children.length > 0;
  // Each level moves the row 16 to the right, so a grandchild of the root starts at 32. Arrow and
  // name are separate touch targets: opening a branch does not select it.
  return (
    <View style={[styles.row, { paddingLeft: level * INDENT }, isSelected && styles.selected]}>
      <OpenArrow name={node.name} isOpen={isOpen} onPress={hasArrow ? () => onToggle(node) : undefined} />
      <Pressable accessibilityRole="radio" aria-checked={isSelected} onPress={() => onSelect(node)} style={styles.name}>
        <Text numberOfLines={1} color={isSelected ? 'accent' : 'text'} style={isSelected && styles.bold}>
          {node.name}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * Results have no levels or arrows, and the code under the name tells organisations of the same
 * name apart.
 */
export const OrgResults = ({ source, rows, onPress }: { source: Loadable<unknown>; rows: OrgNode[]; onPress: (node: OrgNode) => void }) => (
  <ListCard source={source} rows={rows} keyOf={({ id }) => String(id)}>
    {(node) => (
      <Pressable accessibilityRole="button" onPress={() => onPress(node)} style={styles.result}>
        <Text numberOfLines={1}>{node.name}</Text>
        <Text kind="hint">{node.orgCode}</Text>
      </Pressable>
    )}
  </ListCard>
);

const styles = StyleSheet.create({
  search: { margin: 16, marginBottom: 0, backgroundColor: AppTheme.whiteColor },
  card: { flex: 1, marginBottom: 4 },
  cardContent: { flex: 1, paddingHorizontal: 0, paddingVertical: 8 },
  instead: { minHeight: 360 },
  row: { height: 48, flexDirection: 'row' },
  selected: { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
  arrow: { width: 40, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, justifyContent: 'center', paddingRight: 16 },
  bold: { fontWeight: 'bold' },
  result: { marginHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderColor: AppTheme.lineColor },
});
