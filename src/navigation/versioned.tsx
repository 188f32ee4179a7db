import type { ComponentType } from 'react';
import { useUITheme } from '../core/session/pageStyle';
import { OnDemand } from './OnDemand';
import type { LoadScreen } from './screens';

interface ScreenProps {
  route: { name: string; params?: object };
}

/**
 * A screen with two drawings: the new one for owners who chose the new look, the classic one for everybody else, and
 * for pages opened from a direct connection. The choice is made at each render, so a change of look swaps them in place.
 */
export function createVersionedComponent(classic: LoadScreen, newLook: LoadScreen): ComponentType<ScreenProps> {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each route and kept
  return function VersionedScreen(props) {
    const { isNewUI } = useUITheme();
    const { isFromDirect } = (props.route.params ?? {}) as { isFromDirect?: boolean };
    const load = isNewUI && !isFromDirect ? newLook : classic;
    return <OnDemand key={load === newLook ? 'new' : 'classic'} load={load} props={props} />;
  };
}
