import { useUITheme } from '../core/session/pageStyle';
import { OnDemand } from '../navigation/OnDemand';
import { twinsOf } from '../navigation/screens';

/** Something from the table of screens that lies over the pages. It is loaded when it is first shown. */
export function Overlay({ name, ...props }: { name: string; [property: string]: unknown }) {
  const { isNewUI } = useUITheme();
  const { classic, newLook } = twinsOf(name);
  const load = isNewUI ? newLook : classic;
  return load ? <OnDemand load={load} props={props} /> : null;
}
