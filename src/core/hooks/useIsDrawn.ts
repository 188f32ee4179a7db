import { useEffect, useState } from 'react';

/** Becomes true once the page's first frame stands: what lies below the window's edge need not hold that up. */
export function useIsDrawn() {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    // The first callback still comes before the frame.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setDrawn(true));
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return isDrawn;
}
