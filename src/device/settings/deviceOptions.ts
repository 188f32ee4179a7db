import { gen1StorageDevice, gen2StorageDevice, isGen2AC } from '../identity/deviceTypes';
import { brandCodeOf, charsAt, seriesOf } from '../identity/snLayout';
import { choices } from './builders';
import { ofSeries } from './rules/bySeries';
import { currentValue, holds, versionsOf } from './rules/evaluate';
import { asNumber } from './rules/judge';
import { handleVersionJudgement } from './rules/versions';
import type { SettingContext, SettingOption } from './types';
import { WORK_MODE } from './workModes';

// Choices that depend on the device and its firmware. An unknown firmware version is neither old nor new: no comparison with it holds.

type OptionList = (context: SettingContext) => SettingOption[];

const GRID_INVERTERS = ['01', '02', '03', '04', '12'];
const isFirstGeneration = ({ sn }: SettingContext) => gen1StorageDevice(sn);

const without = (options: readonly SettingOption[], ...values: (number | false)[]) =>
  options.filter(({ value }) => !values.includes(value));

const WORK_MODES = choices(
  [257, 'directConnection.quickSetting.generalMode', 'directConnection.quickSetting.generalModeDesc'],
  [258, 'directConnection.quickSetting.economicMode', 'directConnection.quickSetting.economicModeDesc'],
  [259, 'directConnection.quickSetting.UPSMode', 'directConnection.quickSetting.UPSModeDesc'],
  [512, 'directConnection.quickSetting.OffGridMode', 'directConnection.quickSetting.OffGridModeDesc'],
  [260, 'workModel.peakShift', 'workModel.peakShiftDesc'],
  [1024, 'workModel.toU', 'workModel.toUDesc'],
  [261, 'workMode.feedIn', 'workMode.feedInDesc'],
  [769, 'config.station.device.dispatch.mode.EMS.AC', 'WorkMode.EMS.AC.Desc'],
  [771, 'config.station.device.dispatch.mode.EMS.battery', 'WorkMode.EMS.Battery.Desc'],
);
const PEAK_SHIFT = 260;
const FEED_IN = 261;

/** The firmware from which the first generation has the modes by time of day. */
function hasTimeModes(context: SettingContext): boolean {
  const { arm, dsp } = versionsOf(context);
  const minimumDsp = ofSeries({ 32: 2.79, 30: 2.36, 31: 2 }, context.sn);
  return minimumDsp !== undefined && arm >= 3.15 && dsp >= minimumDsp;
}

/** Whether demand control has taken the place of peak shift. */
export function isPeakShaving(context: SettingContext): boolean {
  const { arm, dsp } = versionsOf(context);
  return seriesOf(context.sn) === '30' && arm >= 8 && dsp >= 4;
}

const hidesPeakShift = ({ sn }: SettingContext) => ['42', '43', '44', '46'].includes(seriesOf(sn));

/** Series 43 has time of use for single devices with newer firmware only. */
function hidesTimeOfUse(context: SettingContext): boolean {
  const { arm, dsp } = versionsOf(context);
  return seriesOf(context.sn) === '43' && (asNumber(context.values.deviceRole) !== 0 || arm < 9.06 || dsp < 1.13);
}

/** Whether a time-of-use plan can be set. */
export const getCanSetToU = (context: SettingContext): boolean =>
  !hidesTimeOfUse(context) && (gen2StorageDevice(context.sn) || hasTimeModes(context));

/** Whether newer firmware has done away with a mode; a device that is in it can keep it. */
function isReplaced(context: SettingContext, code: string, mode: number): boolean {
  const current = asNumber(context.values[code]);
  return isPeakShaving(context) && !Number.isNaN(current) && current !== mode;
}

/** The work modes of a device. Pages that cannot edit a plan leave out time of use. */
export function getWorkModeList(context: SettingContext, { withToU = true } = {}): SettingOption[] {
  if (context.allOptions) return WORK_MODES;
  const { sn } = context;
  if (gen2StorageDevice(sn)) {
    return without(
      WORK_MODES.map((mode) => (mode.value === 259 ? { ...mode, text: 'directConnection.quickSetting.BackupMode' } : mode)),
      258,
      hidesPeakShift(context) && PEAK_SHIFT,
      (!withToU || hidesTimeOfUse(context)) && WORK_MODE.timeOfUse,
      isGen2AC(sn) && FEED_IN,
      ...(seriesOf(sn) === '44' ? [] : [769, 771]),
    );
  }
  const modes = without(WORK_MODES, 769, 771);
  if (!hasTimeModes(context)) return without(modes, PEAK_SHIFT, WORK_MODE.timeOfUse, FEED_IN);
  return without(modes, isReplaced(context, 'workMode', PEAK_SHIFT) && PEAK_SHIFT, !withToU && WORK_MODE.timeOfUse);
}

/** The modes that a period of a time-of-use plan can have. */
export const toUWorkModes: readonly SettingOption[] = [
  { value: 1025, color: '#81ABFF', text: 'directConnection.quickSetting.generalMode' },
  { value: 1026, color: '#FF7B7B', text: 'toU.batteryCharging' },
  { value: 1027, color: '#EBE574', text: 'toU.batteryForceCharge' },
  { value: 1028, color: '#CF93FF', text: 'toU.peakShift' },
  { value: 1029, color: '#91EC7C', text: 'toU.feedIn' },
  { value: 1030, color: '#9CF1F9', text: 'toU.batteryDischarge' },
];

export function getToUWorkModeList(context: SettingContext): SettingOption[] {
  const hasNoPv = isGen2AC(context.sn);
  return without(
    toUWorkModes,
    hasNoPv && 1027,
    (hidesPeakShift(context) || isReplaced(context, 'toUWorkMode', 1028)) && 1028,
    hasNoPv && 1029,
  );
}

const EMERGENCY_STOP = choices(
  [2, 'directConnection.powerControl.off'],
  [0, 'EmergencyStop.On', 'EmergencyStop.On.desc'],
  [1, 'EmergencyStop.Off', 'EmergencyStop.Off.desc'],
);

/** Old firmware cannot switch the function off. */
export const getEmergencyStopList: OptionList = (context) => {
  const { arm } = versionsOf(context);
  const isOld = (isFirstGeneration(context) && arm < 2.1) || (GRID_INVERTERS.includes(seriesOf(context.sn)) && arm < 1.3);
  return without(EMERGENCY_STOP, isOld && !context.allOptions && 2);
};

const OUTPUT_POWER = choices(
  [0, 'directConnection.powerControl.rated', 'directConnection.powerControl.ratedDesc'],
  [1, 'directConnection.powerControl.overLoad', 'directConnection.powerControl.overLoadDesc'],
  [2, 'directConnection.powerControl.underLoad', 'directConnection.powerControl.underLoadDesc'],
  [3, 'report.custom', 'directConnection.powerControl.customACSet'],
);

/** A power of one's own can be chosen where the device has the setting for it. */
export const getMaxOutputPowerList: OptionList = (context) => {
  const minimum = handleVersionJudgement({ sn: context.sn, code: 'maxACPower', prejudgement: [] });
  const hasOwnPower = minimum.length > 0 && minimum.every((condition) => holds(condition, context, false));
  return without(OUTPUT_POWER, !hasOwnPower && !context.allOptions && 3);
};

const SMART_CONTROL_MODES = choices(
  [0, 'TimingControll'],
  [1, 'ControlTypeMode3.feedPowerControl', 'ControlTypeMode3.feedPowerControl.desc'],
  [2, 'ControlTypeMode3.socControl', 'ControlTypeMode3.socControl.desc'],
  [3, 'GridStatusControl', 'GridStatusControlDesc'],
);

/** What starts the smart load. */
export const getSmartControlModeList: OptionList = (context) => {
  const { arm } = versionsOf(context);
  const knowsGridStatus = (isFirstGeneration(context) && arm >= 10) || (gen2StorageDevice(context.sn) && arm >= 6.03);
  return without(SMART_CONTROL_MODES, !knowsGridStatus && !context.allOptions && 3);
};

const DOMESTIC_GRID_CODES = choices([4, '自定义一'], [5, '中国能标']);
const GRID_CODES = choices(
  [10, '50Hz Default'],
  [11, '60Hz Default'],
  [12, 'VDE4105'],
  [13, 'AS4777.2(A)'],
  [14, 'AS4777.2(NZ)'],
  [15, 'Netherlands'],
  [16, 'EN 50549-1'],
  [18, 'IEC61727(50Hz)'],
  [19, 'IEC61727(60Hz)'],
  [20, 'Brazil'],
  [24, 'Italy'],
  [25, 'Czech A'],
  [27, 'Hungary'],
  [28, 'Switzerland'],
  [29, 'EN50549(PL)'],
  [30, 'Sweden'],
  [31, 'Belgium'],
  [36, 'Italy(MV)'],
  [37, 'South Africa'],
  [40, 'G98'],
  [41, 'G99'],
  [42, 'Austria'],
  [46, 'AS4777.2(B)'],
  [47, 'ES:UNE217002'],
  [48, 'AS4777.2(C)'],
  [49, 'ES:NTS631(A)'],
  [50, 'Denmark(ADK1)'],
  [51, 'Denmark(ADK2)'],
  [52, 'Estonia'],
  [21, 'India'],
  [44, 'MEA'],
  [45, 'PEA'],
  [32, 'FRA Mainland'],
  [33, 'France(50Hz)'],
  [34, 'France(60Hz)'],
  [53, '50549-1(SI)A'],
  [54, 'Kerala'],
  [55, 'EN50549(LT-A)'],
  [56, 'EN50549(LT-B)'],
  [57, '50549-1(FI)'],
  [60, 'Israel'],
  [62, 'Romania'],
  [63, 'VDE 4110'],
  [64, 'EN50549-2'],
);
/** One brand's devices come with a grid code of their own. */
const GRID_CODE_OF_BB = { value: 61, text: 'Default' };

/** The grid codes of the market that a device was made for. */
export const getSafeSettingList: OptionList = ({ sn }) => {
  const market = charsAt(sn, 2);
  if (market === '0') return DOMESTIC_GRID_CODES;
  if (market !== '1') return [];
  return brandCodeOf(sn) === 'BB' ? [...GRID_CODES, GRID_CODE_OF_BB] : GRID_CODES;
};

/** The module holds the names of the access points; where ours are not known for certain, the number tells them apart. */
const ACCESS_POINTS = [
  ...['CMNET', 'CTNET', 'UNINET', 'APN 3', 'imis', 'www', 'bslnet', 'jionet', 'APN 8', 'APN 9', 'APN 10', 'internet'],
  ...['APN 12', 'APN 13', 'APN 14', 'APN 14', 'APN 16'],
].map((text, value): SettingOption => ({ value, text }));
/** The access points that every module with a SIM card knows. */
export const accessPoints = ACCESS_POINTS.slice(0, 15);

/** Newer firmware knows more access points of mobile networks. */
export const getAPNOptionList: OptionList = (context) => {
  const { arm } = versionsOf(context);
  const [first, next, last] = isFirstGeneration(context) ? [4, 5, 6] : [2, 4, 5];
  if (!(arm >= first)) return [];
  return without(ACCESS_POINTS, arm < next && 15, arm < last && 16);
};

export const ANTI_REFLUX_DEVICE_OPTION = {
  NONE: { value: 0, text: 'feedback.no' },
  CT: { value: 1, text: 'directConnection.antiReflux.CT' },
  METER_SINGLE: { value: 2, text: 'ac.meter.single' },
  METER_DUAL: { value: 3, text: 'ac.meter.dual' },
} as const;
const { NONE, CT, METER_SINGLE, METER_DUAL } = ANTI_REFLUX_DEVICE_OPTION;

/** Grid codes under which two meters may work together. */
const AUS_SAFETY_SETTING_VALUES = [13, 46, 48];
const mayUseTwoMeters = (context: SettingContext) => AUS_SAFETY_SETTING_VALUES.includes(asNumber(currentValue(context, 'safetySetting')));
const measuresByChoice = ({ sn }: SettingContext) => ['40', '42', '43', '44', '46'].includes(seriesOf(sn));

/** What measures the power that goes to the grid. */
export const getAntiRefluxOptionList: OptionList = (context) => {
  if (context.allOptions) return [NONE, CT, METER_SINGLE, METER_DUAL];
  if (isFirstGeneration(context)) return [NONE, METER_SINGLE, ...(mayUseTwoMeters(context) ? [METER_DUAL] : [])];
  return measuresByChoice(context) ? [CT, METER_SINGLE] : [];
};

/** What measures the power of other generators behind the same connection. */
export const getThirdPowerMonitorOptionList: OptionList = (context) => {
  if (context.allOptions) return [NONE, METER_SINGLE, METER_DUAL];
  if (isFirstGeneration(context)) return [NONE, ...(mayUseTwoMeters(context) ? [METER_DUAL] : [])];
  return measuresByChoice(context) ? [NONE, METER_SINGLE] : [];
};

/** Whether an option is shown but cannot be chosen now. */
export function disabledOption({ disabledConditions = [] }: SettingOption, context: SettingContext, settingCode: string): boolean {
  // The smart load follows the port as the device has it; a change of the port must be written first.
  const asRead = settingCode === 'smartLoad' && asNumber(context.values.genPortFuncConfig) !== 2;
  return disabledConditions.some((condition) => holds(condition, asRead ? { ...context, changes: undefined } : context));
}

/** These series have no generator port; one that is in use there stays on offer. */
export const hideDieselGen = ({ sn, values }: SettingContext) =>
  ['30', '31', '43', '44'].includes(seriesOf(sn)) && asNumber(values.DieselSelectionOfAccessMethod) !== 1;

/** What can be told to a battery; each is a bit of its command register. */
export const BATTERY_MAINTENANCE_ACTION_OPTIONS = [
  { key: 'wakeUp', title: 'battery.wakeUp', value: 2 },
  { key: 'clearSnChangeWarn', title: 'battery.clearSnChangeWarn', value: 4 },
  { key: 'clearVoltageChangeAlarm', title: 'battery.clearVoltageChangeAlarm', value: 8 },
  { key: 'closeChargingRelay', title: 'battery.closeChargingRelay', value: 256 },
  { key: 'closeDischargingRelay', title: 'battery.closeDischargingRelay', value: 512 },
] as const;
export const batteryMaintenanceLogOptions: readonly SettingOption[] = BATTERY_MAINTENANCE_ACTION_OPTIONS.map(({ title, value }) => ({
  value,
  text: title,
}));
