import { type Look, LookProvider, useUserLook } from '../ui/look/look';
import { ErrorBoundary } from './ErrorBoundary';
import { OnDemand } from './OnDemand';
import { PageError } from './PageError';
import type { LoadScreen } from './screens';

type Props = {
  classic: LoadScreen;
  newLook: LoadScreen;
  /** Without one the page follows the user's look, and changes with it in place. */
  look?: Look;
  /** What the navigator gives a screen. */
  props: { route: { params?: object } };
};

/** What every route renders: its screen in its look. An error stays inside, so the header and the tabs keep working. */
export function RoutePage({ classic, newLook, look: fixed, props }: Props) {
  const chosen = useUserLook(props.route.params);
  const look = fixed ?? chosen;
  const load = look === 'new' ? newLook : classic;
  return (
    <LookProvider look={look}>
      <ErrorBoundary resetKey={props.route.params} fallback={(retry) => <PageError onRetry={retry} />}>
        <OnDemand key={load === newLook ? 'new' : 'classic'} load={load} props={props} />
      </ErrorBoundary>
    </LookProvider>
  );
}
