import { act, renderHook } from '@testing-library/react-native';
import type { Change } from '../../../device/settings/types';
import { useQuickSetting } from './useQuickSetting';

let mockHandBack: (result: Record<string, Change>) => Promise<void>;
const mockRead = jest.fn();
jest.mock('../../../core/hooks/returnValue', () => ({
  useReturnedValue: (take: typeof mockHandBack) => {
    mockHandBack = take;
  },
}));
jest.mock('../useDeviceRead', () => ({ useDeviceRead: () => ({ isLoading: false, readDevice: mockRead }) }));
jest.mock('../../../device/settings/local/connectedDevice', () => ({
  connectedDevice: (values = {}, page = {}) => ({ sn: 'A112407030341017', device: { deviceRole: 0 }, values, ...page }),
}));

test.each([
  ['has taken', 'ends', 258, 1],
  ['has refused', 'goes on', 257, 0],
])('after a work mode that the device %s the set-up %s', async (_, _outcome, held, ends) => {
  mockRead.mockResolvedValue({ workMode: held });
  const navigation = { isFocused: () => true, popTo: jest.fn() };
  const { result } = renderHook(() => useQuickSetting({ navigation } as never));
  await act(async () => {});
  while (!result.current.isLast) act(() => result.current.skip());
  expect(result.current.step).toBe('workMode');
  await act(() => mockHandBack({ workMode: { value: 258 } as Change }));
  expect(navigation.popTo).toHaveBeenCalledTimes(ends);
});
