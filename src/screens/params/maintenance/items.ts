import type { WorkStatus } from '../../../core/cloud/paramsApi';

interface Item {
  title: string;
  settingCode: string;
  /** The cloud's work states in which it may be sent. */
  workStatusIncludes: readonly number[];
  /** Why it is not sent in the others. */
  infoMsg: string;
}
export type Command = Item & { value: number; icon: string };
/** `tips` asks about switching on; with ".off" behind it, about switching off. */
export type Toggle = Item & { tips: string };

const whileOnline = { workStatusIncludes: [0, 1, 2, 3, 5], infoMsg: 'deviceMaintainOffLine' };
const power = { settingCode: 'power' };
const restart: Command = { ...whileOnline, title: 'restart', settingCode: 'restart', value: 1, icon: 'icon_app_reboot_24' };

export const inverterCommands: readonly Command[] = [
  { ...power, title: 'powerOn', value: 257, icon: 'icon_app_power-on_24', workStatusIncludes: [0, 1, 5], infoMsg: 'start.action.err.tips' },
  { ...power, title: 'powerOff', value: 256, icon: 'icon_app_halt_24', workStatusIncludes: [2, 5], infoMsg: 'stop.action.err.tips' },
  restart,
];
export const loggerRestart: Command = { ...restart, settingCode: 'smartDeviceRestart', infoMsg: 'overview.offlineStations' };

export const breakPoint: Toggle = {
  ...whileOnline,
  title: 'device.breakpoint',
  settingCode: 'breakPoint',
  tips: 'device.breakpoint.confirm',
};
export const radios: readonly Toggle[] = [
  { ...whileOnline, title: 'device.bluetoothSwitch', settingCode: 'BluetoothSwitch', tips: 'device.bluetooth.confirm' },
  { ...whileOnline, title: 'device.hotspotSwitch', settingCode: 'HotSpotSwitch', tips: 'device.hotspot.confirm' },
];

/** Why the device takes this item not now: the key of the message, or nothing. */
export function obstacleTo({ workStatusIncludes, infoMsg }: Item, { mantainStatus, workStatus }: WorkStatus): string | undefined {
  if (mantainStatus) return 'restart.action.err.tips';
  return workStatusIncludes.includes(Number(workStatus)) ? undefined : infoMsg;
}
