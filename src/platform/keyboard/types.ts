import type { ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export type FormScrollProps = ScrollViewProps & {
  /** Room between the focused field and the keyboard. */
  bottomOffset?: number;
  children?: ReactNode;
  ref?: Ref<ScrollView>;
};
