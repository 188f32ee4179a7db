/**
 * Lets a list ask for its next page only after the user has moved it, and once per move. A list reports its end once
 * per content length. So a report that comes before the user moves is kept, or a first page shorter than the screen
 * would be the last.
 */
export function createPagingGate(ask: () => void, isAtEnd: () => boolean) {
  let moved = false;
  let reported = false;
  const askOnce = () => {
    moved = false;
    reported = false;
    ask();
  };
  return {
    /** The first move of a finger, a drag or a turn of the mouse wheel. */
    userMoved() {
      moved = true;
      if (reported && isAtEnd()) askOnce();
    },
    endReached() {
      reported = true;
      if (moved) askOnce();
    },
  };
}
