import { readsAllOnes } from '../../../device/settings/neverSet';
import type { DeviceValues } from '../../../device/settings/types';
import { getDirectLoginAttemptsKey, getDirectLoginStoredPassword, type LoginRole, type PasswordPlace } from './loginRegisters';

/** How the device was reached; "barcode" is Bluetooth after a scanned label. */
export type ReachedBy = 'bluetooth' | 'barcode' | 'wifi';

export interface LoginAttempt extends PasswordPlace {
  role: LoginRole;
  from: ReachedBy;
  typed: string;
  /** What the device answered to this attempt. */
  values: DeviceValues;
  /** The password that devices leave the factory with; an empty one matches nothing. */
  factoryPassword: string;
}

export type LoginOutcome =
  /** The device did not tell what the password is: nobody can say whether it was right. */
  | { kind: 'unread' }
  | { kind: 'locked' }
  /** `attempts` is written to the device. */
  | { kind: 'miscounted'; attempts: number }
  | { kind: 'wrong' }
  /** Right, but still the one from the factory. */
  | { kind: 'mustChange' }
  /** `resetsAttempts`: the device's count starts anew. */
  | { kind: 'passed'; resetsAttempts: boolean };

const MOST_ATTEMPTS = 5;

/** Decides over a login to a device. The passwords and the counts are the device's. */
export function judgeLogin({ role, from, showPWD, isTBQ, typed, values, factoryPassword }: LoginAttempt): LoginOutcome {
  const stored = getDirectLoginStoredPassword(values, role, isTBQ);
  const isFactoryPassword = factoryPassword !== '' && typed === factoryPassword;
  if (from === 'wifi') {
    // The network has a key of its own; only installers need more.
    return role === 'OWNER' || stored === typed ? { kind: 'passed', resetsAttempts: false } : { kind: 'wrong' };
  }
  if (!showPWD) {
    return role === 'OWNER' || isFactoryPassword ? { kind: 'passed', resetsAttempts: false } : { kind: 'wrong' };
  }
  const counter = getDirectLoginAttemptsKey(role);
  const attempts = readsAllOnes(counter, values[counter]) ? 0 : Number(values[counter]) || 0;
  if (attempts >= MOST_ATTEMPTS) return { kind: 'locked' };
  if (stored === undefined) return { kind: 'unread' };
  if (stored !== typed) return { kind: 'miscounted', attempts: attempts + 1 };
  return isFactoryPassword ? { kind: 'mustChange' } : { kind: 'passed', resetsAttempts: true };
}
