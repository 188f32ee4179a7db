import type { SettingGroup } from '../types';

export const getGroupConfigV2 = (_isOwner: boolean): Record<string, SettingGroup[]> => ({});
