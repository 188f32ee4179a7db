import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { toastHost } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { onBack } from '../../platform/back';
import { exitApp } from '../../platform/system';

const WITHIN_MS = 2000;

let lastPress = Number.NEGATIVE_INFINITY;

/** On a home page the phone's back key leaves the app when it is pressed twice in a short time. */
export function useExitOnBack() {
  useFocusEffect(
    useCallback(
      () =>
        onBack(() => {
          const now = Date.now();
          if (now - lastPress <= WITHIN_MS) {
            exitApp();
          } else {
            lastPress = now;
            toastHost.show(i18nFormat('base.exitAppTip'), { placement: 'bottom' });
          }
          return true;
        }),
      [],
    ),
  );
}
