import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getLastNotificationResponse,
  type Notification,
} from 'expo-notifications';
import type { Push } from './types';

export type { PushEvent } from './types';

const payload = ({ request }: Notification) => {
  const data = request.content.data as { payload?: unknown } | undefined;
  return typeof data?.payload === 'string' ? data.payload : JSON.stringify(data ?? {});
};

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
