import type { ScreenRows } from '../../navigation/screens';

export const alarmsMessagesScreens = {
  AlarmList: () => import('./alarms/AlarmList'),
  ChargerAlarmList: () => import('./alarms/ChargerAlarmList'),
  AlarmDetail: () => import('./alarms/AlarmDetail'),
  AlarmShield: () => import('./alarms/AlarmShield'),
  MessageCenter: () => import('./messages/MessageCenter'),
  MessageList: () => import('./messages/MessageList'),
  NoticeSystemInfo: () => import('./messages/NoticeSystemInfo'),
  MoreSetting: () => import('./settings/MoreSetting'),
  MessageAlarmSetting: () => import('./settings/MessageAlarmSetting'),
  MessageNoticeSetting: () => import('./settings/MessageNoticeSetting'),
} satisfies ScreenRows;
