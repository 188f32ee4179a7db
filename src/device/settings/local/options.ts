import type { SettingContext, SettingOption } from '../types';

type OptionList = (context: SettingContext) => SettingOption[];
export const getWorkModeList: OptionList = () => [];
export const getSafeSettingList: OptionList = () => [];
export const getEmergencyStopList: OptionList = () => [];
export const getMaxOutputPowerList: OptionList = () => [];
export const getSmartControlModeList: OptionList = () => [];
export const getAntiRefluxOptionList: OptionList = () => [];
export const getThirdPowerMonitorOptionList: OptionList = () => [];
export const batteryMaintenanceLogOptions: SettingOption[] = [];
export const getCanSetToU = (_context: SettingContext): boolean => true;
