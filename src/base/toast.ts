import type { ReactNode } from 'react';
import { onEvent } from './events';
import { onSessionEnd } from './perUser';

export type ToastOptions = {
  id?: string;
  /** "warn_can_close" is an orange notice with a cross; all other toasts are plain. */
  type?: string;
  placement?: 'top' | 'center' | 'bottom';
  marginTop?: number;
  /** Milliseconds; 0 keeps the toast until it is hidden. */
  duration?: number;
  swipeEnabled?: boolean;
  onPress?: (id: string) => void;
  /** Draws this toast alone. */
  renderToast?: (toast: ToastRecord) => ReactNode;
  /** It has stood on another host before: it does not fade in again. */
  isStanding?: boolean;
  /** Background of the plain toast. */
  normalColor?: string;
};
export type ToastRecord = ToastOptions & { id: string; message: string };

export type ToastHostHandle = {
  show: (message: string, options?: ToastOptions) => string;
  hide: (id: string) => void;
  hideAll: () => void;
  /** Gives all toasts to the newest host. */
  handOver?: () => void;
};

const hosts: ToastHostHandle[] = [];
/** What was said before anything was drawn. */
let early: Parameters<ToastHostHandle['show']>[] = [];

/** A mounted toast host announces itself; the newest one shows the toasts, also those that it covers. Returns how to take it back. */
export function registerToastHost(host: ToastHostHandle) {
  const covered = hosts.at(-1);
  hosts.push(host);
  covered?.handOver?.();
  for (const toast of early) host.show(...toast);
  early = [];
  return () => {
    hosts.splice(hosts.indexOf(host), 1);
  };
}

/** The toasts, for any code. While the app starts there is none: the first one shows what has been said. */
export const toastHost: ToastHostHandle = {
  show: (message, options) => {
    const host = hosts.at(-1);
    if (!host) early.push([message, options]);
    return host?.show(message, options) ?? '';
  },
  hide: (id) => {
    for (const host of hosts) host.hide(id);
  },
  hideAll: () => {
    for (const host of hosts) host.hideAll();
  },
};

/** A toast whose host has closed goes on, under the same id, on the newest one that is left. */
export const handOverToast = ({ message, ...options }: ToastRecord) => hosts.at(-1)?.show(message, options);

let forSignIn: string | undefined;

/** The sign-in page clears away all toasts when it opens; this one is shown on it, long enough to be read. */
export function toastAtSignIn(message: string) {
  forSignIn = message;
}

onEvent('loginShown', () => {
  if (forSignIn) toastHost.show(forSignIn, { duration: 5000 });
  forSignIn = undefined;
});

onSessionEnd(() => {
  forSignIn = undefined;
  toastHost.hideAll();
});

/** A toast from a text or from a record with its title. */
export function showToast(content: string | ({ title: string } & ToastOptions), options?: ToastOptions): string {
  if (typeof content === 'string') return toastHost.show(content, options);
  const { title, ...rest } = content;
  return toastHost.show(title, { ...rest, ...options });
}
