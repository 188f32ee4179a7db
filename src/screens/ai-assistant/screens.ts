import type { ScreenRows } from '../../navigation/screens';

export const aiAssistantScreens = {
  AISettingScreen: () => import('./lab/AISettingScreen'),
  Disclaimer: () => import('./lab/Disclaimer'),
  AiBot: () => import('./conversation/AiBot'),
  AiFloatButton: () => import('./entry/AiFloatButton'),
} satisfies ScreenRows;
