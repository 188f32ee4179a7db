/*
 * Mounts the dialogs, pickers, toasts, date bar and rows and checks what is on the page and what
 * the callbacks receive. The clock is faked before each test and put back after it, so time moves
 * only when `wait` is called. `show` puts an element inside the store's provider, and `press`
 * finds its target by the visible text. Handlers are made anew in the test that uses them, so call
 * counts start at zero.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';
import { store } from '../../core/store';
import { Wheel } from '../shared/dates/Wheel';
import { ConfirmModal } from './ConfirmModal';
import { DatePickerSelect } from './DatePickerSelect';
import { FormModal, formWidth } from './FormModal';
import { InfoList } from './InfoList';
import { MultiPicker } from './MultiPicker';
import { Picker } from './Picker';
import { RemindModal } from './RemindModal';
import { showToast, Toast } from './Toast';
import { TouchInput } from './TouchInput';
import { TouchRow } from './TouchRow';

// Replaces the real module, so code that asks whether a font is loaded gets yes at once.
jest.mock('../../platform/fonts', () => ({ isLoaded: () => true }));

const show = (element: ReactElement) => render(<Provider store={store}>{element}</Provider>);
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * Runs the timers inside `act`, so state they set is rendered before the next expectation reads
 * the page.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

// Months count from zero: this is 15 June 2025.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 5, 15) }));
afterEach(() => jest.useRealTimers());

test('a toast gives way to the next one, which stays its full time', () => {
  show(<Toast />);
  act(() => showToast('First'));
  wait(500);
  act(() => showToast({ title: { code: 7 }, type: 'error' }));
  expect(screen.queryByText('First')).toBeNull();
  // The second toast has now been up for 1900 ms and 2400 ms have passed since the first. A timer
  // left over from the first would have cleared the text by now; the last 100 ms bring the second
  // to its own 2000.
  wait(1900);
  expect(screen.getByText('{"code":7}')).toBeOnTheScreen();
  wait(100);
  expect(screen.queryByText('{"code":7}')).toBeNull();
});

test('with two toasts mounted, each hides its own text', () => {
  const first = show(<Toast />);
  act(() => showToast('Below'));
  const second = show(<Toast />);
  act(() => showToast('Above'));
  // The upper toast goes while its text is still up. The timer of the lower one must run on, or
  // "Below" would stay on the page.
  second.unmount();
  wait(2000);
  expect(first.queryByText('Below')).toBeNull();
});

describe('dialogs', () => {
  // Labels in the order in which the buttons stand in the tree, so a comparison also checks which
  // comes first.
  const texts = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);

  test('a sensitive question puts its confirm first, and a blocked confirm takes no press', () => {
    const [confirm, cancel] = [jest.fn(), jest.fn()];
    const question = { visible: true, confirmText: 'Delete', cancelText: 'Keep', confirm, cancel };
    show(<ConfirmModal {...question} isSensitive confirmBtnDisabled />);
    expect(texts()).toEqual(['Delete', 'Keep']);
    press('Delete');
    press('Keep');
    expect([confirm.mock.calls.length, cancel.mock.calls.length]).toEqual([0, 1]);
  });

  test('a busy form takes no OK; without a cancel handler there is no cancel button', () => {
    const ok = jest.fn();
    show(<FormModal onOK={ok} onOKText="Send" disabled />);
    press('Send');
    expect(ok).not.toHaveBeenCalled();
    expect(texts()).toEqual(['Send']);
    expect(screen.getByText('modal')).toBeOnTheScreen();
  });

  test('a form stays within the window', () => {
    // Each width is below that of its window: 275 of 375, 341 of 411, 568 of 600.
    expect([375, 411, 600].map((width) => Math.round(formWidth(width)))).toEqual([275, 341, 568]);
  });

  test('a notice is closed by its button', () => {
    const close = jest.fn();
    // `getContent` wins over `content` even when it returns null, so the text "Hidden" must not
    // appear.
    show(<RemindModal visible content="Hidden" getContent={() => null} buttonText="Understood" onBackdropPress={close} />);
    press('Understood');
    expect(close).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Hidden')).toBeNull();
  });
});

test('an option list confirms at once and asks to be closed a moment later', () => {
  const [confirm, close] = [jest.fn(), jest.fn()];
  const columns = [
    { name: 'Off', id: 0 },
    { name: 'On', id: 1 },
    { name: 'Auto', id: 2, disabled: true },
  ];
  show(<Picker visible columns={columns} confirm={confirm} onBackdropPress={close} />);
  press('Auto');
  expect(confirm).not.toHaveBeenCalled();
  press('On');
  // Value and label are lists even with a single column, while the index is a plain number.
  expect(confirm).toHaveBeenCalledWith({ value: [1], label: ['On'], index: 1 });
  expect(close).not.toHaveBeenCalled();
  wait(100);
  expect(close).toHaveBeenCalledTimes(1);
});

test('a confirm while the wheels still turn hands back the rows that are seen', () => {
  const confirm = jest.fn();
  const hours = ['1 h', '2 h', '3 h'];
  show(<MultiPicker visible columns={[hours, hours]} confirm={confirm} confirmText="OK" />);
  wait(1000);
  // Scrolls to 5 points past a row of 48: row 1 gives 53 and row 2 gives 101, which must still
  // count as rows 1 and 2. No event for the end of the scrolling follows, so the wheel counts as
  // turning.
  const turn = (column: number, row: number) =>
    fireEvent.scroll(screen.getAllByRole('adjustable')[column].findByType(ScrollView), {
      nativeEvent: { contentOffset: { x: 0, y: row * 48 + 5 } },
    });
  turn(0, 1);
  turn(1, 2);
  press('OK');
  // Two steps, because a timer set while the first one is rendered can run in the second.
  wait(0);
  wait(1);
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ index: [1, 2] }));
});

test('a late report of the first layout does not turn a wheel back', () => {
  const wheel = (index: number) => <Wheel items={['1 h', '2 h', '3 h']} index={index} onChange={() => {}} itemHeight={48} height={240} />;
  const { rerender, UNSAFE_getByType } = render(wheel(0));
  // Taken before the rerender, so this is the handler made for index 0. Called after it, the
  // handler must still scroll to the new row, 2 * 48 = 96, and not to 0.
  const { onLayout } = UNSAFE_getByType(ScrollView).props;
  rerender(wheel(2));
  const { scrollTo } = UNSAFE_getByType(ScrollView).instance;
  onLayout();
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 96, animated: false });
});

describe('date bar', () => {
  const callbacks = () => ({ tabCallback: jest.fn(), previousDayCallback: jest.fn(), nextDayCallback: jest.fn() });
  const arrow = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

  test('steps by the period of its tab and stops at the latest date', () => {
    const report = callbacks();
    show(<DatePickerSelect defaultDate="2025-01-15" {...report} />);
    arrow('past.next');
    expect(report.nextDayCallback).not.toHaveBeenCalled();
    press('past.month');
    // The tab cuts the day off the date, so 2025-01-15 is reported as 2025-01.
    expect(report.tabCallback).toHaveBeenCalledWith({ currentDate: '2025-01', currentTabIndex: 1, currentType: 'month' });
    arrow('past.previous');
    // One month back from January crosses the year. The callback gets dashes, the bar shows a dot.
    expect(report.previousDayCallback).toHaveBeenCalledWith({ currentDate: '2024-12', currentTabIndex: 1, currentType: 'month' });
    expect(screen.getByText('2024.12')).toBeOnTheScreen();
  });

  test('follows the date that the screen hands back, and takes nothing while it is disabled', () => {
    const report = callbacks();
    const bar = (props: object) => (
      <Provider store={store}>
        <DatePickerSelect {...report} {...props} />
      </Provider>
    );
    const { rerender } = render(bar({ defaultDate: '2025-01-15' }));
    // Date, period and `disabled` change in one render: the bar must show the new year and yet
    // report neither press.
    rerender(bar({ defaultDate: '2024', defaultDateType: 'year', params: { dateType: 'year' }, disabled: true }));
    expect(screen.getByText('2024')).toBeOnTheScreen();
    arrow('past.previous');
    press('past.day');
    expect([report.previousDayCallback, report.tabCallback].map((call) => call.mock.calls.length)).toEqual([0, 0]);
  });
});

test('rows show a count only above zero, and inputs judge each new text', () => {
  show(
    <>
      <TouchRow title="Messages" number="99+" />
      <TouchRow title="Alarms" number={0} />
      <TouchInput title="Name" verify={(text) => (text ? undefined : 'Needed')} />
    </>,
  );
  expect(screen.getByText('99+')).toBeOnTheScreen();
  // The query matches whole texts, so the zeros of other texts would not count.
  expect(screen.queryByText('0')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Name'), '');
  expect(screen.getByText('Needed')).toBeOnTheScreen();
  fireEvent.changeText(screen.getByLabelText('Name'), 'Barn');
  expect(screen.queryByText('Needed')).toBeNull();
});

test('an info row reports its looked-up value', () => {
  const onPress = jest.fn();
  const options = [
    { key: 'power', title: 'Power', isShown: true, unit: 'kW', onPress },
    { key: 'hidden', title: 'Hidden', value: 1 },
  ];
  show(<InfoList options={options} value={{ power: 5 }} />);
  press('5 kW');
  // The handler gets the option with the value found under its key added to it. The second option
  // has a value but no `isShown`, so it is left out.
  expect(onPress).toHaveBeenCalledWith({ ...options[0], value: 5 });
  expect(screen.queryByText('Hidden')).toBeNull();
});
