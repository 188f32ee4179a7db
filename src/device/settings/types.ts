import type { RouteName } from '../../base/routes';
import type { RegisterNumber, RegisterValue, ShownNumber } from '../link/units';
import type { SettingRange } from './range';
import type { PrejudgementRule } from './rules/conditions';

/** Values of a device by register field name. A value that was not read is absent. */
export type DeviceValues = Readonly<Record<string, unknown>>;

/** A choice or an entry that has not been sent yet. */
export interface Change {
  /** What the register is to hold; null when it cannot be told. */
  value: RegisterValue;
  /** What the user sees: the number as typed, or the text of the option. */
  valueName?: string;
}
export type Changes = Readonly<Record<string, Change | undefined>>;

export interface FirmwareVersions {
  arm: number;
  dsp: number;
}

/** The device in focus and what the page knows of it. Everything that depends on a device is worked out from this. */
export interface SettingContext {
  sn: string;
  /** The last read of the device. */
  values: DeviceValues;
  /** The same as it came, where `values` are those that the next write leaves, see `afterMigration`. */
  held?: DeviceValues;
  /** Facts about the device that are no settings: deviceType, phase, modelType, standardPower, capacity ... */
  device?: DeviceValues;
  changes?: Changes;
  /** Values that a sub-page handed back. */
  handedBack?: Changes;
  /** Rated power in kW, where the page knows it better than the serial number. */
  ratedPower?: number;
  /** Registers of the last read, by address. Given, it hides the settings whose register was not reported. */
  registers?: DeviceValues;
  /** Firmware versions, where they do not come from the last read. */
  versions?: FirmwareVersions;
  /** Options of every firmware, to name a value that was logged once. */
  allOptions?: true;
  /** Country of the station in focus. */
  stationCountry?: string;
  /** The category that is shown. */
  category?: string;
  /** Which tab of the work-mode page is open, on a device that has these tabs. */
  workModeTab?: 'timeOfUse' | 'traditional';
  /** Holds firmware conditions against every series (false) or lets newer series pass (true), whatever the setting says. */
  stepCheck?: boolean;
}

/** A fixed value, or one that depends on the device. */
export type ForDevice<T> = T | ((context: SettingContext) => T);

export interface SettingOption {
  /** What the register holds. */
  value: number;
  /** Translation key, or a text that is the same in every language. */
  text: string;
  /** Second line under the text. */
  desc?: string;
  color?: string;
  /** Glyph or longer text on a page of its own. */
  detailDesc?: string;
  /** The option cannot be chosen while one of these holds. */
  disabledConditions?: readonly PrejudgementRule[];
}

/** A check beyond the range. */
export interface ValueRule {
  invalidCheck(value: number, context: SettingContext): boolean;
  /** Translation key. */
  msg: string;
  /** Follows the message. */
  msgValue?: string;
}

/** What is wrong with a typed text, if anything: translation key, and what stands before it. */
export type TextCheck = (text: string) => { msg: string; msgValue?: string; msgDesc?: string } | null;

export type SettingType =
  | 'float'
  | 'switch'
  | 'picker'
  | 'page'
  | 'button'
  | 'datePicker'
  | 'range'
  | 'desc'
  | 'rangePage'
  | 'toUPage'
  | 'RCRMode_picker'
  | 'string'
  /** No row of its own; edited inside another one. */
  | '';

/** For a register whose number is more than the shown one times its gain. Null: cannot be told for this device. */
export interface Conversion {
  toRegister(shown: ShownNumber, context: SettingContext): RegisterNumber | null;
  toShown(held: RegisterNumber, context: SettingContext): ShownNumber | null;
  /** Names the value in the list of what is sent, where number and unit do not say enough. */
  textOf?(shown: string, register: unknown): string;
}

/** What a setting and a group of settings have in common: when they are shown. */
export interface Conditional {
  prejudgement?: ForDevice<readonly PrejudgementRule[]>;
  /** false: firmware conditions count for every series. Otherwise newer series pass them unseen. */
  stepVersionCheck?: false;
}

/** A page, perhaps with parameters: "/page?isOn=true". */
export type SettingRoute = RouteName | `${RouteName}?${string}`;

export interface SettingDefinition extends Conditional {
  /** Name in the catalogue; the same as the setting code but for a few. */
  key: string;
  title: ForDevice<string>;
  /** Battery channel, shown after the title on a device with two channels. */
  title_suffix?: '#1' | '#2';
  /** The same in the list of what is sent. */
  title_suffix_send?: '#1' | '#2';
  /** Register field that is read and written. */
  settingCode?: string;
  /** Register field in a time-of-use period. */
  submitSettingCode?: string;
  /** Register address. Null: needs no register to be shown. */
  settingAddress?: string | null;
  /** The setting is this bit of its register. */
  index?: number;
  type?: SettingType;
  options?: ForDevice<readonly SettingOption[]>;
  /** A switch that is on for this value; 1 when absent. */
  onValue?: 0;
  /** The switch stands on while its value is unknown. */
  onUnread?: true;
  /** Help behind the title, or the page that gives it. */
  extraDesc?: string | { route: RouteName };
  hideExtraDescFunc?: (context: SettingContext) => boolean;
  range?: ForDevice<SettingRange>;
  settingValueRule?: readonly ValueRule[];
  /** In place of range and rules, for a setting that holds no number. */
  textCheck?: TextCheck;
  settingValueUnit?: ForDevice<string>;
  /** In place of the register's gain, where the setting truly shows another unit; say why. */
  settingValueCoeff?: number;
  conversion?: Conversion;
  /** Page that a tap opens. */
  route?: SettingRoute;
  /** Is never edited. */
  showOnly?: true;
  hideOnTou?: true;
  hideOnTraditional?: true;
  disabled?: (context: SettingContext) => boolean;
  /** Hint under a card that holds this setting alone. */
  helperText?: (value: unknown) => string;
  /** Text of a "desc" row. */
  desc?: string;
  /** The device log names the register by another setting. */
  notShowInlog?: true;
  /** A network address: typed as "192.168.1.1", held as one number. */
  valueType?: 'string';
  isPassword?: true;
  /** What is different on a direct connection; undefined takes a field away. */
  onSite?: Partial<Omit<SettingDefinition, 'key' | 'onSite'>>;
}

/** Settings by their key. */
export type SettingMap = Readonly<Record<string, SettingDefinition | undefined>>;

/** One card of settings. */
export interface SettingGroup extends Conditional {
  title?: string;
  title_suffix?: '#1' | '#2';
  /** Keys of the settings in order; a pair is one row with two inputs. */
  options: readonly (string | readonly [string, string])[];
  /** Rows that the generator page shows before its own. */
  preOptions?: readonly string[];
  /** Settings that are bits of one register, bit 0 first; written as one value. */
  fromSameRegisterOptions?: readonly string[];
  /** Stands above the card. */
  cardTopTitle?: string;
  /** The card has a tab for the time-of-use plan and one for the other work modes. */
  tab?: 'workModeTab';
  /** Picture on top of the card. */
  cardImgTop?: 'ports';
  imgDesc?: string;
  groupTips?: string;
  desc?: string;
}

/** One item of a list that is written to a device. */
export interface SettingListItem extends Partial<SettingDefinition> {
  settingCode: string;
  value: RegisterValue;
  valueName: string;
  /** Written with the others, but not listed. */
  enableFlag?: boolean;
  /** Listed, but not written: it takes its result from the item that writes the same register. */
  dontSend?: boolean;
  /** Switched off for a change beside it: it counts by itself, whatever becomes of the others. */
  standsAlone?: boolean;
  /** Written once all of the turns before it is confirmed. The others are the first turn. */
  turn?: 1 | 2;
  /** The device held another value before. Only then does the register of a setting that works by being written prove that it has arrived. */
  wasOther?: boolean;
}
