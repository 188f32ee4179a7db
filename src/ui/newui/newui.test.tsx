/*
 * Renders the components of this folder and some shared ones, and checks what a user or a screen
 * reader would meet. Jest's fake timers stand in for real time, so closing delays are stepped
 * through by hand. Elements are drawn inside the app's real Redux store, which lives on from one
 * test to the next, so a test that changes it has to put it back.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { store } from '../../core/store';
import { updatePermissions } from '../../core/store/user';
import { DateWheel, type DateWheelHandle } from '../shared/dates/DateWheel';
import { permissionsAction } from '../shared/rights/permissions';
import { TouchWithRoleControl, ViewWithRoleControl } from '../shared/rights/roleControls';
import { ActionModal } from './ActionModal';
import { ButtonWithRoleControl } from './ButtonWithRoleControl';
import { Card } from './Card';
import { tooltipLine } from './CustomTooltip';
import { InfoList } from './InfoList';
import { useLateHide } from './LateModal';
import { MessageDialog } from './MessageDialog';
import { SwipeableList } from './SwipeableList';
import { SwitchButton } from './SwitchButton';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer names that begin with
 * "mock". The arrow function reads `mockToast` only when a toast is shown, by which time it is
 * set.
 */
const mockToast = jest.fn();
jest.mock('../classic/Toast', () => ({ showToast: (text: string) => mockToast(text) }));

/**
 * The provider is given as a wrapper so that `rerender` keeps it around the new element.
 */
const draw = (element: React.ReactElement) => render(element, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });

/**
 * Makes the hook's answer visible as text, so that the test can read it from the screen.
 */
const Mask = ({ visible }: { visible: boolean }) => <Text>{useLateHide(visible) ? 'up' : 'gone'}</Text>;

// The clock has to be replaced before a component mounts, or its timers would run in real time.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// `visible` stays true throughout, so the closing is the dialog's own doing. The second press
// comes 100 ms into it, while the button is still on screen, and must add nothing. `confirm` is
// expected after `exited`: what it opens then does not meet a dialog that is still there.
test('two presses on a closing dialog count once, and it calls back when it is gone', () => {
  const calls: string[] = [];
  const log = (name: string) => () => calls.push(name);
  draw(<MessageDialog visible onClose={log('close')} onExited={log('exited')} onConfirm={log('confirm')} confirmText="Delete" />);
  fireEvent.press(screen.getByText('Delete'));
  act(() => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByText('Delete'));
  expect(calls).toEqual(['close']);
  act(() => jest.advanceTimersByTime(1000));
  expect(calls).toEqual(['close', 'exited', 'confirm']);
});

test('a dialog that is opened again while it closes stays open', () => {
  const { rerender } = draw(<MessageDialog visible message="First" />);
  rerender(<MessageDialog visible={false} message="First" />);
  act(() => jest.advanceTimersByTime(100));
  rerender(<MessageDialog visible message="Second" />);
  // Long enough for a timer left over from the first closing to fire; if it were not cancelled, it
  // would take the second message away.
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('Second')).toBeOnTheScreen();
});

test('controls follow the permission lists', () => {
  const press = jest.fn();
  const action = permissionsAction.device_setting;
  const { device_edit: other } = permissionsAction;
  draw(
    <>
      <ButtonWithRoleControl action={action} title="Save" onPress={press} />
      <TouchWithRoleControl action={action} onPress={press}>
        <Text>Edit</Text>
      </TouchWithRoleControl>
      <TouchWithRoleControl action={action} noDisable onPress={press}>
        <Text>Open</Text>
      </TouchWithRoleControl>
      <ViewWithRoleControl action={other}>
        <Text>Accounts</Text>
      </ViewWithRoleControl>
    </>,
  );
  // With the permissions as they stand at the start, the press goes through, which gives the count
  // of 1 that the later steps build on.
  fireEvent.press(screen.getByText('Edit'));
  expect(press).toHaveBeenCalledTimes(1);

  // `action` becomes read-only, while `other` is in both lists and its view has to vanish. `void`
  // drops what `dispatch` returns, so `act` gets a callback without a result.
  act(() => void store.dispatch(updatePermissions({ readOnly: [action, other], deny: [other] })));
  expect(screen.queryByText('Accounts')).toBeNull();
  fireEvent.press(screen.getByText('Save'));
  fireEvent.press(screen.getByText('Edit'));
  expect(press).toHaveBeenCalledTimes(1);
  // Two blocked presses bring one toast, so just one of the two controls explains itself. The
  // count also relies on no earlier test having shown a toast.
  expect(mockToast).toHaveBeenCalledTimes(1);
  // `noDisable` lets the press through in spite of the read-only entry, which takes the count from
  // 1 to 2.
  fireEvent.press(screen.getByText('Open'));
  expect(press).toHaveBeenCalledTimes(2);
  // Empties the lists again, because the tests that follow share this store.
  act(() => void store.dispatch(updatePermissions({})));
});

// The two waits enclose the delay: still up 250 ms after hiding, gone after 300. In between, the
// mask is shown again and 500 ms pass, more than the first delay had left, so a pending hide must
// have been cancelled.
test('a mask that is told to hide stays a moment, and does not flicker', () => {
  const { rerender } = draw(<Mask visible />);
  rerender(<Mask visible={false} />);
  act(() => jest.advanceTimersByTime(250));
  expect(screen.getByText('up')).toBeOnTheScreen();
  rerender(<Mask visible />);
  act(() => jest.advanceTimersByTime(500));
  expect(screen.getByText('up')).toBeOnTheScreen();
  rerender(<Mask visible={false} />);
  act(() => jest.advanceTimersByTime(300));
  expect(screen.getByText('gone')).toBeOnTheScreen();
});

test('the switch reports the other state and waits for its caller', () => {
  const toggle = jest.fn();
  draw(<SwitchButton value onToggle={toggle} accessibilityLabel="Push" />);
  fireEvent.press(screen.getByRole('switch', { checked: true }));
  expect(toggle).toHaveBeenCalledWith(false);
  // The caller here never changes `value`, so the switch has to stay on after the press.
  expect(screen.getByRole('switch', { checked: true })).toBeOnTheScreen();
});

test('a screen reader is offered on the card itself what lies behind its swipe', () => {
  const [open, remove] = [jest.fn(), jest.fn()];
  const data = ['Barn', 'Garage'].map((id) => ({ id }));
  draw(
    <SwipeableList
      data={data}
      actionButtons={() => [
        { id: 'edit', text: 'Edit', hidden: true, onPress: open },
        { id: 'delete', text: 'Delete', onPress: remove },
      ]}
      renderItem={({ id }) => (
        <Card onPress={open}>
          <Text>{id}</Text>
        </Card>
      )}
    />,
  );
  const card = screen.getByRole('link', { name: 'Garage' });
  // The hidden button is not offered, and the button's `id` becomes the name of the action.
  expect(card.props.accessibilityActions).toEqual([{ name: 'delete', label: 'Delete' }]);
  fireEvent(card, 'accessibilityAction', { nativeEvent: { actionName: 'delete' } });
  // Comparing the whole list of calls proves a single call with the row's item as its only
  // argument.
  expect(remove.mock.calls).toEqual([[data[1]]]);
  // `open` serves both the card's press and the hidden button, so this rules out both.
  expect(open).not.toHaveBeenCalled();
});

// Null, false and a string of blanks count as nothing, whereas the number 0 is content.
test('a card draws nothing while it has nothing to hold', () => {
  const { rerender } = draw(<Card>{[null, false, '  ']}</Card>);
  expect(screen.toJSON()).toBeNull();
  rerender(<Card>{0}</Card>);
  expect(screen.toJSON()).not.toBeNull();
});

test.each([
  ['confirm', ['base.cancelTxt', 'base.okTxt']],
  ['info', ['message.close']],
  ['force', ['confirm']],
  ['delete', ['delete', 'base.cancelTxt']],
  ['other', []],
])('the buttons of a sheet of type %s', (type, names) => {
  draw(<ActionModal visible type={type} maskClosable={false} />);
  // Matches every text that is not empty, so a stray heading would fail the test as well as a
  // wrong or misplaced button.
  const shown = screen.queryAllByText(/./).map((text) => text.props.children);
  expect(shown).toEqual(names);
});

test('the calendar wheel keeps within its limits and hands back what it shows', () => {
  const wheel: { current: DateWheelHandle | null } = { current: null };
  draw(<DateWheel ref={wheel} value="2024-06-10" maxDate="2024-05-10" format="YYYY.MM" />);
  // June 2024 lies past the limit of May, and the wheel falls back to January of that year, not to
  // the limit itself.
  expect(wheel.current?.getDateYMD()).toBe('2024-01');
  act(() => wheel.current?.setDate('2024-05-09'));
  expect(wheel.current?.getDateYMD()).toBe('2024-05');
  // The format has no day column, so `getDateYMD` ends at the month, but the day that was set is
  // still handed back here.
  expect(wheel.current?.getFormattedDate()).toBe('2024-05-09');
});

test('the information list shows what is known', () => {
  // Hides the imported `render` within this test. It is expected to receive 5, the entry of
  // `value` under the option's key, and not the option's own 'own'.
  const render = (value: unknown) => <Text>{`drawn: ${value}`}</Text>;
  draw(
    <InfoList
      value={{ zero: 0, text: '0', drawn: 5 }}
      options={[
        { key: 'zero', title: 'Zero', unit: 'kW' },
        { key: 'text', title: 'Text', unit: 'kW' },
        { key: 'drawn', value: 'own', render },
        { key: 'a', title: 'Hidden', hidden: true },
        { key: 'b', title: 'Not shown', isShown: false },
      ]}
    />,
  );
  // The number 0 counts as unknown and turns into dashes, while the string '0' is shown as a
  // value.
  expect(screen.getByText('-- kW')).toBeOnTheScreen();
  expect(screen.getByText('0 kW')).toBeOnTheScreen();
  expect(screen.getByText('drawn: 5')).toBeOnTheScreen();
  expect(screen.queryByText(/Hidden|Not shown/)).toBeNull();
});

// The name packs title, unit and two labels, split by commas. The sign picks the label: 2.5, even
// as a string, takes the third part and -2.5 the fourth, with the leading blank kept. Zero takes
// neither, and empty parts give an empty badge.
test.each([
  ['Battery,kW, discharge, charge', -2.5, ' charge'],
  ['Battery,kW, discharge, charge', '2.5', ' discharge'],
  ['Battery,kW, discharge, charge', 0, ''],
  ['Solar,kW,,', 3, ''],
])('the badge of %s at %s', (name, value, badge) => {
  expect(tooltipLine({ name, value }).badge).toBe(badge);
});
