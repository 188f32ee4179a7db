import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { stationInComeVOList as income } from '../../../base/records';
import { store } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import ProfitSet from './ProfitSet';

test('the last period is deleted after a question, and the only one left cannot be', async () => {
  const first = { beginTime: '2025-01-01', endTime: '2026-01-01', eleValence: 0.08, elePrice: 0.3 };
  Object.assign(income, { type: 'edit', stationInComeVOList: [first, { ...first, beginTime: '2026-01-01', endTime: '', elePrice: 0.4 }] });
  const Stack = createStackNavigator();
  const view = render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="periods" component={ProfitSet as ComponentType} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );

  await act(async () => {});
  fireEvent.press(view.getByLabelText(i18nFormat('base.del')));
  expect(view.getByText(/: 0\.4/)).toBeTruthy();
  fireEvent.press(view.getAllByText(new RegExp(`^(${i18nFormat('base.okTxt')}|${i18nFormat('base.affirm')})$`))[0]);

  expect(income.stationInComeVOList).toEqual([{ ...first, endTime: '' }]);
  expect(view.queryByText(/: 0\.4/)).toBeNull();
  expect(view.queryByLabelText(i18nFormat('base.del'))).toBeNull();
});
