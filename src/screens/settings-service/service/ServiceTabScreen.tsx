/*
 * Draws the service tab in either look. The page collects the user, the language and the stored
 * switch, lets `getServiceSections` decide which tiles there are, and picks the component that
 * draws a section. Both section components take the same data and send a press to the same
 * handler, so the looks differ in layout only.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import { usePageStyle } from '../../../core/session/pageStyle';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { usePressGuard } from '../../../ui/shared/press/pressGuard';
import { getServiceSections, type ServiceItem, type ServiceSection } from './serviceSections';

function handleServiceItemPress(item: ServiceItem) {
  // A tile has either `url` or `target`, and this test also narrows the type, so `target` can be
  // read in the other branch.
  if ('url' in item) openLink(item.url);
  else openRoute(item.target[0], item.target[1]);
}

/**
 * A component of its own because it calls hooks, which must not be called inside the loop over the
 * items.
 */
function ClassicTile({ item }: { item: ServiceItem }) {
  const { t } = useI18nFormat();
  const guard = usePressGuard();
  return (
    <TouchableOpacity accessibilityRole="button" onPress={() => guard(() => handleServiceItemPress(item))} style={styles.third}>
      <CustomIcon name={item.icon} size={32} color={AppTheme.buttonColor} />
      <Text kind="hint" color="text" allowFontScaling={false} style={styles.centred}>
        {t(item.titleKey)}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * React keeps `key` for itself and does not pass it on as a prop, so the props leave it out.
 */
function ClassicSection({ titleKey, items }: Omit<ServiceSection, 'key'>) {
  const { t } = useI18nFormat();
  return (
    <Card title={t(titleKey)}>
      <View style={styles.grid}>
        {items.map((item) => (
          <ClassicTile key={item.key} item={item} />
        ))}
      </View>
    </Card>
  );
}

/**
 * Computed once when the module loads, since it depends on the theme alone. `as const` makes it a
 * tuple, which the gradient's type needs to know that there are at least two colours.
 */
const glow = [getColorWithOpacity(AppTheme.newButtonColor, 0.55), getColorWithOpacity(AppTheme.newButtonColor, 0.08)] as const;

/**
 * The outer view of a tile carries both the half width and the padding. Padding counts as part of
 * the width, so two tiles fit in a row; a margin in its place would push the second one to the
 * next line.
 */
function NewSection({ titleKey, items }: Omit<ServiceSection, 'key'>) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.section}>
      <Text color="hint" accessibilityRole="header" style={styles.heading}>
        {t(titleKey)}
      </Text>
      <View style={styles.grid}>
        {items.map((item) => (
          <View key={item.key} style={styles.half}>
            <Card onPress={() => handleServiceItemPress(item)} style={styles.card} contentStyle={styles.cardContent}>
              <LinearGradient colors={glow} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.picture}>
                <CustomIcon name={item.icon} size={26} color="#fff" />
              </LinearGradient>
              <Text numberOfLines={2}>{t(item.titleKey)}</Text>
            </Card>
          </View>
        ))}
      </View>
    </View>
  );
}

export default function ServiceTabScreen() {
  // Both can be null in the store, while the inputs of `getServiceSections` allow only undefined,
  // hence the `?? undefined` below.
  const { userType, region } = useAppSelector(({ app }) => app.appUserInfo);
  const locale = useAppSelector(({ app }) => app.locale);
  // The stored switch affects which tiles are offered, while `useLook` decides how they are drawn.
  // Keep the two apart.
  const { useNewUI } = usePageStyle();
  // The capital letter is needed: JSX takes a lower-case name for a built-in element and not for a
  // variable.
  const Section = useLook() === 'new' ? NewSection : ClassicSection;
  return (
    <Page contentStyle={styles.page}>
      {getServiceSections({ userType: userType ?? undefined, region: region ?? undefined, useNewUI, theme: AppTheme, locale }).map(
        ({ key, ...section }) => (
          <Section key={key} {...section} />
        ),
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  third: { width: '33.33%', alignItems: 'center', gap: 8, paddingVertical: 12, paddingHorizontal: 2 },
  centred: { textAlign: 'center' },
  section: { marginHorizontal: 10, marginTop: 12 },
  heading: { margin: 6 },
  half: { width: '50%', padding: 6 },
  card: { margin: 0 },
  cardContent: { minHeight: 124, gap: 10, paddingBottom: 12 },
  picture: { width: 44, height: 44, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
