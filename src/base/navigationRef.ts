import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';
import { expose } from '../platform/development';

/** The app's one navigation container, for code that is no screen. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** Opens a route; does nothing before the container is there. */
export function navigate(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.navigate(name, params);
}

export const currentRouteName = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

expose({ openRoute: navigate, currentRoute: currentRouteName });
