/*
 * Maps screen names to functions that import their modules. A module is loaded only when its
 * function is called.
 */
import type { ScreenRows } from '../../navigation/screens';

export const loginScreens = {
  Login: { classic: () => import('./Login'), newLook: () => import('./LoginNew') },
  ForgetPwd: { classic: () => import('./ForgetPwd'), newLook: () => import('./ForgetPwdNew') },
  SelectSite: { classic: () => import('./SelectSite'), newLook: () => import('./SelectSiteNew') },
  Register: { classic: () => import('./Register'), newLook: () => import('./RegisterNew') },
  // From here on a single loader stands in place of the classic and newLook pair.
  AccountLogoff: () => import('./AccountLogoff'),
  LoginSiteSelect: () => import('./LoginSiteSelect'),
  TermsPage: () => import('./TermsPage'),
  PrivacyPolicyPage: () => import('./PrivacyPolicyPage'),
} satisfies ScreenRows;
