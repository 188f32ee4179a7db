import { act, render } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { WebFrame } from '.';

const mockOpened = jest.fn();
const mockView: { props?: WebViewProps } = {};
jest.mock('react-native-webview', () => ({
  WebView(props: WebViewProps) {
    mockView.props = props;
    jest.requireActual('react').useEffect(mockOpened, []);
    return null;
  },
}));

const end = () => act(() => mockView.props?.onRenderProcessGone?.({} as never));

test('a page whose process was ended opens again, and has failed if that goes on', () => {
  const [onRestart, onError] = [jest.fn(), jest.fn()];
  render(<WebFrame html="" onRestart={onRestart} onError={onError} />);
  end();
  expect([mockOpened, onRestart, onError].map(({ mock }) => mock.calls.length)).toEqual([2, 1, 0]);
  for (let i = 0; i < 3; i++) end();
  expect([mockOpened, onRestart, onError].map(({ mock }) => mock.calls.length)).toEqual([4, 3, 1]);
});

test('a chart outlasts the frames that share its process, but does not open for ever', () => {
  mockOpened.mockClear();
  render(<WebFrame html="" />);
  for (let i = 0; i < 4; i++) end();
  expect(mockOpened).toHaveBeenCalledTimes(5);
  for (let i = 0; i < 20; i++) end();
  expect(mockOpened).toHaveBeenCalledTimes(8);
});
