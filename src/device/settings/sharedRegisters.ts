import { isGiven } from '../../base/values';
import { seriesOf } from '../identity/snLayout';
import { customSwitchCodes } from './groups';
import { currentValue } from './rules/evaluate';
import { asNumber } from './rules/judge';
import { toRegister } from './setting';
import type { DeviceValues, SettingContext, SettingDefinition, SettingListItem } from './types';

// Registers that hold several settings. They are read once and split; a change of any of them writes the whole register.

/** Which settings share the register of the over-frequency type: bits 1 and 2, and bit 0. */
const OVER_FREQUENCY_TYPE = ['OverfrequencyEnteringReferencePower', 'OverfrequencyRecoveryType'];
const REFERENCE_BITS = 0b110;
const RECOVERY_BIT = 0b1;

const mpptRoutes = (sn: string) =>
  Array.from({ length: ['43', '44'].includes(seriesOf(sn)) ? 6 : 4 }, (_, index) => `MPPTScanning${index + 1}`);

const bitOf = (register: number, bit: number) => (register >>> bit) & 1;

/** The settings in the shared registers; null for those of a register that the device did not tell. */
export function splitSharedRegisters(values: DeviceValues, sn: string): DeviceValues {
  const part = (code: string, split: (register: number) => DeviceValues) => {
    if (!(code in values)) return {};
    const register = asNumber(values[code]);
    return Number.isNaN(register) ? Object.fromEntries(Object.keys(split(0)).map((one) => [one, null])) : split(register);
  };
  const bits = (codes: readonly string[]) => (register: number) =>
    Object.fromEntries(codes.map((code, bit) => [code, bitOf(register, bit)]));
  return {
    // All ones: never set.
    ...part('customSwitch', (register) => ((register & 0xffff) === 0xffff ? {} : bits(customSwitchCodes)(register))),
    ...part('MPPTScanning', bits(mpptRoutes(sn))),
    ...part('OverFrequencyLoadReductionTypeForFP', (register) => ({
      OverfrequencyEnteringReferencePower: register & REFERENCE_BITS,
      OverfrequencyRecoveryType: register & RECOVERY_BIT,
    })),
    ...part('UnderfrequencyInputreferencePower', (register) => ({ UnderfrequencyInputreferencePower: register & REFERENCE_BITS })),
    ...part('UnderfrequencyRecoveryType', (register) => ({ UnderfrequencyRecoveryType: register & RECOVERY_BIT })),
  };
}

const numberNow = (context: SettingContext, code: string) => asNumber(currentValue(context, code)) || 0;
const sumOfBits = (bits: readonly boolean[]) => bits.reduce((sum, bit, index) => sum + (bit ? 2 ** index : 0), 0);

/**
 * What `customSwitch` is written with: the state of all switches, and above it which of them were changed.
 * Nothing when none was.
 */
export function customSwitchValue(context: SettingContext): number | undefined {
  const changed = customSwitchCodes.map((code) => context.changes?.[code] !== undefined);
  if (!changed.includes(true)) return undefined;
  return sumOfBits(changed) * 65536 + sumOfBits(customSwitchCodes.map((code) => numberNow(context, code) === 1));
}

// These are listed when they are sent, but travel in `sharedRegisterItems`.
export const isPartOfOverFrequencyType = (code: string) => OVER_FREQUENCY_TYPE.includes(code);
export const isMpptRoute = (code: string) => /^MPPTScanning\d$/.test(code);

/**
 * Whether a change of this setting could only be a guess: it is written together with others of which nobody knows how they stand, or its
 * number cannot be converted. Its row takes no change, and none is sent.
 */
export function lacksRead(setting: SettingDefinition, context: SettingContext): boolean {
  if (setting.conversion) return toRegister(setting, 1, context) === null;
  return (isMpptRoute(setting.key) || isPartOfOverFrequencyType(setting.key)) && !isGiven(context.values[setting.key]);
}

/** One item for each shared register of which a part was changed. */
export function sharedRegisterItems(context: SettingContext): SettingListItem[] {
  const isChanged = (codes: readonly string[]) => codes.some((code) => context.changes?.[code] !== undefined);
  const routes = mpptRoutes(context.sn);
  const items: SettingListItem[] = [];
  if (isChanged(OVER_FREQUENCY_TYPE)) {
    items.push({
      settingCode: 'OverFrequencyLoadReductionTypeForFP',
      settingAddress: '28062',
      value: numberNow(context, OVER_FREQUENCY_TYPE[0]) + numberNow(context, OVER_FREQUENCY_TYPE[1]),
      valueName: '',
      enableFlag: true,
    });
  }
  if (isChanged(routes)) {
    const otherBits = (asNumber(context.values.MPPTScanning) >> routes.length) << routes.length;
    const value = otherBits + sumOfBits(routes.map((code) => numberNow(context, code) === 1));
    items.push({ settingCode: 'MPPTScanning', settingAddress: '25020', value, valueName: '', enableFlag: true });
  }
  return items;
}
