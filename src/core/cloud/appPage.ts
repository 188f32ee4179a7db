import { getH5Url } from '../../base/config';
import { AppTheme } from '../../theme';
import { store } from '../store';

/** The address of a page that the maker renders for the signed-in user. It holds the session's token: never log it. */
export function appPageAddress(query: { type: string } & Record<string, string | undefined>) {
  const { defaultSite, token } = store.getState().app;
  const pairs = Object.entries({ ...query, token, odm: AppTheme.headerKey }).map(
    ([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`,
  );
  return getH5Url(`/app.html?${pairs.join('&')}`, defaultSite ? defaultSite.area : undefined);
}
