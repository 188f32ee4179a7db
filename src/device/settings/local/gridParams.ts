import type { SettingDefinition } from '../types';

export const gridParamsSettings: SettingDefinition[] = [];
