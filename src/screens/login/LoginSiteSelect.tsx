/*
 * Lists the sites kept in the app state as cards and lets the user switch to another one. The
 * route parameter tells which area is in use now, and the card of that area gets its own colours
 * and a check symbol. Pressing a different card hands the site to applySite and then returns to
 * the login page. No choice is kept in this component, so the mark follows the route parameter
 * alone.
 */
import { ScrollView, Text, View } from 'react-native';
import type { ScreenProps } from '../../base/routes';
import type { SiteEntry } from '../../base/types';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/classic/Card';
import { OdmIcon } from '../../ui/classic/OdmIcon';
import { TouchView } from '../../ui/classic/TouchView';
import { applySite } from './site';

/**
 * Adds the parameters of this route to the shared RouteParams, from which
 * ScreenProps<'login/siteSelect'> can be typed.
 */
declare module '../../base/routes' {
  interface RouteParams {
    'login/siteSelect': { site?: SiteEntry['area'] } | undefined;
  }
}

type Props = ScreenProps<'login/siteSelect'>;

/** Chooses the server site before signing in. */
export default function LoginSiteSelect({ navigation, route }: Props) {
  const { t } = useI18nFormat();
  const sites = useAppSelector(({ app }) => app.siteList);
  // Opened without parameters, this is undefined: no card is marked.
  const current = route.params?.site;

  const choose = (site: SiteEntry) => {
    // Pressing the marked card neither applies the site again nor leaves the page.
    if (site.area === current) return;
    applySite(site);
    navigation.popTo('login');
  };

  return (
    <ScrollView contentContainerStyle={styles.page}>
      {sites.map((site) => {
        const isCurrent = site.area === current;
        // False for the other cards; React Native skips false entries in a style array.
        const color = isCurrent && { color: AppTheme.buttonColor };
        return (
          <TouchView key={site.area} aria-selected={isCurrent} onPress={() => choose(site)}>
            <Card contentStyle={[styles.site, isCurrent && { backgroundColor: AppTheme.selectSiteBgColor }]}>
              <View style={styles.texts}>
                <Text style={[styles.title, color]}>{t(site.title)}</Text>
                <Text style={[styles.description, color]}>{t(site.desc)}</Text>
              </View>
              {isCurrent && <OdmIcon name="icon_app_checked-symbol_24" size={22} />}
            </Card>
          </TouchView>
        );
      })}
    </ScrollView>
  );
}

const styles = myStyleSheet.create({
  page: { padding: AppTheme.pagePadding, gap: 16 },
  site: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  texts: { flex: 1 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111' },
  description: { fontSize: 12, color: '#969696', marginTop: 6 },
});
