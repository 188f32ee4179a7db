import { settingMap } from './catalogue';
import { titleOf, toShown, unitOf } from './setting';
import { isPartOfRegister, sharedRegisterItems, splitSharedRegisters } from './sharedRegisters';
import { assignSlopeValues } from './slopes';
import type { DeviceValues, SettingContext, SettingListItem } from './types';

/** Read by the device itself; shown with two decimals like the slopes beside them. */
const DROOPS = ['OverfrequencySagging', 'UnderfrequencyDroop1', 'UnderfrequencyDroop2'];

function withTwoDecimals(value: unknown): string {
  const [whole, fraction = ''] = String(value).split('.');
  return `${whole}.${fraction.padEnd(2, '0')}`;
}

const converted = Object.values(settingMap).flatMap((setting) => (setting?.conversion ? [setting] : []));

/** The values of a device as its pages show them, out of what the cloud read: its own units, shared registers and slopes worked out. */
export function shownValues(read: DeviceValues, { sn, ratedPower }: Pick<SettingContext, 'sn' | 'ratedPower'>): DeviceValues {
  const context = { sn, ratedPower, values: read };
  const isRead = (code: string) => (read[code] ?? '') !== '';
  return {
    ...read,
    ...splitSharedRegisters(read, sn),
    ...Object.fromEntries(
      converted.filter(({ key }) => isRead(key)).map((setting) => [setting.key, toShown(setting, read[setting.key], context)]),
    ),
    ...Object.fromEntries(DROOPS.filter(isRead).map((code) => [code, withTwoDecimals(read[code])])),
    ...assignSlopeValues(read),
  };
}

/** What is sent for the changes on a page: one item each, and one more for a register that several of them share. */
export function sendListOf(context: SettingContext): SettingListItem[] {
  const items = Object.entries(context.changes ?? {}).flatMap(([code, change]): SettingListItem[] => {
    if (!change) return [];
    const setting = settingMap[code];
    const { value, valueName = '' } = change;
    const item = { ...setting, settingCode: setting?.settingCode ?? code, value, valueName };
    if (isPartOfRegister(code)) return [{ ...item, dontSend: true, showNumber: true }];
    if (!setting) return [item];
    const text = setting.conversion?.textOf?.(valueName, value);
    return [
      { ...item, title: titleOf(setting, context), valueName: text ?? valueName, settingValueUnit: text ? '' : unitOf(setting, context) },
    ];
  });
  return [...items, ...sharedRegisterItems(context)];
}
