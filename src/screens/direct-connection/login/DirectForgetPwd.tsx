import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { registerText } from '../../../device/identity/communicationModule';
import { isValidCheckCode } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import type { FormItemOption } from '../../../ui/forms/rules/types';
import { PasswordPage } from './PasswordPage';
import { type NewPassword, useKeptRead, usePasswordRows, usePasswordWrite } from './useNewPassword';

/** A new password for who knows the check code on the device's label. It also lifts the lock after too many attempts. */
export default function DirectForgetPwd(props: ScreenProps<'/directConnection/forgetPwd'>) {
  const { t } = useI18nFormat();
  const [value, setValue] = useState<NewPassword & { verifyCode?: string }>({});
  const { rows: passwordRows, error } = usePasswordRows(value);
  const [sn, checkCode] = props.route.params?.isTBQ ? ['DeviceSN', 'DeviceCheckCode'] : ['SN', 'checkCode'];
  const device = useKeptRead([sn, checkCode]);
  const { isSaving, save } = usePasswordWrite(props, { resetAttempts: true });

  const codeError = (code = '') => {
    if (!isValidCheckCode(code)) return t('device.codeFormat');
    if (device[checkCode] === undefined) return t('login.fail');
    return code === registerText(device[checkCode]) ? '' : t('device.codeError');
  };
  const rows: FormItemOption[] = [
    { key: 'account', title: t('install.device.deviceSN'), type: 'text', isShown: true, readOnly: true },
    {
      key: 'verifyCode',
      title: t('device.checkCode'),
      type: 'text',
      keyboardType: 'numeric',
      isShown: true,
      isRequired: true,
      showRequired: false,
      verify: codeError,
    },
    ...passwordRows,
  ];

  return (
    <PasswordPage
      rows={rows}
      value={{ ...value, account: registerText(device[sn]) }}
      error={error}
      onChange={setValue}
      isSaving={isSaving}
      onFinish={({ pwd = '' }) => save(pwd)}
    />
  );
}
