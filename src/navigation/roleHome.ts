import type { RouteName } from '../base/routes';
import type { SetUpFlags } from '../core/cloud/accountApi';

/** The route that a signed-in user starts at, as the one entry of a reset stack. */
export function roleHome(userType: string | null | undefined, tab?: RouteName) {
  const isDistributor = userType === 'DISTRIBUTOR' || userType === 'PLANT';
  return isDistributor
    ? { name: 'distributor' as const, params: { screen: tab ?? 'distributor/station' } }
    : { name: 'owner' as const, params: { screen: tab ?? 'owner/overview' } };
}

/** Parameters of the route "systemBoot". */
export interface SystemBootParams {
  /** 1: country, time zone and date pattern; 2: the first password. */
  step: 1 | 2;
  /** The set-up ends after step 1. */
  isOwner: boolean;
}

/** What a new account still has to set up, told by its two flags; nothing when it is done or the cloud does not say. */
export function firstSetUp({ systemSettings, password }: SetUpFlags): SystemBootParams | undefined {
  if (typeof systemSettings !== 'boolean' || typeof password !== 'boolean') return undefined;
  if (!systemSettings) return { step: 1, isOwner: password };
  return password ? undefined : { step: 2, isOwner: false };
}
