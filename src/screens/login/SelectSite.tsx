/*
 * Lets a new user say whether they register as an owner or as a distributor, in the classic look.
 * The buttons pass true for an owner and false for a distributor to choose, which useRoleChoice
 * provides.
 */
import { ScrollView, Text } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/classic/Card';
import { TButton } from '../../ui/classic/TButton';
import { type RoleChoiceProps, useRoleChoice } from './useRoleChoice';

export default function SelectSite(props: RoleChoiceProps) {
  const { t } = useI18nFormat();
  // 'classic' tells the shared hook which look is asking. mayRegisterCompany affects the
  // distributor's button only; the owner's stays enabled.
  const { mayRegisterCompany, choose } = useRoleChoice(props, 'classic');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Card contentStyle={styles.card}>
        <TButton title={t('login.owner')} onPress={() => choose(true)} />
        <Text style={styles.text}>{t('login.site.ownerDesc')}</Text>
        <TButton title={t('login.site.distributor')} disabled={!mayRegisterCompany} disabledColor="#D1D1D1" onPress={() => choose(false)} />
        <Text style={[styles.text, styles.last]}>{t('login.site.distributorDesc')}</Text>
      </Card>
    </ScrollView>
  );
}

const styles = myStyleSheet.create({
  page: { padding: 16 },
  card: { padding: 20 },
  text: { fontSize: 14, lineHeight: 20, color: '#646464', marginTop: 12, marginBottom: 28 },
  last: { marginBottom: 0 },
});
