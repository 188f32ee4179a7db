import { userMap } from '../../../base/perUser';
import { registerText } from '../../../device/identity/communicationModule';
import type { ReadValues } from '../useDeviceRead';

type State = ReadValues[string];

const IN_PROCESS = 1;

/** By the module's device, a start that nobody has confirmed: the network, and the state that the module reported before. */
const unconfirmed = userMap<string, { name: string; state?: State }>();

export const isStartInDoubt = (sn: string) => unconfirmed.has(sn);

/** `before` is the state that the module has last reported. */
export function noteStart(sn: string, name: string, isConfirmed: boolean, before?: State) {
  if (isConfirmed) unconfirmed.delete(sn);
  else unconfirmed.set(sn, { name, state: unconfirmed.get(sn)?.state ?? before });
}

/** The state that may stand beside the network: not the one of the network before, which the module reports until it has tried the new one. */
export function stateOf(sn: string, { wifiName, wifiState }: ReadValues): State {
  const start = unconfirmed.get(sn);
  if (!start) return wifiState;
  const isOldNetwork = registerText(wifiName) !== start.name;
  // What was in process may have ended since.
  const hasMoved = typeof wifiState === 'number' && typeof start.state === 'number' && ![wifiState, IN_PROCESS].includes(start.state);
  if (isOldNetwork || hasMoved) {
    unconfirmed.delete(sn);
    return wifiState;
  }
  unconfirmed.set(sn, { ...start, state: wifiState });
  return null;
}
