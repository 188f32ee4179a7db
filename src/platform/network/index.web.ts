import { phone } from '../phone/index.web';
import type { NetworkState } from './types';

export type { NetworkState };

const now = (): NetworkState => ({ connected: navigator.onLine, type: navigator.onLine ? 'wifi' : 'none' });

export const state = async (): Promise<NetworkState> => now();

export function onChange(changed: (state: NetworkState) => void): () => void {
  const tell = () => changed(now());
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  tell();
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
}

export const ownIp = async (): Promise<string | undefined> => (await phone()).ip;
