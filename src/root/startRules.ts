import { siteList } from '../base/config';
import { currentEdition } from '../base/edition';
import { needUpdateVersion } from '../base/numbers';
import type { RouteName } from '../base/routes';
import type { AppVersionInfo, LanguageOption, PushPayload, RememberedAccount, SiteEntry, UserDetail } from '../base/types';
import { firstSetUp, roleHome } from '../navigation/roleHome';

// The pure decisions of the app's start.

export type Page = { name: RouteName; params?: object };
/** The routes on the stack after the start, the last one on top. */
export type Start = { pages: Page[] /** They replace the loading page; otherwise they lie on it. */; replaces: boolean };

/** The chosen site with its present values; one that this build does not offer gives way to the usual one. */
export const siteInUse = (stored: Partial<SiteEntry> | undefined) =>
  siteList.find(({ area }) => area === stored?.area) ?? siteList.find(({ enable }) => enable);

/** The chosen language, the build's, or the first that the edition offers. */
export function languageInUse(stored: Partial<LanguageOption> | undefined, usual: string): LanguageOption {
  const offered = (code: string | undefined) => currentEdition.languageList.find(({ value }) => value === code);
  return offered(stored?.value) ?? offered(usual || 'en') ?? currentEdition.languageList[0];
}

export const newestVersion = ({ aabVersion, apkVersion }: AppVersionInfo, channel: string) =>
  (channel.includes('aab') ? aabVersion : apkVersion) ?? '';

/** Whether a newer version is offered before the app goes on. */
export function hasToOfferUpdate(newest: string, current: string, isForced: boolean, wantsNoReminder: boolean) {
  if (wantsNoReminder && !isForced) return false;
  return !!newest && !!current && needUpdateVersion(newest, current);
}

export function parseNotice(text: string | undefined): PushPayload | undefined {
  if (!text) return {};
  try {
    const payload = JSON.parse(text);
    return payload && typeof payload === 'object' ? payload : undefined;
  } catch {
    return undefined;
  }
}

/** The page that a tapped notice is about. */
export function noticePage(notice: PushPayload | undefined): Page | undefined {
  if (notice?.type === 'warn') return { name: 'distributor/warn/detail', params: { id: notice.warnId, from: 'getui' } };
  if (notice?.type === 'announcement') return { name: 'message/list', params: { messageType: 2, announcementId: notice.announcementId } };
}

export type StartFacts = {
  isOnDeviceNetwork: boolean;
  token: string;
  userType: string | undefined;
  /** The notice whose tap started the app. */
  notice?: PushPayload;
};

export function decideStart({ isOnDeviceNetwork, token, userType, notice }: StartFacts): Start {
  const target = token ? noticePage(notice) : undefined;
  if (target) {
    const settings = userType === 'OWNER' ? 'owner/settings' : 'distributor/settings';
    const pages: Page[] = [roleHome(userType === 'OWNER' ? userType : 'DISTRIBUTOR', settings), { name: 'message/center' }];
    if (notice?.type === 'warn') pages.push({ name: 'message/list', params: { messageType: 1 } });
    return { pages: [...pages, target], replaces: true };
  }
  if (isOnDeviceNetwork) return { pages: [{ name: 'directConnection/login', params: { from: 'loadingPage' } }], replaces: false };
  if (!token) return { pages: [{ name: 'login' }], replaces: false };
  const isKnown = ['OWNER', 'DISTRIBUTOR', 'PLANT'].includes(userType ?? '');
  return { pages: [isKnown ? roleHome(userType) : { name: 'login' }], replaces: true };
}

/** The first-login set-up that the user's fresh record asks for. */
export const setUpPage = (detail: UserDetail): Page | undefined => {
  const params = firstSetUp(detail);
  return params && { name: 'systemBoot', params };
};

/** Adds the account of the app's previous generation to those that a site remembers. One that is there already keeps its entry. */
export const withOldAccount = (list: RememberedAccount[], entry: RememberedAccount) =>
  list.some(({ account }) => account === entry.account) ? list : [...list, entry].slice(0, 9);

/** Text from the Base64 of its UTF-8 bytes; undefined when it is not Base64. */
export function decodeBase64Text(base64: unknown): string | undefined {
  if (typeof base64 !== 'string') return undefined;
  try {
    const bytes = atob(base64);
    try {
      return decodeURIComponent(Array.from(bytes, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`).join(''));
    } catch {
      return bytes;
    }
  } catch {
    return undefined;
  }
}
