import * as Updates from 'expo-updates';

/** The update channel of this build: packages from the app store carry "aab" in its name. */
export const channel = (): string => Updates.channel ?? '';
