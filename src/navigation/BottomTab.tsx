import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ScreenNodes } from '../base/screenNodes';
import type { RouteNode } from '../base/types';
import { useUITheme } from '../core/session/pageStyle';
import { isTBQDirectDevice } from '../device/identity/directDevice';
import { directConnect } from '../device/link/connection';
import { useI18nFormat } from '../i18n';
import { AppTheme } from '../theme';
import { BackButton, useTitleRoom, type WayBack } from './BackButton';
import { MyTabBar } from './MyTabBar';
import { OnDemand } from './OnDemand';
import { twinsOf } from './screens';
import { createTabStackNavigator } from './TabStack';
import { TabsStationProvider } from './tabsStation';

const Tab = createBottomTabNavigator();
const Stack = createTabStackNavigator();

const Nothing = () => null;

/** No arrow leads out of these: the two homes, and the session with a device, which has its own button. */
const homes = ['owner', 'distributor', 'directConnection'];

interface Props {
  route: { name: string; params?: object };
  navigation: WayBack;
}

/** The pages of one container as bottom tabs, each with its own header. */
export function BottomTab({ route, navigation }: Props) {
  const container = route.name;
  const { t } = useI18nFormat();
  const { isNewUI } = useUITheme();
  const backgroundColor = isNewUI && container !== 'directConnection' ? '#16171B' : AppTheme.buttonColor;
  const pages = pagesOf(container);
  // The back key returns to the tab that the container was opened at before it leaves.
  const [openedAt] = useState(() => pages.find(({ name }) => name === (route.params as { screen?: string } | undefined)?.screen)?.name);
  const headerLeft = homes.includes(container) ? undefined : () => <BackButton navigation={navigation} isNew={isNewUI} />;

  // The header's height and shadow in the page's own options are those of a page of the stack.
  const titleRoom = useTitleRoom();
  const optionsOf = ({ options }: RouteNode) => ({
    ...options,
    ...(isNewUI && container !== 'directConnection' && titleRoom),
    title: t(options?.title ?? ''),
    headerStyle: { backgroundColor },
  });

  return (
    <Surroundings route={route}>
      <Tab.Navigator
        initialRouteName={openedAt}
        backBehavior="initialRoute"
        screenOptions={{ headerLeft }}
        tabBar={(bar) => <MyTabBar {...bar} pages={pages} container={container} />}
      >
        {pages.map((page) =>
          page.children ? (
            <Tab.Screen key={page.name} name={page.name} options={{ ...optionsOf(page), headerShown: false }}>
              {() => <TabStack page={page} optionsOf={optionsOf} />}
            </Tab.Screen>
          ) : (
            <Tab.Screen
              key={page.name}
              name={page.name}
              component={page.component ?? Nothing}
              initialParams={route.params}
              options={optionsOf(page)}
            />
          ),
        )}
      </Tab.Navigator>
    </Surroundings>
  );
}

function pagesOf(container: string): RouteNode[] {
  const pages = ScreenNodes.find(({ name }) => name === container)?.children ?? [];
  if (container !== 'directConnection' || !isTBQDirectDevice(directConnect.sn)) return pages;
  return pages.filter(({ name }) => name !== 'directConnection/params');
}

/**
 * A tab with further pages. It lives only while the tab is selected: coming back from another one starts at its first page. A page of the
 * stack that covers the tabs changes nothing.
 */
function TabStack({ page, optionsOf }: { page: RouteNode; optionsOf: (page: RouteNode) => object }) {
  const isSelected = useNavigationState(({ routes, index }) => routes[index].name === page.name);
  if (!isSelected) return null;
  return (
    <Stack.Navigator>
      {[{ ...page, name: `${page.name}_stack` }, ...(page.children ?? [])].map((node) => (
        <Stack.Screen key={node.name} name={node.name} component={node.component ?? Nothing} options={optionsOf(node)} />
      ))}
    </Stack.Navigator>
  );
}

/** The charger's tabs share what is known about the charger, an installer's station tabs their station. */
function Surroundings({ route, children }: Pick<Props, 'route'> & { children: ReactNode }) {
  if (route.name === '/distributor/station-Gl') return <TabsStationProvider route={route}>{children}</TabsStationProvider>;
  const provider = route.name === 'charging' && twinsOf('ChargingDeviceProvider').classic;
  return provider ? <OnDemand load={provider} props={{ route, children }} /> : children;
}
