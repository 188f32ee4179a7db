import { getWorkModeList } from '../../../device/settings/deviceOptions';
import type { SettingContext } from '../../../device/settings/types';

/** Modes that only an energy management system sets: they can be seen, but not chosen. */
const setByEms: Record<number, string | undefined> = { 770: '40171', 772: '40173' };

/** The translation key of a work mode, as the connected device calls it; "" for an unknown one. */
export function workModeName(code: unknown, device: SettingContext): string {
  const named = [...getWorkModeList(device), ...getWorkModeList({ ...device, allOptions: true })];
  return named.find(({ value }) => value === Number(code))?.text ?? setByEms[Number(code)] ?? '';
}
