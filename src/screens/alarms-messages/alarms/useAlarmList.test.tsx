/*
 * Runs useAlarmList inside a real navigator against a pretend cloud whose open alarms are the ids
 * in `open`. The tests change that array between calls, as if alarms were repaired or raised
 * elsewhere, then scroll or leave and return. They check that no open alarm is skipped when pages
 * shift, and that a return starts the list anew only if the count has changed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { navigationRef } from '../../../base/navigationRef';
import { AlarmApi } from '../../../core/cloud/alarmApi';
import { alarmConditions } from './alarmQuery';
import { useAlarmList } from './useAlarmList';

const Stack = createStackNavigator();
/**
 * useFocusEffect needs a screen around the hook. "other" is pushed on top, so "alarms" stays
 * mounted and keeps its list while it is out of focus.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContainer ref={navigationRef}>
    <Stack.Navigator screenOptions={{ animation: 'none' }}>
      <Stack.Screen name="alarms">{() => children}</Stack.Screen>
      <Stack.Screen name="other">{() => null}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
);

/** The newest first, as the cloud lists them. */
let open: number[];
const numbers = (from: number, to: number) => Array.from({ length: from - to + 1 }, (_, place) => from - place);

function openList() {
  // `open` is read at each call, so a test that assigns a new array changes the next answer. With
  // 46 alarms and pages of 10, page 3 is 26 to 17.
  jest.spyOn(AlarmApi, 'getWarnPages').mockImplementation(async ({ pageNo, pageSize }) => ({
    content: open.slice((pageNo - 1) * pageSize, pageNo * pageSize).map((id) => ({ id })),
    totalPageCount: Math.ceil(open.length / pageSize),
  }));
  const count = jest.spyOn(AlarmApi, 'warnCount').mockImplementation(async () => ({ currentAlarmCount: open.length }));
  const { result } = renderHook(() => useAlarmList(alarmConditions('', { stationId: '', sn: '' }, {})), { wrapper });
  const listed = () => result.current.list.items.map(({ id }) => Number(id));
  const scroll = () => act(async () => result.current.list.loadMore());
  // `listed` and `scroll` go through result.current each time, because every render replaces it.
  return {
    count,
    scroll,
    listed,
    async scrollToEnd() {
      while (result.current.list.more === 'loadmore') await scroll();
    },
  };
}
/**
 * Lets the answers that are already on their way arrive and be rendered.
 */
const settle = () => act(async () => {});

afterEach(() => jest.restoreAllMocks());

test.each([
  ['two', [26, 20], false],
  ['more than a page of them', numbers(45, 31), false],
  ['two, while the count fails,', [26, 20], true],
])('%s repaired while the list is open: all that are still open are listed', async (_, repaired, isCountLost) => {
  open = numbers(46, 1);
  const { count, listed, scroll, scrollToEnd } = openList();
  await settle();
  await scroll();
  await scroll();
  // Three pages, 46 to 17, are listed by now. Without 26 and 20, page 4 begins at 14, and 16 and
  // 15 have slid onto page 3, so that page must be read again. Without 45 to 31, two earlier pages
  // are needed.
  open = open.filter((id) => !repaired.includes(id));
  // Refuses just the next count, the one asked along with page 4.
  if (isCountLost) count.mockRejectedValueOnce('refused');
  await scrollToEnd();
  expect(open.filter((id) => !listed().includes(id))).toEqual([]);
});

test('an alarm that came while the user scrolled is on top after a return; without one the place is kept', async () => {
  open = numbers(26, 1);
  const { listed, scrollToEnd } = openList();
  await settle();
  const visitAnother = async () => {
    await act(async () => navigationRef.navigate('other' as never));
    await act(async () => navigationRef.goBack());
  };
  await scrollToEnd();
  await visitAnother();
  // 26 alarms at the start and 26 now: the scrolled list stays whole.
  expect(listed()).toEqual(numbers(26, 1));

  open = numbers(27, 1);
  await visitAnother();
  expect(listed()).toEqual(numbers(27, 18));

  open = numbers(28, 1);
  await scrollToEnd();
  await visitAnother();
  // Loading page 2 has already noted the count of 28, so only the comparison with the 27 at the
  // list's start brings 28 to the top.
  expect(listed()).toEqual(numbers(28, 19));
});
