import dayjs from 'dayjs';
import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { AccountApi } from '../../core/cloud/accountApi';
import { useBusy } from '../../core/hooks/useBusy';
import { i18nFormat } from '../../i18n';
import { sendMailCode } from './shared/mailCode';
import { useWayToSignIn } from './useWayToSignIn';

declare module '../../base/routes' {
  interface RouteParams {
    'login/register': { isOwner?: boolean } | undefined;
  }
}

export type RegistrationProps = ScreenProps<'login/register'>;

export type RegistrationValues = {
  name?: string;
  parentOrgCode?: string;
  contact?: string;
  address?: string;
  region?: { text?: string; value?: string };
  account?: string;
  mailCode?: string;
  pwd?: string;
  repeatPassword?: string;
};

const nameError = (empty: string, rule: string) => (name: string | undefined) =>
  !name ? empty : name.length < 2 || name.length > 200 ? rule : '';

/** Keys of the texts to show under a company's fields; nothing when a field is right. */
export const companyErrors = {
  name: nameError('orgDetail.componyNameEmpty', 'orgDetail.componyNameRule'),
  parentOrgCode: (code: string | undefined) => (code ? '' : 'login.parentOrgCodeEmpty'),
  contact: nameError('orgDetail.contactEmpty', 'orgDetail.contactRule'),
  address: (address: string | undefined) => (address ? '' : 'address.not.empty'),
};

/** A new account, for an owner or for a company. It does not sign in. */
export function useRegistration({ route }: RegistrationProps, tell: (text: string) => void) {
  const isOwner = route.params?.isOwner !== false;
  const [isBusy, run] = useBusy();
  const toSignIn = useWayToSignIn();

  const send = ({ region, ...typed }: RegistrationValues) => {
    const account = { ...typed, pwd: passwordFormat(typed.pwd ?? ''), repeatPassword: passwordFormat(typed.repeatPassword ?? '') };
    return isOwner
      ? AccountApi.registerByEmail({
          ...account,
          agreeTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
          station: 'CHINE_STATION',
          stationType: 'info.40001',
        })
      : AccountApi.registerByOrg({ ...account, region, countryId: region?.value, email: typed.account });
  };

  return {
    isOwner,
    isBusy,
    sendCode: ({ account }: RegistrationValues) => sendMailCode(account, isOwner ? 'REGISTER_USER' : 'REGISTER_DISTRIBUTOR'),
    register: (values: RegistrationValues) =>
      run(async () => {
        await send(values);
        tell(i18nFormat('login.registerSuccess'));
        toSignIn({ account: values.account ?? '', pwd: values.pwd ?? '' });
      }),
  };
}
