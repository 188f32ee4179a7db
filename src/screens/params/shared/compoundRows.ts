import type { SettingDefinition, SettingGroup } from '../../../device/settings/types';
import { RELAY_PERCENTAGES } from './relayTable';

const MPPT_ROUTES = [1, 2, 3, 4, 5, 6].map((route) => `MPPTScanning${route}`);
const ROWS_OF: Record<string, readonly string[] | undefined> = { MPPTScanning: MPPT_ROUTES, RCRMode: ['RCRMode', ...RELAY_PERCENTAGES] };

/** The cards with each setting that stands for several rows replaced by them. */
export const withAllRows = (groups: readonly SettingGroup[]): SettingGroup[] =>
  groups.map((group) => ({ ...group, options: group.options.flat().flatMap((code) => ROWS_OF[code] ?? code) }));

/** The switches of the scanning register, by their code. Gives nothing for an input that the device does not have. */
export function scanningSwitches(scanning: SettingDefinition | undefined) {
  const switches = MPPT_ROUTES.map(
    (key) => scanning && { ...scanning, key, settingCode: key, title: `directConnection.inverterRoleSetting.${key}` },
  );
  return (code: string, inputs: number): SettingDefinition | undefined => switches.slice(0, inputs).find((one) => one?.key === code);
}
