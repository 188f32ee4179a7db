/*
 * Draws the classic settings tab: a profile card on top and below it one card per group of menu
 * rows. useSettingsTab delivers the user, the grouped rows and a single open function, which
 * handles the profile card as well as the rows. The profile card passes a small object with just a
 * target, while a row passes itself.
 */
import { ScrollView, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/classic/Card';
import { TouchRow } from '../../ui/classic/TouchRow';
import { ChevronRightGlyph } from '../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { Avatar } from '../../ui/shared/media/Avatar';
import { shownName } from './settingsMenu';
import { type SettingsTabProps, useSettingsTab } from './useSettingsTab';

export default function SettingsTabScreen(props: SettingsTabProps) {
  const { t } = useI18nFormat();
  const { user, cards, open } = useSettingsTab(props, false);
  // A group is keyed by the title of its first row, so groups must not be empty. Fixed titles are
  // shown as they are and the others are translated. A dividing line goes under all rows but the
  // last: with three rows, those at 0 and 1 get one.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Card onPress={() => open({ target: ['/setting/mine'] })} contentStyle={styles.profile}>
        <Avatar image={user.image} size={50} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {shownName(user)}
          </Text>
          <Text numberOfLines={1} style={styles.account}>
            {user.account}
          </Text>
        </View>
        <ChevronRightGlyph size={16} color="#323232" />
      </Card>
      {cards.map((rows) => (
        <Card key={rows[0].title} contentStyle={styles.menu}>
          {rows.map((row, place) => (
            <TouchRow
              key={row.title}
              Icon={<CustomIcon name={row.icon} size={24} color="#111" style={styles.icon} />}
              title={row.isFixed ? row.title : t(row.title)}
              borderBottom={place < rows.length - 1}
              onPress={() => open(row)}
            />
          ))}
        </Card>
      ))}
    </ScrollView>
  );
}

const styles = myStyleSheet.create({
  page: { padding: 16, gap: 16 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  names: { flex: 1, gap: 4 },
  name: { fontSize: 18, fontWeight: 'bold', color: '#111' },
  account: { fontSize: 14, color: '#969696' },
  menu: { paddingHorizontal: 16, paddingVertical: 0 },
  icon: { marginRight: 12 },
});
