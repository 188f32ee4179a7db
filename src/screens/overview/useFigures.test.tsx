import { act, renderHook } from '@testing-library/react-native';
import { useFigures } from './useFigures';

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
