/*
 * Runs the watcher for three users: a toast is due only when the page was left and the session
 * still lasts, so signing out keeps it silent.
 */
import { emitEvent } from '../../../base/events';
import { toastHost } from '../../../base/toast';
import { watchSend } from './watchSend';

test.each([
  ['is still there', true, false, 0],
  ['has left the page', false, false, 1],
  ['has signed out', false, true, 0],
])('a send whose user %s', (_, isFocused, signsOut, told) => {
  const toast = jest.spyOn(toastHost, 'show').mockClear();
  const isInFront = watchSend({ isFocused: () => isFocused });
  if (signsOut) emitEvent('sessionEnded', true);
  expect([isInFront(), toast.mock.calls.length]).toEqual([isFocused, told]);
});
