import { useEffect, useRef } from 'react';
import { registerToastHost, type ToastHostHandle } from '../../core/base/toast';
import { ToastHost } from '../shared/ToastHost';

/** Toasts on an open sheet, which covers those of the app's root. */
export function SheetToasts() {
  const host = useRef<ToastHostHandle>(null);
  useEffect(() => (host.current ? registerToastHost(host.current) : undefined), []);
  return <ToastHost ref={host} />;
}
