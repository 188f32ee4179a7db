import { useImperativeHandle, useMemo, useRef, useState } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { parse, type WebFrameProps } from './types';

export type { WebFrameHandle, WebFrameProps } from './types';

// What the whitelist refuses, the library hands to the phone to open. So everything passes it, and is judged here.
const keptInside: WebViewProps = {
  originWhitelist: ['*'],
  onShouldStartLoadWithRequest: ({ url, isTopFrame }) => url.startsWith('about:') || (isTopFrame === false && /^https?:/.test(url)),
  allowsInlineMediaPlayback: true,
  showsVerticalScrollIndicator: false,
};

/** A page that ends this often within a minute would do so for ever: the phone has not the memory to draw it. */
const MOST_ENDS = 4;
const MINUTE = 60_000;

export function WebFrame({ html, url, isForeign, onMessage, onLoad, onError, onRestart, style, ref }: WebFrameProps) {
  const view = useRef<WebView>(null);
  const [restarts, setRestarts] = useState(0);
  const ends = useRef<number[]>([]);
  useImperativeHandle(ref, () => ({ send: (message) => view.current?.postMessage(JSON.stringify(message)) }), []);
  const source = useMemo(() => (url === undefined ? { html: html ?? '' } : { uri: url }), [html, url]);
  return (
    <WebView
      key={restarts}
      ref={view}
      source={source}
      style={style}
      originWhitelist={url === undefined ? ['about:*'] : ['https://*', 'http://*']}
      {...(isForeign && keptInside)}
      setSupportMultipleWindows={false}
      overScrollMode="never"
      onMessage={({ nativeEvent }) => onMessage?.(parse(nativeEvent.data))}
      onLoadEnd={onLoad}
      onError={onError}
      onHttpError={onError}
      // Android ends the process behind a page when it needs the memory. That view stays blank for good.
      onRenderProcessGone={() => {
        ends.current = [...ends.current.filter((at) => Date.now() - at < MINUTE), Date.now()];
        // All frames share one process: one that nobody can replace outlasts those that are given up.
        if (ends.current.length >= (onError ? MOST_ENDS : 2 * MOST_ENDS)) return onError?.();
        setRestarts((count) => count + 1);
        onRestart?.();
      }}
    />
  );
}
