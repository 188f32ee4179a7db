import type { ScreenRows } from '../../navigation/screens';

export const alarmsMessagesScreens: ScreenRows = {};
