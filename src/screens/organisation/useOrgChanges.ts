import { useEffect, useRef } from 'react';
import type { Navigation } from '../../base/routes';
import { useHandlers } from '../../core/hooks/useHandlers';
import { store, useAppSelector } from '../../core/store';
import { updateRefreshOrgDetail } from '../../core/store/org';
import { i18nFormat } from '../../i18n';
import { showToast } from '../../ui/classic/Toast';

export const clearOrgChanged = () => void store.dispatch(updateRefreshOrgDetail(false));

/** An organisation or one of its accounts has changed: the tree and the detail reload. */
export const tellOrgChanged = () => void store.dispatch(updateRefreshOrgDetail(true));

/** Calls `reload` each time the signal turns on after the page has mounted. */
export function useOrgChanges(reload: () => void) {
  const isOn = useAppSelector(({ org }) => org.refreshOrgDetail);
  const handlers = useHandlers({ reload });
  const wasOn = useRef(isOn);
  useEffect(() => {
    if (isOn && !wasOn.current) handlers.reload();
    wasOn.current = isOn;
  }, [isOn, handlers]);
}

/** The end of a form that has saved. A user who has left it meanwhile stays where they are. */
export function finishChange(navigation: Navigation, textKey: string) {
  showToast({ title: i18nFormat(textKey), type: 'success', duration: 3000 });
  tellOrgChanged();
  if (navigation.isFocused()) navigation.goBack();
}
