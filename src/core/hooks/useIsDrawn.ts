import { useEffect, useState } from 'react';

/** Becomes true after the first paint, so that content below the fold can be rendered later. */
export function useIsDrawn() {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    // The first callback still runs before the paint.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setDrawn(true));
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return isDrawn;
}
