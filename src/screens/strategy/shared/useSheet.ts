import { useState } from 'react';

/** A sheet and what it was opened for. The content stays while the sheet slides away. */
export function useSheet<Content>() {
  const [held, setHeld] = useState<{ content?: Content; isOpen: boolean; openings: number }>({ isOpen: false, openings: 0 });
  return {
    ...held,
    open: (content: Content) => setHeld(({ openings }) => ({ content, isOpen: true, openings: openings + 1 })),
    update: (content: Content) => setHeld((now) => ({ ...now, content })),
    close: () => setHeld((now) => ({ ...now, isOpen: false })),
  };
}
