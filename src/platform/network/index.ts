import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { NetworkState } from './types';

export type { NetworkState };

// The library's own test asks a public address.
NetInfo.configure({ reachabilityShouldRun: () => false });

const told = ({ isConnected, type }: NetInfoState): NetworkState => ({
  connected: isConnected !== false,
  type: type === 'wifi' || type === 'cellular' || type === 'none' ? type : 'other',
});

export const state = async (): Promise<NetworkState> => told(await NetInfo.fetch());

/** Calls back at once and at every change. */
export const onChange = (changed: (state: NetworkState) => void): (() => void) => NetInfo.addEventListener((now) => changed(told(now)));

/** The phone's own address in the local network, or nothing. */
export async function ownIp(): Promise<string | undefined> {
  const { details } = await NetInfo.fetch();
  const ip = (details as { ipAddress?: string | null } | null)?.ipAddress;
  return ip ?? undefined;
}

/** The name of the Wi-Fi network, where the phone tells it. */
export async function wifiName(): Promise<string | undefined> {
  const { details } = await NetInfo.fetch('wifi');
  return (details as { ssid?: string | null } | null)?.ssid ?? undefined;
}
