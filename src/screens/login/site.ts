import { StorageUtils } from '../../base/storage';
import type { SiteEntry } from '../../base/types';
import { setBaseUrl } from '../../core/cloud/http';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';

/** From now on, and at the next start, the app talks to this site. */
export function applySite(site: SiteEntry) {
  store.dispatch(simpleActions.setDefaultSite(site));
  StorageUtils.add('defaultSite', site);
  setBaseUrl(site.backend_addr);
}
