/** Behaviour of a card that is swiped left to show the buttons behind it. All of it runs on the drawing side. */
export const BUTTON_WIDTH = 70;

const RESISTANCE = 0.2;
const FREE_PLAY = 20;
const FLING = -500;

/** How far the face of a card moves to show all of its buttons; negative, as it moves left. */
export const openOffset = (buttons: number) => {
  'worklet';
  return buttons ? -BUTTON_WIDTH * buttons : 0;
};

/** Where the face stands while the finger has drawn it to `x`: beyond either end it follows a fifth of the way. */
export function draggedOffset(x: number, open: number): number {
  'worklet';
  if (x > 0) return x * RESISTANCE;
  const last = open - FREE_PLAY;
  return x < last ? last + (x - last) * RESISTANCE : x;
}

/** Whether the card opens when the finger lifts: after a fling to the left, or more than half open. */
export function opensOnRelease(x: number, speed: number, open: number): boolean {
  'worklet';
  return open < 0 && (speed < FLING || x < open / 2);
}
