import { StorageUtils } from '../../base/storage';
import type { LanguageOption } from '../../base/types';
import { applyLanguage } from '../../i18n';
import { AccountApi } from '../cloud/accountApi';
import { store } from '../store';
import { simpleActions } from '../store/app';
import { getCoutryListData, getStationTypeListData } from '../store/common';
import { getMessageData } from '../store/notice';

/** Switches the whole app to a language, now and at later starts. Requests, station types and country names follow the stored entry, so it comes first. */
export async function chooseLanguage({ name, value }: LanguageOption) {
  await StorageUtils.add('language', { name, value });
  await applyLanguage(value);
  store.dispatch(simpleActions.setLocale(value));
  store.dispatch(getStationTypeListData());
  store.dispatch(getCoutryListData());
}

/** Message counts come with texts in the user's language; they are only there for a user who is signed in. */
export async function reloadMessages() {
  const isSignedIn = await AccountApi.checkToken().catch(() => false);
  if (isSignedIn) store.dispatch(getMessageData());
}
