import { useState } from 'react';
import { useOnChange } from '../../../ui/forms/useOnChange';

/**
 * What a chart's card asks for, as a text. The full-screen view shares the card's fetch, but its changes count for the card only once
 * it is closed.
 */
export function useCardQuery(isFull: boolean, ...parts: unknown[]) {
  const query = JSON.stringify(parts);
  const [held, hold] = useState(query);
  useOnChange(isFull || query, () => !isFull && hold(query));
  return isFull ? held : query;
}
