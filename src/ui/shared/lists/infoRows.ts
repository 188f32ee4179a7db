import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export type InfoValue = string | number | boolean | null | undefined;

/** A title and value row of the info lists; the classic and the new list read it differently. */
export type InfoListOption = {
  key?: string;
  title?: string;
  titleSuffix?: ReactNode;
  value?: InfoValue;
  unit?: string;
  type?: string;
  /** The classic list shows a row only when this is set. */
  isShown?: unknown;
  /** The new list shows a row unless this is set. */
  hidden?: unknown;
  /** Of the new list: draws the row from its looked-up value and all values. */
  render?: (value: InfoValue, values: InfoValues) => ReactNode;
  style?: StyleProp<TextStyle>;
  suffixIcon?: ReactNode;
  canCopy?: boolean;
  onPress?: (option: InfoListOption) => void;
};
export type InfoValues = Record<string, InfoValue>;

/** The looked-up value, else the row's own; undefined when both are missing, empty, false or zero. */
export const infoValue = (option: InfoListOption, values: InfoValues = {}) => values[option.key ?? ''] || option.value || undefined;

/** The rows of the classic list with their titles; a second battery shows when the device has one or reports one. */
export function classicInfoRows(options: InfoListOption[], values: InfoValues, batteryNum: number): InfoListOption[] {
  const isHidden = (option: InfoListOption) => option.key === 'batteryCommState2' && batteryNum !== 2 && !infoValue(option, values);
  const suffix = (key?: string) => {
    if (key === 'batteryCommState2') return ' #2';
    return key === 'batteryCommState' && batteryNum === 2 ? ' #1' : '';
  };
  return options
    .filter((option) => option.isShown && !isHidden(option))
    .map((option) => (option.title ? { ...option, title: option.title + suffix(option.key) } : option));
}
