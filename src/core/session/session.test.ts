import { userMap } from '../../base/perUser';
import { selectedStation } from '../../base/records';
import { StorageUtils } from '../../base/storage';
import * as storage from '../../platform/storage';
import { addReducer, store } from '../store';
import { simpleActions } from '../store/app';
import { updateunReadMessage } from '../store/notice';
import { updatePermissions } from '../store/user';
import { endSession } from './endSession';
import { startSession } from './session';

test.each([
  ['the end of a session', () => endSession(), ''],
  ['a sign-in over a session that never ended', () => startSession('next', 'OWNER'), 'next'],
])('%s leaves nothing of the user, and all that belongs to the phone', async (_, change, token) => {
  addReducer('chat', (state = [], { type }) => (type === 'said' ? ['hello'] : state));
  const cache = userMap<string, number>();
  await startSession('first', 'DISTRIBUTOR');
  cache.set('a', 1);
  Object.assign(selectedStation, { id: '1001', dateOf: '1001' });
  store.dispatch({ type: 'said' });
  store.dispatch(updatePermissions({ deny: ['x'] }));
  store.dispatch(updateunReadMessage({ allCount: 7 }));
  store.dispatch(simpleActions.setAppUserInfo({ account: 'first' }));
  store.dispatch(simpleActions.setLocale('de'));
  for (const key of ['userDetail', 'permission', 'user.draft', 'language']) await storage.setItem(key, '{}');

  await change();

  const { app, user, notice } = store.getState();
  expect([app.token, app.locale, app.appUserInfo, user.permissions, notice.unReadMessage]).toEqual([token, 'de', {}, undefined, {}]);
  expect(store.getState()).toMatchObject({ chat: [] });
  expect([cache.size, selectedStation.id, selectedStation.dateOf]).toEqual([0, '', undefined]);
  expect((await storage.getAllKeys()).filter((key) => key !== 'loginUserType')).toEqual(['language']);
  expect((await StorageUtils.get('token')) ?? '').toBe(token);
});
