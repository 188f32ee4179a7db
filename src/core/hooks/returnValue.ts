import { type NavigationState, type PartialState, StackActions, useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { navigationRef } from '../../base/navigationRef';
import { userMap } from '../../base/perUser';
import type { RouteName, RouteResults } from '../../base/routes';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

/** Pending values, by the route key of the page that receives them. They never become route parameters. */
const waiting = userMap<string, unknown>();

/** The route itself, or the active leaf of a nested navigator. */
function shownPage(route: Route): Route {
  const state = route.state;
  const inner = state?.routes[state.index ?? state.routes.length - 1];
  return inner ? shownPage(inner) : route;
}

type Way = { stack: string | undefined; pages: number; key: string | undefined };

/** The nearest earlier page of that name, or the previous one: how many routes to pop, and from which stack. */
function wayBackTo(name: string | undefined, state: State | undefined): Way | undefined {
  if (!state) return undefined;
  const index = state.index ?? state.routes.length - 1;
  const inner = wayBackTo(name, state.routes[index].state);
  if (inner || state.type !== 'stack') return inner;
  for (let i = index - 1; i >= 0; i--) {
    const page = shownPage(state.routes[i]);
    if (!name || page.name === name || state.routes[i].name === name) return { stack: state.key, pages: index - i, key: page.key };
  }
}

function goBackWith(value: unknown, name?: string) {
  const way = wayBackTo(name, navigationRef.getRootState());
  if (!way) return;
  if (way.key) waiting.set(way.key, value);
  navigationRef.dispatch({ ...StackActions.pop(way.pages), target: way.stack });
}

/** Goes back to an earlier page and hands it a value. */
export const returnValue = <From extends keyof RouteResults>(name: RouteName, value: RouteResults[From]) => goBackWith(value, name);

/** Goes back one page and hands a value to it. */
export const returnBelow = <From extends keyof RouteResults>(value: RouteResults[From]) => goBackWith(value);

/** Calls `take` once with each value that another page hands back to this one: `useReturnedValue<RouteResults['/common/region']>`. */
export function useReturnedValue<T>(take: (value: T) => void) {
  const { key } = useRoute();
  const newest = useRef(take);
  useEffect(() => {
    newest.current = take;
  });
  useFocusEffect(
    useCallback(() => {
      if (!waiting.has(key)) return;
      const value = waiting.get(key) as T;
      waiting.delete(key);
      newest.current(value);
    }, [key]),
  );
}
