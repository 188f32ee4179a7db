import { currentEdition } from '../../base/edition';
import type { RouteName } from '../../base/routes';
import { charsAt, seriesOf } from '../identity/snLayout';
import { InverterTypeEnum } from '../identity/snParse';
import { getDeviceType } from './rules/deviceInfo';
import { currentValue, readValue, versionsOf } from './rules/evaluate';
import {
  asNumber,
  EmergencyStopGRID_INVERTERFirstRule,
  EmergencyStopGRID_INVERTERSecondRule,
  judgeByKeyVersion,
  judgeBySnEquation,
  MPPTConnectionRule1,
  MPPTConnectionRule2,
  U7PKPlus,
} from './rules/judge';
import type { SettingContext } from './types';

// Which functions and menu entries a device offers. Newer series are held to these versions too: no step check here.

export const BATTERY_MODE = { NO_BATTERY: 196608, CORVANE_HV: 65537 };
/** Values of `batteryConnectionMethod`: each battery port on its own, or all joined to one. */
export const BatteyConnectionMethods = { SERIES: 0, PARALLEL: 1 };

/** The device log is offered to owners too. */
export const deviceLogOdm = ['CRV', 'YRV', 'DRK'].includes(currentEdition.headerKey);
export const showAIForecastingOdm = currentEdition.headerKey === 'CRV';

const isSeries = ({ sn }: SettingContext, ...series: string[]) => series.includes(seriesOf(sn));
const reads = (context: SettingContext, code: string, ...numbers: number[]) => numbers.includes(asNumber(readValue(context, code)));
const isStorage = ({ sn }: SettingContext) => charsAt(sn, 3) === '1';

/** Whether the firmware is at least this; unknown firmware is not. */
function hasVersion(context: SettingContext, arm: number, dsp?: number): boolean {
  const versions = versionsOf(context);
  return versions.arm >= arm && (dsp === undefined || versions.dsp >= dsp);
}

/** By series: the lowest ARM and DSP version; a series that is not listed has the function not at all. */
type Minimum = Record<string, readonly [arm: number, dsp?: number]>;
function meets(context: SettingContext, minimum: Minimum): boolean {
  const versions = minimum[seriesOf(context.sn)];
  return !!versions && hasVersion(context, ...versions);
}

/** The device has the menu of the newest series. */
export const isParamConfigV2 = (sn: string | null | undefined) => seriesOf(sn) === '44';

export const isSafetySettingV2Sn = (sn: string | null | undefined) => ['42', '43', '44', '45', '46', '47'].includes(seriesOf(sn));
/** The device uses the second set of grid-code pages. */
export const isSafetySettingV2 = (context: SettingContext) =>
  isSafetySettingV2Sn(context.sn) && asNumber(readValue(context, 'safetyVersion')) >= 8;

/** Number of battery channels. A page that only shows live values counts the batteries that are there. */
export function JudgeBatteryNum(context: SettingContext, monitoring = false): 1 | 2 {
  const stands = (code: string) => asNumber(currentValue(context, code));
  const battery = stands('batteryMode');
  if (!isSeries(context, '43', '44') || stands('batteryConnectionMethod') !== BatteyConnectionMethods.SERIES) return 1;
  if (Number.isNaN(battery) || battery === BATTERY_MODE.NO_BATTERY) return 1;
  if (stands('batterySettingSync') === 1 && !monitoring) return 2;
  return stands('batteryMode2') === BATTERY_MODE.NO_BATTERY ? 1 : 2;
}

/** A machine of the first hardware, without load management. */
export const newAndOldMachines = (context: SettingContext) =>
  isSeries(context, '30') && reads(context, 'HardwareVersion1', 0) && reads(context, 'HardwareVersion2', 0);

export const hasAcMenu = (context: SettingContext, isOwner: boolean) =>
  !(isOwner && isParamConfigV2(context.sn) && reads(context, 'deviceRole', 1));

export const hasBatteryParamsFun = (context: SettingContext, isOwner: boolean) =>
  isStorage(context) && (!isOwner || !reads(context, 'batteryMode', BATTERY_MODE.NO_BATTERY));

export const hasBatteryMaintenanceFun = (context: SettingContext) =>
  isStorage(context) && !reads(context, 'batteryMode', BATTERY_MODE.NO_BATTERY);

export const showBatteryMaintenanceActions = (context: SettingContext, isOwner: boolean) =>
  !isOwner && isStorage(context) && hasVersion(context, 2);

export const hasDeveloperDebug = (context: SettingContext, isOwner: boolean) =>
  !isOwner && isParamConfigV2(context.sn) && reads(context, 'deviceRole', 0);

export const hasGridParamsV2 = (context: SettingContext, isOwner: boolean) => !isOwner && isSafetySettingV2(context);

export const hasBaterryListFun = (context: SettingContext) =>
  isStorage(context) && !isSeries(context, '43', '44') && hasVersion(context, 2) && reads(context, 'batteryMode', BATTERY_MODE.CORVANE_HV);

export const hasAFCIFunc = (context: SettingContext) =>
  (isSeries(context, '04') && hasVersion(context, 4, 2)) || (isSeries(context, '43', '44') && hasVersion(context, 8, 1));

export const hasCTCheck = (context: SettingContext) =>
  !!context.sn && (!isSeries(context, '40', '42', '43', '44', '46') || reads(context, 'antiRefluxSelect', 2, 3));

const AUTOMATIC_CT_CHECK: Minimum = { 30: [8, 3.21], 41: [6.06, 4.05] };

/** The page of the CT check, or false when it is not offered. */
export function CTCheckRoute(context: SettingContext, isOwner: boolean): RouteName | false {
  const isOffered =
    !isOwner &&
    !reads(context, 'phase', 1) &&
    !reads(context, 'batteryMode', BATTERY_MODE.NO_BATTERY) &&
    !reads(context, 'deviceRole', 1) &&
    hasCTCheck(context);
  if (!isOffered) return false;
  const isAutomatic = isSeries(context, '42', '43', '44', '46') || meets(context, AUTOMATIC_CT_CHECK);
  return `/screens/paramsController/${isAutomatic ? 'ctCheckAuto' : 'ctCheck'}`;
}

const CT_ADAPTIVE: Minimum = { 40: [9.06, 4], 42: [9.06, 2], 43: [9, 1.1], 44: [9.06, 2], 46: [9.06, 2] };

export const hasCTAdaptive = (context: SettingContext) =>
  getDeviceType(context.sn) === InverterTypeEnum.STORAGE_INVERTER &&
  !reads(context, 'deviceRole', 1) &&
  reads(context, 'antiRefluxSelect', 1) &&
  meets(context, CT_ADAPTIVE);

const SERIES_WITH_MODULE = ['01', '02', '03', '04', '12', '16', '21', '30', '31', '32'];

/** What the communication page offers: an access point of the mobile network, and the plus logger's settings. */
export const hasCommunicationFunc = (context: SettingContext) =>
  !!context.sn && {
    APNRule:
      isSeries(context, ...SERIES_WITH_MODULE) &&
      hasVersion(context, 2) &&
      judgeByKeyVersion({ value: context.values.CommunicationMode, equation: 'bit_8 = 5' }),
    U7PKPlus: judgeBySnEquation(context.sn, U7PKPlus),
  };

const CUSTOM_SWITCH: Minimum = { 30: [6, 3], 31: [6, 2.23], 32: [5, 5], 40: [3, 1], 41: [3, 2] };
export const hasCustomSwitchFunc = (context: SettingContext) => isSeries(context, '42', '43', '44', '46') || meets(context, CUSTOM_SWITCH);

export const hasProhibitDischargingSwitchFunc = (context: SettingContext) => isSeries(context, '30', '31', '32') && hasVersion(context, 7);

export const hasFeatrueParamsOfGridInverter = (context: SettingContext) =>
  (hasVersion(context, 0.1) && judgeBySnEquation(context.sn, EmergencyStopGRID_INVERTERFirstRule)) ||
  [EmergencyStopGRID_INVERTERSecondRule, MPPTConnectionRule1, MPPTConnectionRule2].some((rule) => judgeBySnEquation(context.sn, rule));

/** Whether a machine's digital output works in the way that these series, hardware and firmware have. */
export function judeDOBySnAndVersionAndArmDsp(
  context: SettingContext,
  rules: { machineTypes?: string[]; hardwareVersionRule?: string; armVer?: number; dspVer?: number },
  hardware = context.values.HardwareVersion1,
): boolean {
  const { machineTypes = [], hardwareVersionRule, armVer, dspVer } = rules;
  const versions = versionsOf(context);
  return (
    isSeries(context, ...machineTypes) &&
    (!hardwareVersionRule || judgeByKeyVersion({ value: hardware, equation: hardwareVersionRule })) &&
    (armVer === undefined || versions.arm >= armVer) &&
    (dspVer === undefined || versions.dsp >= dspVer)
  );
}

/** Where the hardware version was not read, it counts as old, unless a generator has the first output: old hardware cannot do that. */
const hardwareOf = ({ values }: SettingContext) => values.HardwareVersion1 ?? (asNumber(values.Do1Value) === 3 ? 1 : 0);

/** Old hardware: the N-PE check and load control share the first digital output. */
export const isLoadControlConflictWithQuickSwitch = (context: SettingContext) =>
  judeDOBySnAndVersionAndArmDsp(
    context,
    { machineTypes: ['30', '31'], hardwareVersionRule: 'high.lowBit_8 < 0.01', armVer: 1.22 },
    hardwareOf(context),
  );

/** Newer hardware: the diesel generator and load control share it. */
export const isLoadControlConflictWithDieselMachine = (context: SettingContext) =>
  [
    { machineTypes: ['31'], armVer: 5.33, dspVer: 2.09 },
    { machineTypes: ['30'], armVer: 5.33, dspVer: 3.5 },
  ].some((rules) =>
    judeDOBySnAndVersionAndArmDsp(context, { ...rules, hardwareVersionRule: 'high.lowBit_8 >= 0.01' }, hardwareOf(context)),
  );

/** The same as the pages of a device look it up. */
export function outputConflicts(context: SettingContext) {
  const quickSwitch = isLoadControlConflictWithQuickSwitch(context);
  const diesel = isLoadControlConflictWithDieselMachine(context);
  return {
    enableQuickSwitchWithLoadControlMode: quickSwitch,
    enableLoadControlModeWithQuickSwitch: quickSwitch,
    enableLoadControlModeWithDieselSelectionOfAccessMethod: diesel,
    enableDieselSelectionOfAccessMethodWithLoadControlMode: diesel,
  };
}

/** The smart load has a channel of its own to choose. */
export const hasSmartLoad = (context: SettingContext) => meets(context, { 41: [9, 5] });

const BREAKER_TIP: Minimum = { 30: [9.15], 31: [9.15], 32: [9.15], 40: [8], 41: [8] };
/** The pages warn before the charger's main-breaker limit is changed. */
export const judeCpmainbreakercurrentlimitTip = (context: SettingContext) =>
  isSeries(context, '42', '44', '46') || meets(context, BREAKER_TIP);
