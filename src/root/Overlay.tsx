import { useUITheme } from '../core/session/pageStyle';
import { ErrorBoundary } from '../navigation/ErrorBoundary';
import { OnDemand } from '../navigation/OnDemand';
import { type OverlayKey, twinsOf } from '../navigation/screens';

/** Renders an entry of the screen table above the pages. Its code is loaded on first mount. */
export function Overlay({ name, ...props }: { name: OverlayKey; [property: string]: unknown }) {
  const { isNewUI } = useUITheme();
  const { classic, newLook } = twinsOf(name);
  const load = isNewUI ? newLook : classic;
  return (
    <ErrorBoundary>
      <OnDemand load={load} props={props} />
    </ErrorBoundary>
  );
}
