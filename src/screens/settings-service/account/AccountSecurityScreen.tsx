/*
 * Offers the ways to the password page and the email page, grouped to suit the look.
 */
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Row } from '../../../ui/look/Row';

export default function AccountSecurityScreen({ navigation }: ScreenProps<'/setting/mine/account'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // The line parts the two rows of the shared classic card. In the new look the email row has a
  // card of its own, so the password row stands alone and needs none.
  const password = <Row hasLine={!isNew} title={t('setting.editPwd')} onPress={() => navigation.navigate('/setting/mine/password')} />;
  const email = <Row title={t('setting.updateEmail')} onPress={() => navigation.navigate('/setting/mine/email')} />;
  return (
    <Page>
      <Card hasRows>
        {password}
        {!isNew && email}
      </Card>
      {isNew && <Card hasRows>{email}</Card>}
    </Page>
  );
}
