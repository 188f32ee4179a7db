import { isSecondDevice } from '../../identity/deviceTypes';
import { type SerialNumber, seriesOf } from '../../identity/snLayout';
import type { DeviceValues, FirmwareVersions, SettingContext } from '../types';
import { arm, dsp, type PrejudgementRule } from './conditions';
import { asNumber, compare, joinVersion } from './judge';

/**
 * The parts of the firmware versions. Without a main version they are NaN, which meets no rule;
 * without a sub version the main one counts as its first.
 */
export function getFirmwareVersion(values: DeviceValues | undefined) {
  const main = asNumber(values?.firmwareVersion);
  const sub = asNumber(values?.internalFirmwareVersion) || 0;
  const isKnown = !Number.isNaN(main);
  return {
    mainARM: isKnown ? main >> 24 : Number.NaN,
    subARM: sub >> 24,
    mainDSP: isKnown ? (main >> 16) & 0xff : Number.NaN,
    subDSP: (sub >> 16) & 0xff,
    hardVersion1: 0,
    hardVersion2: 0,
  };
}

export function getArmAndDspVer(values: DeviceValues | undefined): FirmwareVersions {
  const { mainARM, subARM, mainDSP, subDSP } = getFirmwareVersion(values);
  return { arm: joinVersion(mainARM, subARM), dsp: joinVersion(mainDSP, subDSP) };
}

/** Series that carry firmware from before the newer functions. */
const SERIES_WITH_OLD_FIRMWARE = ['30', '31', '32', '33'];

/**
 * Judges a rule such as "arm >= 8.2". With the step check on, only the first storage series and the devices of
 * the second manufacturer are held to it: all others were sold with newer firmware.
 */
export function judgeByVersion({
  sn = '',
  equation,
  versions,
  stepCheck = true,
}: {
  sn?: SerialNumber;
  equation: string;
  versions: FirmwareVersions;
  stepCheck?: boolean;
}): boolean {
  if (stepCheck && !SERIES_WITH_OLD_FIRMWARE.includes(seriesOf(sn)) && !isSecondDevice(sn)) return true;
  const numbers: Record<string, number> = { ...versions, hardVer: 0 };
  return compare(equation, (subject) => numbers[subject]);
}

type Minimum = readonly [arm: number, dsp?: number];

const PARALLEL: Record<string, Minimum> = { 30: [6, 4], 31: [6, 3], 32: [5, 5], 40: [3, 1], 41: [3, 2] };
const BATTERY_POWER: Record<string, Minimum> = { 30: [8.08, 4], 32: [8.08, 7] };
const SMART_LOAD: Record<string, Minimum> = { 41: [9, 5] };

/** The firmware from which a series has a setting. */
const MINIMUM_VERSIONS: Record<string, Record<string, Minimum>> = {
  OffGridParallelNumber: PARALLEL,
  OffGridParallelAddress: PARALLEL,
  GridPhaseSequence: { 30: [6, 4], 32: [5, 5], 41: [4, 2] },
  Switch_14a: { 30: [6, 3], 31: [6], 32: [6, 6.07], 40: [4], 41: [4, 3.39] },
  RCRMode: { 30: [6], 31: [6], 32: [6], 40: [4], 41: [4] },
  BatteryForceChargeMaxCurrent: { 30: [6, 3], 32: [6, 6.07], 40: [5.06, 2.2], 41: [5.06, 4.05] },
  inverterLanguage: { 30: [3.13], 31: [3.13], 32: [3.13] },
  maxACPower: { 30: [9, 4], 31: [9, 3], 32: [9, 7], 40: [8.2, 3], 41: [8.2, 4.35], 43: [8.2, 1.12], 44: [8.2, 1.07] },
  BatteryChargingPowerControl: BATTERY_POWER,
  BatteryDischargePowerControl: BATTERY_POWER,
  genPortFuncConfig: SMART_LOAD,
  smartLoad: SMART_LOAD,
};

/** The conditions, followed by the firmware from which this series has the setting. */
export function handleVersionJudgement({
  sn,
  code,
  prejudgement,
}: {
  sn: SerialNumber;
  code: string;
  prejudgement: readonly PrejudgementRule[];
}): readonly PrejudgementRule[] {
  const minimum = MINIMUM_VERSIONS[code]?.[seriesOf(sn)];
  if (!minimum) return prejudgement;
  const [minimumArm, minimumDsp] = minimum;
  return [...prejudgement, arm(minimumArm), ...(minimumDsp === undefined ? [] : [dsp(minimumDsp)])];
}

/** The same for the device in focus, as a row of the catalogue has it. */
export const withMinimumVersion =
  (code: string, ...prejudgement: PrejudgementRule[]) =>
  ({ sn }: SettingContext) =>
    handleVersionJudgement({ sn, code, prejudgement });
