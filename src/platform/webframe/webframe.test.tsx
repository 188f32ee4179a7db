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

test('a page whose process was ended opens again, and has failed if that goes on', () => {
  const [onRestart, onError] = [jest.fn(), jest.fn()];
  render(<WebFrame html="" onRestart={onRestart} onError={onError} />);
  const end = () => act(() => mockView.props?.onRenderProcessGone?.({} as never));
  end();
  expect([mockOpened, onRestart, onError].map(({ mock }) => mock.calls.length)).toEqual([2, 1, 0]);
  for (let i = 0; i < 3; i++) end();
  expect([mockOpened, onRestart, onError].map(({ mock }) => mock.calls.length)).toEqual([4, 3, 1]);
});
