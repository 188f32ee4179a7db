import type { ParamListBase } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationProp, TransitionPresets } from '@react-navigation/stack';
import { memo, useMemo } from 'react';
import { getScreenNodes, ScreenNodes } from '../base/screenNodes';
import type { RouteNode } from '../base/types';
import { useUITheme } from '../core/session/pageStyle';
import { useI18nFormat } from '../i18n';
import { BackButton, useTitleRoom } from '../navigation/BackButton';
import { BottomTab } from '../navigation/BottomTab';
import { OnDemand } from '../navigation/OnDemand';
import { getScreenRoutes } from '../navigation/tree';
import { devPages } from './devPages';

const Stack = createStackNavigator();
const Nothing = () => null;

type Navigation = StackNavigationProp<ParamListBase>;

let hasStarted = false;
/** From the second page on, pages slide in. The first one replaces the splash screen without a transition. */
export const firstPageShown = () => {
  hasStarted = true;
};
const motion = () => (hasStarted ? {} : { animation: 'none' as const });

/** One device's pages lead to another's: each device gets a stack entry of its own, so that none shows the tabs of the one before. */
const deviceGroups = ['device', 'smartDevice', 'batteryCabinet', 'deviceDg', 'charging'];
const deviceOf = ({ params }: { params?: { sn?: string; params?: { sn?: string } } }) => params?.params?.sn ?? params?.sn;

/** The app's one stack, with every route. */
export const AppStack = memo(function AppStack() {
  const { t } = useI18nFormat();
  const { isNewUI } = useUITheme();
  const nodes = useMemo(() => {
    getScreenNodes(getScreenRoutes(isNewUI));
    return [...ScreenNodes];
  }, [isNewUI]);

  const titleRoom = useTitleRoom();
  const optionsOf = ({ name, options }: RouteNode) => {
    const isNew = isNewUI && !/^\/?directConnection/.test(name);
    return ({ navigation }: { navigation: Navigation }) => ({
      ...TransitionPresets.SlideFromRightIOS,
      ...options,
      ...motion(),
      // Signing out empties the pages at once; without a transition nobody sees them empty.
      ...(name === 'login' && { animation: 'none' as const }),
      ...(isNew && titleRoom),
      title: t(options?.title ?? ''),
      headerLeft: () => <BackButton navigation={navigation} isNew={isNew} />,
    });
  };

  return (
    <Stack.Navigator
      initialRouteName="loading"
      detachInactiveScreens
      // In the browser a card otherwise grows with its content.
      screenOptions={{ headerShown: false, headerShadowVisible: false, cardStyle: { flex: 1 } }}
    >
      {nodes.map((node) => {
        const { name, type } = node;
        if (type === 'tab' || type === 'drawer') {
          return (
            <Stack.Screen
              key={name}
              name={name}
              component={BottomTab}
              getId={deviceGroups.includes(name) ? deviceOf : undefined}
              options={() => ({ ...(type === 'tab' && TransitionPresets.SlideFromRightIOS), ...motion() })}
            />
          );
        }
        return <Stack.Screen key={name} name={name} component={node.component ?? Nothing} options={optionsOf(node)} />;
      })}
      {Object.entries(devPages).map(([name, load]) => (
        <Stack.Screen key={name} name={name}>
          {(props) => <OnDemand load={load} props={props} />}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
});
