import type { Push, PushEvent } from './types';

export type { PushEvent } from './types';

export const init: Push['init'] = () => {};
export const clientId: Push['clientId'] = async () => '';

/** Tests raise a notice by `window.dispatchEvent(new CustomEvent('pushNotice', { detail }))`. */
export const onNotice: Push['onNotice'] = (handler) => {
  const on = (event: Event) => handler((event as CustomEvent<PushEvent>).detail);
  window.addEventListener('pushNotice', on);
  return () => window.removeEventListener('pushNotice', on);
};
