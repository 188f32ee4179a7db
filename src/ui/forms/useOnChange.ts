import { useState } from 'react';

/** Adapts the component's own state to a property at once when that has changed, before anything old is drawn. */
export function useOnChange<T>(value: T, adapt: () => void) {
  const [seen, setSeen] = useState(value);
  if (Object.is(seen, value)) return;
  setSeen(value);
  adapt();
}
