/*
 * Offers the choice between owner and distributor in the new look, with a drawn figure above the
 * buttons. The decision itself lies in useRoleChoice: this page passes true or false to choose and
 * disables the distributor's button when the hook doesn't allow companies.
 */
import { ScrollView, Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useI18nFormat } from '../../i18n';
import { withNewTheme } from '../../navigation/pageTheme';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/newui/TButton';
import { type RoleChoiceProps, useRoleChoice } from './useRoleChoice';

/**
 * The view box equals the drawn size, so one unit is one point. The ring's radius of 44 plus half
 * its default stroke of 1 reaches 44.5, just inside the 45 available. It is decoration and hidden
 * from screen readers.
 */
const SvgLoginRole = () => (
  <Svg width={90} height={90} viewBox="0 0 90 90" fill="none" aria-hidden>
    <Circle cx={45} cy={45} r={44} fill="#232429" stroke="rgba(255, 255, 255, 0.2)" />
    <Circle cx={45} cy={36} r={11} stroke={AppTheme.newButtonColor} strokeWidth={3} />
    <Path d="M24 66 C26 54 34 51 45 51 S64 54 66 66" stroke={AppTheme.newButtonColor} strokeWidth={3} strokeLinecap="round" />
  </Svg>
);

function SelectSite(props: RoleChoiceProps) {
  const { t } = useI18nFormat();
  const { mayRegisterCompany, choose } = useRoleChoice(props, 'new');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.picture}>
        <SvgLoginRole />
      </View>
      <TButton height={56} title={t('login.owner')} onPress={() => choose(true)} />
      <Text style={styles.text}>{t('login.site.ownerDesc')}</Text>
      <TButton height={56} title={t('login.site.distributor')} disabled={!mayRegisterCompany} onPress={() => choose(false)} />
      <Text style={styles.text}>{t('login.site.distributorDesc')}</Text>
    </ScrollView>
  );
}

/**
 * The wrapped component is the one to export; the bare SelectSite would be drawn without
 * withNewTheme.
 */
export default withNewTheme(SelectSite);

const styles = myStyleSheet.create({
  page: { paddingHorizontal: 20, paddingTop: 24, paddingBottom: 40 },
  picture: { alignItems: 'center', marginBottom: 40 },
  text: { fontSize: 14, lineHeight: 20, color: AppTheme.newDescColor, marginTop: 12, marginBottom: 32, paddingHorizontal: 8 },
});
