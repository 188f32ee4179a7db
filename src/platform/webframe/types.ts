import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebFrameHandle = {
  /** Arrives in the page as a "message" event whose data is the JSON text. */
  send(message: unknown): void;
};

export type WebFrameProps = {
  /** A page of our own as text, or the address of one. */
  html?: string;
  url?: string;
  /** The text holds somebody else's markup: whatever it tries to open, by a redirect or otherwise, is dropped. */
  isForeign?: boolean;
  /** What the page posts: parsed when it is JSON, else the text. */
  onMessage?(message: unknown): void;
  onLoad?(): void;
  onError?(): void;
  /** The phone had ended the page: it begins anew, and has forgotten all that it was told. */
  onRestart?(): void;
  title?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
};

export function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
