import type { ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

export type FormScrollProps = ScrollViewProps & {
  /** Room between the focused field and the keyboard. */
  bottomOffset?: number;
  children?: ReactNode;
  ref?: Ref<ScrollView>;
};

/** A box that fills a modal's window and keeps its content above the keyboard: Android makes no room there by itself. */
export type AboveKeyboardProps = ViewProps & { enabled?: boolean };
