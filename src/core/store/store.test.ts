import { emitEvent } from '../../base/events';
import { StorageUtils } from '../../base/storage';
import { addReducer, store } from '.';
import { simpleActions } from './app';
import { simpleActions as paramsActions, updateState } from './paramsController';
import { getUserDetail, getUserPermission } from './user';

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
  store.dispatch(paramsActions.setIsOldMachine(true));
  expect(store.getState().app.appUserInfo).toEqual({ account: 'b' });
  expect(store.getState().paramsController.isOldMachine).toBe(true);
  expect(app.locale).toBe('en');
  store.dispatch(updateState({ pullRefresh: true }));
  expect(store.getState()).toMatchObject({ app: { pullRefresh: true }, paramsController: { pullRefresh: true } });
});

test('a feature adds its own slice, and the others keep their values', () => {
  addReducer('aichat', (state = { open: true }) => state);
  expect(store.getState()).toMatchObject({ aichat: { open: true }, paramsController: { pullRefresh: true } });
});

test('rights that did not come are asked for again, until the user has left', async () => {
  jest.useFakeTimers();
  const ask = jest.fn(() => Promise.reject('no'));
  mockAnswers['/app/user/getPermission'] = ask;
  await store.dispatch(getUserPermission());
  await jest.advanceTimersByTimeAsync(30_000);
  emitEvent('sessionEnded', true);
  await jest.advanceTimersByTimeAsync(90_000);
  jest.useRealTimers();
  expect(ask).toHaveBeenCalledTimes(2);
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
