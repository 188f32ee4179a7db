import type { RouteProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

/** Filled by the route table. */
export interface RouteTable {
  loading: true;
}

export type RouteName = keyof RouteTable;

/**
 * A page declares its parameters in its own file; until it does, any record passes.
 *
 *     declare module '../../base/routes' {
 *       interface RouteParams { 'org/detail': { orgId: string } }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the pages fill it
export interface RouteParams {}

/** What a page hands back, by the name of that page. Declared in the same way. */
// biome-ignore lint/suspicious/noEmptyInterface: the pages fill it
export interface RouteResults {}

export type ParamList = { [Name in RouteName]: Name extends keyof RouteParams ? RouteParams[Name] : object | undefined };

declare global {
  namespace ReactNavigation {
    /** What a plain `useNavigation()` knows. */
    interface RootParamList extends ParamList {}
  }
}

export type Navigation = StackNavigationProp<ParamList>;

/** A screen that serves several routes names them all: `ScreenProps<'a' | 'b'>`. */
export type ScreenProps<Name extends RouteName = RouteName> = { navigation: Navigation; route: RouteProp<ParamList, Name> };

/** A route with its parameters, as a menu holds it: `navigate(...target)`. */
export type RouteTarget<Name extends RouteName = RouteName> = Name extends unknown
  ? undefined extends ParamList[Name]
    ? [name: Name, params?: ParamList[Name]]
    : [name: Name, params: ParamList[Name]]
  : never;
