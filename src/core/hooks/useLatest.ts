import { useEffect, useState } from 'react';

export type Latest = {
  /** The answer, if it is still the newest question when it comes. Otherwise nothing after the `await` runs any more. */
  <T>(answer: Promise<T>): Promise<T>;
  /** Nobody waits any longer for the question that is open. */
  drop: () => void;
};

/** Lets through only the answer to the newest question, so that a slow one cannot replace it. */
export function newestOnly(): Latest {
  let newest = 0;
  const latest = <T>(answer: Promise<T>) => {
    newest += 1;
    const own = newest;
    return new Promise<T>((resolve, reject) => {
      answer.then(
        (value) => own === newest && resolve(value),
        (error) => own === newest && reject(error),
      );
    });
  };
  return Object.assign(latest, {
    drop: () => {
      newest += 1;
    },
  });
}

/** The same for one component: an answer that comes after it has gone is dropped. */
export function useLatest(): Latest {
  const [latest] = useState(newestOnly);
  useEffect(() => latest.drop, [latest]);
  return latest;
}
