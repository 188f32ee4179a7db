import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { useReducer } from 'react';
import { Text } from 'react-native';
import { emitEvent } from '../../base/events';
import { type Answer, useAnswer } from './useAnswer';
import { useIsOld } from './useIsOld';

type Open = { station: string; hadFailed: boolean; resolve: (value: string | null) => void; reject: (error: unknown) => void };
const asked: Open[] = [];
let station: string | undefined = 'first';
let answer: Answer<string>;
let redraw: () => void;

function Page() {
  [, redraw] = useReducer((count: number) => count + 1, 0);
  answer = useAnswer(station, {
    every: 1000,
    keepAs: 'test',
    load: (_, { hadFailed }) =>
      new Promise<string | null>((resolve, reject) => asked.push({ station: station ?? '', hadFailed, resolve, reject })),
  });
  return <Text>{answer.value}</Text>;
}

const Stack = createStackNavigator();
const open = () =>
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="page" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
const settle = (work: () => void) => act(async () => work());
const next = () => act(async () => jest.advanceTimersByTime(1000));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an answer is shown under the subject that it is about, and no other', async () => {
  const view = open();
  expect(answer).toMatchObject({ isWaiting: true, isKept: false });
  await settle(() => asked[0].resolve('one'));
  await next();
  station = 'second';
  act(redraw);
  expect(answer).toMatchObject({ value: undefined, isWaiting: true });
  await settle(() => asked[1].resolve('late'));
  expect(answer.value).toBeUndefined();
  await settle(() => asked[2].reject('no'));
  expect(answer).toMatchObject({ value: undefined, hasFailed: true, isWaiting: false });

  await next();
  expect(asked[3]).toMatchObject({ station: 'second', hadFailed: true });
  await settle(() => asked[3].resolve('two'));
  await next();
  await settle(() => asked[4].resolve(null));
  expect(answer).toMatchObject({ value: 'two', hasFailed: true });
  view.unmount();
});

test('an answer outlives the page, but not the session', async () => {
  station = 'first';
  open().unmount();
  const view = open();
  expect(answer).toMatchObject({ value: 'one', isKept: true, isWaiting: false });
  await settle(() => asked.at(-1)?.resolve('new'));
  expect(answer).toMatchObject({ value: 'new', isKept: false });
  view.unmount();
  emitEvent('sessionEnded', true);
  open().unmount();
  expect(answer.value).toBeUndefined();
});

test('a value is old when no other has come for a while', () => {
  const { result, rerender } = renderHook(({ value }: { value: string }) => useIsOld(value, 1000), { initialProps: { value: 'one' } });
  act(() => jest.advanceTimersByTime(900));
  rerender({ value: 'two' });
  act(() => jest.advanceTimersByTime(900));
  expect(result.current).toBe(false);
  act(() => jest.advanceTimersByTime(100));
  expect(result.current).toBe(true);
  rerender({ value: 'three' });
  expect(result.current).toBe(false);
});
