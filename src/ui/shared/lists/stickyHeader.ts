const GLIDE = 20;

/** How far the overview's date bar has turned from a floating card into a pinned bar; `at` is where it reaches the top edge. */
export function stickyHeaderLook(scrolled: number, at: number) {
  'worklet';
  const part = (from: number) => Math.min(Math.max((scrolled - from) / (at + GLIDE - from), 0), 1);
  const pinned = part(at);
  return { fade: part(at - 1), margin: 18 * (1 - pinned), corner: 24 * (1 - pinned) };
}
