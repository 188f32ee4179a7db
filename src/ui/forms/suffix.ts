import { isValidElement, type ReactNode } from 'react';

/** A unit, or one that shows only while the input has the focus. */
export type Suffix = ReactNode | { focusShow?: boolean; content?: ReactNode };

export function suffixContent(suffix: Suffix, isFocused: boolean): ReactNode {
  if (!suffix || typeof suffix !== 'object' || isValidElement(suffix) || !('content' in suffix)) return suffix as ReactNode;
  return suffix.focusShow && !isFocused ? null : suffix.content;
}
