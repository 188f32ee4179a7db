import { useEffect, useState } from 'react';

export type Latest = {
  /** Settles like the request if that is still the latest. Otherwise it never settles: nothing after the `await` runs. */
  <T>(answer: Promise<T>): Promise<T>;
  /** Abandons the pending request. */
  drop: () => void;
};

/** Lets through only the reply to the latest request, so that a slow one cannot overwrite it. */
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

/** The same for one component: a reply that arrives after it has unmounted is dropped. */
export function useLatest(): Latest {
  const [latest] = useState(newestOnly);
  useEffect(() => latest.drop, [latest]);
  return latest;
}
