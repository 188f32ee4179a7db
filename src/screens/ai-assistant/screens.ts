import type { ScreenRows } from '../../navigation/screens';

export const aiAssistantScreens: ScreenRows = {};
