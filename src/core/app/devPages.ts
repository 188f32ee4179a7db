import type { LoadScreen } from '../../navigation/screens';

/** Pages for developers only. The phone app has none. */
export const devPages: Record<string, LoadScreen> = {};
