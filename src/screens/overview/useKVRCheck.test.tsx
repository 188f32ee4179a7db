import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { StationApi } from '../../core/cloud/stationApi';
import { store } from '../../core/store';
import { simpleActions } from '../../core/store/app';
import { useKVRCheck } from './useKVRCheck';

test.each([
  ['OWNER', false, true],
  ['OWNER', true, false],
  ['VISITOR', false, false],
])('%s, shared station: %s. Is asked to upgrade its inverters: %s', async (roleType, isShare, isAsked) => {
  jest.spyOn(StationApi, 'getKVRCheck').mockResolvedValue({ deviceList: [{ deviceSn: '1' }] });
  store.dispatch(simpleActions.setAppUserInfo({ roleType }));
  const { result } = renderHook(() => useKVRCheck('1001', { navigate: jest.fn() } as never, 'owner/overview', isShare), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await act(async () => {});
  expect(result.current.isUpgradeNeeded).toBe(isAsked);
});
