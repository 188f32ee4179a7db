/*
 * Checks a sign-out while the push id is still pending. The next user signs in before the id
 * arrives, and the unbind request must still carry the first user's token.
 */
import axios from 'axios';
import { getToken } from '../../core/cloud/http';
import { startSession } from '../../core/session/session';
import { clientId } from '../../platform/push';
import { signOut } from './signOut';

jest.mock('../../platform/push', () => ({ clientId: jest.fn() }));

test('sign-out waits for nothing, and a late push id is unbound with the token of the user who left', async () => {
  // A promise runs its executor at once, so `giveId` already holds the real resolver when
  // `signOut` is called.
  let giveId = (_id: string) => {};
  jest.mocked(clientId).mockReturnValue(new Promise((done) => (giveId = done)));
  const sent = new Promise((done) => {
    jest.spyOn(axios, 'request').mockImplementation(async (request) => {
      done(request);
      return { status: 200, data: { successful: true } };
    });
  });
  await startSession('first', 'OWNER');

  signOut(false);
  expect(await getToken()).toBe('');
  await startSession('next', 'OWNER');
  giveId('phone');

  expect(await sent).toMatchObject({ url: '/getui/unbind', params: { cid: 'phone' }, headers: { token: 'first' } });
});
