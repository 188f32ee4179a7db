import { FIGURE_FONTS } from '../assets/fonts';
import { Config, siteList } from '../base/config';
import { isDeviceNetwork } from '../base/deviceNetwork';
import { asList } from '../base/lists';
import { openRoute } from '../base/navigationRef';
import { userInfo } from '../base/records';
import { asRecord, StorageUtils, TOKEN } from '../base/storage';
import type { AppVersionInfo, LanguageOption, OptionEntry, Permissions, RememberedAccount, SiteEntry, UserDetail } from '../base/types';
import { getAppVersionsById } from '../core/cloud/accountApi';
import { getToken, setBaseUrl } from '../core/cloud/http';
import { checkFn, handReslult, requestFn } from '../core/phone/permissions';
import { readPageStyle, type StoredPageStyle } from '../core/session/pageStyle';
import '../core/session/rights';
import { keepDatePattern } from '../core/session/session';
import { store } from '../core/store';
import { isOwner, simpleActions } from '../core/store/app';
import { loadCommom, updateCountryList, updateCurrencyList, updateStationTypeList, updatetimeZoneList } from '../core/store/common';
import { getUserDetail, getUserPermission, updatePermissions } from '../core/store/user';
import { setLocalLanguage } from '../i18n';
import { preload } from '../navigation/OnDemand';
import { twinsOf } from '../navigation/screens';
import { load as loadFonts, offer as offerFonts } from '../platform/fonts';
import { state as networkState, onChange as onNetworkChange, ownIp } from '../platform/network';
import { channel } from '../platform/updates';
import { AppTheme } from '../theme';
import { ICON_FONT_MAP } from '../ui/shared/icons/icons';
import { takeStartNotice } from './notices';
import {
  decideStart,
  decodeBase64Text,
  hasToOfferUpdate,
  languageInUse,
  newestVersion,
  type Page,
  type Start,
  setUpPage,
  siteInUse,
  withOldAccount,
} from './startRules';

const { dispatch } = store;

/** How long the first page waits for the version check before the loading page is shown. */
const ANSWER_MS = 500;

let update: Promise<boolean>;
/** Where the phone was when the app started. It counts once: whoever comes back to the start later may have moved. */
let place: boolean | undefined;

/**
 * Starts everything that the first page waits for, before the first render. A signed-in user's home is then the first page rendered.
 * Without a `firstPage` the loading page comes first: nobody is signed in, the cloud is slow, or there is a newer version to offer.
 */
export async function begin(): Promise<{ style: StoredPageStyle; firstPage?: FirstPage }> {
  const memory = refillStore();
  const style = readPageStyle();
  const needs = prepare(memory);
  update = needs.then(({ hasUpdate }) => hasUpdate);
  await memory.catch(() => {});
  if (!userInfo.tokenVal) return { style: await style };

  const firstPage = async () => {
    const [{ hasUpdate }] = await Promise.all([needs, preloadHome((await style).useNewUI)]);
    const late = new Promise<undefined>((done) => setTimeout(done, ANSWER_MS));
    if ((await Promise.race([hasUpdate, late])) !== false) return undefined;
    const page = findFirstPage(await readWhereabouts());
    return page.replaces ? page : undefined;
  };
  return { style: await style, firstPage: await firstPage().catch(() => undefined) };
}

/** Whether a newer version has to be offered before the app goes on. Resolves when the first page has all it needs. */
export const offersUpdate = () => update;

/** The code of an owner's first page, in the user's look. */
async function preloadHome(useNewUI: boolean) {
  if (!isOwner(store.getState().app)) return;
  const { classic, newLook } = twinsOf('StationOverview');
  await preload(useNewUI ? newLook : classic);
}

type Whereabouts = { isOnDeviceNetwork: boolean; token: string };

export async function readWhereabouts(): Promise<Whereabouts> {
  const [isOnDevice, token] = await Promise.all([place ?? isOnDeviceNetwork(), getToken()]);
  return { isOnDeviceNetwork: isOnDevice, token };
}

export type FirstPage = Start & { /** What is left to do once it is shown. */ settle: () => void };

export function findFirstPage({ isOnDeviceNetwork, token }: Whereabouts): FirstPage {
  place = undefined;
  const { appUserInfo, loginUserType } = store.getState().app;
  const notice = takeStartNotice();
  const settle = () => {
    if (token && !isOnDeviceNetwork) refreshUser((page) => notice || openRoute(page.name, page.params));
    // The lists of the forms are not needed for the first page.
    setTimeout(() => dispatch(loadCommom()), 1000);
  };
  return { ...decideStart({ isOnDeviceNetwork, token, userType: appUserInfo.userType ?? loginUserType, notice }), settle };
}

/**
 * Resolves when the first page has all it needs: the site, the texts, the fonts and the stored user.
 * `hasUpdate` resolves a little later, to whether there is a newer version.
 */
async function prepare(memory: Promise<void>) {
  const site = restoreSite();
  const language = restoreLanguage();
  const texts = language.then(setLocalLanguage);
  const lookAround = async () => {
    [place] = await Promise.all([isOnDeviceNetwork(), site, language]);
    return !place && checkAppVersion();
  };
  const hasUpdate = lookAround().catch(() => false);
  const fonts = Promise.all([loadFonts(ICON_FONT_MAP), offerFonts(FIGURE_FONTS)]);
  for (const step of await Promise.allSettled([site, texts, memory, carryOverOldAccount(), fonts])) {
    if (step.status === 'rejected') console.log('The app starts without something:', step.reason);
  }
  return { hasUpdate };
}

async function restoreSite() {
  dispatch(simpleActions.setSiteList(siteList));
  const site = siteInUse(asRecord<SiteEntry>(await StorageUtils.get('defaultSite')));
  if (!site?.backend_addr) return;
  dispatch(simpleActions.setDefaultSite(site));
  await StorageUtils.add('defaultSite', site);
  if (AppTheme.haveSite) setBaseUrl(site.backend_addr);
}

async function restoreLanguage(): Promise<string> {
  const stored = asRecord<LanguageOption>(await StorageUtils.get('language'));
  const language = languageInUse(stored, Config.DEFAULT_LANGUAGE);
  if (language.value !== stored?.value) await StorageUtils.add('language', language);
  dispatch(simpleActions.setLocale(language.value));
  return language.value;
}

async function refillStore() {
  const keys = [
    'userDetail',
    'downloadUrl',
    'loginUserType',
    TOKEN,
    'permission',
    'stationType',
    'country',
    'currency',
    'timeZone',
  ] as const;
  const [detail, downloadUrl, loginUserType, token, permissions, ...lists] = await Promise.all(keys.map((key) => StorageUtils.get(key)));
  const [stationTypes, countries, currencies, timeZones] = lists.map((list) => asList<OptionEntry>(list));
  const user = asRecord<UserDetail>(detail) ?? {};
  userInfo.tokenVal = typeof token === 'string' ? token : '';
  userInfo.role = typeof loginUserType === 'string' ? loginUserType : '';
  dispatch(simpleActions.setAppUserInfo(user));
  dispatch(simpleActions.setDownloadUrl(asRecord<AppVersionInfo>(downloadUrl) ?? {}));
  dispatch(simpleActions.setLoginUserType(userInfo.role));
  dispatch(simpleActions.setToken(userInfo.tokenVal));
  if (userInfo.tokenVal) {
    keepDatePattern(user.dateType);
    dispatch(updatePermissions(asRecord<Permissions>(permissions)));
  }
  dispatch(updateStationTypeList(stationTypes));
  dispatch(updateCountryList(countries));
  dispatch(updateCurrencyList(currencies));
  dispatch(updatetimeZoneList(timeZones));
}

/** Migrates the account that the app's previous generation kept in plain storage. */
async function carryOverOldAccount() {
  const token = asRecord<{ rawData?: unknown }>(await StorageUtils.get(TOKEN));
  if (token && 'rawData' in token) await StorageUtils.remove(TOKEN);

  const old = asRecord<{ rawData?: { username?: string; password?: string } }>(await StorageUtils.get('rememberAccount'));
  if (!old) return;
  const account = decodeBase64Text(old.rawData?.username);
  const pwd = decodeBase64Text(old.rawData?.password);
  if (account || pwd) {
    for (const key of ['CHINE_STATION', 'INTERNATIONAL_STATION'] as const) {
      const list = asList<RememberedAccount>(await StorageUtils.get(key));
      await StorageUtils.add(key, withOldAccount(list, { account, pwd, isRemember: true }));
    }
  }
  await StorageUtils.remove('rememberAccount');
}

const isOnDeviceNetwork = () => ownIp().then(isDeviceNetwork, () => false);

/** Whether a newer version has to be offered. A slow reply does not delay the start; it is only stored. */
async function checkAppVersion(limit = 3000): Promise<boolean> {
  if (!(await networkState()).connected) return false;
  const check = async () => {
    const reply = await getAppVersionsById({ appId: Config.APP_ID });
    if (!reply) return false;
    const newest = newestVersion(reply, channel());
    dispatch(simpleActions.setLastVersion(newest));
    dispatch(simpleActions.setDownloadUrl(reply));
    const [wantsNoReminder] = await Promise.all([
      StorageUtils.get('isNoMoreRemindUpdate'),
      StorageUtils.add('lastVersion', newest),
      StorageUtils.add('downloadUrl', reply),
    ]);
    return hasToOfferUpdate(newest, Config.VERSION_NAME, reply.isForceUpadate === true, wantsNoReminder === true);
  };
  const answer = check().catch((error) => {
    console.log('The newest version is not known:', error);
    return false;
  });
  return Promise.race([answer, new Promise<boolean>((done) => setTimeout(done, limit, false))]);
}

/**
 * Refetches the user's record and rights, as soon as there is a network. Until then, and when the cloud does not answer, the stored
 * ones apply. `open` shows the first-login set-up when it is still to be made.
 */
async function refreshUser(open: (page: Page) => void) {
  await new Promise<void>((online) => {
    let stop: (() => void) | undefined;
    stop = onNetworkChange(({ connected }) => {
      if (!connected) return;
      online();
      stop?.();
    });
  });
  dispatch(getUserPermission());
  const detail = await dispatch(getUserDetail());
  if (!detail) return;
  keepDatePattern(detail.dateType);
  const page = setUpPage(detail);
  if (page) open(page);
}

export async function askForNotices() {
  const state = await handReslult(await checkFn('notify'), 'notify');
  if (state === 0 || state === -1) await requestFn('notify');
}
