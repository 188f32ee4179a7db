import type { ToUTimeGroupRecord } from '../link/relay/timeOfUse';
import type { SettingListItem, SettingType } from '../settings/types';

export type SendItem = Omit<SettingListItem, 'type'> & {
  /** "workMode" marks the setting that switches the device to the mode of its plan. */
  type?: SettingType | 'workMode';
  /** The row shows no value. */
  hideValueArea?: boolean;
};

/** 1: the device holds the value. 0: it does not, or nobody knows. */
export type ResultMap = Record<string, 0 | 1>;

export interface SendResult {
  resultMap: ResultMap;
  /** What was not written. Empty only after a full success. */
  failedKeyList: string[];
  /** What goes along with the rows, and without which they do not count, is not confirmed: the device may hold their values all the same. */
  isUnconfirmed: boolean;
}

/** What is sent through the cloud, and how the sheet behaves. */
export interface SendOptions {
  /** Settings to write; in the time-of-use form the periods of the plan, with up to three settings that prepare the device. */
  settingList: readonly (SendItem | ToUTimeGroupRecord)[];
  /** The device that is written to. Without it nothing is sent. */
  requestSN: string;
  isToUTimeRange?: boolean;
  /** Called when the device has taken the plan, or will not: that can be long after the sheet was closed, or never. */
  onVerdict?: (isTaken: boolean) => void;
  /** Sends the plan as instant manual control. */
  forDynamic?: boolean;
  /** Minutes that the times of a plan are a multiple of. */
  interval?: number;
  /** Stands for all settings that are bits of the custom-switch register. */
  customSwitchValue?: number;
  batteryNum?: number;
  isSocReset?: boolean;
  /** Closes by itself when everything succeeded. */
  autoCloseOnSuccess?: boolean;
  /** Closes by itself once there is an outcome; shows no message about a failure. */
  autoCloseAfterSend?: boolean;
}
