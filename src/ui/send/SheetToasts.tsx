import { useLayoutEffect, useRef } from 'react';
import { registerToastHost, type ToastHostHandle } from '../../base/toast';
import { ToastHost } from '../shared/overlays/ToastHost';

/** Toasts on an open sheet, which covers those of the app's root. */
export function SheetToasts() {
  const host = useRef<ToastHostHandle>(null);
  // A layout effect is undone first: the host is off the list by the time it hands its toasts over.
  useLayoutEffect(() => (host.current ? registerToastHost(host.current) : undefined), []);
  return <ToastHost ref={host} />;
}
