import type { LoadScreen } from '../navigation/screens';

/** Pages for developers only; a released app has none. */
export const devPages: Record<string, LoadScreen> = __DEV__ ? { 'dev/phone': () => import('../screens/phone-check/PhoneCheck') } : {};
