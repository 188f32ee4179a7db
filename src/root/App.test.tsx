import { render, waitFor } from '@testing-library/react-native';
import { currentRouteName } from '../base/navigationRef';
import { type StorageKey, StorageUtils } from '../base/storage';
import { App } from './App';

jest.mock('react-native-webview', () => ({ WebView: () => null }));
// What comes after the first page is not waited for here.
jest.mock('../core/store/user', () => ({ ...jest.requireActual('../core/store/user'), getUserPermission: () => ({ type: 'later' }) }));
jest.mock('../core/store/common', () => ({ ...jest.requireActual('../core/store/common'), loadCommom: () => ({ type: 'later' }) }));

beforeEach(() => {
  for (const way of ['log', 'warn', 'error'] as const) jest.spyOn(console, way).mockImplementation(() => {});
});

test.each([
  ['nobody', {}, 'login'],
  ['an installer whom the cloud does not answer', { token: 'abc', userDetail: { userType: 'PLANT' } }, 'distributor/station'],
])(
  'on a phone the app starts for %s',
  async (_who, stored, route) => {
    for (const [key, value] of Object.entries(stored)) await StorageUtils.add(key as StorageKey, value);
    render(<App />);
    await waitFor(() => expect(currentRouteName()).toBe(route), { timeout: 10_000 });
  },
  60_000,
);
