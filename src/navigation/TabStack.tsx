import { getHeaderTitle, Header, type HeaderOptions, Screen } from '@react-navigation/elements';
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useEffect } from 'react';
import { SlidingPage } from './SlidingPage';

type State = StackNavigationState<ParamListBase>;
type Options = HeaderOptions & { title?: string; headerShown?: boolean };
type Events = { tabPress: { data: undefined; canPreventDefault: true } };
type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, Options, Events, NavigationProp<ParamListBase>>;

/** A press on the tab that is already selected goes back to its first page. */
function usePopOnTabPress(
  navigation: Pick<
    NavigationProp<ParamListBase, string, undefined, State, Options, Events>,
    'addListener' | 'getState' | 'isFocused' | 'dispatch'
  >,
) {
  useEffect(
    () =>
      navigation.addListener('tabPress', (event) => {
        // What the other listeners say is known in the next frame.
        requestAnimationFrame(() => {
          const { index, key } = navigation.getState();
          if (navigation.isFocused() && index > 0 && !event.defaultPrevented)
            navigation.dispatch({ ...StackActions.popToTop(), target: key });
        });
      }),
    [navigation],
  );
}

/**
 * The pages inside a tab: a stack like that of the app, with a fraction of its cost. The overview is the first thing that an owner waits
 * for, and the library's stack would prepare gestures and transitions before it shows a first page that has neither.
 */
function TabStackNavigator(props: Props) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(StackRouter, props);
  usePopOnTabPress(navigation as never);
  return render(
    state.routes.map((route, index) => {
      const { options, navigation: own, render: renderPage } = descriptors[route.key];
      const back = index > 0 ? { title: getHeaderTitle(descriptors[state.routes[index - 1].key].options, '') } : undefined;
      const page = (
        <Screen
          key={route.key}
          focused={index === state.index}
          route={route}
          navigation={own as never}
          headerShown={options.headerShown}
          headerTransparent={options.headerTransparent}
          header={<Header {...options} back={back as never} title={getHeaderTitle(options, route.name)} />}
        >
          {renderPage()}
        </Screen>
      );
      return index === 0 ? page : <SlidingPage key={route.key}>{page}</SlidingPage>;
    }) as never,
  );
}

export const createTabStackNavigator = createNavigatorFactory(TabStackNavigator);
