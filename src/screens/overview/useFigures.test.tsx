import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../../core/store';
import { useFigures } from './useFigures';
import { useStationChart } from './useStationChart';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}));

test('figures of the last visit show at once, until much newer live values stand beside them', async () => {
  const visit = (load: () => Promise<number>) =>
    renderHook((liveAt: number) => useFigures('home', { keepAs: 'totals', load, liveAt }), { initialProps: Date.now() });
  const first = visit(async () => 42.8);
  await act(async () => {});
  first.unmount();

  const load = jest.fn(async () => 42.8);
  const { result, rerender, unmount } = visit(load);
  expect(result.current).toMatchObject({ value: 42.8, isWaiting: false });
  await act(async () => {});
  load.mockReturnValue(new Promise(() => {}));
  rerender(Date.now() + 10 * 3_600_000);
  expect(result.current).toMatchObject({ value: undefined, isWaiting: true });
  // Not at the next turn of the poll: at once.
  expect(load).toHaveBeenCalledTimes(2);
  unmount();
});

test("the chart of the present month waits for the station's day", async () => {
  const load = jest.fn(async () => null);
  const chart = ({ stationDate }: { stationDate?: string }) =>
    useStationChart({ stationId: 'home', stationDate, isDayAwaited: true, load });
  const { result, rerender, unmount } = renderHook(chart, {
    initialProps: { stationDate: '2026-06-15' },
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await act(async () => result.current.setPeriod({ date: '2026-06', dateType: 'month' }));
  load.mockClear();
  await act(async () => rerender({}));
  expect([load.mock.calls.length, result.current.isLoading]).toEqual([0, true]);
  await act(async () => rerender({ stationDate: '2026-07-01' }));
  expect(load).toHaveBeenLastCalledWith({ stationId: 'home', date: '2026-07', dateType: 'MONTH' });
  unmount();
});
