import { asList } from '../../base/lists';
import { type SiteCode, StorageUtils, userAccount, userPwd } from '../../base/storage';
import type { RememberedAccount } from '../../base/types';
import { store } from '../store';

/** An account that the sign-in page offers; `pwd` is empty when its user does not want it remembered. */
export type KnownAccount = RememberedAccount & { account: string };

const most = 9;
const isKnown = (entry: RememberedAccount): entry is KnownAccount => !!entry?.account;

/** The cloud takes an address in any letter case, and may spell it otherwise than it was typed. */
const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** Each server site has its own list, the account used last at the top. */
export const readAccounts = async (siteCode: string): Promise<KnownAccount[]> =>
  asList<RememberedAccount>(await StorageUtils.get(siteCode as SiteCode)).filter(isKnown);

/** Changes the list of the site in use and gives the new one. */
export async function changeAccounts(change: (list: KnownAccount[]) => KnownAccount[]): Promise<KnownAccount[]> {
  const { defaultSite } = store.getState().app;
  if (!defaultSite) return [];
  const list = change(await readAccounts(defaultSite.code));
  await StorageUtils.add(defaultSite.code as SiteCode, list);
  return list;
}

/** The account goes to the top; the oldest ones drop out. */
export const withAccount = (entry: KnownAccount) => (list: KnownAccount[]) =>
  [entry, ...list.filter(({ account }) => !isSame(account, entry.account))].slice(0, most);

export const withoutAccount = (name: string) => (list: KnownAccount[]) => list.filter(({ account }) => !isSame(account, name));

/** A new password replaces a remembered one; one that was not remembered stays so. */
export const withPassword = (name: string, pwd: string) => (list: KnownAccount[]) =>
  list.map((entry) => (isSame(entry.account, name) && entry.pwd ? { ...entry, pwd } : entry));

/** The entry keeps its place and its password under the new address. */
export const withAddress = (name: string, account: string) => (list: KnownAccount[]) => {
  if (!list.some((entry) => isSame(entry.account, name))) return list;
  const others = list.filter((entry) => isSame(entry.account, name) || !isSame(entry.account, account));
  return others.map((entry) => (isSame(entry.account, name) ? { ...entry, account } : entry));
};

/** The sign-in page fills in the new password, where it filled in the old one. */
export async function rememberNewPassword(account: string | null | undefined, password: string) {
  if (await StorageUtils.get(userPwd)) await StorageUtils.add(userPwd, password);
  if (account) await changeAccounts(withPassword(account, password));
}

/** The sign-in page offers the new address in place of the old one. */
export async function rememberNewAddress(former: string, account: string) {
  await StorageUtils.add(userAccount, account);
  await changeAccounts(withAddress(former, account));
}
