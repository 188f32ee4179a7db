import type { Navigation } from '../../base/routes';

export interface ScreenProps<Params extends object = object> {
  navigation: Navigation;
  route: { name: string; params?: Params };
}
