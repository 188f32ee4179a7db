/*
 * Checks that the tip shown on first use stays away after it has been closed, whichever way that
 * was done. Each case opens the card twice: the first mount closes the tip, the second must not
 * show it. Only what was stored can carry the answer from one mount to the next here, apart from
 * the shared modules.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Modal, View } from 'react-native';
import { Provider } from 'react-redux';
import { StorageUtils } from '../../../base/storage';
import { store } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { AIForecastingCard } from './AIForecastingCard';

// Fixes the version fields and keeps the rest of the real config.
jest.mock('../../../base/config', () => {
  const actual = jest.requireActual('../../../base/config');
  return {
    ...actual,
    Config: { ...actual.Config, VERSION_NAME: '4.1.1' },
    AppManifest: { ...actual.AppManifest, updates: { ...actual.AppManifest.updates, version: 1 } },
  };
});

const Stack = createStackNavigator();
const Overview: ComponentType = () => <AIForecastingCard isShare={false} stationId="1" totals={{}} info={{}} />;

/**
 * Steps through three seconds. The async form of the timer call lets promises settle between
 * timers, which storage reads and dynamic imports need.
 */
async function openOverview() {
  const view = render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="overview" component={Overview} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  for (let i = 0; i < 3; i++) await act(() => jest.advanceTimersByTimeAsync(1000));
  return view;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The number is the card's top in the window: 400 leaves room above it, 0 leaves none.
test.each([
  ['its button', 400],
  ['its button, with no room above the card', 0],
  ['the back key', 400],
])('the first-use tip is closed for good by %s', async (way, y) => {
  // Forget the earlier case, or the tip would count as seen.
  await StorageUtils.remove('AIForecastingShow');
  // Reports the card's place at once: x 16, top y, 343 wide and 180 high.
  jest.mocked(View.prototype.measureInWindow as View['measureInWindow']).mockImplementation((tell) => tell(16, y, 343, 180));
  const gotIt = i18nFormat('base.gotIt');
  const first = await openOverview();
  // Android's back key reaches a Modal as its requestClose event.
  if (way === 'the back key') fireEvent(first.UNSAFE_getByType(Modal), 'requestClose');
  else fireEvent.press(first.getByText(gotIt));
  expect(first.queryByText(gotIt)).toBeNull();
  first.unmount();

  expect((await openOverview()).queryByText(gotIt)).toBeNull();
});
