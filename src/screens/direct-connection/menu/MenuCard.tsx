import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { SettingMenuRow } from './menu';

/** Rows that belong together. */
export const MenuCard = ({ rows, onOpen }: { rows: SettingMenuRow[]; onOpen: (row: SettingMenuRow) => void }) => (
  <Card containerStyle={styles.card} contentStyle={styles.rows}>
    {rows.map((row, index) => (
      <MenuRow key={row.name + row.route + row.key} row={row} isFirst={index === 0} onPress={() => onOpen(row)} />
    ))}
  </Card>
);

function MenuRow({ row, isFirst, onPress }: { row: SettingMenuRow; isFirst: boolean; onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <TouchableOpacity
      accessibilityRole={row.route ? 'button' : undefined}
      activeOpacity={0.85}
      disabled={!row.route}
      onPress={onPress}
      style={[styles.row, !isFirst && styles.line]}
    >
      <CustomIcon name={row.icon} size={24} color={AppTheme.buttonColor} />
      <Text style={styles.name}>{t(row.name)}</Text>
      {!!row.value && (
        <Text numberOfLines={1} style={styles.value}>
          {row.value}
        </Text>
      )}
      {!!row.route && <ChevronRightGlyph size={16} color="#969696" />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 16 },
  rows: { paddingVertical: 0 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { borderTopWidth: 1, borderTopColor: '#EFEFEF' },
  name: { flex: 1, fontSize: 14, color: '#111111' },
  value: { maxWidth: '45%', fontSize: 14, color: '#646464' },
});
