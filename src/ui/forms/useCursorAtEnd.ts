import { useState } from 'react';

/** For a text of several lines: the cursor goes to its end when it gets the focus. */
export function useCursorAtEnd(text: string) {
  // Set only for that moment: a cursor that is held in place could not be moved.
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  return {
    selection,
    onFocus: () => setSelection({ start: text.length, end: text.length }),
    onSelectionChange: () => setSelection(undefined),
  };
}
