import { noteFront } from '../../base/away';
import { emitEvent } from '../../base/events';
import { toastHost } from '../../base/toast';
import { watchSend } from './watchSend';

const page = (isFocused = true) => ({ isFocused: () => isFocused, addListener: () => () => {}, getState: () => undefined });

test.each([
  ['is still there', true, false, 0],
  ['has left the page', false, false, 1],
  ['has signed out', false, true, 0],
])('a send whose user %s', (_, isFocused, signsOut, told) => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  const mayGoOn = watchSend(page(isFocused));
  if (signsOut) emitEvent('sessionEnded', true);
  expect([mayGoOn(), toast.mock.calls.length]).toEqual([isFocused, told]);
});

test('a send whose phone has slept for hours, also before anything has told of its return', () => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  jest.useFakeTimers();
  const sleepFor = (ms: number) => {
    noteFront(false);
    jest.setSystemTime(Date.now() + ms);
  };
  const mayGoOn = watchSend(page());
  sleepFor(60_000);
  noteFront(true);
  expect(mayGoOn()).toBe(true);
  sleepFor(3 * 3_600_000);
  expect([mayGoOn(), toast.mock.calls.length]).toEqual([false, 1]);
  const next = watchSend(page());
  noteFront(true);
  expect([mayGoOn(), next()]).toEqual([false, true]);
});
