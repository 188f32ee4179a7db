export type Frame = { x: number; y: number; width: number; height: number };
export type Size = { width: number; height: number };
export type Placement = 'auto' | 'top' | 'bottom';

const EDGE = 8;
const GAP = 6;

/** Above an anchor in the lower half of the window, below one in the upper half. */
export function resolvePlacement(placement: Placement, anchor: Frame, windowHeight: number): 'top' | 'bottom' {
  if (placement !== 'auto') return placement;
  return anchor.y + anchor.height / 2 > windowHeight / 2 ? 'top' : 'bottom';
}

type BubbleInput = {
  anchor: Frame;
  bubble: Size;
  placement: 'top' | 'bottom';
  windowWidth: number;
  /** Height of the status bar where the anchor is measured without it. */
  topInset: number;
  offset: unknown;
  arrowSize: number;
};

/** Where a bubble stands and where its arrow, measured from the bubble's left edge, points at the anchor. */
export function placeBubble({ anchor, bubble, placement, windowWidth, topInset, offset, arrowSize }: BubbleInput) {
  const centre = anchor.x + anchor.width / 2;
  const left = Math.max(EDGE, Math.min(centre - bubble.width / 2, windowWidth - bubble.width - EDGE));
  const shift = (typeof offset === 'number' ? offset : 0) + topInset;
  const top = placement === 'top' ? anchor.y - bubble.height + shift - GAP : anchor.y + anchor.height + shift + GAP;
  const lastArrow = Math.max(EDGE, bubble.width - 2 * arrowSize - EDGE);
  return { left, top, arrowLeft: Math.max(EDGE, Math.min(centre - left - arrowSize, lastArrow)) };
}

/** Where the value box of a chart stands for a touch point; a full-screen chart is turned by 90 degrees. */
export function placeTooltip([x, y]: readonly [number, number], window: Size, isFull: boolean, noBottomOffset: boolean) {
  if (isFull) return { bottom: 40, ...(window.height - x > 340 ? { left: x + 60 } : { right: window.height - x - 40 }) };
  return { top: noBottomOffset ? y : -40, ...(window.width - x > 250 ? { left: x - 20 } : { right: 0 }) };
}
