import { navigate } from '../base/navigationRef';

/** The owner's tabs that hold further pages name their first page so. */
const firstPage = (tab: string) => `${tab}_stack`;

/** Opens a tab of the owner. Parameters are for its first page, which lies one level deeper. */
export const openOwnerTab = (tab: 'owner/overview' | 'owner/device', params?: object) =>
  navigate('owner', { screen: tab, params: { screen: firstPage(tab), params } });
