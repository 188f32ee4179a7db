import { emitEvent } from '../../base/events';
import { StorageUtils } from '../../base/storage';
import { addReducer, store } from '.';
import { simpleActions } from './app';
import { simpleActions as paramsActions, updateState } from './paramsController';
import { getUserDetail, getUserPermission, updatePermissions } from './user';

const mockAnswers: Record<string, () => Promise<unknown>> = {};
jest.mock('../cloud/http', () => ({
  ...jest.requireActual('../cloud/http'),
  apiRequest: ({ url }: { url: string }) => mockAnswers[url](),
}));

const { app } = store.getState();
beforeEach(() => jest.spyOn(console, 'log').mockImplementation(() => {}));

test('every field has a setter that replaces it as a whole', () => {
  store.dispatch(simpleActions.setAppUserInfo({ userType: 'OWNER', account: 'a' }));
  store.dispatch(simpleActions.setAppUserInfo({ account: 'b' }));
  store.dispatch(paramsActions.setIsU7PKCaptureRods(true));
  expect(store.getState().app.appUserInfo).toEqual({ account: 'b' });
  expect(store.getState().paramsController.isU7PKCaptureRods).toBe(true);
  expect(app.locale).toBe('en');
  store.dispatch(updateState({ ratedPower: 5 }));
  expect(store.getState()).toMatchObject({ app: { ratedPower: 5 }, paramsController: { ratedPower: 5 } });
});

test('a feature adds its own slice, and the others keep their values', () => {
  addReducer('aichat', (state = { open: true }) => state);
  expect(store.getState()).toMatchObject({ aichat: { open: true }, paramsController: { ratedPower: 5 } });
});

test('the rights of a user end with the session, and those of an earlier one are not taken over', async () => {
  store.dispatch(updatePermissions({ deny: ['x'] }));
  emitEvent('sessionEnded', true);
  expect(store.getState().user.permissions).toEqual({});

  await StorageUtils.add('token', 'first');
  mockAnswers['/app/user/getPermission'] = async () => {
    await StorageUtils.add('token', 'second');
    return { deny: ['x'] };
  };
  await store.dispatch(getUserPermission());
  expect(store.getState().user.permissions).toEqual({});
});

test('what is known of the user stays when the cloud does not answer', async () => {
  await StorageUtils.add('userDetail', { userType: 'OWNER', roleType: 'DEMO' });
  store.dispatch(simpleActions.setAppUserInfo({ roleType: 'DEMO' }));
  mockAnswers['/app/user/userdetail'] = () => Promise.reject('no');
  await store.dispatch(getUserDetail());
  expect([store.getState().app.appUserInfo, await StorageUtils.get('userDetail')]).toEqual([
    { roleType: 'DEMO' },
    { userType: 'OWNER', roleType: 'DEMO' },
  ]);
});
