import { Config } from '../../base/config';
import type { AppVersionInfo, SiteEntry, UserDetail } from '../../base/types';
import { createReducer } from './createReducer';

/** What belongs to the signed-in user. */
const nobody = {
  token: '',
  /** The user's day pattern. */
  dateType: '',
  appUserInfo: {} as UserDetail,
  /** User type of the last sign-in; counts while `appUserInfo` has none. */
  loginUserType: '',
};

/** The rest belongs to the phone. */
const initialState = {
  ...nobody,
  downloadUrl: {} as AppVersionInfo,
  lastVersion: '',
  siteList: [] as SiteEntry[],
  defaultSite: '' as SiteEntry | '',
  locale: Config.DEFAULT_LANGUAGE || 'en',
  /** The dark navigation theme although the new look is off. */
  forceDarkTheme: false,
};
export type AppState = typeof initialState;

const slice = createReducer({
  pageIdentify: 'app',
  initialState,
  setters: {
    setToken: 'token',
    setDateType: 'dateType',
    setAppUserInfo: 'appUserInfo',
    setLoginUserType: 'loginUserType',
    setDownloadUrl: 'downloadUrl',
    setLastVersion: 'lastVersion',
    setSiteList: 'siteList',
    setDefaultSite: 'defaultSite',
    setLocale: 'locale',
    setForceDarkTheme: 'forceDarkTheme',
  },
});
export const { actions: simpleActions, caseReducer } = slice;
export default slice.reducer;

export const withoutUser = (state: AppState): AppState => ({ ...state, ...nobody });

/** Whether the user is an owner, as far as is known. */
export const isOwner = ({ appUserInfo, loginUserType }: AppState) => (appUserInfo?.userType || loginUserType) === 'OWNER';
