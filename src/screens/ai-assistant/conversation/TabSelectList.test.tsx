/*
 * Starts with 2 chosen, taps chip 1 twice and compares both onChange calls, once for each mode.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../../../core/store';
import { TabSelectList } from './TabSelectList';

/**
 * These are the normalized forms of the options 1 and { id: 2, label: 'Two' }; the second keeps
 * its original fields.
 */
const [one, two] = [
  { text: '1', value: 1 },
  { id: 2, label: 'Two', text: 'Two', value: 2 },
];

// In the multiple case the keys come in tapping order, the options in list order.
test.each([
  [
    true,
    [
      [2, 1],
      [one, two],
    ],
    [[2], [two]],
  ],
  [false, [1, one], [undefined, undefined]],
])('with isMulti %s, a chip is chosen and taken back', (isMulti, afterFirstTap, afterSecondTap) => {
  const onChange = jest.fn();
  render(
    <Provider store={store}>
      <TabSelectList<number> isMulti={isMulti} options={[1, { id: 2, label: 'Two' }]} defaultValue={2} onChange={onChange} />
    </Provider>,
  );
  fireEvent.press(screen.getByText('1'));
  fireEvent.press(screen.getByText('1'));
  expect(onChange.mock.calls).toEqual([afterFirstTap, afterSecondTap]);
});
