import type { ComponentType } from 'react';
import type { FromCloud } from './fromCloud';

/** The envelope of every cloud reply. */
export type ApiReply<Body = unknown> = {
  successful: boolean;
  errorCode?: number | string;
  info?: { code: string; description: string } | null;
  body: Body;
};

/** What a request rejects with when the transfer itself failed. */
export type RequestError = { type: 'warning' | 'error'; msg: string };

export type LanguageOption = { name: string; value: string };

/** The signed-in user as the cloud describes them; an empty record stands for nobody. */
export type UserDetail = FromCloud<{
  userType: string;
  roleType: string;
  account: string;
  userName: string;
  userId: string;
  image: string;
  orgCode: string;
  region: string;
  enableAIAgent: boolean;
  policyAgreeTime: string | number;
  statementDeny: boolean;
  /** Holds the day pattern in the ten characters that end two before its end. */
  dateType: string;
  /** The first-login settings are done. */
  systemSettings: boolean;
  /** The first password was changed. */
  password: boolean;
  [field: string]: unknown;
}>;

export type Permissions = FromCloud<{ deny: string[]; readOnly: string[] }>;

/** One server site that the user can choose. */
export type SiteEntry = {
  area: 'DEV' | 'TEST' | 'CN' | 'EU';
  backend_addr: string;
  enable: boolean;
  /** The site's remembered accounts are stored under this name. */
  code: string;
  isMoreLang: boolean;
  title: string;
  desc: string;
};

export type AppVersionInfo = FromCloud<{
  apkVersion: string;
  ipaVersion: string;
  aabVersion: string;
  /** The cloud's own spelling. */
  isForceUpadate: boolean;
  androidUrl: string;
  googlePlayUrl: string;
  appStoreUrl: string;
}>;

/** What a tapped push notice carries. */
export type PushPayload = { type?: string; warnId?: string; announcementId?: string };

export type OptionEntry = { value: string; text: string };

export type UnreadMessageSummary = FromCloud<{
  allCount: number;
  alarmCount: number;
  systemCount: number;
  lastUserMessage: {
    _id: string;
    announcementId: string;
    singleContent: { title: string; content: string };
    content: { lan: string; title: string; content: string }[];
  };
}>;

export type RememberedAccount = { account?: string; pwd?: string; isRemember?: boolean };

/** One node of the route tree. A "desc" node only groups others; "tab" and "drawer" nodes are containers with a tab bar. */
export type RouteNode = {
  name: string;
  type?: 'desc' | 'tab' | 'drawer' | 'screen';
  // Screens take parameters of their own.
  // biome-ignore lint/suspicious/noExplicitAny: the navigator hands every screen its own properties
  component?: ComponentType<any>;
  options?: Record<string, unknown> & { title?: string };
  header?: unknown;
  children?: RouteNode[];
};
