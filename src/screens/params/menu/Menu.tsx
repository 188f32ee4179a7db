/*
 * Lists menu entries as pressable rows grouped into cards, with translated names and an icon where
 * the entry has one. It holds no state and decides nothing about navigation: the pressed entry
 * goes back to the caller through onPress.
 */
import { Pressable, StyleSheet } from 'react-native';
import type { CategoryItem } from '../../../device/settings/menus/menuItems';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/** The entries of a parameter menu, card by card. */
export function Menu({ cards, onPress }: { cards: CategoryItem[][]; onPress: (entry: CategoryItem) => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const styles = useStyles();
  // A card takes its key from its first entry, so no inner list may be empty: entries[0] would be
  // undefined and the render would throw. An empty outer list is fine and draws nothing.
  return cards.map((entries) => (
    <Card key={entries[0].key} hasRows>
      {entries.map((entry, index) => (
        <Pressable
          key={entry.key}
          accessibilityRole="button"
          accessibilityLabel={t(entry.name)}
          onPress={() => onPress(entry)}
          style={({ pressed }) => [plain.entry, index > 0 && styles.line, pressed && plain.pressed]}
        >
          {!!entry.icon && <CustomIcon name={entry.icon} size={24} color={colors.text} />}
          <Text style={plain.title}>{t(entry.name)}</Text>
          <ChevronRightGlyph size={16} color={colors.hint} />
        </Pressable>
      ))}
    </Card>
  ));
}

const plain = StyleSheet.create({
  entry: { minHeight: 56, paddingVertical: 8, flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { opacity: 0.6 },
  title: { flex: 1 },
});

/**
 * Only the dividing line depends on the look, which is why it is kept apart from the fixed styles
 * above.
 */
const useStyles = lookStyles((colors, look) => ({ line: { borderTopWidth: 1, borderColor: look === 'new' ? colors.fill : colors.line } }));
