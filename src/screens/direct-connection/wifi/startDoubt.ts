import { asRecord, StorageUtils } from '../../../base/storage';
import { registerText } from '../../../device/identity/communicationModule';
import type { ReadValues } from '../useDeviceRead';

declare module '../../../base/storage' {
  interface StoredKeys {
    untriedNetworks: true;
  }
}

/** A network that a module holds, but may never have tried: nobody has confirmed its start. */
export interface Doubt {
  /** The network that the reported state belongs to. */
  former: string;
  /** The state that the module reported before. */
  state?: unknown;
}

const IN_PROCESS = 1;

/** Whether the module has tried its network since. What was in process before may have ended by itself. */
export function isSettled({ former, state }: Doubt, { wifiName, wifiState }: ReadValues): boolean {
  const hasMoved = typeof wifiState === 'number' && typeof state === 'number' && ![wifiState, IN_PROCESS].includes(state);
  return hasMoved || (!!former && typeof wifiName === 'string' && registerText(wifiName) === former);
}

// The doubt is about a module, not about a user, and outlasts the app: whoever sets up a network often leaves it for another one.

const load = async () => asRecord<Record<string, Doubt | undefined>>(await StorageUtils.get('untriedNetworks')) ?? {};

export const doubtAbout = async (sn: string) => asRecord<Doubt>((await load())[sn]);
export const keepDoubt = async (sn: string, doubt?: Doubt) => StorageUtils.add('untriedNetworks', { ...(await load()), [sn]: doubt });
