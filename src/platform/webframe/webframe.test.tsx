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

test('a page whose process was ended opens again', () => {
  const onRestart = jest.fn();
  render(<WebFrame html="" onRestart={onRestart} />);
  act(() => mockView.props?.onRenderProcessGone?.({} as never));
  expect([mockOpened.mock.calls.length, onRestart.mock.calls.length]).toEqual([2, 1]);
});
