import { DeviceEventEmitter, NativeModules } from 'react-native';
import Getui from 'react-native-getui';
import type { Push, PushEvent } from './types';

export type { PushEvent } from './types';

/** A build without a push id lacks the client. Asking also creates the native module, which passes on no event before that. */
const isLinked = () => !!NativeModules.GetuiModule;

const noticeTypes: Record<string, PushEvent['type'] | undefined> = {
  notificationClicked: 'notificationClicked',
  notificationArrived: 'notificationReceived',
};

export const init: Push['init'] = () => {
  if (isLinked()) Getui.initPush();
};

export const clientId: Push['clientId'] = async () => (isLinked() ? new Promise((done) => Getui.clientId((id) => done(id ?? ''))) : '');

export const onNotice: Push['onNotice'] = (handler) => {
  if (!isLinked()) return () => {};
  const heard = DeviceEventEmitter.addListener('receiveRemoteNotification', (event: { type: string; payload?: string | null }) => {
    const type = noticeTypes[event.type];
    if (type) handler({ type, payload: event.payload ?? '' });
  });
  return () => heard.remove();
};
