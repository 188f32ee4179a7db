import { settingMap } from '../../../device/settings/catalogue';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { asNumber } from '../../../device/settings/rules/judge';
import { isVisible } from '../../../device/settings/setting';
import type { SettingContext, SettingDefinition, TextCheck } from '../../../device/settings/types';

// A ripple control receiver asks for a share of the power through four contacts.

/** The share with no contact set, then with each of the four. */
export const RELAY_PERCENTAGES = ['RCRPercentDefault', 'RCRPercentK1', 'RCRPercentK2', 'RCRPercentK3', 'RCRPercentK4'];

const textCheck: TextCheck = (text) => (/^(0|[1-9]\d?|100)$/.test(text) ? null : { msg: '', msgValue: '[0, 100]' });

export const relaySettings = RELAY_PERCENTAGES.map((code) => ({ ...settingMap[code], textCheck }) as SettingDefinition);

/** 0: contacts are open at rest; 1: closed. Nothing while the logic is unknown. */
export function relayLogic(context: SettingContext): 0 | 1 | undefined {
  const logic: number = asNumber(currentValue(context, 'RCRMode'));
  return logic === 0 || logic === 1 ? logic : undefined;
}

/** For a page's `settingOf`: a percentage counts only while the table of the row `mode` is shown. */
export const relayPercentage = (code: string, mode: SettingDefinition | undefined, context: SettingContext) =>
  mode && isVisible(mode, context) && relayLogic(context) !== undefined ? relaySettings.find(({ key }) => key === code) : undefined;

/** Rows count from 0 (no contact set), contacts from 1. */
export const isContactClosed = (logic: 0 | 1, row: number, contact: number) => (row === contact) === (logic === 0);
