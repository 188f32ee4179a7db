import type { Scale } from '../link/relay/decode';
import { batterySettings } from './rows/battery';
import { chargingSettings } from './rows/charging';
import { customSwitchSettings } from './rows/customSwitch';
import { dieselSettings } from './rows/diesel';
import { featureSettings } from './rows/features';
import { frequencyPowerSettings } from './rows/frequencyPower';
import { gridParamsSettings } from './rows/gridParams';
import { gridProtectionSettings } from './rows/gridProtection';
import { portSettings } from './rows/ports';
import { powerSettings } from './rows/power';
import { reactivePowerSettings } from './rows/reactivePower';
import { timeOfUseSettings } from './rows/timeOfUse';
import { rangeOf } from './setting';
import type { SettingDefinition, SettingMap } from './types';

/** Every setting but the few that only a connected device has (`local/localSetting.ts`). Where settings share a register, the first one names it. */
export const settings: readonly SettingDefinition[] = [
  ...gridParamsSettings,
  ...customSwitchSettings,
  ...timeOfUseSettings,
  ...dieselSettings,
  ...portSettings,
  ...batterySettings,
  ...powerSettings,
  ...gridProtectionSettings,
  ...reactivePowerSettings,
  ...chargingSettings,
  ...frequencyPowerSettings,
  ...featureSettings,
];

export const settingMap: SettingMap = Object.fromEntries(settings.map((setting) => [setting.key, Object.freeze(setting)]));

const firstByAddress = (candidates: readonly SettingDefinition[]) =>
  new Map([...candidates].reverse().flatMap((setting) => (setting.settingAddress ? [[setting.settingAddress, setting]] : [])));

const byAddress = firstByAddress(settings);
const byAddressInLog = firstByAddress(settings.filter((setting) => !setting.notShowInlog));

/** The setting that gives a register its scale and decimals. */
export const settingByAddress = (address: string | number) => byAddress.get(String(address));
/** The setting by which the device log names a register. */
export const loggedSetting = (address: string | number) => byAddressInLog.get(String(address));

const NO_DEVICE = { sn: '', values: {} };

/**
 * How a read shows a register: by its gain, as on site, with the decimals of the setting that names it. A unit that only the setting has
 * comes later, see `convertedValues`.
 */
export function registerScale(address: string | number): Scale | undefined {
  const setting = settingByAddress(address);
  return setting && { decimals: rangeOf(setting, NO_DEVICE)?.decimals };
}
