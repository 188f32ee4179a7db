import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';
import { expose } from '../platform/development';
import type { RouteName, RouteTarget } from './routes';

/** The app's one navigation container, for code that is no screen. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** For parameters that are put together at run time, which the compiler cannot check. A name that no navigator knows opens nothing. */
export function openRoute(name: RouteName, params?: object) {
  if (navigationRef.isReady()) navigationRef.navigate<string>(name, params);
}

/** Opens a route; does nothing before the container is there. */
export const navigate: (...target: RouteTarget) => void = openRoute;

const currentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);

export const currentRouteName = () => currentRoute()?.name as RouteName | undefined;

/** Tells one page from another of the same name. */
export const currentRouteKey = () => currentRoute()?.key;

expose({ openRoute, currentRoute: currentRouteName, navigation: navigationRef });
