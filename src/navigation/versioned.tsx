import type { ComponentProps, ComponentType } from 'react';
import type { Look } from '../ui/look/look';
import { RoutePage } from './RoutePage';
import type { LoadScreen } from './screens';

type ScreenProps = ComponentProps<typeof RoutePage>['props'];

/** The component of a route. Without a fixed `look`, owners who chose the new one get it, except on pages opened from a direct connection. */
export const createVersionedComponent =
  (classic: LoadScreen, newLook: LoadScreen, look?: Look): ComponentType<ScreenProps> =>
  (props) => <RoutePage classic={classic} newLook={newLook} look={look} props={props} />;
