import NetInfo from '@react-native-community/netinfo';
import { AppState } from 'react-native';
import type { NetworkState } from './types';

export type { NetworkState };

// The library's own test asks a public address.
NetInfo.configure({ reachabilityShouldRun: () => false });

type Details = { ipAddress?: string | null } | null;

const detailsOf = async (network?: 'wifi') => (await NetInfo.fetch(network)).details as Details;
const addressOf = (details: Details) => (details?.ipAddress && details.ipAddress !== '0.0.0.0' ? details.ipAddress : undefined);

/** Asked by name: beside a Wi-Fi without internet, such as a device's, Android keeps mobile data as its default and tells only of that. */
const wifiAddress = async () => addressOf(await detailsOf('wifi'));

export async function state(): Promise<NetworkState> {
  const [{ isConnected, type }, address] = await Promise.all([NetInfo.fetch(), wifiAddress()]);
  const ofDefault = type === 'wifi' || type === 'cellular' || type === 'none' ? type : 'other';
  return { connected: isConnected !== false, type: address ? 'wifi' : ofDefault };
}

/** Calls back with the present state, and at every change. */
export function onChange(changed: (state: NetworkState) => void): () => void {
  let newest = 0;
  let told: NetworkState | undefined;
  const look = async () => {
    const own = ++newest;
    const now = await state();
    if (own !== newest || (now.connected === told?.connected && now.type === told.type)) return;
    told = now;
    changed(now);
  };
  const stop = NetInfo.addEventListener(look);
  // Joining a Wi-Fi that does not become the default raises no event. The user does that in the settings, or in the shade above the app.
  const returns = [AppState.addEventListener('change', look), AppState.addEventListener('focus', look)];
  return () => {
    newest++;
    stop();
    for (const one of returns) one.remove();
  };
}

/** The phone's own address in the local network, or nothing. */
export const ownIp = async (): Promise<string | undefined> => (await wifiAddress()) ?? addressOf(await detailsOf());
