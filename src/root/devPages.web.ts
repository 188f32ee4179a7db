import type { LoadScreen } from '../navigation/screens';

/** Pages for developers only; nothing in the app leads there. */
export const devPages: Record<string, LoadScreen> = {
  'dev/gallery': () => import('../screens/gallery/Gallery'),
  'dev/phone': () => import('../screens/phone-check/PhoneCheck'),
};
