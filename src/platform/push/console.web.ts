export const callPush = (_operation: string, ..._values: unknown[]): boolean => false;

/** Tests raise an event by `window.dispatchEvent(new CustomEvent(name, { detail }))`. */
export function onPushEvent(name: string, handler: (event: unknown) => void): () => void {
  const on = (event: Event) => handler((event as CustomEvent).detail);
  window.addEventListener(name, on);
  return () => window.removeEventListener(name, on);
}
