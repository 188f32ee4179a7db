import { useEffect, useMemo, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useLatest } from '../../../core/hooks/useLatest';
import { isValidPwdDirectLogin } from '../../../device/identity/validators';
import type { FieldValues } from '../../../device/link/plan';
import { read, takeTarget } from '../../../device/link/protocol';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import type { FormItemOption } from '../../../ui/forms/rules/types';
import type { ReadValues } from '../useDeviceRead';
import { useLoading } from '../useLoading';
import { getDirectLoginPasswordWriteParams, type LoginRole } from './loginRegisters';

export interface PasswordPageParams {
  loginRole: LoginRole;
  /** An energy module keeps its passwords elsewhere. */
  isTBQ?: boolean;
}

const READ_AGAIN = 30_000;
const TRY_AGAIN = 3000;

/**
 * What the page shows of the device, asked for until it answers. It is read once more after a while: devices hang up when they hear nothing
 * for long.
 */
export function useKeptRead(fields: string[]): ReadValues {
  const [values, setValues] = useState<ReadValues>({});
  const latest = useLatest();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the fields follow from the route and stay
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const readFacts = async (isFirst: boolean) => {
      const { values: answer, failure } = await latest(read(fields));
      if (failure && failure !== 'refused') {
        timer = setTimeout(readFacts, TRY_AGAIN, isFirst);
        return;
      }
      setValues(answer);
      if (isFirst) timer = setTimeout(readFacts, READ_AGAIN, false);
    };
    readFacts(true);
    return () => clearTimeout(timer);
  }, [latest]);
  return values;
}

export interface NewPassword {
  pwd?: string;
  confirmPwd?: string;
}

const passwordError = (password = '') => (isValidPwdDirectLogin(password) ? '' : 'directConnection.pwdErrorReg');
const repeatedError = (repeated = '', password = '') => (repeated === password ? passwordError(repeated) : 'login.pwdDiff');

/** The two fields for a new password, and the message that depends on both. */
export function usePasswordRows({ pwd, confirmPwd }: NewPassword) {
  const { t } = useI18nFormat();
  const message = confirmPwd ? t(repeatedError(confirmPwd, pwd)) : '';
  const error = useMemo(() => ({ confirmPwd: message }), [message]);
  const rows: FormItemOption[] = [
    { key: 'pwd', title: t('login.newPassword'), type: 'password', verify: (typed) => t(passwordError(typed)) },
    {
      key: 'confirmPwd',
      title: t('login.confirmNewPassword'),
      type: 'password',
      verify: (typed) => t(repeatedError(typed, pwd)),
    },
  ];
  return {
    error,
    rows: rows.map((row) => ({ ...row, autoComplete: 'new-password' as const, isShown: true, isRequired: true, showRequired: false })),
  };
}

declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/forgetPwd': PasswordPageParams | undefined;
    '/directConnection/forceUpdatePwd': PasswordPageParams | undefined;
  }
  interface RouteResults {
    '/directConnection/forgetPwd': ChangedPassword;
    '/directConnection/forceUpdatePwd': ChangedPassword;
  }
}

const GO_BACK_AFTER = 500;

/** What the login gets when the password was changed. */
export interface ChangedPassword {
  password: string;
}

/**
 * Writes a password to the device, and goes back to the login once the device holds it. `resetAttempts` also lifts the lock after too many
 * failed logins.
 */
export function usePasswordWrite(
  { navigation, route }: ScreenProps<'/directConnection/forgetPwd' | '/directConnection/forceUpdatePwd'>,
  { resetAttempts = false } = {},
) {
  const { loginRole = 'OWNER', isTBQ = false } = route.params ?? {};
  const latest = useLatest();
  const { isLoading, start, end } = useLoading();
  const save = async (pwd: string) => {
    start();
    const values = getDirectLoginPasswordWriteParams(loginRole, pwd, { isTBQ, resetAttempts });
    const { results } = await latest(takeTarget().write(values));
    end();
    const isTaken = (fields: FieldValues) => Object.keys(fields).every((field) => results[field] === 1);
    if (!isTaken(getDirectLoginPasswordWriteParams(loginRole, pwd, { isTBQ }))) {
      return showToast({ title: i18nFormat('directConnection.pwdNotSaved'), type: 'error', duration: 3000 });
    }
    if (isTaken(values)) showToast({ title: i18nFormat('directConnection.pwdChanged'), type: 'success' });
    else showToast({ title: i18nFormat('directConnection.pwdChangedStillLocked'), type: 'error', duration: 5000 });
    const result: ChangedPassword = { password: resetAttempts ? '' : pwd };
    setTimeout(() => navigation.isFocused() && returnBelow(result), GO_BACK_AFTER);
  };
  return { isSaving: isLoading, save };
}
