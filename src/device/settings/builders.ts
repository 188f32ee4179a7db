import { range as rangeFromText, type SettingRange } from './range';
import type { ForDevice, SettingDefinition, SettingOption, SettingRoute } from './types';

// A setting is one row: num, toggle, pick, page or button with its code, register and title, and what else it needs by name.

type More = Partial<SettingDefinition>;
type Address = number | null;

const setting = (code: string, address: Address | undefined, title: ForDevice<string>, fields: More, more?: More): SettingDefinition => ({
  key: code,
  title,
  settingCode: code,
  settingAddress: address === undefined || address === null ? address : String(address),
  ...fields,
  ...more,
});

/** A number, as the gain of its register scales it. The range is a text such as "[1.0,600.0]" or depends on the device. */
export const num = (
  code: string,
  address: Address,
  title: ForDevice<string>,
  unit: ForDevice<string>,
  range?: string | ForDevice<SettingRange>,
  more?: More,
) =>
  setting(
    code,
    address,
    title,
    {
      type: 'float',
      settingValueUnit: unit,
      range: typeof range === 'string' ? rangeFromText(range) : range,
    },
    more,
  );

export const ON_OFF: readonly SettingOption[] = [
  { value: 0, text: 'paramsSetting.switchOff' },
  { value: 1, text: 'paramsSetting.switchOn' },
];
export const ENABLED: readonly SettingOption[] = [
  { value: 0, text: 'paramsSetting.switchDisable' },
  { value: 1, text: 'paramsSetting.switchEnable' },
];

/** On or off. */
export const toggle = (code: string, address: Address, title: string, more?: More) =>
  setting(code, address, title, { type: 'switch', options: ON_OFF }, more);

/** One of a few values, chosen in a picker. */
export const pick = (code: string, address: Address, title: ForDevice<string>, options: ForDevice<readonly SettingOption[]>, more?: More) =>
  setting(code, address, title, { type: 'picker', options }, more);

/** A value that is chosen on a page of its own. */
export const page = (code: string, address: Address, title: string, route?: SettingRoute, more?: More) =>
  setting(code, address, title, { type: 'page', route }, more);

/** A row that opens a page, or names a command. */
export const button = (code: string, address: Address, title: string, more?: More) =>
  setting(code, address, title, { type: 'button' }, more);

/** For a row whose message on site writes the fixed range as "0.0-300.0". A new row needs no such thing. */
export function dashedOnSite(row: SettingDefinition): SettingDefinition {
  const { range } = { ...row, ...row.onSite };
  if (!range || typeof range === 'function') return row;
  const dashed = { ...range, msgValue: `: ${range.text.replace(/[[\]]/g, '').replace(', ', '-')}` };
  return { ...row, onSite: { ...row.onSite, range: dashed } };
}

/** Options in the order in which they are offered. */
export const choices = (...options: readonly [value: number, text: string, desc?: string][]): SettingOption[] =>
  options.map(([value, text, desc]) => (desc ? { value, text, desc } : { value, text }));
