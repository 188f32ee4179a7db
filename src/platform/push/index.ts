import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  type Notification,
} from 'expo-notifications';
import type { Push } from './types';

export type { PushEvent } from './types';

const payload = ({ request }: Notification) => {
  const data = request.content.data as { payload?: unknown } | undefined;
  return typeof data?.payload === 'string' ? data.payload : JSON.stringify(data ?? {});
};

let token: Promise<string> | undefined;

export const clientId: Push['clientId'] = () => {
  token ??= getDevicePushTokenAsync().then(
    ({ data }) => String(data),
    () => {
      token = undefined; // a later try may succeed
      return '';
    },
  );
  return token;
};

export const init: Push['init'] = () => void clientId();

export const onNotice: Push['onNotice'] = (handler) => {
  const told = new Set<string>();
  const tapped = (notice: Notification) => {
    if (told.has(notice.request.identifier)) return;
    told.add(notice.request.identifier);
    handler({ type: 'notificationClicked', payload: payload(notice) });
  };
  const heard = [
    addNotificationResponseReceivedListener(({ notification }) => tapped(notification)),
    addNotificationReceivedListener((notice) => handler({ type: 'notificationReceived', payload: payload(notice) })),
  ];
  const first = getLastNotificationResponse();
  if (first) tapped(first.notification);
  return () => {
    for (const one of heard) one.remove();
  };
};
