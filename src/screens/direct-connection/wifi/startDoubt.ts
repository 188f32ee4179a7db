import { asRecord, StorageUtils } from '../../../base/storage';
import type { ReadValues } from '../useDeviceRead';

declare module '../../../base/storage' {
  interface StoredKeys {
    untriedNetworks: true;
  }
}

/** A module holds a network that it may never have tried: nobody has confirmed the start. `state` is what it reported before. */
export interface Doubt {
  state?: unknown;
}

const IN_PROCESS = 1;

/** Whether the module has tried its network since. What was in process before may have ended by itself. */
export const isSettled = ({ state }: Doubt, { wifiState }: ReadValues) =>
  typeof wifiState === 'number' && typeof state === 'number' && ![wifiState, IN_PROCESS].includes(state);

// The doubt is about a module, not about a user, and outlasts the app: whoever sets up a network often leaves it for another one.

const load = async () => asRecord<Record<string, Doubt | undefined>>(await StorageUtils.get('untriedNetworks')) ?? {};

export const doubtAbout = async (sn: string) => asRecord<Doubt>((await load())[sn]);
export const keepDoubt = async (sn: string, doubt?: Doubt) => StorageUtils.add('untriedNetworks', { ...(await load()), [sn]: doubt });
