import { emitEvent } from '../../base/events';
import { failureOf } from '../cloud/failure';
import { type RequestConfig, sessionOver } from '../cloud/http';
import { OwnerStationApi, StationApi } from '../cloud/stationApi';
import { store } from '../store';
import { simpleActions } from '../store/app';
import { updatePermissions } from '../store/user';
import { rightTo, whenAllowed } from './rights';

const mockSend = jest.fn<Promise<unknown>, [path: string]>();
jest.mock('../cloud/http', () => ({
  ...jest.requireActual('../cloud/http'),
  apiRequest: ({ url }: RequestConfig) => mockSend(url),
}));

const signIn = (roleType?: string) => store.dispatch(simpleActions.setAppUserInfo({ roleType }));
const lists = { deny: ['device_edit'], readOnly: ['device_delete'] };
beforeEach(() => {
  mockSend.mockReset().mockResolvedValue(true);
  store.dispatch(updatePermissions(lists));
});

test.each([
  ['DEMO', 'control', 'deny'],
  ['DEMO', 'station_list_delete', 'deny'],
  ['DEMO', 'own', 'full'],
  ['DEMO', 'device_setting', 'full'],
  ['VISITOR', 'control', 'deny'],
  ['VISITOR', 'org_now_add', 'deny'],
  ['VISITOR', 'org_now_inneraccount_view', 'full'],
  ['VISITOR', 'station_list_delete', 'full'],
  ['VISITOR', 'device_edit', 'deny'],
  ['OWNER', 'control', 'full'],
  ['OWNER', 'device_delete', 'readOnly'],
  [undefined, 'control', 'full'],
] as const)('%s, %s: %s', (roleType, right, verdict) => {
  signIn(roleType);
  expect(rightTo(store.getState(), right)).toBe(verdict);
});

test('a call without the right to it is not sent, and reads as refused', async () => {
  signIn('VISITOR');
  expect(failureOf(await StationApi.stopForecast('1').catch((error) => error))).toEqual({
    failure: 'refused',
    message: 'permission.disable',
  });
  expect(mockSend).not.toHaveBeenCalled();
  await StationApi.followStation('1');
  expect(mockSend).toHaveBeenCalledTimes(1);
});

describe('without permission lists', () => {
  const [PERMISSIONS, DELETION] = ['/app/user/getPermission', '/app/owner/station/delete/1'];
  const asked = () => mockSend.mock.calls.map(([path]) => path);
  beforeEach(() => {
    signIn('OWNER');
    store.dispatch(updatePermissions(undefined));
  });

  test('a deletion first asks for them, and needs them', async () => {
    mockSend.mockRejectedValueOnce('Busy');
    await expect(OwnerStationApi.OwnerDeleteStation('1')).rejects.toBe('permission.unknown');
    mockSend.mockResolvedValueOnce({});
    await OwnerStationApi.OwnerDeleteStation('1');
    expect(asked()).toEqual([PERMISSIONS, PERMISSIONS, DELETION]);
  });

  test('so does the press before it; any other press just works', async () => {
    const act = jest.fn();
    await whenAllowed('device_add', act);
    expect([act.mock.calls.length, asked()]).toEqual([1, []]);
    mockSend.mockResolvedValueOnce({ deny: ['device_delete'] });
    await whenAllowed('device_delete', act);
    expect([act.mock.calls.length, asked()]).toEqual([1, [PERMISSIONS]]);
  });

  test('a reply without lists denies nothing', async () => {
    mockSend.mockResolvedValueOnce(null);
    await OwnerStationApi.OwnerDeleteStation('1');
    expect(asked()).toEqual([PERMISSIONS, DELETION]);
  });

  test('a deletion whose user has left meanwhile is not sent', async () => {
    mockSend.mockImplementationOnce(async () => emitEvent('sessionEnded', true));
    await expect(OwnerStationApi.OwnerDeleteStation('1')).rejects.toBe(sessionOver);
    expect(asked()).toEqual([PERMISSIONS]);
  });
});
