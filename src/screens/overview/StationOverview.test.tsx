/*
 * Renders both looks of the owner's overview inside a real store and navigator, with requests
 * answered from a fixed table. One run goes from the first station's values to picking another
 * station, for which the table holds no values. What must disappear then is the first station's
 * power, so the test catches values carried over from one station to the next.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { RequestConfig } from '../../core/cloud/http';
import { PageStyleProvider } from '../../core/session/pageStyle';
import { store } from '../../core/store';
import { updateOwnerSelectStation } from '../../core/store/user';
import { StationOverviewLegacy as LightOverview } from './StationOverviewLegacy';
import { StationOverviewNew as DarkOverview } from './StationOverviewNew';

/**
 * Keyed by how a request's url ends. Station 2 is in the list but has no other entry, which is
 * what the last check relies on.
 */
const replies: Record<string, unknown> = {
  myList: [
    { _id: '1', stationName: 'Home' },
    { _id: '2', stationName: 'Farm' },
  ],
  'stationCurrentInfo/1/system': {
    status: 'ONLINE',
    stationDate: '2026-06-15',
    pvPower: 5.2,
    pvPowerStr: '5.20',
    pvPowerUnit: 'kW',
    batteryPowerStr: null,
    totalThirdPowerGenerationStr: null,
    chargingStationPowerStr: null,
  },
  'total/ge/1': { powerGenerationToday: 12.5 },
};
jest.mock('react-native-webview', () => ({ WebView: () => null }));
jest.mock('../alarms-messages/shared/NoticeBar', () => ({ NoticeBar: () => null }));
jest.mock('../../core/cloud/http', () => ({
  ...jest.requireActual('../../core/cloud/http'),
  // A url ending in stationCurrentInfo/1/system gets station 1's values; the same url for station
  // 2 matches no entry and resolves to null.
  apiRequest: async ({ url }: RequestConfig) => Object.entries(replies).find(([path]) => url.endsWith(path))?.[1] ?? null,
}));

test.each([
  ['light', LightOverview],
  ['dark', DarkOverview],
])('on the phone, %s: the first station is shown, and another one does not show its values', async (_, StationOverview) => {
  // The store is shared by both runs, so the station chosen in the first must be cleared before
  // the second.
  store.dispatch(updateOwnerSelectStation({ id: '', name: '', oldId: '' }));
  jest.useFakeTimers();
  const Stack = createStackNavigator();
  const view = render(
    <Provider store={store}>
      <PageStyleProvider stored={{ useNewUI: false, homeStyle: 'classic' }}>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="overview" component={StationOverview} />
          </Stack.Navigator>
        </NavigationContainer>
      </PageStyleProvider>
    </Provider>,
  );
  // Time moves inside act, so that the state set by timers and resolved requests is rendered
  // before the next line looks.
  const pass = () => act(async () => jest.advanceTimersByTime(100));
  for (let i = 0; i < 4; i++) await pass();
  // Nothing is laid out in a test, so the energy flow is told its size by hand.
  fireEvent(view.getByTestId('energy-flow'), 'layout', { nativeEvent: { layout: { width: 343, height: 420 } } });
  expect(view.getByText(/5\.20 kW/)).toBeTruthy();
  expect(view.getByText(/12\.5/)).toBeTruthy();

  fireEvent.press(view.getByText('Home'));
  fireEvent.press(view.getByText('Farm'));
  for (let i = 0; i < 2; i++) await pass();
  // queryByText gives null for no match, where getByText would throw.
  expect(view.queryByText(/5\.20/)).toBeNull();
  view.unmount();
  jest.useRealTimers();
});
