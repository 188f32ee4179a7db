import type { RememberedAccount } from '../../core/base/types';

const most = 9;

/** The list with this account at its top; the oldest ones drop out. */
export const rememberAccount = <Entry extends RememberedAccount>(list: Entry[], entry: Entry): Entry[] =>
  [entry, ...list.filter(({ account }) => account !== entry.account)].slice(0, most);

export const forgetAccount = (list: RememberedAccount[], forgotten: string): RememberedAccount[] =>
  list.filter(({ account }) => account !== forgotten);
