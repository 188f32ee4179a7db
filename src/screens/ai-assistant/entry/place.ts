export type Place = { side: 'left' | 'right'; bottom: number };
type Window = { width: number; height: number };

const LOWEST = 90;
const FREE_AT_TOP = 150;

/** A place within the window, whatever was stored. */
export const placeOf = (side: unknown, bottom: unknown, { height }: Window): Place => ({
  side: side === 'left' ? 'left' : 'right',
  bottom: Math.max(LOWEST, Math.min(Number(bottom) || LOWEST, height - FREE_AT_TOP)),
});

/** The button docks at the edge that is nearer to the finger, at the height where it was let go. */
export const droppedAt = (from: Place, fingerX: number, dy: number, window: Window) =>
  placeOf(fingerX < window.width / 2 ? 'left' : 'right', from.bottom - dy, window);
