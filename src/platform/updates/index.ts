import * as Updates from 'expo-updates';
import { build } from '../build';

/** The update channel of this build: packages from the app store carry "aab" in its name. */
export const channel = (): string => build.settings.updatesChannel;

/** Whether newer code waits on the channel. Without a channel there is none. */
export const newCodeAvailable = async (): Promise<boolean> => Updates.isEnabled && (await Updates.checkForUpdateAsync()).isAvailable;

/** Fetches the newer code and starts the app with it. */
export async function loadNewCode(): Promise<void> {
  await Updates.fetchUpdateAsync();
  await Updates.reloadAsync();
}
