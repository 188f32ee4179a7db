import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { getHeaderTitle, Header, type HeaderOptions, Screen } from '@react-navigation/elements';
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type NavigationProp,
  type ParamListBase,
  type StackActionHelpers,
  StackActions,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigation,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useEffect } from 'react';
import { SlidingPage } from './SlidingPage';

type State = StackNavigationState<ParamListBase>;
type Options = HeaderOptions & { title?: string; headerShown?: boolean };
type Props = DefaultNavigatorOptions<ParamListBase, undefined, State, Options, EventMapBase, NavigationProp<ParamListBase>>;

/**
 * The pages inside a tab: a stack like that of the app, with a fraction of its cost. The overview is the first thing that an owner waits
 * for, and the library's stack would prepare gestures and transitions before it shows a first page that has neither.
 */
function TabStackNavigator(props: Props) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    State,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    Options,
    EventMapBase
  >(StackRouter, props);
  const tab = useNavigation<BottomTabNavigationProp<ParamListBase>>();

  // A press on the tab that is already selected goes back to its first page.
  useEffect(
    () =>
      tab.addListener('tabPress', (event) => {
        // What the other listeners say is known in the next frame.
        requestAnimationFrame(() => {
          const { index, key } = navigation.getState();
          if (index === 0 || !tab.isFocused() || event.defaultPrevented) return;
          navigation.dispatch({ ...StackActions.popToTop(), target: key });
        });
      }),
    [tab, navigation],
  );

  const pages = state.routes.map((route, index) => {
    const { options, navigation: own, render: renderPage } = descriptors[route.key];
    const before = state.routes[index - 1];
    const back = before && { title: getHeaderTitle(descriptors[before.key].options, before.name), href: undefined };
    const page = (
      <Screen
        key={route.key}
        focused={index === state.index}
        route={route}
        navigation={own}
        headerShown={options.headerShown}
        headerTransparent={options.headerTransparent}
        header={<Header {...options} back={back} title={getHeaderTitle(options, route.name)} />}
      >
        {renderPage()}
      </Screen>
    );
    return before ? <SlidingPage key={route.key}>{page}</SlidingPage> : page;
  });
  return render(pages);
}

export const createTabStackNavigator = createNavigatorFactory(TabStackNavigator);
