/*
 * One hook serves two kinds of registration, and `isOwner`, read from the route, decides the
 * company fields, the kind of mailed code and the cloud call. The form draws its fields from
 * `company` and `account`, then passes its values to `register`. That sends them, tells of the
 * success and hands the account and password to the sign-in page.
 */
import dayjs from 'dayjs';
import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { AccountApi } from '../../core/cloud/accountApi';
import { useBusy } from '../../core/hooks/useBusy';
import { i18nFormat } from '../../i18n';
import type { TextKey } from '../../i18n/rows';
import { codeField, emailField, newPasswordField, repeatedPasswordField } from '../../ui/look/accountFields';
import type { Field } from '../../ui/look/field';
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

/**
 * Checks give a text key for an error and a falsy value when the input is fine: '' yields `empty`,
 * 'A' yields `rule`, and 'AB' yields false. Both ends, 2 and 200 characters, are allowed.
 */
export const nameCheck = (empty: TextKey, rule: TextKey) => (name: string) =>
  !name ? empty : (name.length < 2 || name.length > 200) && rule;

/** A company gives its country too, which each look asks for on a page of its own. */
const companyFields: Field<keyof RegistrationValues>[] = [
  {
    key: 'name',
    title: 'orgDetail.componyName',
    type: 'text',
    check: nameCheck('orgDetail.componyNameEmpty', 'orgDetail.componyNameRule'),
  },
  {
    key: 'parentOrgCode',
    title: 'newOrg.parentOrgCode',
    type: 'text',
    hint: 'login.distributor.connect',
    check: (code) => !code && 'login.parentOrgCodeEmpty',
  },
  { key: 'contact', title: 'orgDetail.contact', type: 'text', check: nameCheck('orgDetail.contactEmpty', 'orgDetail.contactRule') },
  { key: 'address', title: 'overView.detailAddress', type: 'text', check: (address) => !address && 'address.not.empty' },
];

/** A new account, for an owner or for a company. It does not sign in. */
export function useRegistration({ route }: RegistrationProps, tell: (text: string) => void) {
  // Only an explicit `false` makes it a company; a route without parameters registers an owner.
  const isOwner = route.params?.isOwner !== false;
  const [isBusy, run] = useBusy();
  const toSignIn = useWayToSignIn();

  // `region` is split off so that an owner's request does not carry it. A company's request sends
  // it whole, and also its `value` as `countryId`. Both passwords are formatted here, while the
  // form keeps them as typed.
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
    company: isOwner ? [] : companyFields,
    /** `typed` tells the form's newest values. */
    account: (typed: () => RegistrationValues): Field<keyof RegistrationValues>[] => [
      emailField('account', 'login.email'),
      codeField('mailCode', () => sendMailCode(typed().account, isOwner ? 'REGISTER_USER' : 'REGISTER_DISTRIBUTOR')),
      newPasswordField('pwd', 'login.enterPwd'),
      repeatedPasswordField('repeatPassword', 'login.enterPwdAgain', 'pwd'),
    ],
    register: (values: RegistrationValues) =>
      run(async () => {
        // A failure here skips both the message and the way back, so the user stays on the form.
        // The sign-in page gets the plain password from `values`, since it does its own
        // formatting.
        await send(values);
        tell(i18nFormat('login.registerSuccess'));
        toSignIn({ account: values.account ?? '', pwd: values.pwd ?? '' });
      }),
  };
}
