/**
 * Lets a list ask for its next page only when the user moves it, and once per move. A list reports its end once per
 * content length. So a report that comes before the user moves is kept, or a first page shorter than the screen would be
 * the last. It is kept after asking too: a page that failed leaves the length as it was, and the next move asks again.
 */
export function createPagingGate(ask: () => void, isAtEnd: () => boolean) {
  let mayAsk = false;
  let isReported = false;
  const askOnce = () => {
    if (!mayAsk) return;
    mayAsk = false;
    ask();
  };
  return {
    /** A finger or the mouse wheel begins to move the list. */
    start() {
      mayAsk = true;
    },
    /** It moves further down. */
    movedDown() {
      if (isReported && isAtEnd()) askOnce();
    },
    endReached() {
      isReported = true;
      askOnce();
    },
  };
}
