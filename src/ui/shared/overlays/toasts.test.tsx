/*
 * Renders toast hosts, windows and drawers and checks where a toast stands, for how long, and
 * which presses get through. Toasts are raised through toastHost or showToast, a rerender opens or
 * closes a sheet, and time passes only through wait. A toast raised without a duration lasts 2000
 * ms here, and the waits are measured against that.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { AppState, BackHandler, Modal as NativeModal, Text } from 'react-native';
import { Provider } from 'react-redux';
import { emitEvent } from '../../../base/events';
import { toastHost } from '../../../base/toast';
import { store } from '../../../core/store';
import { showToast, Toast } from '../../classic/Toast';
import { BottomDrawer } from './BottomDrawer';
import { Modal } from './Modal';
import { ModalWindow } from './ModalWindow';
import { ToastHost } from './ToastHost';

/**
 * Timers set off state changes; act has them rendered before the next expectation looks at the
 * screen.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const Hosts = ({ hasSheet }: { hasSheet: boolean }) => (
  <Provider store={store}>
    <ToastHost />
    <ModalWindow visible={hasSheet} />
  </Provider>
);

// The fake clock also drives Date.now, from which a host reckons the time a toast has left.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('toasts outlive their sheet for the rest of their time, also one that is raised as it closes', () => {
  render(<Hosts hasSheet />);
  act(() => void toastHost.show('Early'));
  wait(1500);
  // Both steps share one act, so the sheet's host goes before it has rendered Late. Early is
  // handed over with 2000 - 1500 = 500 ms left, Late with its full 2000.
  act(() => {
    toastHost.show('Late');
    screen.rerender(<Hosts hasSheet={false} />);
  });
  expect(screen.getByText('Early')).toBeOnTheScreen();
  wait(500);
  expect(screen.queryByText('Early')).toBeNull();
  expect(screen.getByText('Late')).toBeOnTheScreen();
  wait(1500);
  expect(screen.queryByText('Late')).toBeNull();
});

test('a window that opens over a toast takes it along', () => {
  render(<Hosts hasSheet={false} />);
  act(() => void toastHost.show('Lost'));
  screen.rerender(<Hosts hasSheet />);
  expect(within(screen.UNSAFE_getByType(NativeModal)).getByText('Lost')).toBeOnTheScreen();
  wait(2000);
  expect(screen.queryByText('Lost')).toBeNull();
});

test('a lasting toast is hidden by its id, whichever host has it by then', () => {
  render(<Hosts hasSheet />);
  let id = '';
  act(() => {
    // Duration 0 leaves no time over at a handover, so 0 is passed on and the toast stays; its id
    // goes with it.
    id = toastHost.show('Link lost', { duration: 0 });
  });
  screen.rerender(<Hosts hasSheet={false} />);
  screen.rerender(<Hosts hasSheet />);
  wait(10_000);
  expect(screen.getByText('Link lost')).toBeOnTheScreen();
  act(() => toastHost.hide(id));
  expect(screen.queryByText('Link lost')).toBeNull();
});

test('what is said while the phone is locked is still to be read at the return', () => {
  render(
    <Provider store={store}>
      <ToastHost />
      <Toast />
    </Provider>,
  );
  // The state is set before the listeners run, so one that reads AppState finds the new value.
  const turn = (state: string) => {
    AppState.currentState = state as typeof AppState.currentState;
    for (const [, listen] of jest.mocked(AppState.addEventListener).mock.calls) act(() => listen(state as never));
  };
  const shown = () => ['In doubt', 'Saved'].map((message) => !!screen.queryByText(message));
  turn('background');
  act(() => {
    toastHost.show('In doubt');
    showToast('Saved');
  });
  wait(60_000);
  turn('active');
  // The minute in the background does not count: both toasts go between 1900 and 2100 ms after the
  // return.
  wait(1900);
  expect(shown()).toEqual([true, true]);
  wait(200);
  expect(shown()).toEqual([false, false]);
});

test('no toast is handed on to the next user', () => {
  render(<Hosts hasSheet />);
  act(() => void toastHost.show('Saved'));
  // The end of the session comes first and empties the list, so the unmount has nothing to hand
  // over.
  act(() => {
    emitEvent('sessionEnded', true);
    screen.rerender(<Hosts hasSheet={false} />);
  });
  expect(screen.queryByText('Saved')).toBeNull();
});

test.each([
  { hasDialog: true, told: ['dialog'] },
  { hasDialog: false, told: ['page'] },
])('the back key closes a classic toast and reaches the $told beneath', ({ hasDialog, told }) => {
  const heard: string[] = [];
  // push returns the new length, so the handler returns true and the press counts as handled.
  const page = BackHandler.addEventListener('hardwareBackPress', () => heard.push('page') > 0);
  render(
    <>
      <Modal visible={hasDialog} onRequestClose={() => heard.push('dialog')} />
      <Toast />
    </>,
  );
  act(() => showToast('Saved'));
  // Toast is rendered after the dialog, so its native modal is the second one.
  fireEvent(screen.UNSAFE_getAllByType(NativeModal)[1], 'requestClose');
  page.remove();
  expect(heard).toEqual(told);
  expect(screen.queryByText('Saved')).toBeNull();
});

test('a window that was closed takes no press while it slides out', () => {
  const onPress = jest.fn();
  const drawer = (visible: boolean) => (
    <BottomDrawer visible={visible}>
      <Text onPress={onPress}>Delete</Text>
    </BottomDrawer>
  );
  render(drawer(true));
  fireEvent.press(screen.getByText('Delete'));
  screen.rerender(drawer(false));
  fireEvent.press(screen.getByText('Delete'));
  expect(onPress).toHaveBeenCalledTimes(1);
  wait(300);
  expect(screen.queryByText('Delete')).toBeNull();
});
