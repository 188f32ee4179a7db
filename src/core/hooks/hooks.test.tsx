import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { AppState, Text } from 'react-native';
import { navigationRef } from '../../base/navigationRef';
import { returnValue, useReturnedValue } from './returnValue';
import { newestOnly } from './useLatest';
import { usePolling } from './usePolling';

const later = <T,>() => {
  let resolve!: (value: T) => void;
  let reject!: (error: unknown) => void;
  const promise = new Promise<T>((...ways) => {
    [resolve, reject] = ways;
  });
  return { promise, resolve, reject };
};

test('only the answer to the newest question comes through', async () => {
  const latest = newestOnly();
  const taken: string[] = [];
  const [first, second, third] = [later<string>(), later<string>(), later<string>()];
  latest(first.promise).then((value) => taken.push(value));
  latest(second.promise).then((value) => taken.push(value));
  second.resolve('second');
  first.resolve('first');
  await act(async () => {});
  latest(third.promise).then((value) => taken.push(value));
  latest.drop();
  third.resolve('third');
  await act(async () => {});
  expect(taken).toEqual(['second']);
});

const taken: unknown[] = [];
const polls: string[] = [];
let openPoll = later<void>();
let subject = 'a';

function Form() {
  useReturnedValue((value) => taken.push(value));
  return <Text>form</Text>;
}
function Live() {
  usePolling(
    () => {
      polls.push(subject);
      return openPoll.promise;
    },
    100,
    subject,
  );
  return <Text>live</Text>;
}
const Other = () => <Text>other</Text>;

const Stack = createStackNavigator();
const open = (first: string) =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator initialRouteName={first} screenOptions={{ animation: 'none' }}>
        <Stack.Screen name="form" component={Form} />
        <Stack.Screen name="live" component={Live} />
        <Stack.Screen name="list" component={Other} />
        <Stack.Screen name="detail" component={Other} />
      </Stack.Navigator>
    </NavigationContainer>,
  );

test('polling rests while the page is covered or the last call is open, and starts anew for a new subject', async () => {
  jest.useFakeTimers();
  const view = open('live');
  act(() => jest.advanceTimersByTime(350));
  expect(polls).toEqual(['a']);
  await act(async () => openPoll.resolve());
  openPoll = later();
  openPoll.resolve();
  await act(async () => jest.advanceTimersByTime(100));
  expect(polls).toEqual(['a', 'a']);
  await act(async () => navigationRef.navigate('list'));
  await act(async () => jest.advanceTimersByTime(1000));
  expect(polls).toEqual(['a', 'a']);
  subject = 'b';
  await act(async () => navigationRef.goBack());
  expect(polls.at(-1)).toBe('b');
  view.unmount();
  jest.useRealTimers();
});

test('a poll asks at once when the app comes to the front, and again after a call from before', async () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(AppState, 'addEventListener');
  [openPoll, subject] = [later<void>(), 'front'];
  polls.length = 0;
  const view = open('live');
  const comeBack = () => act(async () => listen.mock.calls.at(-1)?.[1]('active'));
  await comeBack();
  expect(polls).toHaveLength(1);
  const lost = openPoll;
  openPoll = later();
  openPoll.resolve();
  await act(async () => lost.resolve());
  expect(polls).toHaveLength(2);
  await comeBack();
  expect(polls).toHaveLength(3);
  view.unmount();
  jest.useRealTimers();
});

test('a value goes back over several pages and is taken once', async () => {
  const view = open('form');
  for (const name of ['list', 'detail']) await act(async () => navigationRef.navigate(name));
  await act(async () => returnValue('form' as never, 7 as never));
  expect([navigationRef.getCurrentRoute()?.name, taken]).toEqual(['form', [7]]);
  await act(async () => navigationRef.navigate('list'));
  await act(async () => navigationRef.goBack());
  expect(taken).toEqual([7]);
  view.unmount();
});
