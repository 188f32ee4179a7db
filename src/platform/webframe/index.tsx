import { useImperativeHandle, useMemo, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { parse, type WebFrameProps } from './types';

export type { WebFrameHandle, WebFrameProps } from './types';

export function WebFrame({ html, url, onMessage, onLoad, onError, style, ref }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ send: (message) => view.current?.postMessage(JSON.stringify(message)) }), []);
  const source = useMemo(() => (url === undefined ? { html: html ?? '' } : { uri: url }), [html, url]);
  return (
    <WebView
      ref={view}
      source={source}
      style={style}
      originWhitelist={url === undefined ? ['about:*'] : ['https://*', 'http://*']}
      setSupportMultipleWindows={false}
      overScrollMode="never"
      onMessage={({ nativeEvent }) => onMessage?.(parse(nativeEvent.data))}
      onLoadEnd={onLoad}
      onError={onError}
      onHttpError={onError}
    />
  );
}
