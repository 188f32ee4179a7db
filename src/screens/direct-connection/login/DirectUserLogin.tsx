import { useLayoutEffect, useMemo, useRef } from 'react';
import { Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { TButton } from '../../../ui/classic/TButton';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import type { FormItemOption } from '../../../ui/forms/rules/types';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { BackArrow } from '../HeaderButton';
import { useBackKey } from '../useBackKey';
import { type DeviceLoginProps, useDeviceLogin } from './useDeviceLogin';

/** The login to a device: a role, and its password where the device wants one. */
export default function DirectUserLogin(props: DeviceLoginProps) {
  const { navigation } = props;
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const page = useDeviceLogin(props);
  const { form, hint, isLoading, goBack } = page;
  useBackKey(goBack);

  const back = useRef(goBack);
  back.current = goBack;
  useLayoutEffect(() => {
    navigation.setOptions({ gestureEnabled: false, headerLeft: () => <BackArrow onPress={() => back.current()} /> });
  }, [navigation]);

  const roles = useMemo(
    () => [
      { value: 'OWNER', text: t('login.owner') },
      { value: 'DISTRIBUTOR', text: t('login.installer') },
    ],
    [t],
  );
  const rows: FormItemOption[] = [
    { key: 'loginType', title: t('login.loginRole'), type: 'pick', options: roles, isShown: true },
    {
      key: 'password',
      title: t('login.password'),
      type: 'password',
      isShown: page.needsPassword,
      verify: (password: string) => t(hint(password)),
    },
  ];

  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      {!!page.deviceName && <Text style={styles.device}>{page.deviceName}</Text>}
      <FormLegacy pure showAllLines options={rows} value={form} onChange={(values) => page.setForm(values as typeof form)} />
      {page.canReset && (
        <Text accessibilityRole="link" disabled={isLoading} onPress={page.forgetPassword} style={styles.link}>
          {t('login.forgetPwd')}
        </Text>
      )}
      <TButton title={t('login.login')} disabled={!page.isReady} loading={isLoading} onPress={page.login} containerStyle={styles.button} />
      <RemindModal visible={!!page.reminder} title={t('base.tip')} content={page.reminder} onBackdropPress={page.closeReminder} />
      <ConfirmModal
        visible={page.isOffline}
        title={t('base.tip')}
        content={`${t('NetworkError')}\n\n${t('directConnection.needsInternet')}`}
        cancelBtn={false}
        confirmText={t('message.close')}
        confirm={page.closeOffline}
      />
    </View>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  device: { marginHorizontal: 16, marginVertical: 16, fontSize: 16, fontWeight: 'bold', color: '#111111' },
  link: {
    alignSelf: 'flex-end',
    marginTop: 12,
    marginRight: 16,
    paddingVertical: 8,
    fontSize: 14,
    color: AppTheme.buttonColor,
    textDecorationLine: 'underline',
  },
  button: { marginHorizontal: 16, marginTop: 24 },
});
