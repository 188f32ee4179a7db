import { useState } from 'react';
import { Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { useBackKey } from '../useBackKey';
import { PasswordPage } from './PasswordPage';
import { type NewPassword, useKeptRead, usePasswordRows, usePasswordWrite } from './useNewPassword';

/** The password from the factory must give way to one of the user's own. Only that leads out of this page. */
export default function UpdatePWD(props: ScreenProps<'/directConnection/forceUpdatePwd'>) {
  const { t } = useI18nFormat();
  const { top } = useSafeAreaInsets();
  const [value, setValue] = useState<NewPassword>({});
  const { rows, error } = usePasswordRows(value);
  const { isSaving, save } = usePasswordWrite(props);
  useKeptRead(['SN']);
  useBackKey();

  return (
    <PasswordPage
      rows={rows}
      value={value}
      error={error}
      onChange={setValue}
      tip={t('directConnection.pwdErrorReg')}
      isSaving={isSaving}
      onFinish={({ pwd = '' }) => save(pwd)}
    >
      <Text accessibilityRole="header" style={[styles.title, { marginTop: top + 24 }]}>
        {t('setting.editPwd')}
      </Text>
      <Text style={styles.tip}>{t('system.editPwdTip.directConnection')}</Text>
    </PasswordPage>
  );
}

const styles = myStyleSheet.create({
  title: { marginHorizontal: 32, fontSize: 24, fontWeight: 'bold', color: '#111111' },
  tip: { marginHorizontal: 32, marginTop: 12, fontSize: 14, lineHeight: 20, color: '#646464' },
});
