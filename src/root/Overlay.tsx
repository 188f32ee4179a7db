import { useUITheme } from '../core/session/pageStyle';
import { ErrorBoundary } from '../navigation/ErrorBoundary';
import { OnDemand } from '../navigation/OnDemand';
import { twinsOf } from '../navigation/screens';

/** Something from the table of screens that lies over the pages. It is loaded when it is first shown. */
export function Overlay({ name, ...props }: { name: string; [property: string]: unknown }) {
  const { isNewUI } = useUITheme();
  const { classic, newLook } = twinsOf(name);
  const load = isNewUI ? newLook : classic;
  return <ErrorBoundary>{load && <OnDemand load={load} props={props} />}</ErrorBoundary>;
}
