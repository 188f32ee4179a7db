import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { parse, type WebFrameProps } from './types';

export type { WebFrameHandle, WebFrameProps } from './types';

export function WebFrame({ html, url, onMessage, onLoad, onError, title, style, ref }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ send: (message) => frame.current?.contentWindow?.postMessage(JSON.stringify(message), '*') }), []);
  const handler = useRef(onMessage);
  handler.current = onMessage;
  useEffect(() => {
    const on = (event: MessageEvent) => {
      if (event.source === frame.current?.contentWindow && typeof event.data === 'string') handler.current?.(parse(event.data));
    };
    window.addEventListener('message', on);
    return () => window.removeEventListener('message', on);
  }, []);
  return (
    <iframe
      ref={frame}
      title={title ?? 'page'}
      {...(url === undefined ? { srcDoc: html } : { src: url })}
      sandbox="allow-scripts allow-forms"
      onLoad={onLoad}
      onError={onError}
      style={{ border: 0, width: '100%', height: '100%', ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
