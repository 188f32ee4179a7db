/**
 * Lets a list ask for its next page only when the user moves it, and once per move. A list reports its end once per
 * content length. So a report that comes before the user moves is kept, or a first page shorter than the screen would be
 * the last.
 */
export function createPagingGate(ask: () => void, isAtEnd: () => boolean) {
  let mayAsk = false;
  let isReported = false;
  const askOnce = () => {
    if (!mayAsk) return;
    mayAsk = false;
    isReported = false;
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
