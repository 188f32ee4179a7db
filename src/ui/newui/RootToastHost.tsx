/*
 * Registers an object with the toast module that forwards its calls to the mounted `ToastHost`.
 * The ref is read at the time of each call, so registering once on mount is enough.
 */
import { useEffect, useRef } from 'react';
import { registerToastHost, type ToastHostHandle } from '../../base/toast';
import { useUITheme } from '../../core/session/pageStyle';
import { ToastHost } from '../shared/overlays/ToastHost';
import { renderToast, toastRenderTypes } from './toastRenderers';

/** The app root's toast host: mounted once, reached from anywhere through `toastHost`. */
export function RootToastHost() {
  const host = useRef<ToastHostHandle>(null);
  const { isNewUI } = useUITheme();
  // What `registerToastHost` returns goes to React as the cleanup of this effect.
  useEffect(
    () =>
      registerToastHost({
        show: (message, options) => host.current?.show(message, options) ?? '',
        hide: (id) => host.current?.hide(id),
        hideAll: () => host.current?.hideAll(),
      }),
    [],
  );
  return <ToastHost ref={host} renderType={toastRenderTypes} renderToast={isNewUI ? renderToast : undefined} />;
}
