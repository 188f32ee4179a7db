import type { Push, PushEvent } from './types';

export type { PushEvent } from './types';

export const init: Push['init'] = () => {};
export const clientId: Push['clientId'] = async () => '';

/** Tests raise a notice by `window.dispatchEvent(new CustomEvent('pushNotice', { detail }))`; `?notice=` in the address starts the app with one. */
export const onNotice: Push['onNotice'] = (handler) => {
  const on = (event: Event) => handler((event as CustomEvent<PushEvent>).detail);
  const payload = new URLSearchParams(window.location.search).get('notice');
  if (payload) handler({ type: 'notificationClicked', payload });
  window.addEventListener('pushNotice', on);
  return () => window.removeEventListener('pushNotice', on);
};
