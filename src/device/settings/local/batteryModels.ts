import type { SettingContext, SettingOption } from '../types';

export const getBatteryModelList = (_context: SettingContext): SettingOption[] => [];
