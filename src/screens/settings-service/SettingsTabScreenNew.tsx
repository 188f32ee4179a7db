/*
 * Draws the settings tab in the new look, with the profile as a bare pressable row above cards of
 * menu entries. The user, the grouped rows and the open function come from the same hook as on the
 * classic tab. The exported component is this screen wrapped by withNewTheme, so changes to the
 * header or page frame belong in that call.
 */
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/newui/Card';
import { TouchRow, TouchRowStyles } from '../../ui/newui/TouchRow';
import { ChevronRightGlyph } from '../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { Avatar } from '../../ui/shared/media/Avatar';
import { shownName } from './settingsMenu';
import { type SettingsTabProps, useSettingsTab } from './useSettingsTab';

function SettingsTabScreen(props: SettingsTabProps) {
  const { t } = useI18nFormat();
  const { top } = useSafeAreaInsets();
  // The flag is true here and false on the classic tab. Row titles follow the same rule on both:
  // fixed ones are printed as they stand, others are looked up as translation keys.
  const { user, cards, open } = useSettingsTab(props, true);
  // The screen adds the top inset itself, since the wrapper is told to show no header and use no
  // top padding: an inset of 47 gives 87. One icon name, app-more, is swapped for icon_app_more;
  // the other names pass through unchanged. Each group needs at least one row, because its first
  // title is the key.
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingTop: top + 40 }]}>
      <Pressable accessibilityRole="button" onPress={() => open({ target: ['/setting/mine'] })} style={styles.profile}>
        <Avatar image={user.image} size={60} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {shownName(user)}
          </Text>
          <Text numberOfLines={1} style={styles.account}>
            {user.account}
          </Text>
        </View>
        <ChevronRightGlyph size={20} color={AppTheme.newLabelColor} />
      </Pressable>
      {cards.map((rows) => (
        <Card key={rows[0].title} style={styles.card} contentStyle={TouchRowStyles.content}>
          {rows.map((row) => (
            <TouchRow
              key={row.title}
              Icon={
                <View style={styles.icon}>
                  <CustomIcon name={row.icon === 'app-more' ? 'icon_app_more' : row.icon} size={20} color="#fff" />
                </View>
              }
              title={row.isFixed ? row.title : t(row.title)}
              onPress={() => open(row)}
            />
          ))}
        </Card>
      ))}
    </ScrollView>
  );
}

/**
 * The styles constant can stand below this call because the component reads it on rendering, not
 * while the module loads.
 */
export default withNewTheme(SettingsTabScreen, { headerShown: false }, { showBackButton: false, paddingTop: 0 });

const styles = myStyleSheet.create({
  page: { paddingHorizontal: 16, paddingBottom: 24, gap: 16 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 8, paddingHorizontal: 16 },
  names: { flex: 1, gap: 4 },
  name: { fontSize: 20, fontWeight: 'bold', color: '#fff' },
  account: { fontSize: 14, color: AppTheme.newLabelColor },
  card: { margin: 0 },
  icon: {
    width: 36,
    height: 36,
    borderRadius: 18,
    marginRight: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
});
