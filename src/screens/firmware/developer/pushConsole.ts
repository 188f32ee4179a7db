import { useEffect, useState } from 'react';
import { openRoute } from '../../../base/navigationRef';
import { UserSettingApi } from '../../../core/cloud/accountApi';
import { clientId, init } from '../../../platform/push';
import { callPush, onPushEvent } from '../../../platform/push/console';

const EVENTS = `
  GeTuiSdkDidRegisterClient GeTuiSDkDidNotifySdkState GeTuiSdkDidOccurError GetuiSdkGrantAuthorization GeTuiSdkwillPresentNotification
  GeTuiSdkDidReceiveNotification GeTuiSdkDidReceiveSlience GeTuiSdkOpenSettingsForNotification GeTuiSdkDidSendMessage
  GeTuiSdkDidSetPushMode GeTuiSdkDidAlias GeTuiSdkDidSetTags GetuiSdkDidQueryTag voipPushPayload GeTuiSdkDidRegisterLiveActivity
  GeTuiSdkDidRegisterPushToStartToken ReceiveNotification onNotificationMessageArrived receiveRemoteNotification`;

type RawEvent = { type?: string; cid?: string; payload?: string } | null | undefined;

function openAlarm(event: RawEvent) {
  try {
    const { type, warnId } = JSON.parse(event?.payload ?? '');
    if (type === 'warn') openRoute('distributor/warn/detail', { id: warnId });
  } catch {
    // No payload.
  }
}

/** Logs every event of the push client, opens the alarm of a notice, and binds the client's id with the cloud. */
export function usePushEvents() {
  const [cid, setCid] = useState('');
  useEffect(() => {
    init();
    clientId().then(setCid);
    const listen = (name: string) =>
      onPushEvent(name, (given) => {
        const event = given as RawEvent;
        const type = name === 'receiveRemoteNotification' ? event?.type : name;
        console.log(name, event);
        if (type === 'cid' && event?.cid) setCid(event.cid);
        if (type === 'notificationClicked' || type === 'GeTuiSdkDidReceiveNotification') openAlarm(event);
      });
    const stops = EVENTS.trim().split(/\s+/).map(listen);
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
  useEffect(() => {
    if (cid) UserSettingApi.pushCid({ cid }).catch(console.log);
  }, [cid]);
}

export type PushCall = { title: string; run(): void };

const log = (result: unknown) => console.log('Push:', result);

const call = (title: string, values: unknown[] = [], operation = title): PushCall => ({
  title,
  run() {
    try {
      if (!callPush(operation, ...values)) log(`this build has no ${operation}`);
    } catch (error) {
      log(error);
    }
  },
});

export const pushCalls = {
  'GTSDK APIs': [
    call('version', [log]),
    call('setChannelId', ['my_channel_id']),
    call('sdk status', [log], 'status'),
    call('runBackgroundEnable', [true]),
    call('lbsLocationEnable', [true, false]),
    call('registerDeviceToken', ['device_token']),
  ],
  Tags: [call('setTag', [['tag1', 'tag2'], log])],
  Alias: [call('bindAlias', ['alias', 'sn']), call('unbindAlias', ['alias', 'sn'])],
  SendMsg: [call('sendMessage', ['message_body', log]), call('sendFeedbackMessage', [90001, 'task_id', 'msg_id', log])],
  Switch: [call('turnOnPush'), call('turnOffPush'), call('clearAllNotificationForNotificationBar')],
  Badge: [call('setBadge', [5]), call('resetBadge')],
};

export const liveActivityCalls = [
  call('registerLiveActivity', ['activity', 'token', 'sn', log]),
  call('registerPushToStartToken', ['activity', 'token', 'sn', log]),
];
