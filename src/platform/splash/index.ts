import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** Keeps the splash screen up until `hide`. */
export const keep = (): void => void preventAutoHideAsync().catch(() => {});
export const hide = (): void => void hideAsync().catch(() => {});
